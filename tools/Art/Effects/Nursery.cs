using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Moko's skills, such as flowers drawn with a crayon.</summary>
internal static class Nursery
{
    private const string Wax = "#DE4A3C";

    /// <summary>A cushion of wool, which lies below 0, 0.</summary>
    public static string Wool(double width = 48, string colour = "#F6C3CF")
    {
        var p = SmoothShape([(-width, 38), (-width * 1.02, 24, 1), (-width * .72, 18), (-width * .5, 30, 1), (-width * .2, 22), (width * .1, 31, 1), (width * .42, 21),
            (width * .62, 29, 1), (width * .95, 20), (width * 1.04, 38), (width * .9, 52, 1), (width * .5, 60), (width * .2, 53, 1), (-width * .12, 61),
            (-width * .42, 53, 1), (-width * .75, 58)]);
        return Paper.Cut(p, colour, 2, crayon: .2, shadow: (3, 2.8, .4), lineWidth: 1.2,
            inside: Each(((double X, double Y, double A)[])[(-28, 40, 0), (-4, 42, 2), (22, 39, 4)],
            at => Pencil.Line(Swirl(at.X, at.Y, 7, 1.1, at.A), Darker(colour, .2), 1.8, .7, .2)));
    }

    /// <summary>A flower drawn with a crayon in a single line; `part` is how much of the line is drawn.</summary>
    public static string Flower(double radius = 58, double part = 1)
    {
        var way = Way(radius);
        var drawn = way[..Math.Max(8, (int)(way.Length * part))];
        return Pencil.Line(drawn, "#FFF6E4", 9, .9, .03, ends: (.9, .9)) + Pencil.Line(drawn, Wax, 5.8, 1, .03, ends: (.8, .8));
    }

    /// <summary>The points of the flower's line: first the spiral, then the petals.</summary>
    private static OutlinePoint[] Way(double radius)
    {
        const int Petals = 7, Steps = Petals * 8;
        const double Start = 2.2, Turns = 1.9;
        return [.. Swirl(0, 0, radius * .78, Turns, Start, radius * .5), .. Enumerable.Range(0, Steps + 1).Select(i =>
            At(radius * (.8 + .26 * Math.Abs(Math.Sin(Math.PI * Petals * i / Steps))), double.RadiansToDegrees(Start) + (Turns + (double)i / Steps) * 360))];
    }

    /// <summary>The crayon. Its tip is at 0, 0, and points to the upper left.</summary>
    public static string Crayon(double length = 60) => Group(Paper.Cut(RoundPolygon([(-3, 0), (3, 0), (10, 16), (-10, 16)], 1.4), Wax, 1.9, lineWidth: .9)
        + Paper.Cut(RoundBox(-10.6, 14, 21.2, length, 3), Wax, 2, crayon: .3, shadow: (4, 3, .45),
            inside: Xml($"""<path d="M-14 24H14V{length}H-14Z" fill="#FFF3DC"/><path d="M-14 30H14M-14 {length - 6}H14" stroke="{Wax}" stroke-width="3"/>""")), turn: -52);
}
