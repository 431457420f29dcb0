/*
 * Draws the cake, a candle and a flame as separate pieces around their own 0, 0, so that callers
 * can place them independently. Within a piece, later paper covers earlier paper.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Pages;

/// <summary>Draws a cake with space for a date, and its candles.</summary>
internal static class BirthdayCake
{
    /// <summary>The cake without its date, around 0, 0.</summary>
    public static string Cake()
    {
        var sponge = RoundBox(-220, -46, 440, 104, 12);
        // Runs from right to left to continue the cream's outline after its upper right corner.
        // Even points lie at -46 and odd ones at -28; the odd count of 13 makes both ends high.
        OutlinePoint[] drops = [.. Enumerable.Range(0, 13).Select(i => new OutlinePoint(236 - i * 39.4, i % 2 == 0 ? -46 : -28))];
        var cream = SmoothShape([(-236, -74, 1), (236, -74, 1), .. drops]);
        // The cream comes last because its drops hang over the sponge and the top of the date
        // panel.
        return Cut(Ellipse(0, 58, 248, 16), "#FFFDF8", 2.6, "#C9B8A4", shadow: (4, 5, .35)) + Cut(sponge, "#F1CE8A", 2.6, shadow: (4, 4, .35), crayon: .3)
            + Flat(RoundBox(-216, 34, 432, 9, 2), "#E4776B") + Cut(RoundBox(-204, -34, 408, 64, 12), "#FFFBF0", 2.2, "#C98E62", 1.4, 4)
            + Cut(cream, "#FFFEF9", 2.6, "#D8C9B6", shadow: (2, 4, .3));
    }

    /// <summary>A candle without its flame.</summary>
    public static string Candle(string panel)
    {
        var body = RoundBox(-6, -28, 12, 54, 2);
        // The wick ends 1 below the candle's top and is covered there. The stripes are wider than
        // the body, 16 against 12, so their slanted ends fall outside it.
        return Pencil.Line([(0, -36), (0, -27)], "#4E342B", 2, 1, .05) + Cut(body, Panels[panel].Base, 1.6,
            inside: Repeat(4, i => Flat(Polygon([(-8, -18 + i * 14), (8, -26 + i * 14), (8, -20 + i * 14), (-8, -12 + i * 14)]), "#FFFDF4", .85)));
    }

    /// <summary>
    /// Centred on itself, not on the wick, so it must be moved to the candle's tip.
    /// </summary>
    public static string Flame()
    {
        var flame = SmoothShape([(0, -15, 1), (7, 1), (0, 10), (-7, 1)]);
        return Light.Glow(Ellipse(0, 0, 10), "#FFC845", 6) + Cut(flame, "#F29A3C", 1.6) + Flat(SmoothShape([(0, -5, 1), (3.4, 3), (0, 8), (-3.4, 3)]), "#FFF0A8");
    }
}
