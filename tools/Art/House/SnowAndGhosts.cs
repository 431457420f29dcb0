/*
 * Draws snow and haunted-house furniture as strings of picture markup. The table hands each key a
 * drawing method and a box of left, top, right and bottom edges. A method gets a FurniturePen,
 * builds its shapes from fixed coordinates round (0, 0), with y growing downwards, and joins the
 * results with +. What comes later in the string is painted over what came before, so the order of
 * the terms decides what hides what. No state is shared between the drawings but the colours.
 */
namespace Rokkaku.Art.House;

/// <summary>The furniture of two series: a hut in the snow, and a haunted house.</summary>
public static class SnowAndGhosts
{
    /// <summary>
    /// Dark and Dusty colour only the wardrobe, whose feet and door panels are mixed from them by
    /// Darker and Lighter, so those follow a change made here.
    /// </summary>
    private const string Ice = "#CFE6F2", Dark = "#5D4A6E", Dusty = "#8C7A9C";

    /// <summary>
    /// The place of zero in a box follows the use: icicles and spider hang down from y = 0, skis
    /// and portrait lie round it, and the rest stand on it. The box leaves room round the shapes,
    /// so widen it when a drawing grows.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["icicles"] = new(Icicles, (-136, -6, 136, 156)),
        ["skis"] = new(Skis, (-78, -96, 78, 98)),
        ["warm_table"] = new(WarmTable, (-142, -130, 142, 19)),
        ["snowman"] = new(Snowman, (-54, -134, 54, 16)),
        ["spider"] = new(Spider, (-92, -6, 92, 138)),
        ["portrait"] = new(Portrait, (-74, -88, 74, 97)),
        ["wardrobe"] = new(Wardrobe, (-95, -236, 95, 12)),
        ["pumpkin"] = new(Pumpkin, (-70, -102, 70, 18)),
    };

    private static string Icicles(FurniturePen by)
    {
        // Runs from right to left, a tip and then a notch. Tips lie at x = 112, 84, ... -112, and
        // their y is 62, 74, 86, 98 and then 62 again. The last notch falls on (-126, 32), which
        // meets the left side of the outline, so count and spacing must change together.
        var edge = Enumerable.Range(0, 9).SelectMany(i => new OutlinePoint[] { (112 - i * 28, 38 + i * 5 % 4 * 12 + 24, 1), (98 - i * 28, 32, 1) });
        return by.Shine(0, 40, 80, "#E4F4FF", .7) + by.Part(SmoothShape([(-126, 0, 1), (126, 0, 1), (126, 32, 1), .. edge]), Ice, 2.6, FurniturePen.Near, line: "#8FB4CC", lit: .5)
            + Each([-84, -28, 28, 84], x => by.Line([(x, 6), (x - 5, 28)], "#FFFFFF", 5, .8));
    }

    /// <summary>Two crossed skis on the wall.</summary>
    private static string Skis(FurniturePen by) => Each([-1, 1], m => by.Put(Paper.Cut(SmoothShape([(-11, 84, 1), (11, 84, 1), (11, -60), (4, -88), (-4, -88), (-11, -60)]), m < 0 ? Red : Teal, 2.6, shadow: FurniturePen.Near, crayon: .25,
            inside: Paper.Flat(RoundBox(-12, -40, 24, 8, 0), Cream) + Paper.Flat(RoundBox(-12, 40, 24, 8, 0), Cream)), turn: m * 28))
        + by.Part(Ellipse(0, 0, 17), "#FFFDF4", 2.2, FurniturePen.Close, line: "#8FB4CC") + by.Put(Signs.Of("snow", "#7FB2D0", 21));

    /// <summary>A heated table with a quilt, and oranges on it.</summary>
    private static string WarmTable(FurniturePen by)
    {
        // The middle row moves by 18, half the step of 36, so the hexagons interlock. Outer ones
        // reach past the quilt, which is why they are passed as its inside and not drawn alone.
        string patches = Repeat(8, i => Repeat(3, j => Paper.Flat(Hexagon(.34).Move(i * 36 - 126 + j % 2 * 18, j * 28 - 66), j % 2 == 0 ? "#E9877A" : "#F6C9A4", .9)));
        // The board, from y = -80 to -62, covers the quilt's upper edge at -66. OutlinePoint is
        // named for the oranges because bare pairs would be inferred as tuples without X and Y.
        return by.Part(SmoothShape([(-96, -66, 1), (96, -66, 1), (118, -24), (132, 2, 1), (96, -5), (60, 3), (24, -5), (-12, 3), (-48, -5), (-84, 3), (-132, 2, 1), (-118, -24)]), "#D65C4D", 2.8, FurniturePen.Near, patches)
            + by.Part(RoundBox(-106, -80, 212, 18, 7), "#C98A58", 2.6, FurniturePen.Near) + by.Part(SmoothShape([(-36, -82, 1), (-30, -94), (30, -94), (36, -82, 1)]), "#8FB9C4", 2, FurniturePen.Close)
            + Each<OutlinePoint>([(-18, -98), (2, -100), (20, -97), (-8, -110), (11, -110)], o => by.Part(Ellipse(o.X, o.Y, 10), Orange, 1.8, FurniturePen.Close) + by.Put(Paper.Flat(Ellipse(o.X, o.Y - 8, 3, 1.6), Green)));
    }

    /// <summary>
    /// Body and head overlap between y = -70 and -58, and the scarf, from -66 to -54, is painted
    /// later to cover the joint.
    /// </summary>
    private static string Snowman(FurniturePen by) => by.Part(Ellipse(0, -34, 40, 36), "#FFFFFF", 2.8, FurniturePen.Near, line: "#A9BCCB", dim: .16) + by.Part(Ellipse(0, -84, 28, 26), "#FFFFFF", 2.6, FurniturePen.Close, line: "#A9BCCB", dim: .12)
        + by.Put(CommonParts.Dot(-9, -88, 3, Ink) + CommonParts.Dot(9, -88, 3, Ink) + Pencil.Firm([(-8, -74), (0, -70), (8, -74)], Ink, 2.4)) + by.Part(RoundPolygon([(-2, -86), (26, -79), (-2, -76)], 2), Orange, 1.4)
        + by.Part(RoundBox(-28, -66, 56, 12, 5), Red, 2, FurniturePen.Close) + by.Part(RoundBox(10, -62, 13, 32, 3), Red, 1.8, FurniturePen.Close)
        + by.Part(RoundPolygon([(-20, -104), (20, -104), (14, -128), (-14, -128)], 4), "#5C93A0", 2.2, FurniturePen.Close) + Each([-40, -26], y => by.Part(Ellipse(0, y, 4), "#5B5159", 1.2));

    /// <summary>A chandelier in the form of a spider, which holds candles.</summary>
    private static string Spider(FurniturePen by) => by.Line([(0, 0), (0, 52)], "#FFFDF4", 2, .9) + Each([-1, 1], m => Each([(58.0, 40.0, 86.0), (68, 60, 98), (66, 82, 114), (50, 104, 124)], leg =>
            by.Line([(m * 16, 78), (m * leg.Item1 * .7, leg.Item2), (m * leg.Item1, leg.Item3)], "#5B5159", 5))
            + by.Part(RoundBox(m * 64 - 5, 60, 10, 26, 2), "#FFFDF4", 1.6) + by.Shine(m * 64, 52, 18) + by.Put(Paper.Flat(Drop(m * 64, 52, 7), "#F59A3C") + Paper.Flat(Drop(m * 64, 54, 3.6), "#FFE48A")))
        + by.Part(Ellipse(0, 78, 32, 29), "#6E6276", 2.6, FurniturePen.Near) + Each([-1, 1], m => by.Put(CommonParts.Dot(m * 10, 74, 8, "#FFFDF4") + CommonParts.Dot(m * 10, 76, 3.8, Ink))) + by.Put(Pencil.Firm([(-7, 92), (0, 95), (7, 92)], "#FFFDF4", 2.4));

    /// <summary>The framed portrait of a ghost.</summary>
    private static string Portrait(FurniturePen by)
    {
        // The backdrop is larger than the opening of the frame, and the ghost's hem at y = 70 lies
        // just below that opening's edge at 68, so no hem is meant to show.
        string ghost = Paper.Flat(RoundBox(-60, -70, 120, 140, 0), "#6F7F74") + Paper.Cut(SmoothShape([(-36, 70, 1), (-34, -10), (-22, -40), (0, -48), (22, -40), (34, -10), (36, 70, 1)]), "#F6F1E6", 2, "#B9A78C", crayon: .2)
            + Each([-1, 1], m => Paper.Flat(Ellipse(m * 11, -16, 7, 9), Ink) + CommonParts.Dot(m * 11 + 3, -18, 2.4, "#FFFDF4")) + Paper.Flat(Ellipse(0, 4, 5, 4), Ink)
            + Paper.SmallPiece(SmoothShape([(0, 26, 1), (-20, 16, 1), (-20, 38, 1), (0, 28, 1), (20, 38, 1), (20, 16, 1)]), Red, null, 1.6);
        // The opening is 14 smaller than the gold box on all four sides, which leaves an even
        // frame.
        return by.Part(RoundBox(-64, -78, 128, 160, 10), Gold, 2.8, FurniturePen.Near) + by.Part(RoundBox(-50, -64, 100, 132, 34), "#6F7F74", 2.2, inside: ghost, crayon: 0);
    }

    /// <summary>A wardrobe that stands ajar, with a pair of eyes inside.</summary>
    private static string Wardrobe(FurniturePen by) => Each([-66, 52], x => by.Part(RoundBox(x, -12, 14, 12, 3), Darker(Dark, .3), 1.8)) + by.Part(RoundBox(-78, -212, 156, 204, 7), Dark, 2.8, FurniturePen.Near)
        + by.Part(RoundBox(-14, -198, 28, 176, 2), "#2E2438", 0) + by.Put(CommonParts.Dot(-5, -128, 4.6, "#FFE48A") + CommonParts.Dot(6, -128, 4.6, "#FFE48A") + CommonParts.Dot(-5, -128, 1.8, Ink) + CommonParts.Dot(6, -128, 1.8, Ink))
        + by.Part(RoundBox(-70, -200, 62, 180, 4), Dusty, 2.2, FurniturePen.Close)
            + by.Part(RoundBox(10, -200, 60, 180, 4), Dusty, 2.2, FurniturePen.Close)
        + Each([-39, 40], x => by.Part(RoundBox(x - 19, -186, 38, 70, 17), Lighter(Dusty, .14), 1.6) + by.Part(RoundBox(x - 19, -104, 38, 70, 4), Lighter(Dusty, .14), 1.6)) + Each([-17, 19], x => by.Part(Ellipse(x, -108, 5), Gold, 1.4))
        + by.Part(SmoothShape([(-88, -206, 1), (-60, -222), (0, -232), (60, -222), (88, -206, 1)]), Dark, 2.6, FurniturePen.Close);

    private static string Pumpkin(FurniturePen by)
    {
        // The mouth's upper edge swings between y = -34 and -28, and the three dips read as teeth.
        string face = Each([-1, 1], m => Paper.Flat(RoundPolygon([(m * 10, -46), (m * 28, -46), (m * 19, -60)], 2), "#FFE48A")) + Paper.Flat(SmoothShape([(-30, -34, 1), (-14, -28), (-8, -34, 1), (0, -28), (8, -34, 1), (14, -28), (30, -34, 1), (18, -16), (-18, -16)]), "#FFE48A");
        // The factors bend each rib: x = 34 gives 17 at the top, 37.4 in the middle and 20.4 at
        // the foot. The face follows the ribs so that they don't cross it.
        return by.Shine(0, -42, 44) + by.Rod([(0, -76), (4, -90), (16, -94)], Green, 7) + by.Part(SmoothShape([(0, -80), (34, -78), (58, -48), (46, -8), (0, 0), (-46, -8), (-58, -48), (-34, -78)]), "#EC8B41", 2.8, FurniturePen.Near,
            Each([-34, -12, 12, 34], x => Pencil.Line([(x * .5, -82), (x * 1.1, -40), (x * .6, 2)], "#B5602A", 2.6, .6)) + face);
    }
}
