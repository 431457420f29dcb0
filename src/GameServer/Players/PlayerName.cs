namespace Rokkaku.GameServer.Players;

public static class PlayerName
{
    public const int LongestName = 12;

    /// <summary>Other players read it, too: a mark of rich text in it would change their screens.</summary>
    public static bool IsFit(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.Length <= LongestName && !name.Any(letter => char.IsControl(letter) || letter == '<');
}
