using System.Globalization;
using System.Text;

namespace Rokkaku.GameServer.Players;

internal static class PlayerText
{
    /// <summary>Other players read it, too: a mark of rich text in it would change their screens.</summary>
    public static bool IsFit(string? text, int longest) =>
        text?.Length <= longest && text.EnumerateRunes().Any(IsSeen) && !text.Any(letter => char.IsControl(letter) || letter == '<');

    /// <summary>What only joins or marks other letters shows nothing by itself, nor do Hangul's fillers and the blank of Braille.</summary>
    private static bool IsSeen(Rune letter) =>
        !Rune.IsWhiteSpace(letter) && letter.Value is not (0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0)
        && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.NonSpacingMark);
}
