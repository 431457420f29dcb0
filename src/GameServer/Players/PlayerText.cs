namespace Rokkaku.GameServer.Players;

internal static class PlayerText
{
    /// <summary>All characters that players can type.</summary>
    private static readonly string Letters = ReadLetters();

    /// <summary>
    /// Whether a player's text can be shown to other players. Rare characters could cover their screens, and a tag of rich text could change them.
    /// </summary>
    public static bool IsFit(string? text, int longest) =>
        text?.Length <= longest && !string.IsNullOrWhiteSpace(text)
        && text.All(letter => letter != '<' && !char.IsControl(letter) && Letters.Contains(letter));

    private static string ReadLetters()
    {
        using var reader = new StreamReader(typeof(PlayerText).Assembly.GetManifestResourceStream(nameof(Letters))!);
        return reader.ReadToEnd();
    }
}
