namespace Rokkaku.Art.Villains;

/// <summary>Parts of villains that several drawings share.</summary>
internal static class VillainParts
{
    /// <summary>A strip of paper that is folded like an accordion, for arms and legs.</summary>
    public static string Accordion(IEnumerable<OutlinePoint> points, double width, string light, string dark, int folds = 9)
    {
        const double Slant = 2.2;
        var spots = SmoothShape(points, false).Spots(1.5);
        double step = (spots.Count - 1.0) / folds;
        return Repeat(folds, i =>
        {
            OutlinePoint a = spots[(int)(i * step)], b = spots[(int)((i + 1) * step)], along = OutlinePoint.Direction(a, b);
            OutlinePoint across = new OutlinePoint(-along.Y, along.X) * width, slant = along * (i % 2 == 0 ? -Slant : Slant);
            return Paper.Cut(Polygon([a + across + slant, b + across - slant, b - across + slant, a - across - slant]), i % 2 == 0 ? light : dark, 1.5, lineWidth: .9, lit: .1);
        });
    }

    /// <summary>A gloved fist at the end of an arm.</summary>
    public static string Mitt(string colour, double size = 1)
    {
        double s = size;
        return Paper.Cut(SmoothShape([(-9 * s, -4), (-12 * s, 8 * s), (-4 * s, 18 * s), (9 * s, 14 * s), (11 * s, 2), (4, -6)]), colour, 1.7, lineWidth: 1.1, crayon: .2)
            + Pencil.Line([(-4 * s, 16 * s), (-3 * s, 9 * s)], Darker(colour, .35), 1.6, .7) + Pencil.Line([(3 * s, 16 * s), (3 * s, 9 * s)], Darker(colour, .35), 1.6, .7);
    }

    public static string Tears(double x, double y, double size = 1) => Tear(x, y, 7 * size) + Tear(x + 13, y + 13, 5 * size);

    /// <summary>A staple: a wire that is bent along `path`.</summary>
    public static string Staple(string path, double width = 3.4) => PlainLines.Edged(path, "#98A2B0", width, width + 3);

    private static string Tear(double x, double y, double radius) =>
        Xml($"""<path d="{Drop(x, y, radius)}" fill="#9FD0E6" stroke="{Edge}" stroke-width="2"/>""");
}
