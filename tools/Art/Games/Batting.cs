using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Games;

/// <summary>Draws the small game in which a character hits balls that come flying.</summary>
internal static class Batting
{
    /// <summary>The ball: crumpled paper with a worried face.</summary>
    public static string Ball(double r)
    {
        const string Brow = "#57405E";
        var (ball, shape) = Crumpling.Crumple(0, 0, r, r * .95, 7, "#EDE7EA");
        return Light.DropShadow(shape, 6, 5, .42) + ball + PlayingHands.Looking(-r * .36, -r * .14, r * .26, -r * .04) + PlayingHands.Looking(r * .28, -r * .16, r * .26, -r * .04)
            + Pencil.Line([(-r * .62, -r * .46), (-r * .42, -r * .58), (-r * .2, -r * .54)], Brow, r * .1, 1)
            + Pencil.Line([(r * .56, -r * .5), (r * .36, -r * .6), (r * .14, -r * .54)], Brow, r * .1, 1)
            + Paper.Flat(Ellipse(-r * .02, r * .4, r * .19, r * .22), "#5B2C3A") + FaceMarks.Blush(-r * .62, r * .28, r * .14) + FaceMarks.Blush(r * .58, r * .26, r * .14);
    }

    /// <summary>
    /// The field: a fence and striped grass over the lower two thirds of the board. The upper rows are the audience. In screen coordinates.
    /// </summary>
    public static string Field()
    {
        string stripes = Each([-6, -4, -2, 0, 2, 4, 6], i => Xml($"""<path d="M{320 + i * 34} 550L{320 + i * 150} 960H{470 + i * 150}L{354 + i * 34} 550Z" fill="#6FA05C" opacity=".5"/>"""));
        var fence = SmoothShape([(-20, 548, 1), (150, 536), (320, 532), (490, 536), (660, 548, 1), (660, 600, 1), (-20, 600, 1)]);
        var grass = SmoothShape([(-20, 586, 1), (150, 574), (320, 570), (490, 574), (660, 586, 1), (660, 960, 1), (-20, 960, 1)]);
        var ground = SmoothShape([(138, 960, 1), (188, 862), (328, 800), (488, 792), (628, 832), (708, 930, 1), (708, 960, 1)]);
        return Clip(RoundBox(17, 317, 606, 602, 15), Paper.Cut(fence, "#F4E3C3", 2.6, BrownPencil, shadow: (-4, 5, .4), step: 8,
                inside: Each([110, 250, 338, 542], x => Xml($"""<path d="M{x} 520V600" stroke="#D9BD92" stroke-width="2"/>""")))
            + Group(Text.Write("ホームランで パン 1こ", 0, 0, 15.5, "#B5442F"), 428, 560, turn: 1)
            + Paper.Cut(grass, "#8DBB6A", 2.6, inside: stripes, shadow: (-3, 4, .35), line: Paper.NoLine, step: 9)
            + Paper.Cut(ground, "#D9A46A", 2.4, crayon: .14, step: 8, shadow: (0, 2, .25)));
    }

    public static string Plate()
    {
        var plate = Hexagon(1.35).Resize((1, .46));
        return Paper.Cut(plate.Move(0, 8), "#C9B08C", 2.2, line: Paper.NoLine, shadow: (4, 4, .4)) + Paper.Cut(plate, "#FFFDF4", 2.2, BrownPencil, crayon: .15);
    }

    /// <summary>The ring that lights up exactly as long as a tap counts.</summary>
    public static string Ring()
    {
        var ring = Hexagon(1.72, 5);
        return Light.Glow(ring, "#FFC845", 14, .9, 10) + Paper.Flat(ring, "#FFF6D0", .55) + Line(ring, "#FFFDF4", 13) + Line(ring, "#E8924A", 6);
    }

    public static string DashedRing() => Line(Hexagon(2.12, 4), "#FFFDF4", 4, " stroke-dasharray=\"15 11\" opacity=\".9\"");

    /// <summary>The dotted way of a ball to the ring at 0, 0. The dots grow as the ball comes nearer.</summary>
    public static string Way(params IReadOnlyList<OutlinePoint> corners)
    {
        var spots = Polyline(corners, 46).ToList();
        return Each(spots, (spot, i) => Paper.Cut(Hexagon((.5 + 1.0 * i / spots.Count) * .17, 2).Move(spot.X, spot.Y), "#F2A03C", 1.8, line: Paper.NoLine, shadow: (1.6, 1.4, .3)));
    }

    /// <summary>The streak of light behind a ball that has been hit.</summary>
    public static string Streak()
    {
        string Beam(double wide, double far, string colour, double opacity) => Paper.Flat(Polygon([(-far, -500), (far, -500), (wide, 0), (-wide, 0)]), colour, opacity);
        return Beam(44, 13, "#FFF6D0", .5) + Beam(32, 9, "#FFFDF4", 1) + Beam(18, 4.5, "#F7C53C", 1) + Beam(6, 1.6, "#FFF3B8", 1);
    }

    public static string Sign(string word, double size = 36) => Paper.Cut(Star(0, 0, 62, .8, 6, 12), "#E8604C", 3, shadow: (5, 5, .45), crayon: .3)
        + Text.Write(word, 2, size * .36, size, "#FFFDF4", outline: "#8A2F2C", outlineWidth: size * .12);

    private static string Line(Outline shape, string colour, double width, string more = "") =>
        Xml($"""<path d="{shape}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"{more}/>""");

    private static IEnumerable<OutlinePoint> Polyline(IReadOnlyList<OutlinePoint> corners, double step)
    {
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            int count = Math.Max(1, (int)(Math.Sqrt(Math.Pow(to.X - from.X, 2) + Math.Pow(to.Y - from.Y, 2)) / step));
            for (int i = 0; i < count; i++) yield return from + (to - from) * ((double)i / count);
        }
    }
}
