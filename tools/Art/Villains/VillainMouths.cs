/*
 * Draws one mouth for a temper around 0, 0, and Draw then moves it to its place. Points are set in
 * shares of the width w and of h, which is half of it, so a mouth keeps its form at other widths.
 * The worried and chattering mouths are bare lines; the others pass a closed outline and their
 * teeth to Opened, which fills, clips and rims them, so teeth may overshoot the lips.
 */
namespace Rokkaku.Art.Villains;

/// <summary>Draws the mouths of villains, which depend on their temper.</summary>
internal static class VillainMouths
{
    /// <summary>
    /// Has to stay a constant, since Draw and VillainFigure.Mouth use it as a default argument.
    /// </summary>
    public const string Dark = "#5B2C3A";
    private const string Tooth = "#FFFDF4";

    /// <summary>A mouth around (x, y). When the villain attacks, it shows teeth like a saw if `pointed`, and like pegs otherwise.</summary>
    public static string Draw(double x, double y, double width, VillainMood temper, bool pointed = false, string dark = Dark)
    {
        double w = width, h = width * .5;
        return Group(temper switch
        {
            VillainMood.Attack => Roaring(w, h, pointed, dark),
            VillainMood.Hurt => Wobbling(w, h, dark),
            VillainMood.Scared or VillainMood.Dazed => Chattering(w, h, dark),
            VillainMood.Worry => Pencil.Line([(-w * .34, h * .16), (-w * .18, -h * .1), (0, h * .1), (w * .16, -h * .1), (w * .32, h * .14)], dark, Math.Max(2.6, w * .07), 1, .2),
            VillainMood.Vain or VillainMood.Watching => Grinning(w, h, .34, dark),
            VillainMood.Bold => Grinning(w, h, .6, dark),
            _ => Grumbling(w, h, dark),
        }, x, y);
    }

    private static string Roaring(double w, double h, bool pointed, string dark)
    {
        const int Teeth = 5;
        var mouth = SmoothShape([(-w * .5, -h * .5, 1), (-w * .1, -h * .62), (w * .48, -h * .6, 1), (w * .42, h * .55), (0, h * .86),
            (-w * .44, h * .5)]);
        double step = w * .84 / Teeth;
        // The teeth share .84 of the width: at a width of 50 each gets 8.4, from -21 to 21. Their
        // roots at -.8 h lie above the upper lip, where the clip cuts them off. Pegs are narrower
        // than the step, which leaves gaps.
        string teeth = Repeat(Teeth, i =>
        {
            double a = -w * .42 + i * step;
            return Paper.Flat(RoundPolygon(pointed
                ? [(a, -h * .8), (a + step, -h * .8), (a + step * .5, -h * .05)]
                : [(a, -h * .8), (a + step * .88, -h * .8), (a + step * .8, -h * .22), (a + step * .1, -h * .22)], 1.6), Tooth);
        });
        return Opened(mouth, dark, CommonParts.Oval(0, h * .86, w * .3, h * .42, "#D8695E") + teeth, 2);
    }

    private static string Wobbling(double w, double h, string dark)
    {
        var mouth = SmoothShape([(-w * .42, h * .2, 1), (-w * .24, -h * .22), (-w * .06, -h * .02), (w * .12, -h * .24), (w * .36, h * .14, 1), (w * .2, h * .4), (0, h * .28),
            (-w * .2, h * .44)]);
        return Opened(mouth, dark, Each([-w * .3, w * .1], x => Paper.Flat(RoundBox(x, -h * .3, w * .16, h * .42, 2), Tooth)), 2);
    }

    private static string Chattering(double w, double h, string dark)
    {
        // Even points lie low and odd ones high. At a width of 50 they are 7 apart, from -21 to
        // 21, and 4 below or above the middle.
        OutlinePoint[] line = [.. Enumerable.Range(0, 7).Select(i => new OutlinePoint(-w * .42 + i * w * .14, i % 2 == 0 ? .16 * h : -.16 * h))];
        return Pencil.Line(line, Edge, w * .14, 1, .1, ends: (.8, .8)) + Pencil.Line(line, dark, w * .08, 1, .1, ends: (.7, .7));
    }

    /// <summary>
    /// The middle of the lower lip lies at deep + .12 of h, so at .46 for the vain grin and .72 for
    /// the bold one. The teeth end near .27 there, and the dark shows below them.
    /// </summary>
    private static string Grinning(double w, double h, double deep, string dark)
    {
        var mouth = SmoothShape([(-w * .5, -h * .12, 1), (-w * .2, -h * .04), (w * .14, -h * .06), (w * .5, -h * .3, 1), (w * .34, h * deep * .9), (0, h * (deep + .12)),
            (-w * .34, h * deep * .7)]);
        string teeth = Xml($"""<path d="M{-w} {-h}H{w}V{h * .2}Q0 {h * .34} {-w} {h * .2}Z" fill="{Tooth}"/>""")
            + Each([-.3, -.1, .1, .3], part => PlainLines.Plain(Xml($"M{part * w} {-h}V{h}"), "#D9C7B4", 1.3));
        return Opened(mouth, dark, teeth, 1.9);
    }

    private static string Grumbling(double w, double h, string dark)
    {
        var mouth = SmoothShape([(-w * .5, h * .22, 1), (-w * .28, -h * .16), (0, -h * .26), (w * .3, -h * .12), (w * .48, h * .3, 1), (w * .2, h * .34), (-w * .1, h * .28)]);
        string teeth = Paper.Flat(RoundBox(-w * .34, -h * .1, w * .14, h * .4, 3), Tooth) + Paper.Flat(RoundBox(w * .18, -h * .08, w * .14, h * .4, 3), Tooth);
        return Opened(mouth, dark, teeth, 1.7);
    }

    /// <summary>
    /// The rim goes on last, over the edge where the clip cuts the teeth.
    /// </summary>
    private static string Opened(Outline mouth, string dark, string inside, double line) =>
        Paper.Flat(mouth, dark) + Clip(mouth, inside) + Pencil.Inside(mouth, Darker(dark, .4), line, .2, 1, 3);
}
