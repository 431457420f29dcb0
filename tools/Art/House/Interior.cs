using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>A room seen from near, and what stands and hangs in it. Things stand on 0, 0, but for the large ones that belong to a wall.</summary>
public static class Interior
{
    private const string CottonPencil = "#C9A57A";
    private const string Wooden = "#B98A56";
    private const string LightWood = "#C08A58";

    /// <summary>A shallow box between 20, 212 and 620, 812: wall, sides, floor.</summary>
    public static string Room(string wallpaper) => Flat(Polygon([(20, 214), (620, 214), (620, 812), (20, 812)]), Darker(wallpaper, .12))
        + BackWall(wallpaper) + SideWall(wallpaper, -1) + SideWall(wallpaper, 1) + Panelling() + Floor()
        + $"""<path d="M20 214L100 248H540L620 214M100 248V640L20 812M540 248V640L620 812M100 640H540" stroke="{Edge}" stroke-width="3" fill="none" opacity=".9"/>""";

    private static string BackWall(string wallpaper) => Cut(Polygon([(100, 248), (540, 248), (540, 640), (100, 640)]), wallpaper, 0, NoLine,
        inside: Repeat(11, i => $"""<path d="M{112 + i * 40} 240V650" stroke="#FFFDF0" stroke-width="15" opacity=".45"/>""")
            + Patterns.Of("flower", (100, 250, 540, 560), Mix(wallpaper, "#5E8A3A", .45), 18, .35));

    private static string SideWall(string wallpaper, int side)
    {
        double X(double fromMiddle) => 320 + side * fromMiddle;
        string stripes = Repeat(5, i => Pencil.Line([(X(300 - i * 20), 214), (X(300 - i * 20), 800)], "#FFFDF0", 7, .25, .02));
        return Cut(Polygon([(X(300), 212), (X(220), 248), (X(220), 640), (X(300), 812)]), Mix(wallpaper, "#B89A70", side < 0 ? .3 : .16), 0, "#A9946A", inside: stripes);
    }

    private static string Panelling() => Cut(RoundBox(100, 566, 440, 76, 0), "#F2E4C4", 0, CottonPencil,
        inside: Repeat(19, i => $"""<path d="M{122 + i * 22} 566V642" stroke="{CottonPencil}" stroke-width="1.8" opacity=".7"/>"""));

    private static string Floor() => Cut(Polygon([(100, 640), (540, 640), (620, 812), (20, 812)]), "#CF9C66", 0, NoLine, crayon: .12,
        inside: Repeat(15, i => $"""<path d="M{320 + (i - 7) * 37} 636L{320 + (i - 7) * 52} 816" stroke="#8F6240" stroke-width="1.8" opacity=".5"/>"""));

    /// <summary>The floors of the tower are cardboard, and one sees it.</summary>
    public static string CardboardFloor(double y, double height = 30)
    {
        double middle = y + height * .5;
        string waves = Repeat(25, i => Xml($"Q{i * 28 - 13} {y + height * .24} {i * 28 - 6} {middle}T{i * 28 + 8} {middle}"));
        return Cut(RoundBox(-20, y, 680, height, 4), "#D6B183", 2.8, "#A87C50", shadow: (8, 8, .45), lit: .3)
            + Xml($"""<path d="M-20 {middle}{waves}" stroke="#A87C50" stroke-width="3" fill="none" opacity=".75"/>""");
    }

    public static string Leaves(string pot = "#C9705C") => Fronds([-58, -30, -4, 22, 50], 40, 9) + Pot(pot);

    public static string Fern(string pot = "#7FB2B8") => Fronds([-74, -48, -22, 6, 32, 58, 78], 48, 6) + Pot(pot);

    /// <summary>With a flower on top.</summary>
    public static string Cactus(string pot = "#7FB2B8") => Group(Cut(RoundBox(-11, -44, 22, 34, 11), "#6FA06A", 1.7, crayon: .25,
        inside: Each([-5, 0, 5], x => Pencil.Line([(x, -40), (x, -12)], "#4A783A", 1.3, .6))) + Cut(Star(0, -45, 8), Pink, 1.3), 0, -8) + Pot(pot);

    public static string Tulip(string pot = "#E3AE4A") => Group(Pencil.Rope([(0, -10), (0, -44)], "#5E8F3F", 3.4)
        + Cut(Blob([(-10, -62, 1), (-4, -56), (0, -64, 1), (4, -56), (10, -62, 1), (8, -45), (-8, -45)]), Yellow, 1.5, crayon: .3)
        + Cut(Blob([(0, -12, 1), (12, -22), (15, -38, 1), (5, -26)]), Green, 1.2), 0, -8) + Pot(pot);

    private static string Fronds(double[] angles, double length, double width) => Group(Each(angles, angle =>
        Group(Cut(Blob([(0, 0, 1), (-width, -length * .55), (0, -length, 1), (width, -length * .55)]), Mix(Green, "#4F8A58", Math.Abs(angle) / 80), 1.4, crayon: .25,
            inside: Pencil.Line([(0, 0), (0, -length * .9)], "#3F6A38", 1.2, .7)), 0, -12, turn: angle)), 0, -8);

    private static string Pot(string colour) => Group(Cut(RoundPolygon([(-14, -14), (14, -14), (10, 8), (-10, 8)], 3), colour, 1.8, crayon: .3, shadow: (2, 2, .3))
        + Cut(RoundBox(-16, -18, 32, 7, 2.6), Lighter(colour, .2), 1.4), 0, -8);

    /// <summary>Outside are the hills of the stage.</summary>
    public static string Window(double x, double y, double width, double height)
    {
        var pane = RoundBox(x, y, width, height, 12);
        var hill = Blob([(x - 9, y + height * .72, 1), (x + width * .4, y + height * .6), (x + width + 9, y + height * .76, 1), (x + width + 9, y + height + 9, 1),
            (x - 9, y + height + 9, 1)]);
        string view = Light.Radial(x + width * .7, y + height * .35, width, [(0, "#FFF3CF"), (.4, "#F6DDB0"), (1, "#8FBFC0")], x, y, width, height)
            + Hanging.Cloud(x + width * .3, y + height * .35, .8) + Cut(hill, "#8DB585", 1.8, shadow: (-2, 3, .3), crayon: .2)
            + Landscape.Tree(x + width * .76, y + height * .8, .8) + Landscape.House(x + width * .28, y + height * .82, .7, "#F3E2C4", "#C9705C");
        return Light.Cast(pane, 3, 4, .4, 6) + Xml($"""<path d="{pane}" fill="{Edge}" stroke="{LightWood}" stroke-width="17"/>""") + Bordered(pane, Edge, 4) + Clip(pane, view)
            + Xml($"""<path d="M{x + width / 2} {y}V{y + height}M{x} {y + height * .48}H{x + width}" stroke="{LightWood}" stroke-width="6"/>""")
            + GinghamCurtain(x, y, width, height, -1) + GinghamCurtain(x, y, width, height, 1)
            + Cut(RoundBox(x - 26, y - 22, width + 52, 11, 5), Wooden, 1.8, shadow: (2, 2, .35));
    }

    private static string GinghamCurtain(double x, double y, double width, double height, int side)
    {
        double X(double fromMiddle) => x + width / 2 + side * fromMiddle;
        var curtain = Blob([(X(width / 2 + 16), y - 14, 1), (X(width * .14), y - 14, 1), (X(width * .3), y + height * .4), (X(width / 2 - 4), y + height * .62, 1),
            (X(width / 2), y + height + 6, 1), (X(width / 2 + 20), y + height + 6, 1)]);
        return Cut(curtain, "#EFAE8C", 2, shadow: (3, 3, .35), crayon: .2, inside: Patterns.Of("check", curtain.Box, Cream, 11, .4))
            + Cut(RoundBox(X(width / 2 + 8) - 12, y + height * .6, 24, 8, 3), Gold, 1.3);
    }

    /// <summary>A bed with a patchwork quilt; its head is right.</summary>
    public static string QuiltBed(double x, double y, double width = 204)
    {
        var pillow = Blob([(x + width - 68, y - 22), (x + width - 40, y - 42), (x + width - 14, y - 24), (x + width - 30, y - 8), (x + width - 58, y - 8)]);
        var quilt = Blob([(x - 6, y - 20, 1), (x + 50, y - 30), (x + width - 62, y - 24, 1), (x + width - 56, y + 36, 1), (x + 40, y + 40), (x - 8, y + 35, 1)]);
        return Cut(RoundBox(x + width - 16, y - 74, 22, 118, 7), Wooden, 2.2, shadow: (4, 4, .35), crayon: .25) + Cut(RoundBox(x - 4, y - 34, 16, 78, 6), Wooden, 2.2, crayon: .25)
            + Cut(RoundBox(x, y - 16, width, 44, 6), Cream, 2.2, CottonPencil) + Cut(pillow, "#FFFDF4", 2, "#C9B79A", shadow: (2, 2, .3))
            + Cut(quilt, "#BFDA9F", 2.2, inside: Patchwork(x, y), shadow: (3, 3, .35));
    }

    private static string Patchwork(double x, double y)
    {
        const double Patch = 25;
        string[] colours = ["green", "yellow", "orange", "white", "pink"];
        string patches = Repeat(8, i => Repeat(3, j => Flat(RoundBox(x - 10 + i * Patch, y - 34 + j * Patch, Patch, Patch, 0), Panels[colours[(i * 2 + j * 3) % 5]].Light)));
        string seams = Repeat(8, i => Xml($"M{x - 10 + i * Patch} {y - 40}V{y + 50}")) + Xml($"M{x - 12} {y - 9}H{x + 190}M{x - 12} {y + 16}H{x + 190}");
        return patches + $"""<path d="{seams}" stroke="#FFFDF4" stroke-width="2" stroke-dasharray="4 4"/>""";
    }

    /// <summary>A table, a pot, two cups.</summary>
    public static string TeaTable()
    {
        const string Blue = "#7FB2B8";
        var pot = Blob([(-20, -74), (0, -82), (20, -74), (22, -56), (0, -47), (-22, -56)]);
        return Light.FloorShade(0, 2, 66) + Each([-44, 35], x => Cut(RoundBox(x, -44, 9, 46, 4), "#B98050", 1.8, crayon: .2))
            + Cut(Plate(0, -42, 72, .24), "#D9AE78", 2.6, shadow: (4, 4, .4), crayon: .2) + Cut(Plate(0, -46, 46, .22), Cream, 1.4, CottonPencil)
            + Pencil.Rope([(18, -62), (32, -66), (37, -78)], Blue, 6.4)
            + Cut(pot, Blue, 2, shadow: (2, 2, .3), crayon: .25, inside: Patterns.Of("flower", pot.Box, "#FFFDF4", 14, .7)) + Cut(Ellipse(0, -83, 5), Gold, 1.3)
            + Cup(-48) + Cup(50);
    }

    private static string Cup(double x) =>
        Cut(RoundPolygon([(x - 11, -62), (x + 11, -62), (x + 8, -46), (x - 8, -46)], 3), "#FFFDF4", 1.8, "#B9A78C", shadow: (2, 2, .3))
        + Bits.Oval(x, -61, 8.4, 2.4, "#A9C06A") + Pencil.Line([(x, -68), (x + 5, -78), (x - 4, -88), (x + 3, -99)], "#FFFFFF", 3, .8, .4);

    /// <summary>A round one, 450 wide.</summary>
    public static string Rug(double x, double y, string colour = "#8FB37E", string middle = "#BFDA9F") => Cut(Plate(x, y, 226, .195), colour, 2.8, shadow: (2, 2, .3),
        inside: Xml($"""<ellipse cx="{x}" cy="{y}" rx="196" ry="35" fill="none" stroke="{Cream}" stroke-width="5" stroke-dasharray="14 9"/>""") + Bits.Oval(x, y, 150, 25, middle));

    /// <summary>The one lamp that is lit; it hangs from (x, y).</summary>
    public static string Lamp(double x, double y) => Group(Light.Patch(0, 48, 150, 90, "#FFE9A0", 40, .65) + """<path d="M0 0V22" stroke="#5B3F34" stroke-width="3.4"/>"""
        + Light.Patch(0, 68, 44, 26, "#FFF3B8", 12) + Cut(Ellipse(0, 62, 15, 14), "#FFFBE6", 1.8, Gold)
        + Cut(Blob([(-44, 50, 1), (-28, 26), (0, 18), (28, 26), (44, 50, 1), (0, 56)]), "#E8924A", 2.4, crayon: .2, lit: .4, shadow: (3, 3, .35)), x, y);
}
