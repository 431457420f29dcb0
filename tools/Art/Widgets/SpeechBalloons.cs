namespace Rokkaku.Art.Widgets;

/// <summary>Draws speech balloons and tooltips.</summary>
public static class SpeechBalloons
{
    /// <summary>
    /// A speech balloon. `to` is the tip of its tail, measured from the balloon's upper left corner, and `root` is half the tail's width.
    /// </summary>
    public static string Balloon(double width, double height, IReadOnlyList<string> lines, OutlinePoint? to = null, double size = 19,
        double root = 14)
    {
        var balloon = RoundBox(0, 0, width, height, Math.Min(height / 2, 26));
        var tail = Tail(width, height, to ?? (width * .22, height + 24), root);
        var paper = RoundBox(5, 5, width - 10, height - 10, Math.Min(height / 2, 26) - 4);
        return Light.DropShadow([balloon, tail], 4, 4, .4, 2.4) + Paper.Bordered(balloon, Edge, 5) + Paper.Bordered(tail, Edge, 5)
            + Pencil.Inside(balloon, "#B58A66", 1.5, 3, .75, 3, 5) + Xml($"""<path d="{tail}{paper}" fill="#FFFDF4"/>""")
            + Each(lines, (line, i) => Text.Fit(line, width / 2, height / 2 + size * .36 + (i - (lines.Count - 1) / 2.0) * size * 1.42, size, width - 26, weight: 800));
    }

    /// <summary>A balloon without its tail, which is a picture of its own, so that it can point at the speaker.</summary>
    internal static string Slip(double width, double height)
    {
        var paper = RoundBox(0, 0, width, height, Math.Min(height / 2, 26));
        return Light.DropShadow(paper, 4, 4, .4, 2.4) + Paper.Bordered(paper, Edge, 5) + Paper.Flat(paper, "#FFFDF4") + Pencil.Inside(paper, "#B58A66", 1.5, 3, .75, 3, 5);
    }

    /// <summary>The tail of a balloon, from the balloon's edge at 0, 0 down to the speaker.</summary>
    internal static string LooseTail()
    {
        var tail = SmoothShape([(-13, -1, 1), (-7, 28), (0, 60, 1), (7, 28), (13, -1, 1)]);
        return Paper.Bordered(tail, Edge, 5) + Paper.Flat(tail, "#FFFDF4") + Paper.Flat(RoundBox(-13, -9, 26, 12, 0), "#FFFDF4");
    }

    /// <summary>The balloon of a villain, with torn edges.</summary>
    public static string Torn(double width, double height, OutlinePoint to)
    {
        var chance = new SeededRandom(3);
        OutlinePoint[] corners = [(0, 0), (width, 0), (width, height), (0, height)];
        var balloon = Polygon(corners.SelectMany((a, n) => Tear(a, corners[(n + 1) % 4], chance)));
        double x = to.X + (width / 2 - to.X) * .4;
        var tail = Polygon([(x - 17, height - 8), to, (x + 17, height - 8)]);
        return Light.DropShadow([balloon, tail], 5, 5, .42, 3) + Paper.Bordered(balloon, "#FFFEF8", 6) + Paper.Bordered(tail, "#FFFEF8", 6) + Paper.Flat(tail, "#F0E2E2")
            + Paper.Cut(balloon, "#F3E6E4", 0, "#8A6A8E", 1.5, 4, lit: .3, dim: .05);
    }

    /// <summary>The points along one torn edge, without its last corner.</summary>
    private static IEnumerable<OutlinePoint> Tear(OutlinePoint a, OutlinePoint b, SeededRandom chance)
    {
        double length = OutlinePoint.Distance(a, b);
        int count = (int)Math.Round(length / 17);
        OutlinePoint inwards = ((a.Y - b.Y) / length, (b.X - a.X) / length);
        return Enumerable.Range(0, count).Select(i =>
            OutlinePoint.Between(a, b, (double)i / count) + inwards * (i == 0 ? 0 : i % 2 == 1 ? chance.Between(3, 8) : -chance.Between(0, 2)))
                .ToArray();
    }

    /// <summary>The tail of a balloon. It begins at the edge that is nearest to the speaker.</summary>
    private static Outline Tail(double width, double height, OutlinePoint to, double root)
    {
        double middleX = width / 2, middleY = height / 2, r = Math.Min(height / 2, 26);
        OutlinePoint a, b;
        if (to.X > 0 && to.X < width)
        {
            double y = to.Y > middleY ? height - 4 : 4, x = Math.Max(r + root, Math.Min(width - r - root, to.X + (middleX - to.X) * .45));
            (a, b) = ((x - root, y, 1), (x + root, y, 1));
        }
        else
        {
            double x = to.X > middleX ? width - 4 : 4, y = Math.Max(r + root * .4, Math.Min(height - r - root * .4, to.Y + (middleY - to.Y) * .45));
            (a, b) = ((x, y - root, 1), (x, y + root, 1));
        }
        OutlinePoint bow = (0, 3);
        return SmoothShape([a, OutlinePoint.Between(a, to) + bow, to with { Corner = true }, OutlinePoint.Between(b, to, .45) + bow, b]);
    }

    /// <summary>A tooltip without its tail, which is a picture of its own, so that the card fits any text.</summary>
    internal static string TooltipCard(double width, double height) => Card(RoundBox(0, 0, width, height, 7));

    /// <summary>The tail of a tooltip. It points down, and the middle of its upper edge is at 0, 0.</summary>
    internal static string TooltipTail() =>
        Clip(RoundBox(-16, 0, 32, 16, 0), Paper.Cut(Polygon([(-11, -3), (11, -3), (0, 10)]), "#5B4038", 2, Paper.NoLine, dim: 0, lit: 0));

    private static string Card(Outline shape) => Paper.Cut(shape, "#5B4038", 2, shadow: (3, 2.6, .4), lineWidth: 1);
}
