/*
 * Builds SVG text for small objects on a field whose centre is 0, 0, with y growing downwards. The
 * parameterless methods are entered in the table `All`, and `Of` calls them through it and scales
 * the result. A picture is a concatenation of paper pieces, pencil lines and dots, and SVG paints
 * in text order, so the order of the terms decides what covers what. Mirrored parts come from
 * `Each` over -1 and 1, which multiplies the x values.
 */
using static Rokkaku.Art.Craft.CommonParts;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Craft.Pencil;

namespace Rokkaku.Art.Icons;

/// <summary>Icons of other things, such as an armchair, a letter and a clock.</summary>
public static partial class Icon
{
    /// <summary>
    /// The x values are left edges, not centres, so the pairs look uneven: feet 5 wide at -15 and
    /// 10 span -15 to -10 and 10 to 15. The arms come after the back and the seat to overlap their
    /// sides.
    /// </summary>
    private static string Armchair() => Each([-15, 10], x => SmallPiece(RoundBox(x, 13, 5, 7, 1.6), Brown, Low, 1.2))
        + SmallPiece(SmoothShape([(-14, 6, 1), (-15, -12), (-8, -19), (8, -19), (15, -12), (14, 6, 1)]), Red, Low)
        + Stud(-5, -10, Gold, 1.5) + Stud(5, -10, Gold, 1.5) + Stud(0, -4, Gold, 1.5)
        + SmallPiece(RoundBox(-13, 1, 26, 9, 4), Lighter(Red), Thin)
        + Each([-20.6, 11.6], x => SmallPiece(RoundBox(x, -4, 9, 19, 4.4), Darker(Red, .08), Thin)) + SmallPiece(RoundBox(-12, 9, 24, 7, 2), Darker(Red, .14), null, 1.1);

    private static string Bouquet()
    {
        static string Flower(double x, double y, string colour) => SmallPiece(Star(x, y, 10, .74, 2.6, 6), colour, Low, 1.4) + SmallPiece(Ellipse(x, y, 3), Cream, null, 0, lineWidth: .6);
        // Darkens the right half of the wrapper. Its points repeat the wrapper's right edge, (0,
        // 3), (16, -2) and (5, 21), so the two must change together.
        string shade = Flat(Polygon([(0, 3), (16, -2), (5, 21), (0, 21)]), "#BC5F7B", .3);
        return Each([-1, 1], m => SmallPiece(Ellipse(m * 15, -5, 7, 4, m * -40), Green, Low, 1.2))
            + Flower(-9.6, -8, Yellow) + Flower(9.6, -8, Blue) + Flower(0, -13, Red)
            + SmallPiece(RoundPolygon([(-16, -2), (0, 3), (16, -2), (5, 21), (-5, 21)], 2), Pink, Low, inside: Dots((-16, -2, 16, 22), Cream, 1.2, 7) + shade)
            + SmallPiece(RoundBox(-9, 8.6, 18, 5, 2.2), Gold, Thin, 1.2);
    }

    /// <summary>
    /// The peeled corner shares the points (18, 9) and (8, 19) with the sticker's outline. If one
    /// shape moves without the other, a gap opens at the fold.
    /// </summary>
    private static string Sticker() =>
        SmallPiece(SmoothShape([(0, -20), (14, -14), (20, 0), (18, 9, 1), (8, 19, 1), (0, 20), (-14, 14), (-20, 0), (-14, -14)]), Yellow, Low, 2.4)
        + Face(-2, -3, 1.5, "#5A3A1A") + SmallPiece(SmoothShape([(18, 9, 1), (9, 8), (8, 19, 1)]), "#FFF6DC", (1, 1.2, .45), 0, "#C9A57A");

    /// <summary>
    /// The ribbons come first, so the star, which reaches down to about y = 12, hides their upper
    /// ends at y = 2 to 4.
    /// </summary>
    private static string Rosette() =>
        Each([-1, 1], m => SmallPiece(RoundPolygon([(m * 1, 4), (m * 11, 2), (m * 14, 21), (m * 8, 17.6), (m * 3.6, 22)], 1.2), Blue, Low))
        + SmallPiece(Star(0, -5, 17, .86, 2.4, 11), Red, Low) + SmallPiece(Ellipse(0, -5, 10.4), "#FFF3D2", Thin, 1.1, "#C98E52") + Flat(Star(0, -4.6, 6.8), Gold);

    private static string Heart() =>
        SmallPiece(SmoothShape([(0, -8, 1), (10, -17), (20, -9), (15, 5), (0, 18, 1), (-15, 5), (-20, -9), (-10, -17)]), "#E8718A", Low, 1.8)
        + Firm([(-14, -6), (-12, -10.6), (-7, -12)], "#FFFDF6", 2.8, .9);

    private static string Envelope()
    {
        // The folds rise from the lower corners and stop at y = 2, 3 from the middle. The flap is
        // about 4.2 wide on either side there, so it covers their ends.
        string folds = Firm([(-20, 15), (-3, 2)], "#B98A5A", 1.2) + Firm([(20, 15), (3, 2)], "#B98A5A", 1.2);
        return SmallPiece(RoundBox(-20, -13, 40, 28, 3), "#F7E9CB", Low, line: "#B98A5A", inside: folds)
            + SmallPiece(RoundPolygon([(-20, -13), (20, -13), (0, 6)], 3), "#EBD6AC", (1.2, 1, .35), line: "#B98A5A")
            + SmallPiece(Hexagon(.13), Red, (.8, .7, .35), 1.1, lineWidth: .6);
    }

    /// <summary>
    /// The legs start 15 from the centre of the clock, inside its radius of 18, so the body drawn
    /// later hides their upper ends. A bell is drawn upright around 0, 0 and only then turned and
    /// moved, which lets one shape serve both sides.
    /// </summary>
    private static string AlarmClock() => Each([-1, 1], m => Firm([(m * 9, 13), (m * 14, 20)], Brown, 4.4))
        + Each([-1, 1], m => Group(SmallPiece(SmoothShape([(-8, 3, 1), (0, -6), (8, 3, 1)]), Gold, Low, 1.3), m * 12, -14, turn: m * 38))
        + SmallPiece(Ellipse(0, 1, 18), Teal, Low) + SmallPiece(Ellipse(0, 1, 13), "#FFFBF0", null, 1, "#A9805A", crayon: 0)
        + Firm([(0, 1), (0, -7)], Ink, 2.4) + Firm([(0, 1), (6, 4)], Red, 2.4) + Dot(0, 1, 1.9, Ink);

    private static string Loudspeaker()
    {
        var horn = RoundPolygon([(-20, -7), (-12, -7), (-1, -17), (-1, 17), (-12, 7), (-20, 7)], 2);
        // The shading is a plain rectangle for the lower half. It reaches beyond the horn, to -22
        // where the horn ends at -20, and is passed as `inside` instead of following the slanted
        // edge.
        return SmallPiece(horn, Blue, Low, inside: Flat(Polygon([(-22, 0), (0, 0), (0, 20), (-22, 20)]), "#2F567F", .3))
            + EdgedStrip([(6, -7), (9, 0), (6, 7)], Orange, 3.4) + EdgedStrip([(13, -13), (18.4, 0), (13, 13)], Orange, 3.4);
    }

    /// <summary>
    /// The right note is the left one moved by 23 and raised by 5, in both stem and head. The stems
    /// come first so that beam and heads cover their ends.
    /// </summary>
    private static string Notes() => EdgedStrip([(-9, 12), (-9, -13)], Purple, 3.6) + EdgedStrip([(14, 7), (14, -18)], Purple, 3.6)
        + SmallPiece(RoundPolygon([(-11, -13), (16, -20), (16, -11), (-11, -4)], 1.6), Purple, Low)
        + SmallPiece(Ellipse(-13, 13, 7.4, 5.8, -18), Purple, Low) + SmallPiece(Ellipse(10, 8, 7.4, 5.8, -18), Purple, Low);

    /// <summary>
    /// The corner radius of 7.6 is half the width of 15.2, which makes the ends of the head half
    /// circles. The grille lines stop at y = -3, just above the gold band that starts at -2.
    /// </summary>
    private static string Microphone() =>
        EdgedStrip([(-10, -2), (-8, 9), (0, 12), (8, 9), (10, -2)], Brown, 2.8) + EdgedStrip([(0, 12), (0, 18)], Brown, 3)
        + SmallPiece(RoundBox(-9, 16.6, 18, 5, 2.4), Brown, Low, 1.3)
        + SmallPiece(RoundBox(-7.6, -22, 15.2, 28, 7.6), Pink, Low, inside: Each([-15, -11, -7, -3], y => Firm([(-8, y), (8, y)], "#BC5F7B", 1.2)))
        + SmallPiece(RoundBox(-8, -2, 16, 4, 1.6), Gold, null, 1);

    /// <summary>A waste basket with the crumpled villain in it.</summary>
    private static string WasteBasket()
    {
        const string Brow = "#57405E";
        // `Crumple` gives the picture and its outline separately; the outline is needed below to
        // cast the shadow.
        var (ball, shape) = Crumpling.Crumple(1, -9, 12, 11, 5, "#E2DBE2", false);
        // The factor .8 leans the ribs inwards like the tapering basket: a rib at x = 8 ends at
        // 6.4.
        string ribs = Each([-8, 0, 8], x => Firm([(x, -4), (x * .8, 20)], "#5B6675", 1.5, .8));
        // The shadow is made by hand with the values of `Low` and must precede the ball. Basket
        // and rim come last, so the ball seems to sit inside, with its eyes at y = -11 above the
        // rim at -7.4.
        return Light.DropShadow(shape, Low.Down, Low.Blur, Low.Opacity) + ball + DotEye(-3.4, -11, 2) + DotEye(4.4, -11, 2)
            + Firm([(-7, -16), (-2, -14)], Brow, 1.8) + Firm([(8, -16), (3, -14)], Brow, 1.8)
            + SmallPiece(RoundPolygon([(-15, -5), (15, -5), (11.6, 20), (-11.6, 20)], 3), "#8C98A8", Low, inside: ribs)
            + SmallPiece(RoundBox(-17.4, -7.4, 34.8, 6, 3), "#A9B3C0", Thin);
    }
}
