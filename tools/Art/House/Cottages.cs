/*
 * Draws the cottages and their surroundings as SVG text, joined in painting order so that later
 * pieces cover earlier ones. Characters belong between two pictures: Behind goes under them and
 * Before goes over them, both in coordinates where place i stands at i times Step. An unopened
 * cottage is likewise split into Shut, Lid and Sock. Lawn and Frame use screen coordinates
 * instead, and Frame leaves a hole through which the room shows. A cottage's number is an index
 * into Packets, which gives colours and words, while switches on the same number choose the
 * shapes.
 */
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws cottages: row houses in packets, with six places side by side, 83 apart. The first place is above 0, 0. What lies in front
/// of the characters is a picture of its own.
/// </summary>
internal static class Cottages
{
    /// <summary>
    /// The width of one place. Boxes and the egg packet stretch with it, but a milk carton is drawn
    /// 80 wide whatever the step, so a step below 80 would make cartons overlap.
    /// </summary>
    public const double Step = 83;

    private const string Cow = "#54505C", Milk = "#FBF8F0", MilkLine = "#9FB4C6";
    /// <summary>
    /// The row runs from half a step before the first place to half a step after the sixth: -41.5
    /// to 456.5, with its middle at 207.5.
    /// </summary>
    private const double Left = -Step / 2, Right = Step * 5.5, Middle = Step * 2.5;

    public static readonly Box Field = (Left - 26, -176, Right + 26, 46);

    /// <summary>The opening through which the player looks into a room of a cottage, in screen coordinates.</summary>
    private static readonly Outline Gate = RoundBox(46, 196, 548, 626, 24);

    /// <summary>
    /// Reaches 130 past both sides of a screen 640 wide. Lawn takes the lower end of its hills from
    /// here, and Frame the lower end of its sheet.
    /// </summary>
    public static readonly Box FrameField = (-130, -130, 770, 1270);

    /// <summary>For each cottage: the two colours of its packet, and the words printed on it.</summary>
    private static readonly (string Colour, string Band, string Print)[] Packets =
        [(Milk, "#5C93C7", "ぎゅう"), ("#E9BFB2", "#F2C54E", "たまご"), ("#DB7F5E", "#B5544B", "くつ 28センチ"), ("#F2D08A", "#7DA66A", "ビスケット")];

    public static int Count => Packets.Length;

    /// <summary>
    /// Numbers 0 and 1 have shapes of their own; other numbers become boxes. A packet added to the
    /// table is therefore drawn as a box without a new case, but a number outside the table fails
    /// when BoxInside reads Packets.
    /// </summary>
    public static string Behind(int number) => number switch
    {
        0 => Repeat(6, i => Group(Carton(), i * Step)),
        1 => EggLid(),
        _ => BoxInside(number),
    };

    /// <summary>
    /// Has to choose the same kind of packet as Behind, since the two halves are drawn to fit
    /// together. Cartons stand wholly behind the characters, so 0 has nothing in front.
    /// </summary>
    public static string Before(int number) => number switch
    {
        0 => "",
        1 => EggCups(),
        _ => BoxFront(number),
    };

    private static string Carton()
    {
        // The patches and the blue band reach past the body on purpose: the band runs from -44 to
        // 46 on a body from -40 to 40, so no gap is left at the edges.
        string print = Flat(Ellipse(-34, -100, 22, 14), Cow) + Flat(Ellipse(38, -34, 18, 12), Cow) + """<rect x="-44" y="-28" width="90" height="32" fill="#5C93C7"/>""";
        string folds = Flat(Polygon([(-34, -144), (-8, -110), (-41, -110)]), MilkLine, .35) + Flat(Polygon([(34, -144), (8, -110), (41, -110)]), MilkLine, .35);
        // Built from the top down: ridge, sloping top, body. Neighbouring parts overlap by 2, as
        // the slope ends at -110 and the body starts at -112, which hides the joints.
        return Cut(RoundBox(-38, -158, 76, 16, 2), Milk, 2.4, MilkLine, shadow: (2, 2, .3)) + Each([-24, -8, 8, 24], x => Pencil.Line([(x, -156), (x, -145)], "#C9D3DA", 1.4))
            + Cut(Polygon([(-34, -144), (34, -144), (41, -110), (-41, -110)]), "#DFE6EA", 2.4, MilkLine, inside: folds)
            + Cut(RoundBox(-40, -112, 80, 112, 3), Milk, 2.6, MilkLine, 1.3, shadow: (4, 5, .4), inside: print) + Text.Write("ぎゅう", 0, -8, 17, "#FFFDF4", outline: "#37618F", outlineWidth: 2.2);
    }

    private static string EggLid()
    {
        string colour = Packets[1].Colour;
        // The dark strip comes last and covers the lid's lower edge. Its own lower edge, at -26,
        // ends up behind the cups from EggCups, whose rim never dips below about -42.
        return Light.FloorShade(Middle, 2, 250) + Cut(RoundBox(Left + 8, -150, Right - Left - 16, 112, 12), Darker(colour, .1), 3, lineWidth: 1.5, inset: 4, shadow: (4, 5, .4), crayon: .25)
            + Cut(RoundBox(Middle - 92, -140, 184, 40, 6), "#F2C54E", 2, shadow: (1, 1, .3), crayon: .15) + Text.Write("たまご 6こ", Middle, -111, 23, "#8A4E22")
            + Flat(RoundBox(Left + 6, -66, Right - Left - 12, 40, 4), "#8E5F5A");
    }

    private static string EggCups()
    {
        string colour = Packets[1].Colour;
        // The outline runs clockwise. The upper edge has a corner at -64 between places and a dip
        // to -42 at the middle of a place: for i = 0 the corner is at x = -41.5 and the dip at x =
        // 0, right under the first character. The lower edge returns from right to left, and the
        // 10 added for i = 5 draws in the left foot as much as the right one. A third value of 1
        // marks a corner.
        OutlinePoint[] edge = [.. Enumerable.Range(0, 6).SelectMany(i => (OutlinePoint[])[(Left + i * Step, -64, 1), (Left + (i + .5) * Step, -42)]), (Right, -64, 1), (Right - 10, -2, 1),
            .. Enumerable.Range(0, 6).SelectMany(i => (OutlinePoint[])[(Right - (i + .5) * Step, 4),
                (Right - (i + 1) * Step + (i == 5 ? 10 : 0), -4, 1)])];
        // Five creases part six cups, so they stand at the inner corners of the rim, from x = 41.5
        // to 373.5.
        return Cut(SmoothShape(edge), colour, 3, lineWidth: 1.5, inset: 4, shadow: (4, 5, .4), crayon: .28,
            inside: Repeat(5, i => Pencil.Line([(Left + (i + 1) * Step, -60), (Left + (i + 1) * Step, 0)], Darker(colour, .35), 2.6, .6, .1)));
    }

    /// <summary>The inside of a box, with the lid leaning behind it.</summary>
    private static string BoxInside(int number)
    {
        var (colour, band, _) = Packets[number];
        // The leaning lid is painted first, then the dark inside over its lower edge. The inside
        // reaches down to -24, well below the top of BoxFront at -52, so no gap opens between the
        // two pictures.
        return Light.FloorShade(Middle, 2, 250) + Group(Cut(RoundBox(Left + 20, -158, Right - Left - 40, 100, 8), band, 3, lineWidth: 1.5, inset: 4, shadow: (4, 5, .4), crayon: .22,
                inside: Patterns.Of(number == 2 ? "check" : "flower", (Left, -160, Right, -50), Lighter(band, .25), 18, .35)), turn: 0)
            + Flat(RoundBox(Left + 2, -74, Right - Left - 4, 50, 4), Darker(colour, .45));
    }

    private static string BoxFront(int number)
    {
        var (colour, band, print) = Packets[number];
        // Number 3 gets longer words here than in Packets, because Lid and Frame print the short
        // form from the table.
        return Cut(RoundBox(Left, -52, Right - Left, 54, 6), colour, 3, lineWidth: 1.5, inset: 4, shadow: (5, 6, .42), crayon: .22)
            + Halls.Dashes(RoundBox(Left + 12, -42, Right - Left - 24, 34, 7), "#FFF3DC", 3, "11 9") + Text.Write(number == 3 ? "ビスケット 6まい" : print, Middle, -17, 21, "#FFFDF4", outline: Darker(band, .25), outlineWidth: 2.8);
    }

    /// <summary>A cottage that hasn't been opened yet. Its lid and the sock are pictures of their own.</summary>
    public static string Shut(int number) => Group(Light.FloorShade(0, 2, 210)
        + Cut(RoundBox(-190, -112, 380, 112, 5), number == 0 ? "#DCE6EC" : Packets[number].Colour, 3, lineWidth: 1.5, inset: 4, shadow: (5, 6, .42), crayon: .22)
        + Halls.Dashes(RoundBox(-172, -80, 344, 66, 8), "#FFF3DC", 3.6, "12 9"), Middle);

    public static string Lid(int number)
    {
        var (_, band, print) = Packets[number];
        // Uses the same shift to Middle as Shut, so the two line up. The lid is 12 wider than the
        // box on both sides, and its lower edge at -96 covers the box's top edge at -112.
        return Group(Cut(RoundBox(-202, -138, 404, 42, 6), band, 3, lineWidth: 1.5, inset: 4, shadow: (5, 5, .42), crayon: .22)
            + Text.Write(print, -176, -110, 17, "#FFF3DC", Anchor.Start, 800), Middle);
    }

    /// <summary>The sock that hangs out of the shoe box.</summary>
    public static string Sock()
    {
        // These coordinates aren't shifted to Middle, unlike those of Shut and Lid.
        var sock = SmoothShape([(128, -104, 1), (156, -104, 1), (156, -56), (178, -42), (176, -26), (150, -24), (130, -42)]);
        string stripes = Each([-84, -70, -56], y => Xml($"""<path d="M100 {y}H200" stroke="#5C93C7" stroke-width="6"/>""")) + Flat(Ellipse(176, -30, 14), "#E8604C");
        return Cut(sock, "#FFFBF0", 2.2, "#C9A57A", inside: stripes, shadow: (3, 3, .38));
    }

    /// <summary>The plan of a cottage that hasn't been built: a folding pattern on the lawn.</summary>
    public static string Plan()
    {
        const double size = 58, high = size * .72;
        // Narrows what lies further up and widens what lies further down, so the plan seems to lie
        // on the ground: at y = -62.64 widths shrink to about .85, at y = 62.64 they grow to about
        // 1.15.
        static OutlinePoint Lean(double x, double y) => new(x * (1 + y * .0024), y);
        // Column i spans (i - 1) * size to i * size, and row j is centred on j * high. Columns -1
        // to 2 thus run from -116 to 116, evenly around 0.
        static Outline Square(int i, int j) => Polygon([Lean((i - 1) * size, (j - .5) * high), Lean(i * size, (j - .5) * high), Lean(i * size, (j + .5) * high), Lean((i - 1) * size, (j + .5) * high)]);
        // Four squares in a strip and one on either side of the second: the six faces of a cube,
        // unfolded.
        Outline[] sides = [Square(-1, 0), Square(0, 0), Square(1, 0), Square(2, 0), Square(0, -1), Square(0, 1)];
        // Borders for the whole plan go down before the fills, so the fills cover them where
        // squares meet and dashes mark the folds there.
        return Light.DropShadow(sides, 3, 3, .35, 2) + Each(sides, side => Bordered(side, Edge, 5)) + Each(sides, side => Flat(side, "#E9DFC8") + Halls.Dashes(side, "#A3937C", 2, "2 6"));
    }

    /// <summary>
    /// The signpost in front of a cottage. It points like an arrow if the player can go in. The game writes the cottage's number on it.
    /// </summary>
    public static string Post(bool isOpen)
    {
        var board = isOpen ? RoundPolygon([(-36, -17), (28, -17), (44, 0), (28, 17), (-36, 17)], 5) : RoundBox(-34, -17, 68, 34, 7);
        // The board is painted last and hides the top of the post, which ends at -46 behind a
        // board centred on -50.
        return Light.FloorShade(0, 0, 16) + Cut(RoundBox(-4, -46, 8, 48, 2), "#A8703F", 1.8, crayon: .2)
            + Group(Cut(board, "#E3BE8A", 2.4, lineWidth: 1.3, shadow: (4, 4, .4), crayon: .3), 0, -50);
    }

    /// <summary>The sky, the large house far behind, and four rows of grass, in screen coordinates.</summary>
    public static string Lawn(Seasons.Season season)
    {
        // Both lists are read by the index of season.Lawn, so that needs exactly four colours: a
        // fifth would run past these lists, and Tufts reads the fourth.
        double[] feet = [326, 540, 746, 946], tops = [264, 460, 676, 826];
        // Painted from far to near. The rows of grass come last, and their hills reach down past
        // the frame, so a nearer row covers the lower part of the one behind it.
        return Landscape.Sky(season.Sky, 330, 200, 620, 120, 88) + Hanging.Cloud(232, 112, .8, season.Cloud) + Hanging.Cloud(420, 130, .6, season.Cloud) + Landscape.Hills(168, 7, 3, Mix(season.Lawn[0], season.Cloud, .35))
            + Group(Manor(), 566, 166, .8) + Landscape.Tree(492, 170, .6, season.Trees[1]) + Landscape.Tree(628, 170, .8, season.Trees[1])
            + Each(season.Lawn, (colour, i) => Landscape.Hills(tops[i], 6, 5 + i * 2, colour, FrameField.Bottom + 20) + Tufts(season, i + 1, feet[i] + 8, feet[i] + 40));
    }

    /// <summary>The large house, seen from the cottages.</summary>
    internal static string Manor()
    {
        string[] colours = ["#B5694E", "#5E9C97", "#D9A24A"];
        string floors = Each(colours, (colour, i) =>
        {
            // Storeys are 26 apart and lose 3 on either side as they rise: half widths 60, 57 and
            // 54 on feet at 0, -26 and -52.
            double half = 60 - i * 3, foot = -i * 26;
            // The sum of storey and window spreads the blue-green panes unevenly: windows 0 and 3
            // on the lowest storey, 2 on the next, 1 and 4 on the top one.
            string windows = Repeat(5, j => Flat(RoundBox(-44 + j * 19, foot - 18, 11, 13, 2), (i + j) % 3 != 0 ? "#FFC95E" : "#8FBFC0"));
            return Cut(RoundBox(-half, foot - 24, 2 * half, 25, 5), "#F3DFB8", 1.6, lineWidth: .9, inside: windows) + Cut(RoundBox(-half - 5, foot - 3, 2 * half + 10, 7, 3), colour, 1.3, lineWidth: .8);
        });
        return floors + Cut(RoundBox(-60, -81, 120, 8, 3), "#C9607A", 1.4, lineWidth: .8) + Group(Widgets.Gauges.Garland(88, 7, 7, sag: 4), -44, -100)
            + Each([-1, 1], side => Pencil.EdgedStrip([(side * 48, -80), (side * 48, -104)], "#B98050", 2));
    }

    private static string Tufts(Seasons.Season season, int seed, double top, double low)
    {
        // A fixed seed for a row keeps its tufts in place from one drawing to the next. Adding,
        // removing or reordering calls to chance moves the tufts that follow.
        var chance = new SeededRandom(seed);
        string grass = Darker(season.Lawn[3]);
        return Repeat(21, i =>
        {
            double x = chance.Between(-110, 750), y = chance.Between(top, low);
            // A flower joins tufts 0, 4, 8 and so on up to 20. That makes six, and i / 4 % 3 goes
            // twice through the season's first three flower colours.
            return Pencil.Line([(x, y), (x + 2, y - 8)], grass, 1.7, .5) + Pencil.Line([(x + 4, y), (x + 8, y - 6)], grass, 1.7, .5)
                + (i % 4 == 0 ? Cut(Star(x + 20, y, 6, .6, 2), season.Flowers[i / 4 % 3], 1.2, lineWidth: .7) : "");
        });
    }

    /// <summary>The front of a cottage with the opening into one of its rooms. Packets of the same kind show on both sides.</summary>
    public static string Frame(int number)
    {
        var (colour, band, print) = Packets[number];
        // The sheet and the opening form one path, so that the even-odd rule in the clip below
        // leaves the opening empty.
        string sheet = Xml($"M6 150H634V{FrameField.Bottom}H6Z") + Gate, line = number == 0 ? MilkLine : Darker(colour, .3);
        string neighbours = Each([-86, 636], x => Cut(RoundBox(x, 150, 90, 1120, 4), Darker(colour, .08), 3, line,
            inside: Xml($"""<rect x="{x}" y="846" width="90" height="430" fill="{Darker(band, .1)}"/>""")));
        string top = Cut(Polygon([(30, 20), (610, 20), (636, 152), (4, 152)]), Mix(colour, "#DFE6EA", .3), 3, line,
            inside: Flat(Polygon([(30, 20), (150, 20), (90, 152), (4, 152)]), line, .3) + Flat(Polygon([(610, 20), (490, 20), (550, 152), (636, 152)]), line, .3));
        // Clip ids are shared by a whole SVG document, so a new one is needed whenever a frame is
        // drawn.
        string id = DrawingState.NewId("c");
        // The band follows the pattern and covers its end: patterns run to 850, the band starts at
        // 846.
        string printed = Pattern(number) + Xml($"""<rect x="0" y="846" width="640" height="430" fill="{band}"/><path d="M0 845H640" stroke="{Edge}" stroke-width="5"/>""");
        // The clip cuts the print off at the sheet's sides and at the opening. The thin line after
        // it runs 9 outside the opening. The name is the part of the print before the first space,
        // so "くつ 28センチ" gives "くつ"; a print of five characters is set at 66 instead of 84 to fit.
        return neighbours + top + Halls.Sheet(sheet, colour, (6, 150, 634, FrameField.Bottom), 9, 8)
            + Xml($"""<clipPath id="{id}"><path d="{sheet}" clip-rule="evenodd"/></clipPath><g clip-path="url(#{id})">{printed}</g>""")
            + Xml($"""<path d="{RoundBox(37, 187, 566, 644, 32)}" fill="none" stroke="{line}" stroke-width="1.8" opacity=".8"/>""")
            + Text.Write(print.Split(' ')[0], 320, 942, print.Length == 5 ? 66 : 84, "#FFFDF4", outline: number == 0 ? "#37618F" : Darker(band, .3), outlineWidth: 8);
    }

    /// <summary>
    /// Shapes here may run over the sides, as the patches do from -10 to 650, because Frame clips
    /// them.
    /// </summary>
    private static string Pattern(int number) => number switch
    {
        0 => Flat(SmoothShape([(-10, 236), (36, 252), (44, 300), (30, 352), (-10, 372)]), Cow) + Flat(SmoothShape([(566, 160), (640, 150), (650, 262), (610, 250), (590, 196)]), Cow)
            + Flat(SmoothShape([(650, 560), (612, 584), (602, 640), (624, 700), (650, 716)]), Cow) + Flat(SmoothShape([(-10, 768), (40, 776), (92, 824), (60, 846), (-10, 846)]), Cow),
        1 => Patterns.Of("star", (0, 150, 640, 850), "#FFF6E4", 30, .5),
        2 => Patterns.Of("check", (0, 150, 640, 850), "#F3B79A", 22, .3),
        _ => Patterns.Of("flower", (0, 150, 640, 850), "#FFF6DC", 30, .6),
    };
}
