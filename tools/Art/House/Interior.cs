using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws the floor of a room that is seen from near, and things that stand on it: pots, a tea table, a rug. They stand on 0, 0.</summary>
public static class Interior
{
    private const string CottonPencil = "#C9A57A";

    /// <summary>
    /// The edge of a floor of corrugated cardboard. It reaches beyond the screen by `beside`; `wave` is the length of its waves.
    /// </summary>
    public static string CardboardFloor(double y, double beside = 20, double wave = 28)
    {
        const double Height = 30;
        double middle = y + Height * .5, width = ScreenWidth + 2 * beside;
        string waves = Repeat((int)(width / wave), _ => Xml($"q{wave / 4} {-Height * .26} {wave / 2} 0t{wave / 2} 0"));
        return Cut(RoundBox(-beside, y, width, Height, 4), "#D6B183", 2.8, "#A87C50", shadow: (8, 8, .45), lit: .3)
            + Xml($"""<path d="M{-beside} {middle}{waves}" stroke="#A87C50" stroke-width="3" fill="none" opacity=".75"/>""");
    }

    public static string Leaves() => Fronds([-58, -30, -4, 22, 50], 40, 9) + Pot("#5B5AA6");

    public static string Fern() => Fronds([-74, -48, -22, 6, 32, 58, 78], 48, 6) + Pot("#7FB2B8");

    /// <summary>A cactus with a flower on top, in a pot.</summary>
    public static string Cactus() => Group(Cut(RoundBox(-11, -44, 22, 34, 11), "#6FA06A", 1.7, crayon: .25,
        inside: Each([-5, 0, 5], x => Pencil.Line([(x, -40), (x, -12)], "#4A783A", 1.3, .6))) + Cut(Star(0, -45, 8), Pink, 1.3), 0, -8) + Pot("#7FB2B8");

    public static string Tulip() => Group(Pencil.EdgedStrip([(0, -10), (0, -44)], "#5E8F3F", 3.4)
        + Cut(SmoothShape([(-10, -62, 1), (-4, -56), (0, -64, 1), (4, -56), (10, -62, 1), (8, -45), (-8, -45)]), Yellow, 1.5, crayon: .3)
        + Cut(SmoothShape([(0, -12, 1), (12, -22), (15, -38, 1), (5, -26)]), Green, 1.2), 0, -8) + Pot("#E3AE4A");

    private static string Fronds(double[] angles, double length, double width) => Group(Each(angles, angle =>
        Group(Cut(SmoothShape([(0, 0, 1), (-width, -length * .55), (0, -length, 1), (width, -length * .55)]), Mix(Green, "#4F8A58", Math.Abs(angle) / 80), 1.4, crayon: .25,
            inside: Pencil.Line([(0, 0), (0, -length * .9)], "#3F6A38", 1.2, .7)), 0, -12, turn: angle)), 0, -8);

    private static string Pot(string colour) => Group(Cut(RoundPolygon([(-14, -14), (14, -14), (10, 8), (-10, 8)], 3), colour, 1.8, crayon: .3, shadow: (2, 2, .3))
        + Cut(RoundBox(-16, -18, 32, 7, 2.6), Lighter(colour, .2), 1.4), 0, -8);

    /// <summary>A low table with a teapot and two cups.</summary>
    public static string TeaTable()
    {
        const string Blue = "#7FB2B8";
        var pot = SmoothShape([(-20, -74), (0, -82), (20, -74), (22, -56), (0, -47), (-22, -56)]);
        return Light.FloorShade(0, 2, 66) + Each([-44, 35], x => Cut(RoundBox(x, -44, 9, 46, 4), "#B98050", 1.8, crayon: .2))
            + Cut(FlatCircle(0, -42, 72, .24), "#D9AE78", 2.6, shadow: (4, 4, .4), crayon: .2)
                + Cut(FlatCircle(0, -46, 46, .22), Cream, 1.4, CottonPencil)
            + Pencil.EdgedStrip([(18, -62), (32, -66), (37, -78)], Blue, 6.4)
            + Cut(pot, Blue, 2, shadow: (2, 2, .3), crayon: .25, inside: Patterns.Of("flower", pot.Box, "#FFFDF4", 14, .7)) + Cut(Ellipse(0, -83, 5), Gold, 1.3)
            + Cup(-48) + Cup(50);
    }

    private static string Cup(double x) =>
        Cut(RoundPolygon([(x - 11, -62), (x + 11, -62), (x + 8, -46), (x - 8, -46)], 3), "#FFFDF4", 1.8, "#B9A78C", shadow: (2, 2, .3))
        + CommonParts.Oval(x, -61, 8.4, 2.4, "#A9C06A") + Pencil.Line([(x, -68), (x + 5, -78), (x - 4, -88), (x + 3, -99)], "#FFFFFF", 3, .8, .4);

    /// <summary>A round rug, about 450 wide.</summary>
    public static string Rug(string colour = "#8FB37E", string middle = "#BFDA9F") =>
        Cut(FlatCircle(0, 0, 226, .195), colour, 2.8, shadow: (2, 2, .3),
        inside: Xml($"""<ellipse cx="0" cy="0" rx="196" ry="35" fill="none" stroke="{Cream}" stroke-width="5" stroke-dasharray="14 9"/>""") + CommonParts.Oval(0, 0, 150, 25, middle));
}
