namespace Rokkaku.Rules.Wire;

/// <summary>How a field of a reply changes what is held of the player.</summary>
public enum Taking
{
    /// <summary>Rows change and add to what is there.</summary>
    Update,

    /// <summary>The list is complete: what it lacks is gone.</summary>
    Whole,

    /// <summary>Not at all: it says less than the screen that asked has written already.</summary>
    Never,
}
