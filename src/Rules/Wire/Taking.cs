namespace Rokkaku.Rules.Wire;

/// <summary>How the client takes over a field of a reply into the player's state.</summary>
public enum Taking
{
    /// <summary>Changes known rows and adds new ones.</summary>
    Update,

    /// <summary>Replaces the whole table: rows that the reply lacks are removed.</summary>
    Whole,

    /// <summary>Ignores the field, because the client has stored more than the reply says.</summary>
    Never,
}
