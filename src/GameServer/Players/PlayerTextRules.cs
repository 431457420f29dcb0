namespace Rokkaku.GameServer.Players;

internal static class PlayerTextRules
{
    /// <summary>
    /// The characters that players can use in their texts. Also contains "&lt;" and line breaks, which <see cref="IsAllowed"/> refuses.
    /// </summary>
    private static readonly string AllowedLetters = ReadAllowedLetters();

    /// <summary>
    /// Whether a player's text can be shown to other players. Unusual letters or tags of rich text could spoil the screens on which it appears.
    /// </summary>
    public static bool IsAllowed(string? text, int longest) =>
        text?.Length <= longest && !string.IsNullOrWhiteSpace(text)
        && text.All(letter => letter != '<' && !char.IsControl(letter) && AllowedLetters.Contains(letter));

    private static string ReadAllowedLetters()
    {
        using var reader = new StreamReader(typeof(PlayerTextRules).Assembly.GetManifestResourceStream(nameof(AllowedLetters))!);
        return reader.ReadToEnd();
    }
}
