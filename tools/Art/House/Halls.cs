using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws a hall like a tunnel book: three sheets of cardboard with a hole, one behind the other, each with a floor of its own. The
/// furniture stands between them. In screen coordinates; the sheets reach beyond the screen for windows of other shapes.
/// </summary>
internal static class Halls
{
    public static readonly Box Field = (-130, -130, 770, 1370);

    /// <summary>Size of a hall's small stage in the list of halls.</summary>
    public const double StageWidth = 600, StageHeight = 282;

    public static readonly Box StageField = (-16, -10, StageWidth + 16, StageHeight + 18);

    /// <summary>For each sheet, the farthest first: left edge, top and sill of its opening, the colour of its paper and that of its floor.</summary>
    private static readonly (double Left, double Top, double Sill, string Colour, string Floor)[] Frames =
        [(92, 128, 512, "#6FA59C", "#C99A68"), (52, 100, 680, "#8DBDB1", "#D6A975"), (14, 74, 862, "#B3D5C6", "#E2BB88")];

    public static int FrameCount => Frames.Length;

    public static string Frame(int number)
    {
        var (left, top, sill, colour, floor) = Frames[number];
        Outline Gate(double grown) => RoundPolygon([(left - grown, sill + 60), (left - grown, top + 84 - grown * .4), (left + 88 - grown * .5, top - grown),
            (ScreenWidth - left - 88 + grown * .5, top - grown), (ScreenWidth - left + grown, top + 84 - grown * .4), (ScreenWidth - left + grown, sill + 60)], 16);
        string sheet = Xml($"M{Field.Left} {Field.Top}H{Field.Right}V{sill + 40}H{Field.Left}Z") + Gate(0);
        string joints = Repeat(25, i => Xml($"M{320 + (i - 12) * 44} {sill - 6}L{320 + (i - 12) * (44 + (Field.Bottom - sill) * .083)} {Field.Bottom}"));
        return Sheet(sheet, colour, (Field.Left, Field.Top, Field.Right, sill + 48), 8, 7) + Stitches(Gate(17), colour, 3, 13)
            + Xml($"""<path d="{Gate(7)}" fill="none" stroke="{Darker(colour, .36)}" stroke-width="1.6" opacity=".55"/>""")
            + Cut(RoundBox(Field.Left, sill, Field.Width, Field.Bottom - sill, 3), floor, 3, lineWidth: 1.3, inset: 3, dim: .04, crayon: .1, step: 9, shadow: (-4, 5, .35),
                inside: Xml($"""<path d="{joints}" stroke="{Darker(floor, .4)}" stroke-width="1.7" opacity=".4"/>"""));
    }

    /// <summary>The front of a hall in the list: the opening, which has the same cut corners in all halls, and the board below it.</summary>
    public static string Stage(string colour)
    {
        string sheet = Xml($"M0 12Q0 0 12 0H{StageWidth - 12}Q{StageWidth} 0 {StageWidth} 12V{StageHeight}H0Z") + Opening(0);
        return Sheet(sheet, colour, (0, 0, StageWidth, StageHeight + 6), 6, 5) + Stitches(Opening(7), colour, 2.6, 11)
            + Cut(RoundBox(-6, StageHeight - 26, StageWidth + 12, 30, 5), Wood, 3, lineWidth: 1.3, crayon: .2, shadow: (5, 5, .42));
    }

    /// <summary>The floor of a hall in the list.</summary>
    public static string StageFloor() => Cut(RoundBox(-10, 176, StageWidth + 20, 130, 2), "#D6A975", 2.4, crayon: .12, inside: Repeat(19, i =>
        Xml($"""<path d="M{300 + (i - 9) * 40} 170L{300 + (i - 9) * 58} 300" stroke="#8C6C4B" stroke-width="1.6" opacity=".45"/>""")));

    /// <summary>A hall in the list that hasn't been cut open yet.</summary>
    public static string Closed()
    {
        var line = RoundPolygon([(46, 300), (46, 88), (92, 42), (StageWidth - 92, 42), (StageWidth - 46, 88), (StageWidth - 46, 300)], 10);
        string places = Repeat(6, i => Group(Dashes(Ellipse(0, -104, 22), "#B98A5A", 2, "2 6") + Dashes(SmoothShape([(-24, 0, 1), (-20, -60), (0, -78), (20, -60), (24, 0, 1)]), "#B98A5A", 2, "2 6"), 100 + i * 80, 226));
        return Flat(RoundBox(0, 0, StageWidth, StageHeight, 0), "#F3E4C2") + Clip(RoundBox(0, 0, StageWidth, StageHeight, 0), Dashes(line, "#B5442F", 4, "14 10")) + places;
    }

    public static string Dashes(Outline shape, string colour, double width, string dash) =>
        Xml($"""<path d="{shape}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-dasharray="{dash}" stroke-linecap="round" stroke-linejoin="round"/>""");

    private static Outline Opening(double grown) => RoundPolygon([(20 - grown, StageHeight - 9), (20 - grown, 70 - grown * .4), (74 - grown * .5, 18 - grown), (StageWidth - 74 + grown * .5, 18 - grown),
        (StageWidth - 20 + grown, 70 - grown * .4), (StageWidth - 20 + grown, StageHeight - 9)], 12);

    /// <summary>A sheet of cardboard with a hole. It throws a shadow on what lies behind it.</summary>
    public static string Sheet(string path, string colour, Box box, double down, double blur) =>
        Xml($"""<g opacity=".5">{Light.Blur(Xml($"""<path d="{path}" fill="{Shade}" fill-rule="evenodd" transform="translate(0 {down})"/>"""), box, blur)}</g>""")
        + Xml($"""<path d="{path}" fill="{Edge}" stroke="{Edge}" stroke-width="6" fill-rule="evenodd" stroke-linejoin="round"/>""") + Lit(path, colour, .12, Darker(colour, .06), " fill-rule=\"evenodd\"");

    private static string Stitches(Outline line, string colour, double width, int gap) =>
        Xml($"""<path d="{line}" fill="none" stroke="{Lighter(colour, .6)}" stroke-width="{width}" stroke-dasharray="1 {gap}" stroke-linecap="round" opacity=".9"/>""");
}
