namespace Rokkaku.Art.Pages;

/// <summary>Draws parts of several pages, such as mirrors for choosing characters, a measuring rod and the brim of a magician's hat.</summary>
internal static class DressingRoom
{
    /// <summary>A mirror for one character, 300 x 228 from 0, 0. Its lamps are lit while that character is being chosen.</summary>
    public static string Mirror(Panel panel, bool isLit)
    {
        const double Width = 300, Height = 228;
        var glass = RoundBox(21, 21, Width - 42, Height - 42, 14);
        string Shine(double x, double width) => Paper.Flat(Polygon([(x, 0), (x + width, 0), (x + width - 130, Height), (x - 130, Height)]), "#FFFFFF", .2);
        var lamps = Enumerable.Range(0, 9).Select(i => new OutlinePoint(13 + (Width - 26) * i / 8, 11))
            .Concat(Enumerable.Range(1, 4).SelectMany(j => (OutlinePoint[])[(11, 11 + (Height - 22) * j / 5),
                (Width - 11, 11 + (Height - 22) * j / 5)]));
        return (isLit ? Light.Patch(Width / 2, Height / 2, Width * .52, Height * .53, "#FFD98A", 13, .9) : "")
            + Paper.Cut(RoundBox(0, 0, Width, Height, 26), isLit ? "#D9A24A" : "#9C7A5C", 2.8, lineWidth: 1.4, inset: 3, shadow: (5, 6, .45), crayon: .25)
            + Paper.Cut(glass, isLit ? Mix(panel.Light, "#FFF8E4", .5) : Mix(panel.Light, "#6E6878", .34), 1.8, Darker(panel.Base, .2),
                inside: Light.Rays(Width / 2, Height * .6, 300, 22, "#FFFDF2", isLit ? .3 : .1) + Paper.Flat(RoundBox(0, Height - 62, Width, 60, 0), Mix(panel.Base, "#8A5A3A", .45), .55)
                    + Shine(120, 34) + Shine(166, 12) + Shine(330, 40))
            + Each(lamps, at => (isLit ? Light.Glow(Ellipse(at.X, at.Y, 7), "#FFE27A", 5, 1, 3) : "")
                + Paper.Cut(Ellipse(at.X, at.Y, 7), isLit ? "#FFF6C8" : "#CDBFA9", 1.4, isLit ? DarkGold : "#8A7A68", .8, lit: .5));
    }

    /// <summary>A flame with a face, in the colour of a panel. Such flames flicker around bosses.</summary>
    public static string Wisp(Panel panel)
    {
        var flame = SmoothShape([(-20, -27, 1), (-6, -20), (5, -14), (13, -3), (12, 10), (1, 17), (-11, 11), (-14, -1), (-10, -9), (-9, -15)]);
        return Light.Glow(flame, Lighter(panel.Base, .4), 8, .9, 4) + Paper.Cut(flame, Lighter(panel.Base, .1), 2, lineWidth: 1, crayon: .15, lit: .5)
            + CommonParts.DotEye(-5, 1, 2.2) + CommonParts.DotEye(4, 1, 2.2) + Paper.Flat(Ellipse(-.6, 7, 1.7, 2.2), "#3A241F");
    }

    /// <summary>The measuring rod for levels, 330 high, standing on 0, 0.</summary>
    public static string Measure() => Light.FloorShade(50, 0, 84, .4) + Paper.Cut(RoundBox(-26, -12, 184, 14, 4), "#C99A62", 2.4, shadow: (3, 3, .4), crayon: .3)
        + Paper.Cut(RoundBox(-14, -330, 28, 322, 4), "#FBF1DC", 2.4, BrownPencil, shadow: (3, 3, .4),
            inside: Repeat(34, i => Xml($"""<path d="M-13 {-22 - i * 9}h{(i % 5 == 0 ? 19 : 12)}" stroke="#80604F" stroke-width="{(i % 5 == 0 ? 2.4 : 1.6)}"/>""")));

    /// <summary>The arm of the measuring rod. The game writes a character's level on it.</summary>
    public static string MeasureArm() => Paper.Cut(RoundBox(-20, -15, 128, 15, 5), Green, 2.4, shadow: (3, 3, .4), crayon: .25)
        + Paper.Cut(RoundBox(-26, -30, 54, 38, 9), Green, 2.4, shadow: (2.4, 2, .38), crayon: .2);

    /// <summary>The row of a character after a battle. It glows if the character's level rises.</summary>
    public static string Row(Panel panel, bool isUp, double width = 612, double height = 80)
    {
        var row = RoundBox(0, 0, width, height, 15);
        return (isUp ? Light.Glow(row, "#FFC845", 12, 1, 8) : "") + Paper.Cut(row, Mix(panel.Base, PaperCream, isUp ? .35 : .66), 2.6, lineWidth: 1.3, inset: 3, crayon: .1, shadow: (4, 3.4, .4),
            inside: Light.Rays(52, 50, 640, 24, "#FFFDF2", .3), edgeColour: isUp ? "#FFF3C4" : Edge);
    }

    /// <summary>The paper that appears when a character's level rises, 272 wide.</summary>
    public static string Flap() => Paper.Cut(RoundPolygon([(0, 0), (272, 0), (264, 182), (8, 182)], 10), "#FFF6DE", 3, Paper.NoLine, shadow: (4, 5, .42), edgeColour: "#FFF3C4",
        inside: Light.Rays(136, 76, 300, 22, "#FBD98A", .45) + Paper.Flat(RoundBox(0, 166, 272, 20, 0), "#C98E62", .22));

    /// <summary>
    /// The brim of the magician's hat at the upper edge of a window, 652 wide around 0, 0: behind the character who comes out, and in
    /// front.
    /// </summary>
    public static (string Behind, string Before) Brim()
    {
        const string Hat = "#7C58A4";
        return (Paper.Cut(Ellipse(0, 0, 326).Resize((1, .1)), Hat, 3, lineWidth: 1.5, inset: 4, shadow: (5, 6, .4), crayon: .2) + Paper.Cut(Ellipse(0, 0, 284).Resize((1, .08)).Move(0, 1), "#3A2850", 2, lit: 0),
            Paper.Cut(SmoothShape([(-326, 0, 1), (-210, 24), (0, 33), (210, 24), (326, 0, 1), (240, 15), (0, 19), (-240, 15)]), Lighter(Hat, .1), 2.8, lineWidth: 1.5, shadow: (5, 5, .4), crayon: .2));
    }

    /// <summary>The lid of a present with its bow, 190 wide; its lower edge is at 0.</summary>
    public static string Lid() => Paper.Cut(RoundBox(-95, -44, 190, 44, 8), Lighter(Red, .12), 2.8, crayon: .28, shadow: (5, 5, .42), inside: $"""<rect x="-17" y="-50" width="34" height="60" fill="{Gold}"/>""")
        + Each([-1, 1], side => Paper.Cut(SmoothShape([(0, -48, 1), (side * 26, -88), (side * 62, -84), (side * 56, -52)]), Gold, 2.4, crayon: .3, shadow: (3, 3, .36),
            inside: Pencil.Line([(side * 10, -52), (side * 38, -66)], DarkGold, 3, .7))) + Paper.Cut(Ellipse(0, -50, 15, 12), Lighter(Gold, .2), 2.2, crayon: .2, shadow: (2, 2, .35));

    /// <summary>An index tab that divides the book of stories.</summary>
    public static string Divider(string colour) => Paper.Cut(SmoothShape([(0, 46, 1), (0, 12), (4, 3), (14, 0), (126, 0), (136, 3), (140, 12), (140, 46, 1)]), colour, 2.4, shadow: (1, 3, .32), crayon: .25);

    /// <summary>A silk bookmark, 208 long.</summary>
    public static string Bookmark() => Paper.Cut(SmoothShape([(-13, 0, 1), (13, 0, 1), (14, 104), (12, 208, 1), (0, 195, 1), (-14, 208, 1), (-12, 104)]), "#C9423C", 1.6, shadow: (3, 3, .4), crayon: .3,
        inside: Each([-8, 8], x => Pencil.Line([(x, 0), (x + 1, 208)], "#F4A594", 1.6, .7)));

    public static string Shelf() => Paper.Cut(RoundBox(0, 0, 200, 15, 6), Wood, 2.4, shadow: (4, 4, .4), crayon: .3);
}
