namespace Rokkaku.GameServer.Players;

internal static class PlayerText
{
    /// <summary>Other players read it, too: a mark of rich text in it would change their screens.</summary>
    public static bool IsFit(string text, int longest) =>
        !string.IsNullOrWhiteSpace(text) && text.Length <= longest && !text.Any(letter => char.IsControl(letter) || letter == '<');
}
