using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Tome's skills, a rock concert.</summary>
internal static class Rock
{
    private const string Black = "#2F282F";

    /// <summary>Tome's plectrum, shaped like a ginkgo leaf. Its playing edge is at 0, 0.</summary>
    public static string Pick()
    {
        var p = SmoothShape([(-30, 2, 1), (-12, -5), (0, 0, 1), (12, -5), (30, 2, 1), (12, -34), (8, -74, 1), (-8, -74, 1), (-12, -34)]);
        return Paper.Cut(p, "#FFF3D6", 2, line: "#C9A57A", crayon: .2, shadow: (3, 2.6, .42), inside: """<path d="M-14 -80H14V-56H-14Z" fill="#D2453E"/>""");
    }

    /// <summary>Star-shaped sunglasses for a piece.</summary>
    public static string Shades() => Group(Glasses.Of("star", Black, "joy"), -2, 7, .65);

    /// <summary>Tome's false teeth, which have fallen out.</summary>
    public static string Teeth()
    {
        string picture = "";
        foreach (var (m, y) in ((double, double)[])[(1, 9), (-1, -9)])
        {
            var gum = SmoothShape([(-22, 0, 1), (-20, 10), (0, 15), (20, 10), (22, 0, 1), (0, 4)]);
            var t = Each([-16, -8, 0, 8, 16], x => Paper.Cut(RoundBox(x - 3.6, -7 + Math.Abs(x) * .05, 7.4, 10, 2.4), "#FFFFFF", .8, lineWidth: .7, line: "#C9B9A9"));
            picture += Group(Paper.Cut(gum, "#E8707A", 1.8, lineWidth: 1, shadow: (2, 1.8, .35)) + t, 0, y, (1, m));
        }
        return picture;
    }

    /// <summary>A star of paper that stands for a loud noise.</summary>
    public static string Bang(double radius = 54, string colour = "#F2B83E") =>
        Paper.Cut(Star(0, 0, radius, .66, 3, 11, -90), colour, 2.4, shadow: (3, 3, .4), crayon: .2)
            + Paper.Cut(Star(0, 0, radius * .74, .68, 2, 11, -80), "#FFF3B8", 1.8, line: "#E9B44C");

    /// <summary>Three upright strings around 0, 0. While they sound, each is drawn twice, swinging by `swing` to both sides.</summary>
    public static string Strings(double height, double swing = 0) => Each([-42, 0, 42], x => swing == 0
        ? Wire([(x, -height / 2), (x, 0), (x, height / 2)], "#FFE7A0")
        : Each([-1, 1], side => Wire(Enumerable.Range(0, 49).Select(t => new OutlinePoint(x + side * swing * Math.Sin(t / 12.0 * Math.PI), height * (t / 48.0 - .5))), "#FFFDF4")));

    private static string Wire(IEnumerable<OutlinePoint> way, string colour) =>
        Pencil.Line(way, Black, 5.2, .7, .01) + Pencil.Line(way, colour, 2.8, 1, .01);
}
