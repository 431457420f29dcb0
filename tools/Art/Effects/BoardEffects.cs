using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Effects;

/// <summary>Draws effects and signs for single pieces, for groups and for the whole board.</summary>
internal static class BoardEffects
{
    private const string Skin = "#F3C49C", SkinPencil = "#A8623C", Knotted = "#E8853E";

    /// <summary>The back of a piece that is turned over.</summary>
    public static string Back(Panel panel) => BoardPiece.Shadow()
        + Paper.Cut(Hexagon(), panel.Base, 2.6, lineWidth: 1.4, inset: 2, crayon: .2, inside: Patterns.Of("sea", (-50, -50, 50, 50), Lighter(panel.Base, .5), 13, .6, 1.5))
        + Paper.Cut(Hexagon(.52), panel.Dark, 2, lineWidth: 1, shadow: (2, 1.6, .35)) + Signs.Of(panel.Sign, Edge, 34);

    /// <summary>A piece of cardboard over a piece, with a pair of eyes behind its finger hole.</summary>
    public static string Cardboard()
    {
        var hole = RoundBox(-17, -9, 34, 16, 8);
        return Paper.Cut(RoundBox(-31, -31, 62, 62, 6).Turn(4), "#B98A56", 2, crayon: .4, shadow: (3, 2.6, .42),
                inside: Each([-17, 0, 17], y => Pencil.Line([(-44, y - 2), (0, y + 1), (44, y - 1)], "#8A5F36", 1.7, .5)))
            + Paper.Flat(hole, "#4A2F22") + Clip(hole,
                Each([-8, 8], x => CommonParts.Dot(x, -1, 6.4, "#FFFDF4") + CommonParts.Dot(x + 1.4, 0, 3, "#3A241F")))
            + Pencil.Inside(hole, "#8A5F36", 1.6, -.4, .9, step: 3);
    }

    public static string Pins() =>
        CommonParts.Pin(-21, -21, 3.8) + CommonParts.Pin(21, -19, 3.8) + CommonParts.Pin(-19, 21, 3.8) + CommonParts.Pin(21, 23, 3.8);

    /// <summary>One corner of a cloth that is wrapped around a piece; -1 is the left one.</summary>
    public static string Wrap(int side) => Paper.Cut(SmoothShape([(side * 50, 20, 1), (side * 46, 44), (0, 56, 1), (side * -8, 26), (side * -2, -26, 1), (side * 30, -4)]), Knotted, 2, crayon: .25,
        shadow: (2.4, 2, .38), inside: Patterns.Of("flower", (-60, -40, 60, 60), "#F9C594", 13, .8));

    public static string Knot() => Each([-1, 1], side => Paper.Cut(SmoothShape([(0, 0, 1), (side * 12, -16), (side * 30, -17, 1), (side * 24, 0), (side * 10, 5)]), "#F2A35C", 1.8, crayon: .2,
        shadow: (2, 1.6, .35))) + Paper.Cut(Ellipse(0, 0, 7.4), Knotted, 1.6, lineWidth: .9);

    /// <summary>A burning fuse on the head of a piece.</summary>
    public static string Fuse() => Pencil.EdgedStrip([(2, -38), (6, -52), (16, -54), (22, -62)], "#B98A56", 4.4) + Light.Glow(Ellipse(23, -63, 9), "#FFC24A", 4)
        + Paper.Cut(Star(23, -63, 12, .5, 1.5, 7), "#F59A3C", 1.4, lineWidth: .8) + Paper.Flat(Star(23, -63, 6, .5, 1, 7), "#FFF0A8");

    /// <summary>The posts of the hammock in which a character rests, which lie behind the character. `Hammock` draws the cloth in front.</summary>
    public static string HammockPosts() => Each([-84, 84], x => Paper.Cut(RoundBox(x - 6, -30, 12, 66, 5), "#C9955C", 2, crayon: .3, shadow: (3, 3, .4))
        + Paper.Cut(Ellipse(x, -32, 9), Gold, 1.8, crayon: .2));

    public static string Hammock() => Paper.Cut(SmoothShape([(-80, -14, 1), (-46, 34), (0, 48), (46, 34), (80, -14, 1), (56, 52), (0, 72), (-56, 52)]), Pink, 2.2, crayon: .2, shadow: (4, 4, .42),
            inside: Pencil.Stripes((-90, -10, 90, 74), "#FFF3DC", 4, 5, .8))
        + Group(Paper.Cut(RoundBox(-62, -19, 124, 38, 9), PaperCream, 2.4, BrownPencil, shadow: (4, 4, .42)) + Text.Write("おやすみ", 0, 8, 22), 0, 84, turn: -3);

    /// <summary>
    /// The stage while time is stopped: blue, with the threads visible on which things hang. In screen coordinates, above the board.
    /// </summary>
    public static string Standstill()
    {
        var stage = RoundBox(0, 0, ScreenWidth, 308, 0);
        string threads = Each(((double X, double Y)[])[(316, 50), (406, 128), (214, 128), (358, 226), (452, 212), (188, 178), (500, 128), (434, 74)],
            at => Xml($"""<path d="M{at.X} 0V{at.Y}" stroke="#FFFFFF" stroke-width="1.8" opacity=".95"/>"""));
        return Paper.Flat(stage, "#5F7F9C", .42) + threads + Each(((double X, double Y)[])[(188, 188), (500, 138), (434, 84)],
            at => Group(Paper.Cut(Star(0, 0, 12, .55, 3), "#F7D774", 1.8, shadow: (2, 2, .3)), at.X, at.Y, turn: at.X));
    }

    /// <summary>The ribbon around the board, which gets shorter while time is stopped.</summary>
    public static string Ribbon()
    {
        var rim = RoundBox(12.5, 312.5, 615, 611, 17);
        string Line(string colour, double width) => Xml($"""<path d="{rim}" fill="none" stroke="{colour}" stroke-width="{width}"/>""");
        return Line(Edge, 12) + Line("#F2A03E", 7.4);
    }

    /// <summary>A flexed arm, which marks a group with added attack power. The shoulder is 0, 0.</summary>
    public static string Muscle()
    {
        string Crease(params OutlinePoint[] way) => Pencil.Line(way, SkinPencil, 2.2, .8);
        return Paper.Cut(SmoothShape([(-8, -13, 1), (7, -17), (21, -27), (33, -15, 1), (31, -28), (33, -44), (52, -44), (58, -20), (61, 5), (51, 19), (24, 20), (-8, 14, 1)]), Skin, 2.2, SkinPencil, 1.5,
                crayon: .2, warm: "#C9653F", shadow: (4, 4, .42)) + Crease((9, -3), (20, -13), (32, -9)) + Crease((35, -6), (41, 2), (50, 4))
            + Paper.Cut(SmoothShape([(29, -46), (26, -58), (33, -68), (48, -68), (56, -58), (53, -45), (41, -41)]), Skin, 2.2, SkinPencil, 1.5, warm: "#C9653F", shadow: (2, 2, .35))
            + Each([34, 40, 46], x => Crease((x, -66), (x - 1, -54))) + Paper.Cut(RoundBox(-14, -18, 15, 36, 4), Red, 2, crayon: .25, shadow: (2, 2, .35))
            + Each([6, 18], x => Pencil.Line([(x, -34), (x * 1.2 - 4, -44)], "#FFF6DC", 3.4, 1, .3));
    }

    /// <summary>A medal, on which the game writes how much attack power skills add.</summary>
    public static string Medal() => Each([-1, 1], side => Group(Paper.Cut(RoundPolygon([(-10, 0), (10, 0), (12, 52), (0, 42), (-12, 52)], 2), "#D8574A", 2, crayon: .25, shadow: (2, 2, .35)), side * 12, 26, turn: side * -14))
        + EffectParts.Ring(30, 50, 28, ["#F2B83E", "#FFF3DC"]) + Paper.Cut(Ellipse(0, 0, 34), "#D8574A", 2.4, crayon: .2, shadow: (2, 2, .4));

    /// <summary>The rim around a piece that can be chosen, or around a space to be filled. `isFilled`: all these spaces are filled.</summary>
    public static string Mark(bool isFilled)
    {
        var rim = Hexagon(1.06);
        return (isFilled ? Light.Glow(rim, "#FFC845", 6, .9, 4) : "")
            + Xml($"""<path d="{rim}" fill="none" stroke="{Edge}" stroke-width="6"/><path d="{rim}" fill="none" stroke="{(isFilled ? Gold : "#E8604C")}" stroke-width="3.4" stroke-dasharray="{(isFilled ? "none" : "11 7")}"/>""");
    }

    /// <summary>Tracing paper for copying pieces, with a corner turned up and a crayon on it; 204 x 304 around 0, 0.</summary>
    public static string Tracing() => Light.DropShadow(RoundBox(-102, -152, 204, 304, 5), 16, 9, .5) + $"""<g opacity=".72">{Paper.Cut(RoundBox(-102, -152, 204, 304, 5), "#FFFCF2", 2.4, "#D9C8A8", lit: .1, dim: .02)}</g>"""
        + Paper.Cut(RoundPolygon([(102, 112), (102, 152), (62, 152)], 2), "#F0E2C4", 1.4, "#D9C8A8", shadow: (-2, 2, .3)) + Group(Nursery.Crayon(70), 20, 40);
}
