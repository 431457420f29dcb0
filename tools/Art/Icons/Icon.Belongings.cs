/*
 * Draws gifts, chests, coupons and a bundle as SVG text and lists them by key in `Belongings`. A
 * lookup gives a function, and the picture is built anew each time that function is called. The
 * drawing methods join strings, and because SVG paints in text order, a later piece in a sum
 * covers an earlier one. Shapes lie around 0, 0 with y growing downwards, so a negative y is near
 * the top. Chests and coupons differ in the colours and signs that they hand to `Treasure` and
 * `Ticket`.
 */
using static Rokkaku.Art.Craft.CommonParts;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Craft.Pencil;

namespace Rokkaku.Art.Icons;

/// <summary>Icons of things that the player has, like gifts, chests and coupons.</summary>
public static partial class Icon
{
    /// <summary>
    /// The entries hold functions, not finished pictures, so filling the table draws nothing. That
    /// matters because C# does not fix the order in which static fields in different parts of a
    /// partial class are set: a string made here could be built before `Thin` has its value.
    /// Entries keep the order in which they are written, and a repeated key would replace the
    /// earlier entry without an error.
    /// </summary>
    public static readonly OrderedDictionary<string, Func<string>> Belongings = new()
    {
        ["gift_apple"] = CandyApple,
        ["gift_bread"] = Bread,
        ["gift_shell"] = Shell,
        ["gift_pillow"] = Pillow,
        ["gift_roses"] = Roses,
        ["gift_brush"] = Brush,
        ["gift_mittens"] = Mittens,
        ["gift_dove"] = Dove,
        ["gift_dummy"] = Dummy,
        ["gift_string"] = Strings,
        ["gift_earplugs"] = Earplugs,
        ["gift_tea"] = Tea,
        ["gift_can"] = LittleCan,
        ["gift_bell"] = Bell,
        ["gift_pin"] = RollingPin,
        ["gift_bulb"] = Bulb,
        ["gift_nightlight"] = NightLight,
        ["gift_shoes"] = BalletShoes,
        ["chest_iron"] = () => Treasure("#7D8490", "#98A0AC", "#C9CED6"),
        ["chest_copper"] = () => Treasure("#A5653F", "#C07C50", "#E9B48A"),
        ["chest_silver"] = () => Treasure("#9AA6B8", "#BAC4D2", "#F1F4F8"),
        ["chest_gold"] = () => Treasure("#C98F2E", "#E3AE4A", PaleGold),
        ["chest_rainbow"] = () => Treasure("#8F6DB3", "#E88CA6", "#FCE7A6"),
        ["bundle"] = Bundle,
        ["coupon_coin"] = () => Ticket(Green, Coin(10)),
        ["coupon_lottery"] = () => Ticket(Red, Digits("福", 17, outline: "#9F3733")),
        ["coupon_first"] = () => Ticket("#7FB2D6", Group(Present(), scale: .5)),
        ["coupon_sparkling"] = () => Ticket(Purple, SmallPiece(Star(0, 0, 10), PaleGold, null, 1)),
        ["coupon_festival"] = () => Ticket("#D98A3D", Line([(-11, -7), (0, -5), (11, -7)], "#FFFDF4", 2) + Each([-8, 0, 8], x => Flat(Polygon([(x - 3.6, -6), (x + 3.6, -6), (x, 6)]), "#FFFDF4"))),
        ["coupon_tower"] = () => Ticket(Teal, Flat(Polygon([(-6, 9), (-5, -3), (-8, -3), (0, -11), (8, -3), (5, -3), (6, 9)]), "#FFFDF4") + Flat(RoundBox(-1.8, 1, 3.6, 8, 1.8), Teal)),
    };

    /// <summary>A bundle: things tied up in one green cloth.</summary>
    private static string Bundle()
    {
        // Each curl is the same five-point line moved to its place: the one at (-11, 8) runs (-15,
        // 8), (-13, 4), (-8, 5), (-9, 9), (-12, 8).
        var curls = Each(((double X, double Y)[])[(-11, 8), (-2, 15), (9, 6), (8, 16), (-3, 2)],
            at => Line([(at.X - 4, at.Y), (at.X - 2, at.Y - 4), (at.X + 3, at.Y - 3), (at.X + 2, at.Y + 1), (at.X - 1, at.Y)], "#DFF0CC", 1.7));
        // Multiplying x by `side` mirrors one ear into two. Their feet end at y -9 and -8, where
        // the knot and the top of the cloth hide them.
        var ears = Each([-1, 1], side => SmallPiece(SmoothShape([(side, -9, 1), (side * 5, -20), (side * 17, -20), (side * 13, -8)]), Lighter(Green, .1), Low, 1.4));
        // The order makes the knot: ears at the back, then the cloth over their feet, then the
        // small ellipse over the place where all three meet.
        return ears + SmallPiece(SmoothShape([(-19, 8), (-15, -4), (-5, -9), (5, -9), (15, -4), (19, 8), (13, 19), (0, 21), (-13, 19)]), "#6F9E52", Low, 1.7, inside: curls)
            + SmallPiece(Ellipse(0, -8, 5.6, 4.6), Lighter(Green, .16), Low, 1.3);
    }

    /// <summary>
    /// The stick comes first, so the apple covers it from y 6 down to the notch at y 9, and the
    /// rest shows below.
    /// </summary>
    private static string CandyApple() => EdgedStrip([(0, 6), (0, 19)], "#D9B880", 3)
        + SmallPiece(SmoothShape([(0, -12, 1), (12, -16), (18, -4), (10, 10), (0, 9, 1), (-10, 10), (-18, -4), (-12, -16)]), "#D8433C", Low, lit: .5) + Firm([(-10, -7), (-6, -11)], "#FFFFFF", 3.4, .8);

    private static string Bread()
    {
        var loaf = SmoothShape([(-20, 8), (-17, -6), (0, -13), (17, -6), (20, 8), (0, 13)]);
        // Each cut in the crust leans the same way: x of -10 gives a stroke from (-13, -9) to (-7,
        // 3). The steam starts at y -15, just above the top of the loaf at -13.
        return SmallPiece(loaf, "#D9964E", Low, lit: .5, inside: Each([-10, 0, 10], x => Firm([(x - 3, -9), (x + 3, 3)], "#FBE2B4", 4)))
            + Each([-8, 4], x => Line([(x, -15), (x + 3, -18), (x - 1, -21)], "#FFFFFF", 2, .8, .4));
    }

    private static string Shell()
    {
        var shell = SmoothShape([(-4, 17, 1), (-20, 2), (-17, -10), (-8, -16), (0, -18), (8, -16), (17, -10), (20, 2), (4, 17, 1)]);
        // The ribs fan out because their lower end has a fifth of the upper x: -16 runs from
        // (-3.2, 16) to (-16, -18), and 0 stays upright. The dot comes last and covers the place
        // where they crowd together.
        return SmallPiece(RoundBox(-8, 12, 16, 7, 2), "#F0A0B4", Low) + SmallPiece(shell, "#FCD6DD", Low, inside: Each([-16, -8, 0, 8, 16], x => Firm([(x * .2, 16), (x, -18)], "#E48CA2", 1.7)))
            + Dot(0, 15, 3, "#FFFDF8");
    }

    private static string Pillow() => SmallPiece(SmoothShape([(-21, -12, 1), (0, -9), (21, -12, 1), (18, 0), (21, 13, 1), (0, 10), (-21, 13, 1), (-18, 0)]), "#C8B0DF", Low, lit: .4)
        + Group(Signs.Of("moon", "#FFF6D8", 17));

    private static string Roses()
    {
        // Naming `OutlinePoint` as the type lets the number pairs convert to it. Left to inference
        // they would be plain pairs of integers, without the X and Y used below. The rose at (0,
        // -4) is last, so it lies in front.
        string flowers = Each<OutlinePoint>([(-9, -9), (9, -9), (0, -15), (0, -4)], p => SmallPiece(Ellipse(p.X, p.Y, 7.4), "#D8475A", null, 1.2)
            + Line([(p.X - 3, p.Y), (p.X, p.Y - 3), (p.X + 3, p.Y), (p.X, p.Y + 2), (p.X - 1, p.Y)], "#F9B8BE", 1.6, .9, .1));
        // The leaves go under the flowers and the paper goes over them, so the bouquet seems to
        // stand in its wrapping. `p.X * 2` gives -34 and 34, which leans the two leaves opposite
        // ways.
        return Each<OutlinePoint>([(-17, -3), (17, -3)], p => SmallPiece(Ellipse(p.X, p.Y, 6, 3.6, p.X * 2), Green, null, 1.1)) + flowers
            + SmallPiece(Polygon([(-15, -2), (15, -2), (4, 21), (-4, 21)]), "#FFF6E4", Low) + SmallPiece(RoundBox(-7, 9, 14, 4, 2), Pink, null, 1);
    }

    /// <summary>
    /// The brush is drawn upright and turned as a whole, so its parts stay in line. The gold band,
    /// from y 5 to 10, covers the end of the handle at 7 and meets the bristles at 10.
    /// </summary>
    private static string Brush() =>
        Group(SmallPiece(RoundBox(-3, -22, 6, 29, 2.6), "#B98050", Low) + SmallPiece(RoundBox(-4, 5, 8, 5, 1), Gold, null, 1)
        + SmallPiece(SmoothShape([(-4, 10, 1), (4, 10, 1), (5, 15), (0, 24, 1), (-5, 15)]), "#3A3444", null, 1.1), turn: 32);

    private static string Mittens()
    {
        // One mitten is drawn with its thumb to the right. A `side` of -1 makes the x scale -.8,
        // which mirrors it, so both thumbs point outwards; the snow sign is mirrored with it. The
        // cuff is painted after the hand to hide its flat lower edge.
        static string Mitten(int side) => Group(SmallPiece(SmoothShape([(-8, 8, 1), (-9, -8), (0, -17), (9, -8), (9, -3, 1), (14, -6), (15, 1), (8, 8, 1)]), Red, Low, crayon: .4)
            + Group(Signs.Of("snow", "#FFFDF4", 11), 0, -5) + SmallPiece(RoundBox(-10, 7, 19, 7, 3), "#FFFDF4", null, 1.2), side * 9.5, side * 1.6, (side * .8, .8), side * 10);
        return Mitten(-1) + Mitten(1);
    }

    /// <summary>A white dove.</summary>
    private static string Dove() => SmallPiece(SmoothShape([(-21, -2, 1), (-9, -2), (1, -9), (11, -13), (17, -8), (15, 3), (4, 12), (-8, 8)]), "#FFFDF8", Low, line: "#B9B6C4")
        + SmallPiece(SmoothShape([(-8, 0), (-4, -19, 1), (7, -9), (6, 3)]), "#EFF1F8", (1, .8, .3), 1.2, "#B9B6C4") + SmallPiece(Polygon([(16, -9), (22, -6), (16, -5)]), Orange, null, .8) + Dot(12, -8, 1.6, Ink)
        + Firm([(2, 12), (1, 18)], Orange, 1.8) + Firm([(6, 11), (6, 17)], Orange, 1.8);

    /// <summary>
    /// The ring is two circles on the same path: the dark one is 7 wide and the gold one 4, which
    /// leaves a dark rim of 1.5 on each side. Change both widths together to keep that rim.
    /// </summary>
    private static string Dummy() => Xml($"""<circle cx="0" cy="11" r="8" fill="none" stroke="{Edge}" stroke-width="7"/><circle cx="0" cy="11" r="8" fill="none" stroke="{Gold}" stroke-width="4"/>""")
        + SmallPiece(SmoothShape([(-6, -7), (-8, -17), (0, -21), (8, -17), (6, -7)]), "#F6DCC0", Low) + SmallPiece(SmoothShape([(-19, -2), (-11, -8), (0, -5), (11, -8), (19, -2), (10, 6), (0, 4), (-10, 6)]), Gold, Low, lit: .5);

    /// <summary>A coiled string for Tome's shamisen, on its paper.</summary>
    private static string Strings() => SmallPiece(RoundBox(-19, -19, 38, 38, 3), "#EFE0C4", Low) + Each([14, 11, 8], r => Xml($"""<circle cx="0" cy="-2" r="{r}" fill="none" stroke="#B98A3C" stroke-width="1.5"/>"""))
        + Firm([(11, 8), (16, 14)], "#B98A3C", 1.5) + Flat(Ellipse(0, -2, 7.4), "#EFE0C4") + Text.Write("弦", 0, 2, 11, "#7A4E2C");

    /// <summary>A pair of earplugs on a cord.</summary>
    private static string Earplugs() => Line([(-11, 2), (-6, 17), (6, 17), (11, 2)], "#6E86C4", 2.4) + Each([-1, 1], side => SmallPiece(SmoothShape([(side * 11 - 7, -2), (side * 11 - 5, -14), (side * 11, -18), (side * 11 + 5, -14), (side * 11 + 7, -2),
        (side * 11, 3)]), "#FFFDF8", Low, crayon: .3) + SmallPiece(RoundBox(side * 11 - 4, 0, 8, 7, 2), Orange, null, 1));

    /// <summary>
    /// The area of the wave pattern is written as edges, not as a size: the cup starts at (-13, -9)
    /// and is 26 by 27, so it ends at (13, 18). A change to the cup needs the same change there.
    /// </summary>
    private static string Tea() => Each([-6, 4], x => Line([(x, -13), (x + 3, -17), (x - 1, -21)], "#FFFFFF", 2, .85, .4)) + SmallPiece(RoundBox(-13, -9, 26, 27, 7), "#7FA6C9", Low, inside: Patterns.Of("sea", (-13, -9, 13, 18), "#DDF0F4", 9, .6))
        + SmallPiece(Ellipse(0, -8, 12, 3.6), "#9DBE6A", null, 1.2);

    /// <summary>
    /// Handle and spout come before the body, which hides their inner ends and makes them look
    /// attached.
    /// </summary>
    private static string LittleCan() => Line([(-9, -8), (-2, -19), (9, -8)], "#4F8A5A", 3) + SmallPiece(Polygon([(9, 4), (20, -12), (23, -9), (12, 12)]), Green, Low) + SmallPiece(RoundBox(-13, -8, 25, 25, 4), Green, Low, lit: .4)
        + Group(Signs.Of("leaf", "#FFFDF4", 14), 0, 5);

    /// <summary>
    /// The marks of ringing are mirrored by `side` and stay outside the dome, which is 17 wide on
    /// each side at its foot.
    /// </summary>
    private static string Bell() => SmallPiece(RoundBox(-15, 9, 30, 7, 3), "#8A7E88", Low) + SmallPiece(SmoothShape([(-17, 9, 1), (-15, -6), (0, -15), (15, -6), (17, 9, 1)]), "#D9DEE6", Low, lit: .6) + Firm([(-9, -3), (-5, -8)], "#FFFFFF", 3, .9)
        + SmallPiece(Ellipse(0, -15, 3.6), Orange, null, 1) + Each([-1, 1], side => Line([(side * 19, -12), (side * 22, -6)], Orange, 2.4) + Line([(side * 14, -18), (side * 16, -22)], Orange, 2.4));

    /// <summary>
    /// One long stick of 48 lies under a roller of 30, so 9 of it shows at each end as a handle.
    /// </summary>
    private static string RollingPin() => Group(SmallPiece(RoundBox(-24, -3.4, 48, 6.8, 3.4), "#B98050", Low) + SmallPiece(RoundBox(-15, -7.6, 30, 15.2, 5), "#E3BE8A", Low, crayon: .4, inside: Line([(-12, -2), (0, -3), (12, -2)], "#B98050", 1.4, .6)), turn: -32);

    /// <summary>
    /// The glow has to come first, or it would wash over the glass. The wire is painted on the
    /// glass and ends at y 6, just above the socket at 8.
    /// </summary>
    private static string Bulb() => Light.Patch(0, -5, 14, 14, "#FFE48A", 5, .8) + SmallPiece(SmoothShape([(-6, 8, 1), (-14, -6), (0, -20), (14, -6), (6, 8, 1)]), "#FFF0B0", Low, lit: .6) + Line([(-4, 6), (-3, -4), (0, -1), (3, -4), (4, 6)], "#D98A3D", 1.8)
        + SmallPiece(RoundBox(-6, 8, 12, 9, 2), "#98A0AC", null, 1.2) + Line([(-5, 12), (5, 11)], "#6E7684", 1.4);

    /// <summary>A night light in the form of a ghost.</summary>
    private static string NightLight() => Light.Patch(0, -4, 16, 15, "#FFE9A0", 5, .9) + SmallPiece(SmoothShape([(-13, 10, 1), (-14, -6), (0, -19), (14, -6), (13, 10, 1), (6, 6), (0, 11), (-6, 6)]), "#FFFDF4", Low, lit: .4) + Face(0, -5, 1.2)
        + SmallPiece(RoundBox(-8, 11, 16, 6, 2), "#8F6DB3", null, 1.1);

    private static string BalletShoes()
    {
        // The ribbon is painted before the shoe, which hides its start, and the dark opening after
        // it. As `side` is also the y offset, the two shoes stand 2 apart in height.
        static string Shoe(int side) => Group(Line([(-4, -8), (6, -16), (-4, -20)], "#E48CA2", 2) + SmallPiece(SmoothShape([(-9, -8, 1), (8, -9, 1), (10, 6), (3, 17), (-5, 16), (-10, 4)]), "#F6B9C6", Low, lit: .4)
            + SmallPiece(Ellipse(-1, -6, 6, 3.4), "#C9708A", null, .8), side * 9, side, (side * .86, .86), side * 12);
        return Shoe(-1) + Shoe(1);
    }
}
