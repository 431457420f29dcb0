namespace Rokkaku.Rules.Wire;

/// <summary>How a field of a reply changes what is held of the player.</summary>
public enum Taking
{
    /// <summary>Rows change and add to what is there.</summary>
    Update,

    /// <summary>The list is complete: what it lacks is gone.</summary>
    Whole,

    /// <summary>The profile without its coins: the screen that asked shows the gain and adds it.</summary>
    KeepCoins,

    /// <summary>The profile with level and rooms of the mansion, which other screens raise themselves.</summary>
    Mansion,

    /// <summary>Not at all.</summary>
    Never,
}
