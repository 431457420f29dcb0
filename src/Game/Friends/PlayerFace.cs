namespace Rokkaku.Game.Friends;

/// <summary>Shows a player as others see them: by the badge that they wear, or else by the face of their favourite character.</summary>
public static class PlayerFace
{
    /// <summary>
    /// Shows a small picture of a player's badge, or else of the favourite character, on the node with the given name. The node must be made of the
    /// template FaceBadge.
    /// </summary>
    public static void SetFace(this Node node, string part, ulong favourite, ulong badge) =>
        node.SetFace(part, favourite, badge, "badge_rosette", "medal");

    /// <summary>Shows a large picture of a player's badge or favourite character, as in a profile.</summary>
    public static void SetProfileFace(this Node node, string part, ulong favourite, ulong badge) =>
        node.SetFace(part, favourite, badge, "badge_large", "profile");

    private static void SetFace(this Node node, string part, ulong favourite, ulong badge, string rosette, string picture)
    {
        if (node.FindDeep(part) is not { } face) return;
        var worn = ResourceManager.ItemDatabase.GetBadge(badge);
        face.SetPicture("Rosette", worn is null ? null : $"{rosette}_{worn.RankId}");
        face.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(worn?.IconId ?? favourite) is { Length: > 0 } who
            ? $"{who}_{picture}"
            : null);
    }
}
