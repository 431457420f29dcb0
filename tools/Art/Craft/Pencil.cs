using System.Text;

namespace Rokkaku.Art.Craft;

/// <summary>Draws lines of coloured pencil. Most are thin shapes instead of strokes, so that their width can vary.</summary>
public static class Pencil
{
    /// <summary>An open stroke with soft pressure: thin, full, thin. `ends` says how much of the width is left at its start and end.</summary>
    public static string Line(IEnumerable<OutlinePoint> points, string colour, double width = 1.4, double opacity = .9, double taper = .25,
        int seed = 1,
        bool smooth = true, (double Start, double End) ends = default) =>
        Line(SmoothShape(points.Select(p => p with { Corner = !smooth }), false), colour, width, opacity, taper, seed, ends);

    public static string Line(Outline line, string colour, double width = 1.4, double opacity = .9, double taper = .25, int seed = 1,
        (double Start, double End) ends = default)
    {
        var spots = line.Spots(2.2);
        if (spots.Count < 3) spots = line.Spots(.6);
        int last = spots.Count - 1;
        var noise = new Noise(seed + spots.Count, 9);
        var rim = new OutlinePoint[spots.Count * 2];
        for (int i = 0; i <= last; i++)
        {
            double part = (double)i / last;
            double half = Math.Max(.12, width * Pressure(part, taper, ends) * (1 + .12 * noise.At(part))) / 2;
            var across = Across(spots[Math.Max(0, i - 1)], spots[Math.Min(last, i + 1)]) * half;
            rim[i] = spots[i] + across;
            rim[^(i + 1)] = spots[i] - across;
        }
        var path = new StringBuilder();
        AppendRound(path, rim);
        return opacity < 1 ? Xml($"""<path d="{path.ToString()}" fill="{colour}" opacity="{opacity}"/>""") : $"""<path d="{path}" fill="{colour}"/>""";
    }

    /// <summary>A firm line of nearly the same width all along.</summary>
    public static string Firm(IEnumerable<OutlinePoint> points, string colour, double width, double opacity = 1, bool smooth = true) =>
        Line(points, colour, width, opacity, .08, smooth: smooth, ends: (.8, .8));

    /// <summary>A strip of paper with a cut edge.</summary>
    public static string EdgedStrip(IReadOnlyCollection<OutlinePoint> points, string colour, double width, bool smooth = true) =>
        Firm(points, Edge, width + 3, smooth: smooth) + Firm(points, colour, width, smooth: smooth);

    /// <summary>A line along the inside of a closed shape, heavier below, away from the light.</summary>
    public static string Inside(Outline shape, string colour, double width = 1.1, double inset = 1.5, double opacity = .8, int seed = 1,
        double step = 3.5, double wobble = .35)
    {
        var spots = shape.Spots(step);
        int count = spots.Count;
        double inwards = Outline.Area(spots) > 0 ? 1 : -1;
        int waves = Math.Max(6, (int)(Length(spots) / 16));
        Noise place = new(seed, waves), pressure = new(seed + 99, waves);
        OutlinePoint[] outer = new OutlinePoint[count], inner = new OutlinePoint[count];
        for (int i = 0; i < count; i++)
        {
            var across = Across(spots[(i + count - 1) % count], spots[(i + 1) % count]) * inwards;
            double part = (double)i / count, middle = inset + place.At(part) * wobble;
            double wide = Math.Max(.18 * width, width * (.72 - .38 * across.Y + .34 * pressure.At(part)));
            outer[i] = spots[i] + across * (middle - wide / 2);
            inner[^(i + 1)] = spots[i] + across * (middle + wide / 2);
        }
        var path = new StringBuilder();
        AppendRound(path, outer);
        AppendRound(path, inner);
        return Xml($"""<path d="{path.ToString()}" fill="{colour}" fill-rule="evenodd" opacity="{opacity}"/>""");
    }

    /// <summary>Short strokes of a darker pencil on the side away from the light. Smaller shapes also get a few light ones above.</summary>
    public static string Hatch(Outline shape, string paper, double opacity = .25, int seed = 1, double gap = 2.9)
    {
        const double Pale = 205, Tall = 130, Width = 1.15;
        var chance = new SeededRandom(seed);
        var box = shape.Box;
        var (dy, dx) = Math.SinCos(double.DegreesToRadians(-52));
        StringBuilder dark = new(), light = new();
        for (double x = box.Left - box.Height; x < box.Right + 4; x += gap * chance.Between(.7, 1.35))
        {
            double low = box.Bottom + 2, length = (low - (box.Top + box.Height * chance.Between(.52, .74))) / -dy;
            AppendStroke(dark, (x, low), (dx * length, dy * length));
            if (box.Height >= Tall || chance.Next() >= .4) continue;
            double top = box.Top + box.Height * chance.Between(.10, .2);
            length = box.Height * chance.Between(.10, .2) / -dy;
            AppendStroke(light, (x + box.Height * .4, top + length * -dy), (dx * length, dy * length));
        }
        if (Brightness(paper) > Pale) opacity *= .5;
        return Strokes(dark, PencilOf(paper), Width, opacity) + (light.Length == 0 ? "" : Strokes(light, Lighter(paper, .6), Width, opacity * .8));
    }

    /// <summary>Several strokes of one pencil, such as hair or folds.</summary>
    public static string Strands(IEnumerable<IEnumerable<OutlinePoint>> lines, string colour, double width = 1.5, double opacity = .6) =>
        Each(lines, l => Line(l, colour, width, opacity, .4));

    /// <summary>Stripes across a box, each hanging down a little in its middle.</summary>
    public static string Stripes(Box box, string colour, int count, double width, double opacity = .9) => Repeat(count, i =>
    {
        double y = box.Top + (i + .5) * box.Height / count;
        return Line([(box.Left - 3, y), ((box.Left + box.Right) / 2, y + 2), (box.Right + 3, y)], colour, width, opacity, .02);
    });

    private static double Pressure(double part, double taper, (double Start, double End) ends)
    {
        if (taper == 0) return 1;
        double Rise(double from, double least) => least + (1 - least) * Math.Sin(Math.Min(1, from / taper) * Math.PI / 2);
        return Math.Min(1, Math.Min(Rise(part, ends.Start), Rise(1 - part, ends.End)));
    }

    /// <summary>The vector of length 1 at a right angle to the way from a to b.</summary>
    private static OutlinePoint Across(OutlinePoint a, OutlinePoint b)
    {
        var along = b - a;
        double length = along.Length == 0 ? 1e-6 : along.Length;
        return new(-along.Y / length, along.X / length);
    }

    private static double Length(List<OutlinePoint> spots)
    {
        double length = 0;
        for (int i = 0; i < spots.Count; i++) length += OutlinePoint.Distance(spots[i], spots[(i + 1) % spots.Count]);
        return length;
    }

    /// <summary>Appends a closed path that rounds every corner.</summary>
    private static void AppendRound(StringBuilder path, OutlinePoint[] spots)
    {
        Outline.Append(path, 'M', OutlinePoint.Between(spots[^1], spots[0]));
        for (int i = 0; i < spots.Length; i++)
        {
            Outline.Append(path, 'Q', spots[i]);
            Outline.Append(path, ' ', OutlinePoint.Between(spots[i], spots[(i + 1) % spots.Length]));
        }
        path.Append('Z');
    }

    private static void AppendStroke(StringBuilder path, OutlinePoint from, OutlinePoint by)
    {
        Outline.Append(path, 'M', from);
        Outline.Append(path, 'l', by);
    }

    private static string Strokes(StringBuilder path, string colour, double width, double opacity) =>
        Xml($"""<path d="{path.ToString()}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" fill="none" opacity="{opacity}"/>""");
}
