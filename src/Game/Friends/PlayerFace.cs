namespace Rokkaku.Game.Friends;

/// <summary>How players look to others: their favourite, or the badge that they wear, with the face of whom it is about.</summary>
public static class PlayerFace
{
    /// <param name="node">Has a part made of the template FaceBadge.</param>
    public static void SetFace(this Node node, string part, ulong favourite, ulong badge) =>
        node.SetFace(part, favourite, badge, "badge_rosette", "medal");

    /// <summary>The same for a large one.</summary>
    public static void SetProfile(this Node node, string part, ulong favourite, ulong badge) =>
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
