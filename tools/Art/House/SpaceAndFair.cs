/*
 * Draws the pieces for a space station, a greenhouse and a fair as strings of picture markup. The
 * table joins a key to a drawing method and to the box that the drawing needs. The methods take a
 * FurniturePen, place shapes by fixed coordinates round (0, 0) and add the strings together, back
 * to front, since later markup covers earlier markup. Scattered pieces such as stars and popcorn
 * get their places from remainders of the loop counter, not from chance, so a drawing comes out
 * the same each time.
 */
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.House;

/// <summary>The furniture of three series: a space station, a greenhouse and a fair.</summary>
public static class SpaceAndFair
{
    /// <summary>
    /// Some colours serve several pieces: Wicker also paints the dart's shaft and the board under
    /// the toy train, and Steel the window frame, the rocket's porthole and the robot.
    /// </summary>
    private const string Steel = "#B9C4CE", Space = "#2E3560", Leaf = "#6FA06A", Wicker = "#C99A62";

    /// <summary>
    /// Planets, flower basket and balloons hang from y = 0, so their boxes start at -6. Window,
    /// butterflies and target lie round zero, and the others stand on it. A box need not be even:
    /// the watering can reaches 96 on the right, where its spout is.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["planets"] = new(Planets, (-130, -6, 130, 140)),
        ["earth_window"] = new(EarthWindow, (-88, -90, 88, 96)),
        ["rocket"] = new(Rocket, (-92, -256, 92, 12)),
        ["space_plant"] = new(SpacePlant, (-62, -138, 62, 14)),
        ["robot"] = new(Robot, (-64, -120, 64, 14)),
        ["flower_basket"] = new(FlowerBasket, (-86, -6, 86, 156)),
        ["butterflies"] = new(Butterflies, (-82, -64, 82, 70)),
        ["rose_bench"] = new(RoseBench, (-134, -238, 134, 12)),
        ["watering_can"] = new(WateringCan, (-84, -100, 96, 14)),
        ["balloons"] = new(Balloons, (-122, -6, 122, 146)),
        ["target"] = new(Target, (-78, -88, 78, 80)),
        ["carousel_horse"] = new(CarouselHorse, (-122, -252, 122, 20)),
        ["popcorn"] = new(Popcorn, (-60, -142, 60, 14)),
        ["toy_train"] = new(ToyTrain, (-112, -88, 112, 12)),
        ["goldfish"] = new(Goldfish, (-60, -106, 60, 14)),
    };

    /// <summary>
    /// Cords come before the planets and end inside them, so the planet hides the loose end. The
    /// first cord stops at y = 70, while its planet begins at 82 - 20 = 62. Move a planet and its
    /// cord together. The flat disc precedes its planet too, so that only the outer part shows as a
    /// ring.
    /// </summary>
    private static string Planets(FurniturePen by) => by.Line([(-110, 22), (0, 10), (110, 22)], "#7A6A5A", 4) + by.Cord(0, 0, 12) + by.Cord(-92, 22, 70) + by.Cord(-22, 14, 98) + by.Cord(42, 14, 66) + by.Cord(100, 22, 92)
        + by.Part(Ellipse(-92, 82, 20), "#E58A6A", 2.2, FurniturePen.Close, Paper.Flat(Ellipse(-86, 76, 6, 4), "#B5603E", .6)) + by.Part(Ellipse(-22, 108, 24), "#F0C878", 2.2, FurniturePen.Close, Each([98, 110, 120], y => Pencil.Line([(-50, y), (6, y)], "#C98A3A", 4, .5)))
        + by.Part(FlatCircle(42, 78, 36, .3), "#C8B0DF", 2, FurniturePen.Close) + by.Part(Ellipse(42, 76, 19), Purple, 2.2, FurniturePen.Close) + by.Part(Ellipse(100, 98, 14), "#7FC0C4", 2, FurniturePen.Close) + by.Put(CommonParts.Face(-22, 106, 1.4));

    private static string EarthWindow(FurniturePen by)
    {
        // The remainders spread 26 stars between -65 and 64: star 1 lies at (-28, -12), star 2 at
        // (9, 41), star 3 at (46, -36). As 37 and 53 share no factor with 130, no two stars have
        // the same x or the same y. The globe is added later and covers those behind it.
        string sky = Repeat(26, i => CommonParts.Dot(i * 37 % 130 - 65, i * 53 % 130 - 65, 1 + i % 3 * .6, "#FFFDF0")) + Light.Patch(8, 26, 46, 46, "#9CD0F0", 8, .6) + Paper.Cut(Ellipse(8, 26, 38), "#6FB2D6", 2, crayon: .2,
            inside: Paper.Flat(SmoothShape([(-20, 6), (6, -4), (14, 14), (-4, 30), (-22, 22)]), "#8DB87A") + Paper.Flat(SmoothShape([(24, 34), (44, 26), (40, 54), (22, 56)]), "#8DB87A"));
        // The factor 1.5 lies about midway between the sizes of frame and pane, 1.66 and 1.32,
        // which sets the rivets on the rim.
        return by.Part(Hexagon(1.66, 16), Steel, 2.8, FurniturePen.Near) + by.Part(Hexagon(1.32, 12), Space, 2.4, inside: sky, crayon: 0) + Each(HexagonCorners, c => by.Part(Ellipse(c.X * 1.5, c.Y * 1.5, 4.6), "#FFFDF4", 1.2, line: "#7A8796"));
    }

    /// <summary>A rocket with a small door.</summary>
    private static string Rocket(FurniturePen by) => Each([-1, 1], m => by.Part(SmoothShape([(m * 40, -92, 1), (m * 78, -46), (m * 80, 2, 1), (m * 38, -22, 1)]), Red, 2.4, FurniturePen.Near))
        + by.Part(SmoothShape([(0, -244, 1), (44, -186), (54, -110), (42, -16, 1), (-42, -16, 1), (-54, -110), (-44, -186)]), "#F1ECE2", 2.8,
            FurniturePen.Near,
            Paper.Flat(SmoothShape([(0, -250, 1), (48, -190, 1), (-48, -190, 1)]), Red) + Paper.Flat(RoundBox(-60, -44, 120, 12, 0), "#5C93C7"),
            "#A9A29A")
        + by.Part(Ellipse(0, -146, 26), Steel, 2.4, FurniturePen.Close) + by.Part(Ellipse(0, -146, 18), "#9CD0E0", 1.8, inside: Pencil.Line([(-10, -140), (4, -158)], "#FFFFFF", 5, .8))
        + by.Part(RoundBox(-24, -108, 48, 62, 8), "#E0D6C4", 2) + by.Part(Ellipse(14, -76, 3.6), Gold, 1.2) + by.Part(RoundBox(-30, -18, 60, 14, 4), "#7A8796", 2.2, FurniturePen.Close);

    /// <summary>A pot plant with eyes in place of flowers.</summary>
    private static string SpacePlant(FurniturePen by) => Each([(-30.0, -84.0), (0, -116), (32, -92)], e => by.Rod([(0, -38), (e.Item1 * .7, e.Item2 * .65), (e.Item1, e.Item2 + 12)], "#7FBF8A", 7)
            + by.Part(Ellipse(e.Item1, e.Item2, 17), "#A9DCA0", 2.2, FurniturePen.Close) + by.Put(CommonParts.Dot(e.Item1, e.Item2, 10.4, "#FFFDF4") + CommonParts.Dot(e.Item1 + 2, e.Item2 + 1, 5, Ink) + CommonParts.Dot(e.Item1, e.Item2 - 2, 1.8, "#FFFFFF")))
        + by.Part(RoundPolygon([(-34, -42), (34, -42), (26, 0), (-26, 0)], 6), Purple, 2.6, FurniturePen.Near, Patterns.Of("star", (-36, -44, 36, 4), PaleGold, 14, .9)) + by.Part(RoundBox(-38, -50, 76, 13, 5), Lighter(Purple, .2), 2.2);

    /// <summary>A cleaning robot.</summary>
    private static string Robot(FurniturePen by) => by.Rod([(0, -84), (0, -100)], "#7A8796", 4) + by.Part(Ellipse(0, -103, 7), Red, 1.8, FurniturePen.Close) + Each([-1, 1], m => by.Part(Ellipse(m * 24, -7, 11, 9), "#5B5159", 2) + by.Rod([(m * 36, -34), (m * 46, -24)], Steel, 7))
        + by.Part(RoundBox(-36, -42, 72, 38, 10), Teal, 2.6, FurniturePen.Near) + by.Part(RoundBox(-32, -86, 64, 46, 12), Steel, 2.6, FurniturePen.Near) + by.Part(RoundBox(-23, -77, 46, 28, 7), "#33405A", 1.8)
        + by.Put(Pencil.Firm([(-14, -60), (-9, -67), (-4, -60)], "#8FF0D0", 3.4) + Pencil.Firm([(4, -60), (9, -67), (14, -60)], "#8FF0D0", 3.4)) + by.Put(Signs.Of("heart", Red, 13), 0, -24);

    private static string FlowerBasket(FurniturePen by)
    {
        // One colour for each of the seven flowers below. With more flowers than colours the index
        // would run past the array and throw.
        string[] colours = [Pink, Yellow, "#FFFDF4", Purple, Pink, Orange, Yellow];
        // Flowers stand 17 apart from x = -51 to 51, at y = 66 and 52 by turns, and come after the
        // basket so that they overlap its rim at 74.
        return Each([-1, 1], m => by.Line([(0, 0), (m * 50, 74)], "#8A5A3A", 2.6)) + by.Part(SmoothShape([(-58, 74, 1), (58, 74, 1), (40, 112), (0, 126), (-40, 112)]), Wicker, 2.6, FurniturePen.Near, Patterns.Of("check", (-60, 70, 60, 130), "#E6C492", 9, .7))
            + Each([-66, 62], x => by.Rod([(x * .8, 76), (x, 100), (x * .94, 130)], Leaf, 4)) + Repeat(7, i => by.Part(Star(i * 17 - 51, 66 - i % 2 * 14, 17, .62, 4, 6), colours[i], 2, FurniturePen.Close) + by.Part(Ellipse(i * 17 - 51, 66 - i % 2 * 14, 5), Gold, 1));
    }

    /// <summary>Four butterflies in a frame.</summary>
    private static string Butterflies(FurniturePen by)
    {
        // Builds the butterfly round its own centre, with m mirroring the wing, and only then
        // moves, sizes and turns the whole. The body is drawn last, over the seam between the
        // wings.
        string One(double x, double y, double size, string colour, double turn) => Group(Each([-1, 1], m => Paper.SmallPiece(SmoothShape([(0, 0, 1), (m * 8, -16), (m * 22, -14), (m * 18, -1), (m * 16, 12), (m * 5, 10)]), colour, (1, .8, .3), 1.4)) + Pencil.Firm([(0, -9), (0, 10)], Ink, 3), x, y, size, turn);
        return by.Part(RoundBox(-72, -54, 144, 112, 7), Brown, 2.6, FurniturePen.Near) + by.Part(RoundBox(-61, -43, 122, 90, 3), "#FFFBF0", 1.8, line: "#C9A57A", crayon: 0)
            + by.Put(One(-30, -12, 1.2, "#7FA9D0", -14) + One(28, -18, 1, Orange, 16) + One(-6, 24, .9, Pink, 8) + One(38, 24, .9, Yellow, 30));
    }

    private static string RoseBench(FurniturePen by)
    {
        // Eleven roses follow half an ellipse from the left post over the top to the right one:
        // (-112, -114), then (0, -218) for i = 5, then (112, -114).
        string roses = Repeat(11, i =>
        {
            // Math.PI comes first so that the division is done in doubles. With i / 10 in
            // brackets, whole-number division would give 0 for the first ten roses.
            var (sin, cos) = Math.SinCos(Math.PI * i / 10);
            // The leaf lies 2 lower than its rose and is painted first, so it shows only round the
            // petals; i * 47 turns each leaf differently.
            return by.Part(Ellipse(-112 * cos, -112 - 104 * sin, 17, 10, i * 47), Leaf, 1.6) + by.Part(Star(-112 * cos, -114 - 104 * sin, 14, .64, 4, 6), i % 2 == 0 ? "#E8718A" : "#FCD6DD", 1.8, FurniturePen.Close)
                + by.Part(Ellipse(-112 * cos, -114 - 104 * sin, 4), PaleGold, 1);
        });
        // The arch repeats the formula of the roses, so change both together. The posts rise to
        // -120, past the arch's ends at -114, which closes the joint. The x values of the legs are
        // left edges: -74 and 62, each 12 wide, give an even pair.
        return Each([-1, 1], m => by.Rod([(m * 112, 0), (m * 112, -120)], "#F6EBD6", 8)) + by.Rod(Enumerable.Range(0, 11).Select(i => new OutlinePoint(-112 * Math.Cos(Math.PI * i / 10), -114 - 104 * Math.Sin(Math.PI * i / 10))), "#F6EBD6", 8) + roses + Each([-74, 62], x => by.Part(RoundBox(x, -40, 12, 40, 3), "#B98050", 2))
            + Each([-104, -84, -64], y => by.Part(RoundBox(-84, y, 168, 14, 5), "#D9AE78", 2.2, FurniturePen.Close)) + by.Part(RoundBox(-92, -46, 184, 16, 6), "#E6C492", 2.6, FurniturePen.Near) + by.Part(RoundBox(-60, -70, 44, 28, 10), Pink, 2.2, FurniturePen.Close);
    }

    /// <summary>
    /// Spout and handle start within the body's outline and are drawn before it, so the body hides
    /// their ends.
    /// </summary>
    private static string WateringCan(FurniturePen by) => by.Rod([(34, -44), (62, -58), (70, -76)], Teal, 10) + by.Part(Ellipse(70, -80, 13, 8, 24), Lighter(Teal, .3), 2, FurniturePen.Close) + by.Rod([(-32, -14), (-62, -30), (-52, -66), (-24, -62)], Teal, 6)
        + by.Part(RoundPolygon([(-34, -68), (34, -68), (42, 0), (-42, 0)], 7), Teal, 2.8, FurniturePen.Near) + by.Part(Ellipse(0, -68, 34, 8), Darker(Teal, .3), 2) + by.Put(CommonParts.Face(0, -32, 1.8, "#FFFDF4"));

    /// <summary>Four balloons whose strings hang down.</summary>
    private static string Balloons(FurniturePen by) => Each([(-76.0, 44.0, Red), (-28, 36, Yellow), (24, 46, Blue), (76, 38, Pink)], b => by.Line([(b.Item1, b.Item2 + 34), (b.Item1 + 6, b.Item2 + 62), (b.Item1 - 4, b.Item2 + 94)], "#FFFDF4", 2.2)
        + by.Part(SmoothShape([(b.Item1, b.Item2 - 38), (b.Item1 + 29, b.Item2 - 12), (b.Item1 + 15, b.Item2 + 24), (b.Item1, b.Item2 + 35, 1), (b.Item1 - 15, b.Item2 + 24), (b.Item1 - 29, b.Item2 - 12)]), b.Item3, 2.4, FurniturePen.Close,
            Pencil.Line([(b.Item1 - 15, b.Item2 - 6), (b.Item1 - 10, b.Item2 - 22)], "#FFFFFF", 6, .7)));

    /// <summary>
    /// Rings must run from the largest to the smallest, as each one is a full disc that would cover
    /// any smaller one drawn earlier.
    /// </summary>
    private static string Target(FurniturePen by) => by.Part(Ellipse(0, 0, 64), "#FFFDF4", 2.8, FurniturePen.Near, Each([(52.0, Red), (38, "#FFFDF4"), (24, Red), (10, Gold)], ring => Paper.Flat(Ellipse(0, 0, ring.Item1), ring.Item2)), Brown)
        + by.Rod([(40, -62), (1, -2)], Wicker, 4)
            + by.Part(SmoothShape([(40, -62, 1), (38, -74), (54, -72), (52, -58)]), Teal, 1.6, FurniturePen.Close);

    /// <summary>A horse from a carousel.</summary>
    private static string CarouselHorse(FurniturePen by) => by.Part(FlatCircle(0, -8, 76, .18), "#C95A4E", 2.6, FurniturePen.Near) + by.Rod([(0, -10), (0, -246)], Gold, 9)
        + Each([(-52.0, -64.0, -72.0, -34.0), (-34, -62, -26, -30), (40, -64, 62, -38), (26, -62, 20, -30)], leg => by.Part(RoundPolygon([(leg.Item1 - 10, leg.Item2 - 16), (leg.Item1 + 10, leg.Item2 - 16), (leg.Item3 + 6, leg.Item4), (leg.Item3 - 8, leg.Item4)], 4), "#F3E6D8", 2) + by.Part(RoundBox(leg.Item3 - 9, leg.Item4 - 6, 17, 10, 3), Gold, 1.6))
        + by.Part(SmoothShape([(54, -108), (84, -112), (96, -76), (82, -60, 1), (78, -86)]), "#E8A05A", 2.2, FurniturePen.Close)
        + by.Part(SmoothShape([(-60, -76), (-58, -112), (-70, -146), (-98, -142, 1), (-108, -162), (-84, -186), (-58, -190, 1), (-34, -158), (-20, -122), (40, -120), (62, -100), (56, -70), (0, -62)]), "#FBF3E8", 2.8, FurniturePen.Near, line: "#B9A08A")
        + by.Part(SmoothShape([(-56, -194, 1), (-28, -170), (-14, -126, 1), (-30, -122, 1), (-42, -160)]), "#E8A05A", 2.2, FurniturePen.Close) + by.Part(RoundPolygon([(-28, -126), (28, -124), (22, -84), (-22, -84)], 8), Teal, 2.2, FurniturePen.Close, Patterns.Of("star", (-30, -128, 30, -80), PaleGold, 14, .9))
        + by.Put(CommonParts.DotEye(-80, -164, 4.6) + CommonParts.Oval(-90, -150, 6, 4, "#E8705E", .5));

    /// <summary>
    /// Remainders scatter the popcorn, between -39 and 35 across and -90 and -119 up: piece 1 lies
    /// at (-10, -107). The carton is painted afterwards and hides the lower edges. Its stripes
    /// narrow from 12 to 10 and lean inwards, to match the sloping sides.
    /// </summary>
    private static string Popcorn(FurniturePen by) => Repeat(11, i => by.Part(Star(i * 29 % 79 - 39, -90 - i * 17 % 30, 13, .7, 5, 5), i % 3 == 0 ? "#FBE7A6" : "#FFFDF0", 1.8, FurniturePen.Close, line: "#D9B46A"))
        + by.Part(RoundPolygon([(-44, -86), (44, -86), (34, 0), (-34, 0)], 5), "#FFFDF4", 2.8, FurniturePen.Near, Each([-40, -16, 8, 32], x => Paper.Flat(Polygon([(x, -90), (x + 12, -90), (x * .8 + 10, 4), (x * .8, 4)]), Red)), "#C98A76")
        + by.Part(Ellipse(0, -44, 20), PaleGold, 2, FurniturePen.Close) + by.Put(CommonParts.Face(0, -46, 1.5));

    private static string ToyTrain(FurniturePen by)
    {
        // The centre is one radius above y = 0, so a wheel touches the ground line whatever its x.
        string Wheel(double x) => by.Part(Ellipse(x, -11, 11), "#5B4A48", 2, FurniturePen.Close) + by.Part(Ellipse(x, -11, 4), Gold, 1);
        // The coupling runs from 12 to 24 and bridges the gap between the cab, which ends at 14,
        // and the wagon, which begins at 22. Each needs its type named, since Wheel takes a double
        // and cannot serve as a function of int. The wheels come late, to stand in front of the
        // bodies.
        return by.Part(RoundBox(-104, -2, 208, 6, 3), Wicker, 1.8) + by.Part(RoundBox(22, -48, 74, 34, 5), Yellow, 2.4, FurniturePen.Near) + Each([38, 60, 80], x => by.Part(Star(x, -52, 12), x == 60 ? Pink : PaleGold, 1.8, FurniturePen.Close))
            + by.Rod([(12, -20), (24, -20)], "#5B4A48", 4) + by.Part(RoundBox(-92, -46, 70, 32, 9), Red, 2.4, FurniturePen.Near) + by.Part(RoundBox(-30, -74, 44, 60, 5), Blue, 2.4, FurniturePen.Near) + by.Part(RoundBox(-20, -64, 24, 20, 4), "#CFE3F0", 1.6)
            + by.Part(RoundPolygon([(-82, -72), (-60, -72), (-65, -44), (-77, -44)], 2), "#5B4A48", 2) + by.Put(Hanging.Cloud(-66, -76, .3, "#FFFDF4")) + Each<double>([-76, -48, -10, 40, 78], Wheel) + by.Put(CommonParts.Face(-70, -30, 1.2, "#FFFDF4"));
    }

    /// <summary>
    /// The water is wider than the bowl and is passed as its inside; its top at -62 leaves 20 empty
    /// below the rim. The fish is drawn round zero, tail before body so that the joint is hidden,
    /// and then moved to (8, -32).
    /// </summary>
    private static string Goldfish(FurniturePen by) => by.Part(SmoothShape([(-30, -82, 1), (30, -82, 1), (48, -46), (36, -6), (0, 0), (-36, -6), (-48, -46)]), "#DCEFF4", 2.6, FurniturePen.Near,
            Paper.Flat(RoundBox(-60, -62, 120, 70, 0), "#9CD0E0", .8) + Paper.Flat(Ellipse(0, 0, 44, 12), "#E6CF9A") + Pencil.EdgedStrip([(-24, -4), (-28, -26), (-20, -40)], Green, 4)
            + Group(Paper.SmallPiece(SmoothShape([(12, 0, 1), (27, -11, 1), (22, 0), (27, 11, 1)]), "#E8604C", null, 1) + Paper.SmallPiece(Ellipse(0, 0, 15, 10), "#E8604C", null, 1.4) + CommonParts.DotEye(-7, -2, 2.6), 8, -32) + Pencil.Line([(-34, -56), (-36, -28)], "#FFFFFF", 5, .8), "#8FB4C4")
        + by.Part(SmoothShape([(-34, -82, 1), (-40, -92), (-20, -88), (0, -93), (20, -88), (40, -92), (34, -82, 1)]), "#9CC4D6", 2,
            FurniturePen.Close);
}
