/*
 * Builds SVG text for musical notes, a staff and a rose out of paper shapes and pencil lines; in
 * the joined text, what comes later lies on top. The staff follows points from its caller, while
 * the other drawings have fixed sizes around 0, 0. No state is kept between calls, and
 * EffectCatalogue pairs each result with the box around it.
 */
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Momo's skills, such as notes and roses.</summary>
internal static class Aria
{
    /// <summary>A ribbon with the five lines of a musical staff, along the given points.</summary>
    public static string Staff(IEnumerable<OutlinePoint> points, double width = 42)
    {
        var way = SmoothShape(points, false).Spots(4);
        OutlinePoint Neighbour(int i) => way[Math.Clamp(i, 0, way.Count - 1)];
        // Shifts the samples sideways by `part` of the width. The way between both neighbours,
        // turned by 90 degrees, gives the direction: with width 40 and a way of (8, 0), part -.5
        // moves a point 20 up. The lower limit of 1 avoids a division by zero where neighbours
        // coincide.
        OutlinePoint[] Beside(double part) => [.. way.Select((p, i) =>
        {
            var along = Neighbour(i + 1) - Neighbour(i - 1);
            return p + new OutlinePoint(-along.Y, along.X) * (part * width / Math.Max(1, along.Length));
        })];
        // One edge runs forwards and the other backwards, so that the polygon goes around the
        // ribbon instead of crossing it.
        var band = Polygon([.. Beside(-.5), .. Beside(.5).Reverse()]);
        return Light.DropShadow(band, 4, 3, .4) + Paper.Bordered(band, Edge, 4) + Paper.Flat(band, "#FFF1EE")
            + Each([-.32, -.16, 0, .16, .32], part => Pencil.Line(SmoothShape(Beside(part).Where((_, i) => i % 3 == 0), false), "#D9688A", 1.7, 1, .02, ends: (.8, .8)));
    }

    /// <summary>A musical note whose head is a heart.</summary>
    public static string Note()
    {
        const string Pink = "#D9507A";
        var h = SmoothShape([(0, -3, 1), (6, -9), (12, -3), (7, 6), (0, 12, 1), (-7, 6), (-12, -3), (-6, -9)]);
        OutlinePoint[] stem = [(10, -2), (11, -22), (11, -36)];
        // Both dark lines come before the pink ones, so that no dark edge crosses the joint at
        // (11, -36); 7 under 3.6 leaves a rim of 1.7 on each side.
        return Pencil.Line(stem, Edge, 7, 1, .05, ends: (1, 1)) + Pencil.Line([(11, -36), (18, -28), (22, -18)], Edge, 8, 1, .2)
            + Pencil.Line(stem, Pink, 3.6, 1, .05, ends: (1, 1)) + Pencil.Line([(11, -36), (18, -28), (22, -18)], Pink, 4.6, 1, .2)
            + Paper.Cut(h, Pink, 1.8, crayon: .3, shadow: (2.4, 2, .4), lit: .35);
    }

    public static string Rose()
    {
        var leaf = Paper.Cut(SmoothShape([(1, 14, 1), (12, 8), (20, 14, 1), (11, 20)]), "#7DB05C", 1.3, lineWidth: .8);
        // The spiral grows from radius 1.5 to 11 in 1.9 turns; its start, .6, is in radians,
        // unlike the degrees of `At`.
        return Pencil.EdgedStrip([(0, 4), (1, 20), (-2, 38)], "#6E9A48", 3) + leaf
            + Paper.Cut(SmoothShape([(-14, -4), (-9, -15), (1, -17), (11, -14), (15, -3), (8, 9), (-6, 10)]), "#D8475C", 1.8, crayon: .3, shadow: (2.4, 2, .4),
            inside: Pencil.Line(Swirl(1, -4, 11, 1.9, .6, 1.5), "#8E2438", 2, .8, .1));
    }
}
