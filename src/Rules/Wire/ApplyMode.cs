namespace Rokkaku.Rules.Wire;

/// <summary>
/// How a field of a reply changes the player's state in the client. Some fields are applied in the same way with Update and with Replace. For
/// example, <c>u_room</c> always updates its table, and <c>u_party_sticker</c> always replaces it.
/// </summary>
public enum ApplyMode
{
    /// <summary>Changes known rows and adds new ones. Stickers replace all earlier ones on the same deck.</summary>
    Update,

    /// <summary>Replaces the whole table: rows that the field lacks are removed. If the field is null, most tables stay as they are.</summary>
    Replace,

    /// <summary>Ignores the field, because the client has already changed its own state.</summary>
    Ignore,
}
