using System.Collections.Concurrent;
using SkiaSharp;

namespace Rokkaku.Art.Craft;

/// <summary>The font of all texts, or another Japanese font where it isn't installed.</summary>
public static class Fonts
{
    public const string Family = "M PLUS 1";
    public const int Black = 900;

    private const char Kana = 'あ';

    private static readonly ConcurrentDictionary<int, SKTypeface> ByWeight = [];

    public static SKTypeface OfWeight(int weight) => ByWeight.GetOrAdd(weight, w =>
    {
        var style = Upright(w);
        return SKFontManager.Default.MatchFamily(Family, style)
            ?? SKFontManager.Default.MatchCharacter("", style, ["ja"], Kana)
            ?? throw new InvalidOperationException($"no Japanese font is installed; the theatre likes '{Family}' best");
    });

    /// <summary>Returns the usual font, or another one if the usual font lacks this character.</summary>
    internal static SKTypeface With(char sign, int weight = Black)
    {
        var usual = OfWeight(weight);
        using var font = new SKFont(usual);
        return font.ContainsGlyph(sign) ? usual : SKFontManager.Default.MatchCharacter("", Upright(weight), ["ja"], sign) ?? usual;
    }

    private static SKFontStyle Upright(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
}
