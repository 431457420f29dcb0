namespace Rokkaku.Rules.Wire;

/// <summary>
/// How a field of a reply changes the player's state in the client. Some fields, such as <c>u_room</c>, are applied in the same way with Update
/// and with Replace.
/// </summary>
public enum ApplyMode
{
    /// <summary>Changes known rows and adds new ones.</summary>
    Update,

    /// <summary>Replaces the whole table: rows that the field lacks are removed. If the field is null, most tables stay as they are.</summary>
    Replace,

    /// <summary>Ignores the field, because the client has already changed its own state.</summary>
    Ignore,
}
