/*
 * Draws the signs for buttons, such as arrows, a tick, a camera and a magnifying glass, each as a
 * string of SVG. Arrows and tick go through `Folded`, which takes an outline and a second shape
 * for the darker half; the others stack paper pieces directly. That second shape may be larger
 * than the sign, since it only has to cover the part to be darkened. Later pieces in a sum lie on
 * top of earlier ones.
 */
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Craft.Pencil;

namespace Rokkaku.Art.Icons;

/// <summary>Icons for what a button does.</summary>
public static partial class Icon
{
    /// <summary>The corners of the plus sign, 38 wide.</summary>
    internal static readonly IReadOnlyList<OutlinePoint> Cross = [
        (-6, -19), (6, -19), (6, -6), (19, -6), (19, 6), (6, 6), (6, 19), (-6, 19), (-6, 6), (-19, 6), (-19, -6), (-6, -6)];

    /// <summary>
    /// The shade begins at y 0, the middle line of the arrow, and runs to 22 and 20, past the
    /// outline at 21 and 17, so no light edge is left.
    /// </summary>
    private static string BackArrow() => Folded([(-21, 0), (-3, -17), (-3, -7.6), (20, -7.6), (20, 7.6), (-3, 7.6), (-3, 17)],
        [(-22, 0), (22, 0), (22, 20), (-22, 20)], Teal);

    /// <summary>An arrow that turns in a circle, made of a strip of paper.</summary>
    private static string Again()
    {
        // Fifteen points, 18 degrees apart, go from -40 to 212 degrees on a circle of radius 15
        // around (0, 1). With y downwards this runs clockwise and leaves a gap at the top.
        var way = Enumerable.Range(0, 15).Select(i => (i * 18 - 40) * Math.PI / 180).Select(turn => new OutlinePoint(15 * Math.Cos(turn), 1 + 15 * Math.Sin(turn)));
        // The strip ends near (-12.7, -7), and the head is painted over that end. A change of the
        // last angle or the radius means moving the head too.
        return EdgedStrip([.. way], Blue, 7) + SmallPiece(RoundPolygon([(-21.4, -6), (-1.6, -6.6), (-12.4, -20.6)], 1.4), Blue, Low);
    }

    /// <summary>The two faces of a card, with an arrow from one to the other.</summary>
    private static string TwoFaces() => Group(SmallPiece(RoundBox(-11, -17, 24, 33, 3), "#C79058", Low), 5, 0, turn: 12)
        + Group(SmallPiece(RoundBox(-12, -17, 24, 33, 3), "#FFF6E2", Low) + Group(Signs.Of("heart", Pink, 13)), -5, 0, turn: -8)
        + EdgedStrip([(-8, 17), (4, 21), (15, 15)], Teal, 4) + SmallPiece(RoundPolygon([(9, 10), (21, 8), (18, 20)], 1), Teal, null, 1.4);

    /// <summary>A drop of glue, in which the game counts the cost of stickers.</summary>
    private static string DropOfGlue() => SmallPiece(Drop(0, 3, 17), "#FFFDF4", Low, 1.8) + Flat(Ellipse(-6, 6, 3.4, 5.4), "#9CCBE0");

    /// <summary>
    /// The shade is a bent band along the lower edge of both arms, as a straight cut would not
    /// follow the fold.
    /// </summary>
    private static string CheckMark() => Folded([(-20, 1), (-12.6, -7), (-4.6, .6), (12.6, -17), (20.6, -9.4), (-4.6, 17)],
        [(-22, 1), (-4.6, 17), (22, -10), (16, -14), (-4.6, 8.6), (-16, -2.6)], Green);

    private static string TwoArrows()
    {
        OutlinePoint[] up = [(0, -19), (9.6, -7), (4.2, -7), (4.2, 18), (-4.2, 18), (-4.2, -7), (-9.6, -7)];
        OutlinePoint[] half = [(0, -22), (12, -22), (12, 22), (0, 22)];
        // Multiplying by -1 turns the arrow half way round, so its tip goes from (0, -19) to (0,
        // 19). `half` is not turned, so both arrows are dark on their right side.
        return Group(Folded(up, half, Blue), -10.4) + Group(Folded(up.Reverse().Select(p => p * -1), half, Orange), 10.4);
    }

    private static string Funnel()
    {
        var funnel = RoundPolygon([(-20, -14), (20, -14), (5, 4), (5, 19), (-5, 14), (-5, 4)], 2);
        // The ellipse has the width of the funnel's top, 20 on each side, and is painted last to
        // form the open rim.
        return SmallPiece(funnel, Teal, Low, inside: Flat(Polygon([(3, -14), (22, -14), (5, 4), (5, 20), (0, 18), (0, 4)]), "#2E5F5C", .35))
            + SmallPiece(Ellipse(0, -14, 20, 5.4), "#A5D0C6", null, 1.5);
    }

    private static string MagnifyingGlass()
    {
        var glass = Ellipse(-4, -4, 12);
        // The handle is drawn straight down from the centre of the lens, then turned by -45 around
        // it to the lower right. It starts 10 from the centre, so the frame of radius 16.4 hides
        // its end. The reflection reaches x 14, beyond the glass at 8, and so must be clipped to
        // `glass`.
        return Group(SmallPiece(RoundBox(-4, 10, 8, 17, 3.4), Brown, Low), -4, -4, turn: -45) + SmallPiece(Ellipse(-4, -4, 16.4), Gold, Low)
            + Xml($"""<path d="{glass}" fill="#D6EBEE" stroke="{Edge}" stroke-width="2"/>""")
                + Clip(glass, CommonParts.Oval(2, 5, 12, 6, "#8FBBC8", .5))
            + Firm([(-11, -5), (-9, -10), (-4, -12)], "#FFFFFF", 2.8);
    }

    private static string Camera() => SmallPiece(RoundBox(-9, -17, 18, 10, 3), "#6B5F6B", Low)
        + SmallPiece(RoundBox(-21, -11, 42, 28, 5), "#7C8FA6", Low, inside: Bar(-22, -3, 44, 11, "#4E5D72", .6))
        + SmallPiece(Ellipse(0, 3, 11.4), Cream, (1, .8, .4), 1.1, "#A9805A") + Faces.Eyes.Bead(0, 3, 7.6, 7.8, "#5F93B4")
        + SmallPiece(RoundBox(11.4, -8, 6.4, 4.4, 1.6), "#FFE48A", null, 1, lineWidth: .6);

    private static string Plus() => SmallPiece(RoundPolygon(Cross, 2.4), Green, Low, 1.7);

    /// <summary>
    /// Its size and rounding match the level arm of `Cross`, 38 by 12 with 2.4, so that plus and
    /// minus look like a pair.
    /// </summary>
    private static string Minus() => SmallPiece(RoundBox(-19, -6, 38, 12, 2.4), Red, Low, 1.7);
}
