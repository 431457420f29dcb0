/*
 * Draws eight pieces of furniture as strings of joined vector shapes and lists them by key, each
 * with the area that its drawing takes up. A drawing method receives a FurniturePen, which makes
 * the parts, rods and cords, and returns the parts in the order of painting, so what comes later
 * in a sum covers what comes earlier. The point 0, 0 depends on the kind of piece: standing
 * furniture has it at the floor and grows towards negative y, hanging pieces have it at the top of
 * their cords, and the clock and the porthole have it in their middle.
 */
namespace Rokkaku.Art.House;

/// <summary>The furniture of two series: a kitchen for sweets, and the bottom of the sea.</summary>
public static class KitchenAndSea
{
    /// <summary>
    /// Cookie colours both the clock and the sweets of the cake stand, and Chocolate both the pan
    /// handles and the clock, so a change shows in two pieces.
    /// </summary>
    private const string Cookie = "#D9A25E", Chocolate = "#7C4A32", Coral = "#F09A86", Deep = "#3F7FA0";

    /// <summary>
    /// An area is left, top, right, bottom, and has to hold the whole drawing with its outlines.
    /// The cake stand's top ball reaches -238 - 9 = -247, so its area starts at -250. Enlarge the
    /// area when a drawing grows.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["pan_rack"] = new(PanRack, (-140, -6, 140, 148)),
        ["biscuit_clock"] = new(BiscuitClock, (-72, -72, 78, 78)),
        ["cake_stand"] = new(CakeStand, (-104, -250, 104, 12)),
        ["jam_stool"] = new(JamStool, (-56, -116, 56, 12)),
        ["jellyfish"] = new(Jellyfish, (-92, -6, 92, 190)),
        ["porthole"] = new(Porthole, (-84, -84, 84, 90)),
        ["shell_bed"] = new(ShellBed, (-140, -174, 140, 22)),
        ["crab_chest"] = new(CrabChest, (-92, -114, 92, 14)),
    };

    private static string PanRack(FurniturePen by)
    {
        // The handle starts at 26, behind the bar, and ends at the pan's upper rim. For the first
        // pan that is 92 - 26 = 66.
        string Pan(double x, double y, double r, string colour) => by.Rod([(x, 26), (x, y - r)], Chocolate, 6) + by.Part(Ellipse(x, y, r), colour, 2.4, FurniturePen.Near, Paper.Flat(Ellipse(x, y, r * .72), Darker(colour, .18)));
        // The bar comes last, as it covers 18 to 30 and so hides the ends of the cords at 22 and
        // of the handles at 26.
        return by.Cord(-110, 0, 22) + by.Cord(110, 0, 22) + Pan(-86, 92, 26, "#C97B5A") + Pan(-22, 102, 32, "#8C98A8") + Pan(44, 88, 22, "#C97B5A")
            + by.Rod([(98, 26), (98, 92)], "#B9C4CE", 6) + by.Part(SmoothShape([(82, 92, 1), (114, 92, 1), (110, 112), (98, 120), (86, 112)]), "#DCE4EA", 2, FurniturePen.Close)
            + by.Part(RoundBox(-128, 18, 256, 12, 5), "#B98050", 2.2, FurniturePen.Close);
    }

    /// <summary>A clock in the form of a biscuit, of which a bite is missing.</summary>
    private static string BiscuitClock(FurniturePen by)
    {
        // Twelve holes, 30 degrees apart on a circle of 46. Those with i = 0, 3, 6 and 9 are
        // larger and mark the quarters of the dial.
        string holes = Repeat(12, i => CommonParts.Dot(46 * Math.Cos(i * Math.PI / 6), 46 * Math.Sin(i * Math.PI / 6), i % 3 == 0
            ? 4.4 : 2.4, Chocolate));
        // The bite's centre is about 68 from the middle and its size is 20, so it reaches in to
        // about 48 and misses the holes at 46. The hands show about four o'clock, and the red disc
        // covers their joint.
        return by.Part(Bitten(Star(0, 0, 64, .93, 6, 22), (50, -46), 20), Cookie, 2.6, FurniturePen.Near, holes + Paper.Flat(Ellipse(0, 0, 30), "#EFC58A", .7)) + by.Line([(0, 0), (0, -32)], Chocolate, 6) + by.Line([(0, 0), (22, 10)], Chocolate, 6)
            + by.Part(Ellipse(0, 0, 6), Red, 1.4);
    }

    /// <summary>Takes a round bite out of an outline: points within the bite are moved to its edge.</summary>
    private static Outline Bitten(Outline whole, OutlinePoint bite, double size) => Polygon(whole.Spots(2).Select(p =>
    {
        // The direction and distance from the bite's centre decide whether and where a point
        // moves.
        var way = p - bite;
        // A point 10 away from the centre of a bite of 20 is pushed out by the factor 2, onto the
        // edge. Math.Max prevents a division by zero for a point that lies on the centre itself.
        return way.Length < size ? bite + way * (size / Math.Max(way.Length, 1)) : p;
    }));

    /// <summary>
    /// The tiers are painted from the bottom up, after the pole, so plates and middle sweets hide
    /// it. The sweets stand at -.58, 0 and .58 of the plate's radius, about 53 to each side on the
    /// lowest. A sweet is 47 high, which leaves only about 9 below the top plate, so taller sweets
    /// need wider spacing.
    /// </summary>
    private static string CakeStand(FurniturePen by) => by.Part(RoundBox(-7, -236, 14, 232, 5), Gold, 2) + by.Part(FlatCircle(0, -6, 46, .2), Gold, 2.2, FurniturePen.Close)
        + Each([(-40.0, 92.0, "#F4B9C4"), (-118, 70, "#FBE7A6"), (-186, 48, "#BFDA9F")], tier => by.Part(FlatCircle(0, tier.Item1, tier.Item2, .16), "#FFFDF4", 2.4, FurniturePen.Near, line: "#C9B79A")
            + Repeat(3, i => Sweet(by, (i - 1) * tier.Item2 * .58, tier.Item1 - 4, tier.Item3)))
        + by.Part(Ellipse(0, -238, 9), Red, 1.8, FurniturePen.Close);

    /// <summary>
    /// x, y is the middle of the cup's base. The cream is 36 wide, so on the top tier, where sweets
    /// are about 28 apart, each overlaps the one to its left.
    /// </summary>
    private static string Sweet(FurniturePen by, double x, double y, string cream) => by.Part(RoundPolygon([(x - 15, y - 20), (x + 15, y - 20), (x + 11, y), (x - 11, y)], 3), Cookie, 1.6)
        + by.Part(SmoothShape([(x - 18, y - 18, 1), (x - 15, y - 32), (x, y - 42), (x + 15, y - 32), (x + 18, y - 18, 1), (x, y - 14)]), cream, 1.8, FurniturePen.Close) + by.Part(Ellipse(x, y - 42, 5), Red, 1.2);

    /// <summary>A stool in the form of a jam jar.</summary>
    private static string JamStool(FurniturePen by) => by.Part(SmoothShape([(-38, -78, 1), (38, -78, 1), (42, -40), (36, -2, 1), (-36, -2, 1), (-42, -40)]), "#E2665E", 2.6, FurniturePen.Near,
            Paper.Flat(SmoothShape([(-50, -80), (50, -80), (50, -66), (16, -60), (-16, -68), (-50, -60)]), "#F9D9D2", .8) + Pencil.Line([(-30, -62), (-32, -20)], "#FFFFFF", 6, .6))
        + by.Part(RoundBox(-26, -54, 52, 32, 5), "#FFF9EC", 1.8, line: "#C9A57A") + by.Word("ジャム", 0, -32, 15, "#B5443A")
        + by.Part(SmoothShape([(-46, -82, 1), (-42, -104), (0, -110), (42, -104), (46, -82, 1), (30, -76), (14, -84), (-2, -76), (-18, -84), (-32, -76)]), "#F6D88E", 2.4, FurniturePen.Close, Patterns.Of("check", (-50, -112, 50, -70), "#E2665E", 9, .6));

    private static string Jellyfish(FurniturePen by) => by.Cord(0, 0, 30) + by.Shine(0, 74, 56, "#FFE3EC", .8)
        + Each([-42, -22, 0, 22, 42], x => by.Rod([(x, 84), (x + 9, 112), (x - 7, 138), (x + 4, 166)], "#F4B9CC", 6))
        + by.Part(SmoothShape([(-64, 86, 1), (-60, 48), (0, 26), (60, 48), (64, 86, 1), (44, 96), (24, 84), (0, 98), (-24, 84), (-44, 96)]), "#F7C9D8", 2.6, FurniturePen.Near, line: "#D98AA4", lit: .5)
        + by.Put(CommonParts.Face(0, 64, 2.1, "#8A4A62"));

    /// <summary>A porthole, with a fish behind the glass.</summary>
    private static string Porthole(FurniturePen by)
    {
        // The water and sand reach to 60, past the glass radius of 56, so that no gap shows at the
        // rim.
        string water = Patterns.Of("sea", (-60, -60, 60, 60), "#A9D6E2", 14, .35) + Paper.Flat(SmoothShape([(-58, 34), (-20, 20), (14, 34), (60, 22), (60, 64), (-60, 64)]), "#E6CF9A")
            + Pencil.EdgedStrip([(-34, 40), (-40, 14), (-30, -6)], Green, 5) + Group(Fish(), 8, -6, 1.5);
        // The bolts sit at 65, the middle of the ring between 56 and 74. The added .4 turns them
        // off the axes.
        return by.Part(Ellipse(0, 0, 74), "#C9A45A", 2.8, FurniturePen.Near) + by.Part(Ellipse(0, 0, 56), "#5FA6C0", 2.4, inside: water, crayon: 0)
            + Repeat(8, i => by.Part(Ellipse(65 * Math.Cos(i * Math.PI / 4 + .4), 65 * Math.Sin(i * Math.PI / 4 + .4), 4.6), PaleGold, 1.2));
    }

    /// <summary>
    /// The fish looks left. Its tail comes first so that the body covers the joint, and the pupil
    /// is set 1 forward of the white.
    /// </summary>
    private static string Fish() => Paper.SmallPiece(SmoothShape([(16, 0, 1), (30, -10, 1), (28, 10, 1)]), Orange, null, 1.2) + Paper.SmallPiece(SmoothShape([(-20, 0), (-6, -13), (12, -8), (18, 0), (12, 8), (-6, 13)]), Orange, null, 1.4)
        + CommonParts.Dot(-9, -3, 4.4, "#FFFDF4") + CommonParts.Dot(-10, -3, 2.2, Ink);

    private static string ShellBed(FurniturePen by)
    {
        var lid = SmoothShape([(0, -40, 1), (-96, -52), (-124, -96), (-96, -142), (-48, -160), (0, -166), (48, -160), (96, -142), (124, -96),
            (96, -52)]);
        // Painted from back to front: lid, mattress, pillow, quilt, then the lower shell, whose
        // rim hides the lower edges of the bedding. The lid's ribs fan out from the hinge, as x *
        // .1 at the bottom becomes x at the top; those below narrow to .7.
        return by.Part(lid, Coral, 2.8, FurniturePen.Near, Each([-92, -56, -20, 20, 56, 92], x => Pencil.Line([(x * .1, -36), (x, -166)], "#C9605A", 3, .6)))
            + by.Part(SmoothShape([(-96, -26, 1), (-90, -58), (0, -66), (90, -58), (96, -26, 1)]), "#FFF6F0", 2.2, FurniturePen.Close, line: "#D9B0A4") + by.Part(Ellipse(-54, -66, 22, 20), "#FFFDFB", 2.2, FurniturePen.Close, line: "#C9B9C4", lit: .5)
            + by.Part(SmoothShape([(-20, -40, 1), (-14, -66), (50, -68), (96, -50, 1), (90, -28, 1)]), Deep, 2.4, FurniturePen.Close, Patterns.Of("sea", (-24, -74, 100, -20), "#A9D6E2", 12, .6))
            + by.Part(SmoothShape([(-118, -38, 1), (-60, -30), (0, -27), (60, -30), (118, -38, 1), (100, -10), (60, 2), (0, 4), (-60, 2), (-100, -10)]), "#F4B3A6", 2.8, FurniturePen.Near,
                Each([-90, -54, -18, 18, 54, 90], x => Pencil.Line([(x, -40), (x * .7, 8)], "#C9605A", 3, .6)));
    }

    /// <summary>A treasure chest with the claws and eyes of a crab.</summary>
    private static string CrabChest(FurniturePen by) => Each([-1, 1], m => by.Rod([(m * 52, -14), (m * 66, -26)], Red, 6) + by.Part(SmoothShape([(m * 60, -30, 1), (m * 56, -48), (m * 68, -54, 1), (m * 66, -42), (m * 74, -46, 1), (m * 72, -30)]), Red, 2, FurniturePen.Close)
            + by.Rod([(m * 14, -84), (m * 16, -96)], Red, 4) + by.Part(Ellipse(m * 16, -98, 7), "#FFFDF4", 1.8) + by.Put(CommonParts.Dot(m * 16, -97, 3, Ink)))
        + by.Part(SmoothShape([(-52, -44, 1), (-52, -66), (-36, -84), (36, -84), (52, -66), (52, -44, 1)]), "#B5764A", 2.6, FurniturePen.Near, Each([-34, 26], x => Paper.Flat(RoundBox(x, -90, 9, 50, 0), Gold)))
        + by.Part(RoundBox(-54, -46, 108, 46, 5), "#C98A58", 2.6, FurniturePen.Near, Each([-34, 26], x => Paper.Flat(RoundBox(x, -50, 9, 52, 0), Gold))) + by.Part(RoundBox(-11, -54, 22, 22, 4), Gold, 1.8, FurniturePen.Close);
}
