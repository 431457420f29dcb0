namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Sumi's skills, such as strokes of a brush.</summary>
internal static class Calligraphy
{
    private const string Sumi = "#2F282F";

    /// <summary>A stroke of the brush along the given points: thick where the brush is pressed down, and thin where it is lifted.</summary>
    public static string Stroke(IEnumerable<OutlinePoint> points, double width = 44, int seed = 3)
    {
        var way = SmoothShape(points, false).Spots(3);
        var noise = new Noise(seed, 14);
        OutlinePoint[] Side(int side) => [.. way.Select((p, i) =>
        {
            double t = (double)i / (way.Count - 1);
            double press = (1.12 - .3 * Math.Sin(t * Math.PI) - .22 * t) * (1 + .07 * noise.At(t)) * Math.Min(1, .72 + t * 5) * Math.Min(1, .25 + (1 - t) * 7);
            var along = way[Math.Min(way.Count - 1, i + 2)] - way[Math.Max(0, i - 2)];
            return p + new OutlinePoint(-along.Y, along.X) * (side * width / 2 * press / Math.Max(1, along.Length));
        })];
        OutlinePoint[] left = Side(1), right = Side(-1);
        var ink = SmoothShape([.. left.Where((_, i) => i % 5 == 0), left[^1], .. right.Reverse().Where((_, i) => i % 5 == 0), right[0]]);
        string Dry(double across, double from, double to) => Pencil.Line(Enumerable.Range((int)(way.Count * from), (int)(way.Count * (to - from)))
            .Select(i => OutlinePoint.Between(left[i], right[i], across)), "#FFFAEE", 1.5, .5, .3);
        return Paper.Flat(ink, Sumi) + Dry(.24, .62, .95) + Dry(.4, .74, .99) + Dry(.7, .58, .9) + Dry(.82, .78, .98);
    }

    /// <summary>The white sheet of writing paper that slides in behind the pieces.</summary>
    public static string Hanshi(double width = 292, double height = 292) =>
        Paper.Cut(RoundBox(4, 4, width, height, 3), "#FFFCF2", 2, line: "#D9C8A8", shadow: (3, 3, .4), lit: .2, dim: .03);

    public static string Seal(double size = 1) =>
        Group(Paper.Cut(RoundBox(-15, -15, 30, 30, 4), "#C93F35", 0, lineWidth: 0, lit: .1) + Text.Write("墨", 0, 8.4, 23, "#FFFCF2"), scale: size, turn: 4);

    /// <summary>A print of the cat's paw in ink.</summary>
    public static string Paw() => $"""<ellipse cy="4" rx="8" ry="6.6" fill="{Sumi}"/>"""
        + Each(((double X, double Y)[])[(-9, -5), (-3.4, -9.6), (3.4, -9.6), (9, -5)], at => CommonParts.Oval(at.X, at.Y, 2.9, 3.9, Sumi));
}
