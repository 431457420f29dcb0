/*
 * Fills a box with a repeating pattern and returns it as one SVG path element. Sea and hemp are
 * line work that Drawn strokes; other kinds are closed shapes that Scattered sets out in staggered
 * rows, One draws and Of fills. The loops run past the box, so clean edges need clipping.
 */
using System.Text;

namespace Rokkaku.Art.Craft;

/// <summary>Draws patterns: sea, hemp, star, flower and check.</summary>
public static class Patterns
{
    public static string Of(string kind, Box box, string colour, double size = 12, double opacity = .5, double width = 1.3) => kind switch
    {
        "sea" => Drawn(Sea(box, size), colour, opacity, width),
        "hemp" => Drawn(Hemp(box, size), colour, opacity, width),
        _ => $"""<path d="{Scattered(kind, box, size)}" fill="{colour}" opacity="{opacity}"/>""",
    };

    private static string Drawn(string path, string colour, double opacity, double width) =>
        $"""<path d="{path}" stroke="{colour}" stroke-width="{width}" fill="none" opacity="{opacity}"/>""";

    private static string Sea(Box box, double size)
    {
        var path = new StringBuilder();
        int row = 0;
        // Odd rows shift by half the spacing, so their arches centre where two in the row above
        // meet. At size 12, rows are 6.72 apart and arches 24.
        for (double y = box.Top; y < box.Bottom + size; y += size * .56, row++)
            for (double x = box.Left - size + (row % 2 == 0 ? 0 : size); x < box.Right + size; x += 2 * size)
                foreach (double r in (ReadOnlySpan<double>)[size, size * .62, size * .28])
                    path.Append(Xml($"M{x - r} {y}A{r} {r} 0 0 1 {x + r} {y}"));
        return path.ToString();
    }

    /// <summary>The hemp leaf: triangles, each with a star of three arms.</summary>
    private static string Hemp(Box box, double size)
    {
        var path = new StringBuilder();
        double high = size * .866;
        int row = 0;
        for (double y = box.Top; y < box.Bottom; y += high, row++)
            for (double x = box.Left - size + (row % 2 == 0 ? 0 : size / 2); x < box.Right + size; x += size)
            {
                OutlinePoint left = (x, y), right = (x + size, y), low = (x + size / 2, y + high);
                path.Append(Arms(left, right, low)).Append(Arms(low, (x + size * 1.5, y + high), right));
                // Outlines just the triangle that points down. The sides of the one pointing up
                // come from its neighbours, because rows shift by half a side.
                path.Append(Xml($"M{right.X} {y}H{x}L{low.X} {low.Y}L{right.X} {y}"));
            }
        return path.ToString();
    }

    private static string Arms(OutlinePoint a, OutlinePoint b, OutlinePoint c)
    {
        var middle = (a + b + c) * (1 / 3.0);
        return Each([a, b, c], p => Xml($"M{middle.X} {middle.Y}L{p.X} {p.Y}"));
    }

    /// <summary>
    /// At size 10, rows are 11 apart, columns 22, and odd rows shift by 11, so the 11 wide squares
    /// of "check" meet at their corners.
    /// </summary>
    private static string Scattered(string kind, Box box, double size)
    {
        var path = new StringBuilder();
        int row = 0;
        for (double y = box.Top; y < box.Bottom + size; y += size * 1.1, row++)
            for (double x = box.Left + (row % 2 == 0 ? 0 : size * 1.1); x < box.Right + size; x += size * 2.2)
                path.Append(One(kind, x, y, size, row));
        return path.ToString();
    }

    /// <summary>
    /// A star becomes a dot where row plus truncated x divides by 3, so moving the box changes
    /// which ones do: in row 0, x = 0 gives a dot, 26.4 a star.
    /// </summary>
    private static string One(string kind, double x, double y, double size, int row) => kind switch
    {
        "star" => ((row + (int)x) % 3 == 0 ? Ellipse(x, y, size * .14) : Star(x, y, size * .42)).ToString(),
        "flower" => Repeat(5, i =>
        {
            var (sin, cos) = Math.SinCos(i * 1.2566 - 1.57);
            return Ellipse(x + size * .3 * cos, y + size * .3 * sin, size * .2).ToString();
        }),
        "check" => RoundBox(x, y, size * 1.1, size * 1.1, 0).ToString(),
        _ => throw new ArgumentException($"no pattern is called '{kind}'"),
    };
}
