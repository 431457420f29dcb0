/*
 * Draws things to hold as strings of SVG, one method for each thing and without shared state.
 * Pieces are joined with `+`, and SVG paints them in that order, so a later piece covers an
 * earlier one; changing the order changes what lies in front. y grows downwards, so negative
 * values lie above the origin. Outlines become paper through `Cut`, which takes finer drawings as
 * `inside`, while `Pencil` and `PlainLines` add strokes and `Group` moves or turns finished
 * pieces.
 */
using Rokkaku.Art.Faces;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Tools, food and other things to hold.</summary>
public static partial class Props
{
    /// <summary>A fishing rod with a starfish on the hook.</summary>
    private static string FishingRod()
    {
        OutlinePoint[] rod = [(-6, 26), (4, -30), (26, -92), (52, -124)];
        // Drawn around its own middle and moved later to (58, -36). That is 8 below the end of the
        // line, less than the star's radius of 12, so the line ends on the fish.
        string fish = Cut(Star(0, 0, 12, .55, 5), "#F09A6A", 1.5, shadow: (1.5, 1.2, .3)) + CommonParts.Dot(-3, -1, 1.4, Ink)
            + CommonParts.Dot(3, -1, 1.4, Ink)
            + Pencil.Line([(-2, 2), (0, 3.4), (2, 2)], Ink, 1.1);
        // The same points are drawn twice, 8 wide in the edge colour and then 4.6 wide in brown,
        // which leaves a border of about 1.7 on both sides.
        return Pencil.Line(rod, Edge, 8, 1, .5, ends: (.9, .5)) + Pencil.Line(rod, "#A8703F", 4.6, 1, .5, ends: (.9, .4))
            + PlainLines.Plain("M52 -124Q62 -80 58 -44", Edge, 1.4) + Group(fish, 58, -36, turn: 12);
    }

    private static string WateringCan()
    {
        const string Tin = "#7DB3C4", DarkTin = "#5A93A8";
        var can = SmoothShape([(-14, 8), (14, 8), (18, 34), (0, 37), (-18, 34)]);
        // Handle, spout and spout head come before the can, so its body hides the ends where they
        // join. The drops start at x = 44, just beyond the spout head, which ends at 42.
        return Bent([(-13, 14), (-20, -4), (0, -8), (18, 0), (14, 12)], DarkTin)
            + Cut(SmoothShape([(14, 26), (34, 8), (38, 12), (18, 34)]), Tin, 1.3)
                + Cut(SmoothShape([(30, 2), (42, 10), (38, 16), (29, 9)]), DarkTin, 1.2)
            + Cut(can, Tin, 1.7, inside: Pencil.Stripes((-20, 14, 20, 24), "#E9F4F4", 1, 3))
            + Each<OutlinePoint>([(45, 20), (52, 28), (44, 33)], p => Xml($"""<path d="{Drop(p.X, p.Y, 3.4)}" fill="#8FC7E0" stroke="{Edge}"/>"""));
    }

    private static string Baguette()
    {
        // Each cut rises from left to right: for -46 it runs from (-7, -41) to (7, -50). No cut
        // lies between -18 and 14, so the part around the origin stays plain.
        string cuts = Each([-46, -32, -18, 14, 26], y => Pencil.Line([(-7, y + 5), (7, y - 4)], "#FBE3B0", 3.4, 1, .4));
        return Cut(SoftStrip(92, 8.5, 8).Move(0, -58), "#D79A52", 1.7, inside: cuts, shadow: (1.8, 1.4, .3));
    }

    /// <summary>A moon with a sleeping face.</summary>
    private static string Moon() =>
        Cut(SmoothShape([(2, -4, 1), (-23, 6), (-33, 34), (-21, 60), (6, 70, 1), (-9, 50), (-12, 30), (-7, 12)]), "#F7D774", 1.9, shadow: (2, 1.5, .3), crayon: .3)
        + Pencil.Line([(-26, 28), (-23, 31), (-19.5, 28)], Ink, 1.9) + Pencil.Line([(-22, 37), (-18, 40), (-14.5, 37.4)], Ink, 1.8) + FaceMarks.Blush(-26, 36, 4);

    private static string FireworkShell()
    {
        // Two cords run across and two run down. Their ends reach the rim: at y = -41 the shell is
        // about 26.7 wide to each side, and the cord goes to 28.
        string cords = Pencil.Strands([[(-28, -41), (0, -31), (28, -41)], [(-28, -25), (0, -15), (28, -25)], [(-12, -61), (-16, -33), (-12, -5)],
            [(12, -61), (16, -33), (12, -5)]], "#8A5A34", 2, .6);
        // The fuse starts at y = -57, below the shell's top at -60, and is drawn first, so the
        // shell covers its root. The label comes last and lies over the cords.
        return Bent([(0, -57), (4, -71), (12, -75)], "#D8574A", .1) + Cut(Ellipse(0, -33, 28, 27), "#C9955C", 1.8, inside: cords, shadow: (2, 1.5, .3), crayon: .35)
            + Cut(RoundBox(-12, -50, 24, 30, 4), Cream, 1.2, "#C9B49A");
    }

    private static string Duck()
    {
        var duck = SmoothShape([(-22, -13), (-30, -24, 1), (-16, -22), (-4, -20), (-8, -34), (2, -46), (16, -43), (20, -30), (13, -20), (20, -10), (14, 4), (-8, 6), (-20, 0)]);
        // The beak is drawn before the body. Its root at x = 17 disappears behind the head, which
        // reaches to 20.
        return Cut(SmoothShape([(17, -36, 1), (31, -35), (30, -28), (17, -27, 1)]), Orange, 1.2)
            + Cut(duck, "#F7D04E", 1.8, inside: Pencil.Line([(-14, -10), (-2, -4), (8, -10)], "#C9932A", 2, .8), shadow: (1.8, 1.4, .3), crayon: .3)
            + CommonParts.DotEye(8, -34, 2.8) + FaceMarks.Blush(3, -28, 3);
    }

    private static string Cactus()
    {
        var cactus = SmoothShape([(0, -62), (17, -54), (21, -36), (15, -20), (-15, -20), (-21, -36), (-17, -54)]);
        string ribs = Pencil.Strands([[(0, -62), (-9, -40), (-7, -18)], [(0, -62), (9, -40), (7, -18)], [(-4, -60), (-18, -38), (-14, -20)],
            [(4, -60), (18, -38), (14, -20)]], "#3F6B3A", 1.8, .6);
        // Two short strokes from one point make a V that opens upwards: (0, -52) leads to (-2.4,
        // -55.4) and (3, -55).
        string thorns = Each<OutlinePoint>([(-13, -46), (0, -52), (13, -46), (-16, -30), (16, -30), (0, -25)], p =>
            PlainLines.Plain(Xml($"M{p.X} {p.Y}l-2.4 -3.4M{p.X} {p.Y}l3 -3"), Cream, 1.3));
        // The cactus ends at y = -20 and the pot begins at -22, so they overlap. The rim from -26
        // to -17 is drawn last and hides the seam.
        return Cut(cactus, Green, 1.7, inside: ribs, crayon: .3) + thorns + CommonParts.DotEye(-5, -38, 2.4) + CommonParts.DotEye(8, -38, 2.4)
            + Pencil.Line([(-1, -33), (2, -31.6), (5, -33)], Ink, 1.5) + Flower(6, -66, Pink, "#F7D774", .83)
            + Cut(SmoothShape([(-17, -22, 1), (17, -22, 1), (13, 6), (-13, 6)]), "#D0784C", 1.6, shadow: (1.6, 1.3, .3), crayon: .3)
            + Cut(RoundBox(-19, -26, 38, 9, 3), "#E08E62", 1.3, lineWidth: .9);
    }

    private static string StageLight()
    {
        const string Flap = "#5A4A52";
        string slits = Pencil.Strands([[(-6, -46), (-2, -10)], [(0, -46), (4, -10)], [(6, -46), (10, -10)]], "#A99AA2", 1.8, .6);
        // The bracket and both flaps lie behind the housing, which covers their inner ends. The
        // bright lens comes last, over the housing's right edge.
        return Bent([(-6, -10), (-8, 4), (4, 8), (12, -4), (10, -12)], "#8A7A72")
            + Cut(Polygon([(20, -48), (30, -66), (42, -58), (26, -46)]), Flap, 1.2, lineWidth: .9)
            + Cut(Polygon([(24, -15), (44, -10), (38, 0), (22, -8)]), Flap, 1.2, lineWidth: .9)
            + Cut(RoundPolygon([(-14, -42), (20, -48), (24, -14), (-10, -10)], 6), "#6A5A62", 1.7, inside: slits, crayon: .3)
            + Cut(Ellipse(24, -32, 8, 18, -8), "#FFF0B8", 1.4, "#D9A441", lit: .4);
    }

    private static string Letter()
    {
        // The flap runs from the upper corners to (0, -19). The lower folds stop where they meet
        // it: at x = -6 the flap's edge is at about -24.3, and the fold ends at -24.
        string folds = PlainLines.Plain("M-24 -40L0 -19L24 -40", CottonPencil, 2)
            + PlainLines.Plain("M-24 -6L-6 -24M24 -6L6 -24", CottonPencil, 1.4, .7);
        // The seal sits on the tip of the flap. The outer `Group` tilts paper, seal and bell
        // together, so their places are given as if the letter lay straight.
        return Group(Cut(RoundBox(-24, -40, 48, 34, 3), "#FFFDF4", 1.6, CottonPencil, inside: folds, shadow: (1.8, 1.4, .3))
            + Cut(Ellipse(0, -19, 6.4), "#D8574A", 1, lineWidth: .8) + Group(Signs.Of("bell", Cream, 8), 0, -19.4), turn: -8);
    }

    /// <summary>A little drum on a stick, with two beads that strike it when it is turned.</summary>
    private static string RattleDrum() => Stick(16, -16, Wooden, 4.8, 8)
        + Each([-1, 1], side => PlainLines.Edged(Xml($"M{side * 17} -32Q{side * 27} -30 {side * 29} -20"), "#D8574A", 2, 4)
            + Cut(Ellipse(side * 29, -17, 4.4), Yellow, 1.1, lineWidth: .8))
        + Cut(Ellipse(0, -32, 19, 18), "#D8574A", 1.6, lineWidth: 1, shadow: (1.6, 1.2, .3)) + Cut(Ellipse(0, -32, 13.6, 13), Cream, .8, lineWidth: .9)
        + Group(Signs.Of("bell", Orange, 14), 0, -32);

    /// <summary>Moko's hand puppet: the sheep talks for him when he is shy.</summary>
    private static string HandPuppet()
    {
        const string Wool = "#FFFDF6", WoolPencil = "#C9B49A";
        // The curls are painted after the body and before the face, so they cover the body's top
        // and the face covers their lower parts. Each pupil follows its white, 1 further to the
        // right.
        string curls = Each<OutlinePoint>([(-14, -42), (-4, -50), (8, -49), (16, -40), (-15, -30)], p => Cut(Ellipse(p.X, p.Y, 8), Wool, 1.1, WoolPencil, .8));
        return Cut(SmoothShape([(-9, 10, 1), (-13, -12), (-12, -20), (12, -20), (13, -12), (10, 10, 1)]), Wool, 1.5, WoolPencil, crayon: .2) + curls
            + Cut(SmoothShape([(-12, -38), (0, -44), (14, -38), (22, -28), (14, -20), (-4, -20), (-13, -27)]), "#6A4A4A", 1.4, lineWidth: 1)
            + CommonParts.Dot(2, -33, 3, "#fff") + CommonParts.Dot(3, -33, 1.6, Ink) + CommonParts.Dot(12, -33, 2.6, "#fff")
                + CommonParts.Dot(13, -33, 1.4, Ink)
            + Pencil.Line([(6, -25), (13, -23), (19, -26)], Pink, 1.8, 1);
    }

    /// <summary>A toy hammer of folded paper.</summary>
    private static string Mallet()
    {
        (double X, string Colour, double Lower)[] folds = [(-58, "#F7D774", 4), (-46, Cream, 2), (33, Cream, 2), (45, "#F7D774", 4)];
        // The handle goes from y = -98 to 50, and the head, drawn last, hides its top 24. The
        // folds come in between: the inner left one ends at -32, 3 behind the head's edge at -35.
        // `Lower` is taken off above and below, so a fold with 4 runs from -132 to -78 and stays
        // centred on the head, which runs from -136 to -74.
        return Cut(RoundBox(-6, -98, 12, 148, 5), "#E3AE62", 2, shadow: (2, 2, .3), crayon: .25)
            + Each(folds, f => Cut(RoundBox(f.X, -136 + f.Lower, 14, 62 - 2 * f.Lower, 5), f.Colour, 2, crayon: .2))
            + Cut(RoundBox(-35, -136, 70, 62, 9), Red, 2.4, shadow: (2, 2, .3), crayon: .3) + Flat(Star(0, -105, 18), "#FFF3DC");
    }
}
