namespace Rokkaku.GameServer.Players;

internal static class PlayerText
{
    /// <summary>All letters that the game lets players type.</summary>
    private static readonly string Letters = ReadLetters();

    /// <summary>Other players read it, too: rare letters could cover their screens, and a mark of rich text would change them.</summary>
    public static bool IsFit(string? text, int longest) =>
        text?.Length <= longest && !string.IsNullOrWhiteSpace(text)
        && text.All(letter => letter != '<' && !char.IsControl(letter) && Letters.Contains(letter));

    private static string ReadLetters()
    {
        using var reader = new StreamReader(typeof(PlayerText).Assembly.GetManifestResourceStream(nameof(Letters))!);
        return reader.ReadToEnd();
    }
}
