/*
 * Builds small pieces of furniture as strings of SVG, joining layers of cut paper so that what
 * comes later in a sum lies in front of what came before. The methods don't call one another and
 * change no shared state, so they can be used in any order. Since y grows downwards, the body of a
 * standing piece has negative y. Stems, legs and chimneys often end inside a part that is drawn
 * over them, so move such a part only together with the one that hides its end.
 */
using Rokkaku.Art.Icons;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws the furniture of rooms in the scale of the small house. It stands on 0, 0; pictures hang around that point.</summary>
public static partial class Furniture
{
    private static readonly Shadow Near = (2, 1.6, .35);

    /// <param name="width">Width of the window without its frame.</param>
    /// <param name="height">Height of the window without its sill.</param>
    /// <param name="sky">Colour of the sky in the window.</param>
    public static string Window(double width = 44, double height = 54, string sky = "#BFE0E6")
    {
        // Both ellipses are set in fractions of the window, so the view keeps its layout at other
        // sizes. At 44 by 54 the lower one is centred on 8.8, -5.4.
        string view = Flat(Ellipse(width * .2, -height * .1, width * .6, height * .3), "#9CC3C6") + Flat(Ellipse(-width * .16, -height * .7, width * .2, height * .07), "#FFFBF0");
        // The sill is drawn last, over the lower edge. It runs from -2 to 4 and juts out 5 on each
        // side, so a window of 44 needs a width of 54.
        return Cut(RoundBox(-width / 2, -height, width, height, 5), sky, 2.2, inside: view, lineWidth: 1, shadow: (1.5, 1.2, .3))
            + Xml($"""<path d="M0 {-height}V0M{-width / 2} {-height * .48}H{width / 2}" stroke="{Edge}" stroke-width="2.6"/>""")
            + SmallPiece(RoundBox(-width / 2 - 5, -2, width + 10, 6, 2), "#F6E7C8", (1.4, 1, .3), 1.2);
    }

    /// <summary>
    /// The picture is centred on 0, 0, not standing on it. The border of 3.4 doesn't scale: a width
    /// of 30 leaves 23.2 for the pale paper, and the width must stay above 6.8 to leave any.
    /// </summary>
    public static string Picture(string icon, double width = 30) =>
        Cut(RoundBox(-width / 2, -width / 2, width, width, 3), Brown, 1.4, shadow: (1.6, 1.3, .35), lineWidth: .8)
        + Flat(RoundBox(-width / 2 + 3.4, -width / 2 + 3.4, width - 6.8, width - 6.8, 1), "#FFF6E2") + Group(Icon.Of(icon, width * .62));

    /// <summary>
    /// `height` moves the tips of the leaves up but not sideways, and the pot keeps its size.
    /// </summary>
    public static string Plant(string colour = "#6F9E5C", double height = 44, string pot = "#C9705C")
    {
        (double X, double Part)[] leaves = [(-17, .72), (17, .76), (-8, .94), (9, 1), (0, .8)];
        // Part is the share of the height that a leaf reaches, and the 1 in its third point makes
        // the tip a corner. With X -17, Part .72 and height 44 the tip is at -17, -31.68. Leaves
        // start at -14, below the pot's rim at -16, so the pot must come after them.
        return Each(leaves, (l, i) => SmallPiece(SmoothShape([(0, -14), (l.X * .6 - 4, -height * l.Part * .6), (l.X, -height * l.Part, 1), (l.X * .7 + 5, -height * l.Part * .55)]),
                i % 2 == 1 ? colour : Lighter(colour, .2), null, 1.2, lineWidth: .7))
            + SmallPiece(RoundPolygon([(-10, -16), (10, -16), (7.4, 0), (-7.4, 0)], 2), pot, (1.6, 1.2, .35), 1.3);
    }

    /// <summary>
    /// The flower's head is centred on -height, so its petals go above that. The stem starts at -10
    /// inside the pot, which is drawn last to hide its end.
    /// </summary>
    public static string Sunflower(double height = 78) => Pencil.Firm([(0, -10), (2, -height * .5), (0, -height)], "#5D8A4A", 3.4)
        + SmallPiece(Ellipse(10, -height * .45, 9, 4.6, -28), Green, null, 1.1) + SmallPiece(Ellipse(-8, -height * .33, 9, 4.6, 28), Green, null, 1.1)
        + SmallPiece(Star(0, -height, 16, .74, 2, 12), Yellow, (1.6, 1.2, .3), 1.4) + SmallPiece(Ellipse(0, -height, 7.4), "#8A5A34", null, .8)
        + CommonParts.Face(0, -height - .6, .7, "#FFE9C0")
            + SmallPiece(RoundPolygon([(-11, -15), (11, -15), (8, 0), (-8, 0)], 2), "#B5633E", null, 1.3);

    /// <param name="chimney">Height of the chimney's upper end.</param>
    public static string Oven(double chimney)
    {
        // The rows are 13 apart, and 13 % 4 is 1, so each row shifts its upright joints one step
        // further: the first ones stand at x -28, -19, -10, -1 and then at -28 again. Adding 80
        // keeps the remainder from being negative. A distance divisible by 4 would put the joints
        // of all rows in line.
        string bricks = Each([-80, -67, -54, -41, -28, -15, -2], y => Xml($"""<path d="M-36 {y}H36M{-28 + (y + 80) % 4 * 9} {y}v-13M{4 + (y + 80) % 4 * 7} {y}v-13" stroke="#F0CDB0" stroke-width="1.8" opacity=".75"/>"""));
        string fire = Flat(SmoothShape([(-13, -20), (-9, -34, 1), (-4, -28), (1, -42, 1), (6, -28), (11, -34, 1), (13, -20)]), "#F59A3C") + Flat(SmoothShape([(-6, -20), (-2, -31, 1), (5, -20)]), "#FFE48A");
        // The chimney ends at -60, behind the dome that is drawn over it, so `chimney` must be
        // above 60; 110 gives a box 50 high. The ledge comes last and covers the foot of the fire.
        return SmallPiece(RoundBox(14, -chimney, 16, chimney - 60, 2), "#B8705A")
            + SmallPiece(SmoothShape([(-34, 0, 1), (-34, -56), (-20, -84), (0, -90), (20, -84), (34, -56), (34, 0, 1)]), "#C98266", (2.4, 2, .35),
                inside: bricks)
            + Cut(SmoothShape([(-19, -22, 1), (-18, -42), (0, -53), (18, -42), (19, -22, 1)]), "#5A2E26", 1.8, lineWidth: .8, inside: fire)
            + SmallPiece(RoundBox(-23, -22, 46, 7, 2), "#9A5A44", null, 1.2);
    }

    /// <summary>A table with a cloth; `top` is the drawing of what stands on it.</summary>
    public static string Table(double width = 70, double height = 34, string cloth = "#FFF6E2", string top = "")
    {
        const int Waves = 5;
        double half = width / 2, wave = width / Waves;
        // The hem runs from right to left because the outline arrives at its right end. With width
        // 70 a wave is 14 wide: the first one dips at x 28 and ends in a corner at 21, and the
        // last corner falls on the left edge, -35.
        var hem = Enumerable.Range(0, Waves).SelectMany(i => new OutlinePoint[] { (half - (i + .5) * wave, -height + 15), (half - (i + 1) * wave, -height + 9, 1) });
        // The legs are inset by 4 on both sides and go up behind the cloth. `top` is moved to the
        // upper edge of the cloth, so its own 0, 0 is the table's surface.
        return Each([-half + 4, half - 10], x => SmallPiece(RoundBox(x, -height, 6, height, 2), Brown, null, 1.1))
            + SmallPiece(SmoothShape([(-half, -height - 3, 1), (half, -height - 3, 1), (half, -height + 9, 1), .. hem]), cloth, (1.8, 1.4, .35), 1.4) + Group(top, 0, -height - 3);
    }

    /// <summary>Rinko's bicycle.</summary>
    public static string Bicycle()
    {
        // The radius equals the height of the hub, so the wheel touches y 0. The angles are
        // radians, about 45 degrees apart, and each line crosses the hub, so four lines make eight
        // spokes.
        static string Wheel(double x) => SmallPiece(Ellipse(x, -17, 17), "#5B4A48", Near) + CommonParts.Dot(x, -17, 12.6, Cream) + Each([0, .8, 1.57, 2.36], angle =>
        {
            var (sin, cos) = Math.SinCos(angle);
            return Xml($"""<path d="M{x - 12 * cos} {-17 - 12 * sin}L{x + 12 * cos} {-17 + 12 * sin}" stroke="#A99B8A" stroke-width="1.1"/>""");
        });
        OutlinePoint[][] frame = [[(-26, -17), (-14, -42), (14, -42), (0, -17), (-26, -17)], [(0, -17), (-16, -46)],
            [(26, -17), (13, -52), (20, -56)]];
        return Wheel(-26) + Wheel(26) + Each(frame, tube => Pencil.EdgedStrip(tube, Orange, 3.4, false)) + SmallPiece(RoundBox(-25, -51, 17, 5.4, 2.6), Brown, null, 1.2)
            + SmallPiece(RoundPolygon([(15, -50), (37, -50), (34, -33), (18, -33)], 2), "#D9A86A", (1.6, 1.2, .3), 1.3)
            + SmallPiece(RoundBox(19, -58, 14, 10, 1), "#FFFDF4", null, 1, BrownPencil) + CommonParts.Stud(0, -17, Gold, 3);
    }

    public static string Mirror()
    {
        string shine = Pencil.Firm([(-14, -50), (4, -74)], "#FFFFFF", 6, .7) + Pencil.Firm([(-8, -40), (12, -66)], "#FFFFFF", 3, .7);
        // The table top comes last, since it hides the lower end of the mirror's frame at -28.
        return SmallPiece(RoundBox(-25, -26, 50, 26, 3), "#8C6A8E", Near) + CommonParts.Dot(-11, -13, 2, Gold) + CommonParts.Dot(11, -13, 2, Gold)
            + """<path d="M0 -24V-2" stroke="#5D4182" stroke-width="1.2" opacity=".6"/>""" + SmallPiece(Ellipse(0, -56, 22, 28), Gold, Near)
            + Cut(Ellipse(0, -56, 17, 23), "#CFE3E6", 1, lineWidth: .8, inside: shine)
                + SmallPiece(RoundBox(-29, -30, 58, 7, 3), "#A585A6", null, 1.2);
    }

    public static string Sofa(string colour = Teal, double width = 104)
    {
        double half = width / 2;
        // Widths follow from `half`: at 104 the cushions reach from -40 to -1 and from 1 to 40.
        // The armrests are drawn last and cover the outer 5 of each cushion.
        return Each([-half + 8, half - 15], x => SmallPiece(RoundBox(x, -8, 7, 8, 2), Brown, null, 1.1)) + SmallPiece(RoundBox(-half + 6, -52, width - 12, 42, 14), colour, (2.4, 2, .35))
            + Each([-half + 12, 1], x => SmallPiece(RoundBox(x, -27, half - 13, 14, 6), Lighter(colour, .24), null, 1.3))
            + SmallPiece(RoundBox(-half + 8, -15, width - 16, 10, 3), Darker(colour, .14), null, 1.2)
            + Each([-half, half - 17], x => SmallPiece(RoundBox(x, -35, 17, 30, 8), Darker(colour, .06), (1.6, 1.2, .3)));
    }

    /// <summary>A fireplace with a clock, a photograph and a heart on its mantelpiece.</summary>
    public static string Fireplace()
    {
        string fire = Flat(SmoothShape([(-15, 2), (-11, -18, 1), (-5, -10), (1, -29, 1), (6, -11), (12, -18, 1), (15, 2)]), "#F59A3C") + Flat(SmoothShape([(-7, 2), (0, -14, 1), (7, 2)]), "#FFE48A");
        // Each icon is raised above the mantelpiece at -70 by about half its size, as with the
        // clock: 70 + 12.5 is nearly 83. A new size needs a new y.
        return SmallPiece(RoundBox(-34, -64, 68, 64, 3), "#E6D0AA", (2.2, 1.8, .35), line: "#B98A5A")
            + Cut(RoundBox(-21, -42, 42, 42, 8), "#5A2E26", 1.6, lineWidth: .8, inside: fire) + SmallPiece(RoundBox(-40, -70, 80, 9, 3), Brown, (1.8, 1.4, .35))
            + Group(Icon.Of("clock", 25), 0, -83) + Group(Icon.Of("photo", 21), -25, -80) + Group(Icon.Of("heart", 15), 25, -77);
    }

    public static string Box(double width = 36, double height = 28, string colour = "#D0A671") => SmallPiece(RoundBox(-width / 2, -height, width, height, 2), colour, Near)
        + Xml($"""<rect x="-4" y="{-height}" width="8" height="{height * .55}" fill="#F1DDB4" opacity=".9"/>""");

    public static string Phonograph(string box = Brown, string metal = Gold)
    {
        var horn = SmoothShape([(-4, -30, 1), (8, -46), (28, -60, 1), (34, -36), (22, -26), (2, -24, 1)]);
        // The arm is drawn before the horn, which covers its upper end. The pale ellipse lies
        // between the horn's two outer corners and has to move with them.
        return SmallPiece(RoundBox(-16, -15, 32, 15, 3), box, Near) + Pencil.EdgedStrip([(8, -16), (2, -28)], metal, 3)
            + SmallPiece(horn, metal, Near)
            + SmallPiece(Ellipse(31, -47, 5, 13, -14), Lighter(metal, .55), null, 1.1)
                + SmallPiece(Ellipse(-4, -16, 10, 2.6), "#4A4049", null, 1, lineWidth: .6);
    }
}
