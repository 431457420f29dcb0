/*
 * Builds the styles that fall, curl or are tied up, each from a hair colour and an accent, and
 * returns them as HeadParts for Of to hand out. A typical builder cuts a cap or a back sheet, lays
 * strands over it and finishes with a Fringe in front. Bun, Cord, Leaf and TwinFringe draw details
 * for single styles. Hair that should move on its own goes into Loose with a pivot near its root,
 * while its outline is still listed with the others. Twin alone here looks at DrawingState, and
 * builds a simpler, fixed version for a board piece.
 */
namespace Rokkaku.Art.Heads;

/// <summary>Hairstyles that fall, curl or are tied up.</summary>
public static partial class Hair
{
    /// <summary>
    /// Two buns of different size behind a cap, each with a cord at its foot. The accent colours
    /// the cords.
    /// </summary>
    private static HeadPart Buns(string colour, string accent)
    {
        string dark = Darker(colour, .35), light = Mix(colour, "#F0A070", .42);
        var cap = SmoothShape([(-42, 18), (-46, -8), (-37, -34), (-12, -49), (14, -49), (37, -34), (43, -12), (30, 0), (-20, 30)]);
        // Slightly flattened ellipses. The centres and radii are repeated in the calls to Bun
        // below, which places its strands by them, so a bun has to be moved in both places.
        var (right, left) = (Ellipse(25, -53, 17, 17 * .94), Ellipse(-34, -50, 21, 21 * .94));
        string cords = Cord(-26, -38, 28, accent) + Cord(19, -41, 12, accent);
        var fringe = SmoothShape([(-33, 29, 1), (-47, 8), (-50, -16), (-38, -40), (-12, -53), (18, -52), (42, -36), (50, -10), (45, 4, 1), (39, -8), (33, -14, 1), (28, -8),
            (21, -3, 1), (17, -10), (11, -13, 1), (5, -5), (-4, -2, 1), (-7, -9), (-10, -11, 1), (-17, -2), (-25, 2, 1), (-27, 15)]);
        string strands = Pencil.Strands([[(-4, -46), (-26, -30), (-38, 4), (-34, 22)], [(0, -46), (-10, -30), (-16, -10)], [(4, -46), (4, -30), (0, -10)],
                [(10, -46), (20, -30), (20, -12)], [(14, -46), (34, -30), (42, -8)]], dark, 1.5, .6)
            + Pencil.Line([(-38, -2), (-36, -14), (-24, -20)], light, 3.6, .7, .5) + Pencil.Line([(-10, -19), (8, -20), (30, -17)], light, 3.6, .6, .5);
        // The buns come first so that the cap covers their lower edges, and the cords come last so
        // that they lie over the join.
        return new(Bun(right, 25, -53, 17, colour, light) + Bun(left, -34, -50, 21, colour, light) + Paper.Cut(cap, colour) + cords,
            Fringe(fringe, colour, strands), cap, right, left);
    }

    /// <summary>
    /// The strands are placed by fractions of r around x, y, so they scale with the bun; the first
    /// winds inwards like a coil. The outline is passed in separately and must have the same centre
    /// and size.
    /// </summary>
    private static string Bun(Outline bun, double x, double y, double r, string colour, string light) => Paper.Cut(bun, colour, crayon: .3, inside: Pencil.Strands([
        [(x - r * .6, y + r * .5), (x - r * .5, y - r * .3), (x + r * .2, y - r * .55), (x + r * .5, y), (x, y + r * .35), (x - r * .15, y)],
        [(x - r * .1, y + r * .8), (x + r * .6, y + r * .5), (x + r * .8, y - r * .1)]], light, 2, .8));

    /// <summary>
    /// The shape is laid out level around x, y, reaching 12 to the left and 11 to the right, and is
    /// then turned about that same point. The turn therefore tilts the cord without moving it.
    /// </summary>
    private static string Cord(double x, double y, double turn, string colour) =>
        Paper.Cut(SmoothShape([(x - 12, y - 4), (x, y - 6), (x + 11, y - 2), (x + 9, y + 4), (x - 2, y + 1), (x - 12, y + 3)]).Turn(turn, x, y), colour, 1.2, lineWidth: .9);

    /// <summary>
    /// A thick mop with a green sprout on top. The sprout is a loose strand, so it can move without
    /// the hair.
    /// </summary>
    private static HeadPart Mop(string colour, string accent)
    {
        string dark = Darker(colour, .3), light = Lighter(colour, .4);
        var cap = SmoothShape([(-38, 36, 1), (-55, 31), (-50, 20, 1), (-66, 9), (-57, 0, 1), (-56, -24), (-42, -44), (-18, -54), (14, -54), (38, -44), (52, -24), (53, 0, 1),
            (62, 10), (47, 18, 1), (30, 20), (-20, 34)]);
        // Both leaves start at (-7, -77), just beside the tip of the stalk at (-7, -78). If the
        // stalk is changed, the leaves and their veins have to follow.
        var left = SmoothShape([(-7, -77, 1), (-22, -94), (-40, -88, 1), (-26, -72)]);
        var right = SmoothShape([(-7, -77, 1), (4, -97), (23, -95, 1), (13, -77)]);
        OutlinePoint[] stalk = [(-4, -54), (-3, -66), (-7, -78)];
        // The wide line in the edge colour lies under the narrower green one and shows as a rim of
        // 1.8 on each side. The leaves follow, so they cover the tip of the stalk.
        string sprout = Pencil.Line(stalk, Edge, 8, 1, .1, ends: (.8, .7)) + Pencil.Line(stalk, "#6E9A48", 4.4, 1, .1, ends: (.8, .7))
            + Leaf(left, [(-9, -78), (-24, -83), (-34, -86)]) + Leaf(right, [(-5, -78), (7, -87), (18, -92)]);
        var fringe = SmoothShape([(-35, 31, 1), (-52, 22), (-47, 12, 1), (-60, -4), (-57, -30), (-40, -49), (-12, -58), (18, -57), (42, -44), (56, -20), (53, 10, 1), (47, 7),
            (43, -5, 1), (38, 1), (30, 3, 1), (27, -5), (22, -9, 1), (16, -2), (8, 0, 1), (6, -5), (3, -9, 1), (-3, 3), (-15, 6, 1), (-17, 0), (-19, -3, 1), (-24, 9),
            (-30, 15, 1), (-30, 23)]);
        string strands = Pencil.Strands([[(-4, -52), (-30, -36), (-44, -4), (-40, 20)], [(-2, -52), (-20, -30), (-26, 0)], [(0, -52), (-6, -30), (-12, -4)],
                [(3, -52), (10, -30), (8, -8)], [(6, -52), (28, -34), (30, -6)], [(9, -52), (42, -34), (48, -4)], [(-22, -50), (-48, -28), (-52, -8)]], dark, 1.6, .6)
            + Pencil.Line([(-44, -26), (-24, -40), (6, -43), (34, -33)], light, 5, .5, .5);
        // The sprout turns about stalk[0], the foot at (-4, -54), so it stays rooted in the hair
        // while it moves. Stalk turns the thin line into an outline 7 wide, and the two leaves are
        // listed beside it.
        return new(Paper.Cut(cap, colour, crayon: .25), Fringe(fringe, colour, strands), cap, Stalk(stalk, 7), left, right) { Loose = [new(stalk[0], sprout)] };
    }

    /// <summary>
    /// The vein is drawn as the inside of the leaf, so its points have to be chosen to lie within
    /// the outline.
    /// </summary>
    private static string Leaf(Outline leaf, OutlinePoint[] vein) => Paper.Cut(leaf, "#94C26B", 1.7, inside: Pencil.Line(vein, "#4F7F34", 1.5, .8), crayon: .3);

    /// <summary>Long, soft hair.</summary>
    private static HeadPart Long(string colour, string accent)
    {
        string dark = Darker(colour, .28), light = Lighter(colour, .6);
        var back = SmoothShape([(-34, 74, 1), (-52, 76), (-68, 62, 1), (-56, 50), (-57, 20), (-52, -20), (-30, -48), (6, -54), (36, -43), (49, -14), (54, 20), (52, 44),
            (64, 56, 1), (50, 68), (34, 66, 1), (14, 62), (-14, 66)]);
        // These strands start at y 0 or lower, since the fringe covers much of what lies above.
        // They are drawn inside the sheet and follow its flicked ends.
        string falling = Pencil.Strands([[(-48, 0), (-51, 40), (-58, 62)], [(-40, 10), (-44, 50), (-46, 74)], [(47, 10), (46, 44), (56, 58)],
            [(-32, 40), (-34, 60), (-36, 72)], [(40, 30), (38, 52), (42, 64)]], dark, 1.6, .6);
        var fringe = SmoothShape([(-26, 44, 1), (-42, 46), (-52, 26), (-50, -10), (-40, -36), (-12, -52), (18, -51), (42, -36), (51, -8), (50, 24), (42, 38, 1), (41, 18),
            (40, 2), (34, -9, 1), (28, -3), (14, -2), (5, -10, 1), (-2, -2), (-16, 1), (-25, -5, 1), (-31, 8), (-32, 28)]);
        string strands = Pencil.Strands([[(-8, -48), (-34, -30), (-44, 4), (-38, 40)], [(-4, -48), (-28, -28), (-37, 4), (-35, 36)], [(0, -48), (-14, -30), (-16, -6)],
                [(4, -48), (8, -30), (5, -14)], [(8, -48), (24, -32), (26, -8)], [(12, -48), (38, -30), (46, 0), (46, 26)]], dark, 1.5, .6)
            + Pencil.Line([(-45, 0), (-43, -12), (-32, -18)], light, 4, .8, .5) + Pencil.Line([(-18, -19), (8, -21), (32, -18)], light, 4, .8, .5);
        // The whole sheet is loose and hangs from (0, -30), so the back drawing stays empty and
        // only the fringe is fixed to the head.
        return new("", Fringe(fringe, colour, strands), back) { Loose = [new((0, -30), Paper.Cut(back, colour, inside: falling, crayon: .25))] };
    }

    /// <summary>
    /// Separate round curls beside the face, three on the left and two on the right, with a fringe
    /// in front. There is no cap: the curls alone make up the back.
    /// </summary>
    private static HeadPart Curls(string colour, string accent)
    {
        string light = Lighter(colour, .4);
        (double X, double Y, double R)[] curls = [(-44, -6, 17), (-50, 14, 17), (-43, 33, 15), (44, -14, 14), (49, 4, 11)];
        // An array, so that the same outlines serve for cutting and for the HeadPart. Curl i uses
        // shape i.
        var shapes = curls.Select(c => Ellipse(c.X, c.Y, c.R)).ToArray();
        // Each strand is a small hook given in fractions of the radius. For the first curl, with
        // radius 17, it starts at x -44 - 11.9 = -55.9. Later curls overlap earlier ones.
        string back = Each(curls, (c, i) => Paper.Cut(shapes[i], colour, inside: Pencil.Strands([[(c.X - c.R * .7, c.Y + c.R * .2), (c.X - c.R * .3, c.Y - c.R * .6),
            (c.X + c.R * .5, c.Y - c.R * .3), (c.X + c.R * .4, c.Y + c.R * .4), (c.X - c.R * .2, c.Y + c.R * .4), (c.X - c.R * .15, c.Y - c.R * .1)]], light, 1.7, .7)));
        var fringe = SmoothShape([(-37, 14, 1), (-48, -4), (-44, -30), (-20, -46), (14, -48), (38, -36), (47, -10, 1), (36, -16), (24, -22), (12, -14), (0, -20), (-12, -10),
            (-24, -12), (-27, 0)]);
        string strands = Pencil.Strands([[(-10, -40), (-34, -20), (-36, 6)], [(-4, -40), (-16, -28), (-20, -12)], [(10, -42), (26, -34), (40, -16)]],
            Darker(colour, .3), 1.5, .6);
        return new(back, Fringe(fringe, colour, strands), shapes);
    }

    /// <summary>Two bunches that stand off to the sides, as if blown by the wind.</summary>
    private static HeadPart Twin(string colour, string accent)
    {
        string dark = Darker(colour, .3), light = Lighter(colour, .45);
        var left = SmoothShape([(-36, -34, 1), (-54, -54), (-82, -50), (-100, -26), (-98, 6), (-112, 24, 1), (-90, 26), (-92, 42, 1), (-68, 26), (-58, 2), (-44, -14, 1)]);
        var right = SmoothShape([(42, -36, 1), (58, -52), (80, -46), (90, -22), (88, -2), (98, 12, 1), (78, 12), (72, 22, 1), (62, 4), (54, -12), (44, -20, 1)]);
        string leftInside = Pencil.Strands([[(-44, -32), (-74, -38), (-88, -8), (-100, 22)], [(-44, -26), (-66, -28), (-78, 0), (-88, 34)],
            [(-44, -20), (-58, -14), (-66, 8)]], dark, 1.9, .55) + Pencil.Line([(-60, -45), (-78, -41), (-90, -26)], light, 4, .7, .5);
        string rightInside = Pencil.Strands([[(48, -34), (70, -34), (80, -12), (92, 8)], [(48, -28), (62, -22), (70, 0), (74, 14)]], dark, 1.9, .55)
            + Pencil.Line([(60, -43), (74, -39), (81, -27)], light, 3.6, .7, .5);
        // Each pivot lies near the root of its bunch, beside the band that ties it, so the bunch
        // swings from the band and does not come away from it.
        Strand[] tails = [new((-42, -26), Paper.Cut(left, colour, inside: leftInside, crayon: .2)), new((46, -29), Paper.Cut(right, colour, inside: rightInside, crayon: .2))];
        var cap = SmoothShape([(-36, 28, 1), (-46, 14), (-50, -10), (-40, -38), (-12, -53), (20, -52), (42, -38), (50, -10), (46, 12, 1), (20, 0), (-20, 20)]);
        string bands = Paper.Cut(Ellipse(-45, -26, 8, 10, 24), accent, 1.4, lineWidth: 1) + Paper.Cut(Ellipse(47, -29, 6.6, 9, -24), accent, 1.4, lineWidth: 1);
        string front = TwinFringe(colour, dark, light);
        // A board piece has its bunches fixed in the front drawing, under the fringe, and goes
        // without the bands. Otherwise they are loose and the bands are painted over the cap. The
        // outlines are the same either way.
        return DrawingState.IsBoardPiece
            ? new(Paper.Cut(cap, colour), Each(tails, tail => tail.Drawing) + front, cap, left, right)
            : new(Paper.Cut(cap, colour) + bands, front, cap, left, right) { Loose = tails };
    }

    /// <summary>
    /// Takes the shades that Twin has already worked out, so that the fringe and the bunches match.
    /// The dark strands part near the crown and the light strokes are added on top of them.
    /// </summary>
    private static string TwinFringe(string colour, string dark, string light)
    {
        var fringe = SmoothShape([(-31, 34, 1), (-44, 18), (-50, -8), (-41, -37), (-12, -54), (20, -53), (43, -37), (51, -8), (47, 18, 1), (42, 2), (37, -12, 1), (33, -2, 1),
            (24, -12), (18, -20, 1), (10, -6), (-2, -1, 1), (-3, -10), (-7, -16, 1), (-14, -5), (-25, 0, 1), (-28, 16)]);
        return Fringe(fringe, colour, Pencil.Strands([[(-4, -48), (-30, -30), (-40, 4), (-36, 22)], [(0, -48), (-16, -30), (-22, -6)], [(5, -48), (4, -28), (1, -8)],
                [(10, -48), (26, -30), (30, -10)], [(14, -48), (38, -30), (46, 4)]], dark, 1.6, .55)
            + Pencil.Line([(-42, -10), (-38, -22), (-26, -28)], light, 3.8, .7, .5) + Pencil.Line([(-12, -26), (8, -28), (32, -24)], light, 3.8, .7, .5));
    }
}
