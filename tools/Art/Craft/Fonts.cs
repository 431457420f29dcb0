using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Rokkaku.Art.Craft;

/// <summary>The font of all texts; where it is not installed, another Japanese one.</summary>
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

    /// <summary>The black font, or another one for a sign that it lacks.</summary>
    internal static SKTypeface BlackWith(char sign)
    {
        var black = OfWeight(Black);
        using var font = new SKFont(black);
        return font.ContainsGlyph(sign) ? black : SKFontManager.Default.MatchCharacter("", Upright(Black), ["ja"], sign) ?? black;
    }

    private static SKFontStyle Upright(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    /// <summary>Gives the same font to the texts of a picture. The renderer asks for another one by name where a sign is missing from it.</summary>
    internal sealed class Provider : ITypefaceProvider
    {
        public SKTypeface FromFamilyName(string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
            (family == Family ? null : SKFontManager.Default.MatchFamily(family, new SKFontStyle(weight, width, slant))) ?? OfWeight((int)weight);
    }
}
