/*
 * Builds the larger hairstyles, each as a HeadPart made of a back drawing, a front drawing, the
 * outlines of the hair and, for some styles, Loose strands with their own pivot. The private
 * builders are reached through the Kinds table and Of, and they share Fringe and Stalk with the
 * other styles. Tower, Fuse and Hime also read DrawingState, so the same colours can give a
 * different drawing once that state changes; it has to be set before Of is called. Coordinates lie
 * around the face at 0, 0 with y growing downwards. Pieces joined with + paint in that order, so
 * swapping two terms changes which one covers the other.
 */
namespace Rokkaku.Art.Heads;

/// <summary>Large and striking hairstyles.</summary>
public static partial class Hair
{
    /// <summary>The pivot around which the hair tower sways, together with whatever stands on it.</summary>
    internal static readonly OutlinePoint TowerFoot = (0, -40);

    /// <summary>A tower of wound hair.</summary>
    private static HeadPart Tower(string colour, string accent)
    {
        string dark = Darker(colour, .3), light = Lighter(colour, .45);
        (double X, double Y, double Rx, double Ry)[] all = [(-4, -112, 15, 13), (-7, -94, 27, 16), (-5, -73, 37, 18), (-3, -50, 45, 21)];
        // The turns are listed from the top down, so a board piece loses the two narrow upper ones
        // and keeps the wide foot. The highest point then sinks from about y -125 to about -92.
        var turns = DrawingState.IsBoardPiece ? all[2..] : all;
        // Made once as a list, because each outline is both cut below and handed to the HeadPart.
        // Entry i must belong to turn i.
        var shapes = turns.Select(t => Ellipse(t.X, t.Y, t.Rx, t.Ry, -9)).ToList();
        // Painting runs from the top turn down, so each turn overlaps the one above it and drops a
        // shadow on it; the first has nothing beneath it and gets none. Strand points are
        // fractions of the radii and so fit each size: on the lowest turn the first strand starts
        // at x -3 - 45 * .9 = -43.5.
        string back = Each(turns, (t, i) => Paper.Cut(shapes[i], colour, shadow: i == 0 ? null : (2, 1.4, .25), inside: Pencil.Strands([
                [(t.X - t.Rx * .9, t.Y + t.Ry * .2), (t.X - t.Rx * .3, t.Y + t.Ry * .55), (t.X + t.Rx * .4, t.Y + t.Ry * .3), (t.X + t.Rx * .9, t.Y - t.Ry * .3)],
                [(t.X - t.Rx * .8, t.Y - t.Ry * .2), (t.X - t.Rx * .2, t.Y + t.Ry * .1), (t.X + t.Rx * .4, t.Y - t.Ry * .1), (t.X + t.Rx * .8, t.Y - t.Ry * .6)]], dark, 1.6, .55)
            + Pencil.Line([(t.X - t.Rx * .6, t.Y - t.Ry * .45), (t.X, t.Y - t.Ry * .5), (t.X + t.Rx * .5, t.Y - t.Ry * .75)], light, 3.6, .7, .5)));
        var cap = SmoothShape([(-36, 18), (-48, -4), (-46, -30), (-20, -52), (14, -54), (40, -38), (44, -10), (20, 0)]);
        var fringe = SmoothShape([(-33, 20, 1), (-45, 0), (-44, -28), (-22, -48), (10, -52), (36, -40), (44, -14), (42, 0, 1), (36, -14), (26, -25), (10, -30), (-8, -25),
            (-21, -10), (-27, 4)]);
        string strands = Pencil.Strands([[(-34, 10), (-38, -14), (-20, -36), (10, -44)], [(-29, 4), (-30, -14), (-14, -30), (8, -37)],
            [(38, -10), (30, -30), (12, -42)]], dark, 1.5, .6) + Pencil.Line([(-39, -20), (-24, -38), (-2, -46)], light, 3.6, .6, .5);
        var curl = SmoothShape([(-33, 16, 1), (-40, 26), (-34, 37), (-24, 34), (-25, 26), (-31, 27, 1), (-30, 22)]);
        // The wound turns go into Loose with TowerFoot as their pivot, so they can sway while the
        // cap stays on the head. Their outlines are still passed on together with the cap.
        return new(Paper.Cut(cap, colour), Fringe(fringe, colour, strands) + Paper.Cut(curl, colour, 1.2, shadow: (1.5, 1, .25)), [.. shapes, cap]) { Loose = [new(TowerFoot, back)] };
    }

    /// <summary>A bald head with tufts at the sides, and a strand like a burning fuse on top.</summary>
    private static HeadPart Fuse(string colour, string accent)
    {
        var knot = Ellipse(-3, -50, 12, 8);
        // The tip of the fuse. The middle of the line and the spark are both placed from this
        // value, so the height can be changed here.
        double top = DrawingState.IsBoardPiece ? -72 : -86;
        // The third point lies halfway between y -62 and the tip: -74 for a tip at -86, -67 for a
        // tip at -72. This keeps the kink in the fuse at either height.
        OutlinePoint[] fuse = [(-3, -54), (2, -62), (-4, (top - 62) / 2), (4, top)];
        // The same line is drawn twice, first 10 wide in the edge colour and then 6.4 wide in the
        // hair colour, which leaves a rim of about 1.8 on each side.
        string twist = Pencil.Line(fuse, Edge, 10, 1, .1, ends: (.9, .8)) + Pencil.Line(fuse, colour, 6.4, 1, .1, ends: (.9, .7))
            + Pencil.Strands([[(-5, -58), (5, -62)], [(-6, -66), (4, -70)], [(-5, -75), (6, -78)]], Lighter(colour, .5), 1.6, .8);
        var spark = Star(5, top - 3, 13, .5, 1.5, 7);
        string fire = Paper.Cut(spark, "#F59A3C", 1.6, shadow: (1.6, 1.4, .3)) + Paper.Flat(Star(5, top - 3, 7, .5, 1, 7), "#FFF0A8");
        Outline[] sides = [
            SmoothShape([(-36, 20, 1), (-50, 14), (-62, 16, 1), (-53, 2), (-62, -8, 1), (-46, -16, 1), (-36, -14)]),
            SmoothShape([(40, -10, 1), (48, -16, 1), (54, -2), (60, 6, 1), (46, 10, 1)])];
        string shine = Pencil.Line([(-28, -26), (-14, -38), (2, -41)], "#FFFDF2", 5, .6, .4) + Pencil.Line([(12, -40), (16, -39)], "#FFFDF2", 4.4, .6, .3);
        // The knot is painted last so that it hides the foot of the fuse, which starts at y -54
        // inside the knot's span of -58 to -42. The fuse is a pencil line without a shape of its
        // own, so Stalk supplies an outline 9 wide for it.
        return new(twist + fire + Each(sides, side => Paper.Cut(side, colour, 1.5, crayon: .25))
            + Paper.Cut(knot, colour, 1.5, inside: Pencil.Strands([[(-12, -50), (-3, -46), (6, -50)]], Lighter(colour, .5), 1.6, .8)), shine, [knot, Stalk(fuse, 9), spark, .. sides]);
    }

    /// <summary>Hair that stands on end, as after an electric shock.</summary>
    private static HeadPart Spikes(string colour, string accent)
    {
        string dark = Darker(colour, .3), light = Lighter(colour, .55);
        // Listed clockwise on the screen, from the lower left over the top to the right, as Spiky
        // needs. The last two points merely close the shape across the face.
        var back = Spiky([(-36, 34), (-48, 20), (-68, 20), (-56, 2), (-84, -14), (-60, -26), (-80, -62), (-52, -54), (-62, -96), (-30, -74), (-22, -128), (0, -84),
            (24, -122), (26, -78), (58, -98), (46, -58), (72, -58), (56, -34), (72, -14), (53, -4), (47, 8), (20, 0), (-20, 20)], 2);
        string flashes = Pencil.Strands([[(-18, -48), (-32, -64), (-48, -78)], [(-4, -50), (-10, -74), (-18, -98)], [(12, -50), (16, -74), (20, -96)],
            [(28, -46), (38, -62), (48, -78)], [(-38, -28), (-54, -38), (-68, -48)], [(44, -26), (54, -34), (62, -44)]], dark, 2, .5);
        var fringe = SmoothShape([(-33, 28, 1), (-46, 10), (-49, -16), (-40, -40), (-10, -55), (20, -54), (43, -37), (51, -10), (46, 8, 1), (42, -8), (37, -18, 1), (31, -12),
            (27, -2, 1), (20, -14), (15, -22, 1), (8, -14), (2, -3, 1), (-4, -14), (-8, -21, 1), (-15, -12), (-24, -1, 1), (-27, 6), (-29, 16)]);
        string strands = Pencil.Strands([[(-4, -50), (-30, -32), (-40, 0)], [(0, -50), (-14, -32), (-20, -8)], [(6, -50), (4, -30), (3, -10)],
            [(12, -50), (22, -32), (26, -8)], [(16, -50), (38, -32), (46, -4)]], dark, 1.7, .55)
            + Pencil.Line([(-40, -18), (-24, -33), (4, -38), (32, -31)], light, 4.4, .7, .5);
        return new(Paper.Cut(back, colour, inside: flashes, crayon: .25), Fringe(fringe, colour, strands), back);
    }

    /// <summary>An outline with sharp points. The lines between them curve outwards a little, like a flame or a blade of grass.</summary>
    private static Outline Spiky(OutlinePoint[] points, double bow)
    {
        const double LongFlank = 50;
        // Each point gives two: itself as a sharp corner, then the middle of the flank to the next
        // point, pushed outwards. The points must run clockwise on the screen, since the opposite
        // order would push the middles inwards.
        return SmoothShape(points.SelectMany((p, i) =>
        {
            // The remainder wraps round to the first point, so the closing flank is bowed too.
            var next = points[(i + 1) % points.Length];
            var (flank, middle) = (next - p, OutlinePoint.Between(p, next));
            // Flanks shorter than LongFlank bow less in proportion. The division by length is
            // there because the flank is not a unit vector when it is multiplied below. With bow
            // 2, the flank (30, 40) is 50 long and gives .04, a shift of (1.6, -1.2), which is 2
            // units; a flank of 25 shifts by 1. Two equal neighbouring points would give 0 / 0, so
            // neighbours must differ.
            double length = flank.Length, outwards = bow * Math.Min(1, length / LongFlank) / length;
            return new[] { p with { Corner = true }, new OutlinePoint(middle.X + flank.Y * outwards, middle.Y - flank.X * outwards) };
        }));
    }

    /// <summary>An afro: a ring of curls from ear to ear, a smaller ring inside it, and some curls over the brow.</summary>
    private static HeadPart Afro(string colour, string accent)
    {
        // Filled by Curl as a side effect while the strings are built, so it is complete only
        // after both back and front exist. The return has to stay behind them.
        var shapes = new List<Outline>();
        string Curl(double x, double y, double radius, int winding)
        {
            shapes.Add(Ellipse(x, y, radius));
            return WoolCurl(shapes[^1], x, y, radius, winding, colour);
        }
        string Ring(int count, double start, double step, double y, double width, double height, Func<int, double> radius, int winding) => Repeat(count, i =>
        {
            // Angles are in degrees and fall with i, so a ring runs from the left over the top to
            // the right; the sine is subtracted because y grows downwards. The outer ring goes
            // from 202 to 202 - 12 * 18.6 = -21.2, so both ends hang below its centre, near y -5.
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(start - i * step));
            return Curl(width * cos, y - height * sin, radius(i), i % 2 == 0 ? winding : -winding);
        });
        // The oval is painted over the outer ring and under the inner one, so it fills the space
        // between the curls with hair colour. It adds nothing to shapes.
        string back = Ring(13, 202, 18.6, -24, 61, 52, i => 20 + 2 * (i % 2), -1) + CommonParts.Oval(0, -22, 56, 46, colour)
            + Ring(9, 190, 25, -36, 36, 26, _ => 18, 1);
        (double X, double Y, double R)[] brow = [(-38, 6, 12), (-41, -13, 14), (45, -10, 11), (-29, -29, 14), (35, -25, 13), (-10, -36, 14), (15, -36, 14)];
        string front = Each(brow, (c, i) => Curl(c.X, c.Y, c.R, i % 2 == 0 ? 1 : -1));
        return new(back, front, [.. shapes]);
    }

    private static string WoolCurl(Outline shape, double x, double y, double radius, int winding, string colour)
    {
        // Eight points, .75 radians apart, make about five sixths of a full turn. The winding must
        // be 1 or -1: it mirrors the spiral from left to right and also shifts its starting angle,
        // so neighbouring curls do not look alike.
        var spiral = Enumerable.Range(0, 8).Select(i =>
        {
            var (sin, cos) = Math.SinCos(i * .75 + winding);
            // Grows from .234 to about .853 of the curl's radius, for example from 4.7 to 17.1 at
            // radius 20, so the spiral stays within the ellipse.
            double r = (.9 + i * .34) * radius * .26;
            return new OutlinePoint(x + winding * r * cos, y + r * sin);
        });
        string inside = Pencil.Line(spiral, Darker(colour, .3), 1.9, .5, .3)
            + Pencil.Line([(x - radius * .62, y - radius * .3), (x - radius * .3, y - radius * .68), (x + radius * .2, y - radius * .74)], Lighter(colour, .5), 3, .6, .4);
        return Paper.Cut(shape, colour, 1.4, inside: inside, lineWidth: 1, shadow: (1.6, 1.4, .22));
    }

    /// <summary>Long, straight hair with an even edge. It ends above the ground.</summary>
    private static HeadPart Hime(string colour, string accent)
    {
        string light = Lighter(colour, .42);
        // Stops 12 units above the ground and at no more than 150: a ground depth of 130 gives
        // 118. A board piece has a fixed length instead.
        double length = DrawingState.IsBoardPiece ? 60 : Math.Min(150, DrawingState.GroundDepth - 12);
        var back = SmoothShape([(-56, length, 1), (-57, 40), (-52, -12), (-36, -42), (-4, -54), (30, -46), (49, -16), (54, 40), (54, length - 4, 1)]);
        double[] ruled = [-50, -44, -36, -26, 26, 36, 44, 49];
        // The strands fan out slightly on the way down, because x is scaled by up to 1.03: the one
        // at -50 ends at -51.5.
        string falling = Pencil.Strands(ruled.Select(x => new OutlinePoint[] { (x, 20), (x * 1.02, length * .6), (x * 1.03, length) }), light, 1.7,
            .45);
        var fringe = SmoothShape([(-29, 42, 1), (-48, 43, 1), (-54, 12), (-49, -24), (-28, -48), (4, -55), (34, -46), (50, -20), (53, 8), (51, 36, 1), (39, 37, 1), (42, 14),
            (40, -3, 1), (6, -4), (-28, -1, 1), (-30, 18)]);
        string strands = Pencil.Strands([[(-6, -50), (-34, -32), (-46, 4), (-44, 38)], [(-4, -50), (-26, -32), (-36, 4), (-36, 38)], [(0, -50), (-16, -30), (-19, -6)],
                [(3, -50), (-4, -28), (-5, -6)], [(6, -50), (10, -28), (10, -6)], [(9, -50), (24, -30), (26, -6)], [(12, -50), (40, -30), (46, 4), (45, 34)]], light, 1.5, .5)
            + Pencil.Line([(-46, -12), (-30, -23), (4, -27), (34, -23), (46, -14)], Lighter(colour, .62), 5, .55, .4);
        // The tie sits at a fixed height, down to y 107, so it is left out when the sheet is
        // shorter than 120. That covers board pieces, and heads with a ground depth below 132.
        string sheet = Paper.Cut(back, colour, inside: falling) + (length < 120 ? "" : PaperTie());
        // The sheet is a loose strand that hangs from (0, -30), which is why the back drawing is
        // empty. Its outline is passed on all the same.
        return new("", Fringe(fringe, colour, strands), back) { Loose = [new((0, -30), sheet)] };
    }

    /// <summary>
    /// The ends match the width of the sheet in Hime, so the two must be changed together. The
    /// coloured stripe runs past both ends, so that it reaches the edges of the paper.
    /// </summary>
    private static string PaperTie() => Paper.Cut(SmoothShape([(-55, 92, 1), (0, 97), (54, 91, 1), (54, 101, 1), (0, 107), (-55, 102, 1)]), "#FFFDF6", 1.3, "#C9A57A",
        lineWidth: 1, shadow: (1.8, 1.3, .3), inside: Pencil.Line([(-60, 97), (0, 102), (60, 96)], Danger, 2.4, 1, .02));

    /// <summary>A large quiff with short grey hair at the sides.</summary>
    private static HeadPart Pomp(string colour, string accent)
    {
        // The grey is a darkened accent, because the sides are cut in the accent colour and the
        // stubble has to show up against them.
        string light = Lighter(colour, .42), grey = Darker(accent, .45);
        var side = SmoothShape([(-35, 22, 1), (-46, 6), (-47, -26), (-24, -48), (10, -52), (37, -40), (45, -12), (42, 2, 1), (36, -15), (24, -26), (6, -28), (-12, -23),
            (-25, -8), (-30, 8)]);
        OutlinePoint[] hairs = [(-40, -10), (-41, 2), (-36, -20), (-34, -8), (-36, 8), (-28, -28), (-27, -16), (36, -30), (40, -18), (31, -36), (-20, -36), (-18, -26)];
        // Each hair is a short stroke that runs 2.4 to the right and 4.6 down from its point.
        string stubble = Each(hairs, p => Xml($"""<path d="M{p.X} {p.Y}l2.4 4.6" stroke="{grey}" stroke-width="1.4" stroke-linecap="round" opacity=".6"/>"""));
        var quiff = SmoothShape([(-44, -22, 1), (-58, -34), (-60, -60), (-40, -86), (-4, -98), (36, -98), (68, -88), (88, -66), (88, -42), (72, -26), (50, -25), (30, -30),
            (6, -34), (-18, -29), (-34, -16, 1)]);
        string wave = Pencil.Strands([[(-48, -26), (-50, -56), (-30, -80), (10, -90), (50, -84), (74, -66)], [(-40, -24), (-40, -50), (-18, -70), (20, -76), (50, -70)],
                [(-30, -24), (-26, -44), (-4, -58), (26, -62)], [(-14, -32), (0, -46), (24, -49)]], light, 2.2, .5)
            + Pencil.Line([(36, -32), (58, -30), (76, -42), (76, -62), (58, -72), (42, -62), (42, -48), (54, -42), (64, -49), (60, -58)], light, 3, .75, .15)
            + Pencil.Line([(-36, -72), (-12, -86), (20, -90)], "#FFF6E2", 6, .5, .4);
        // The quiff comes after the sides to cover their upper edge, and its deeper shadow lifts
        // it off the head. Both belong to the front, so nothing is drawn at the back.
        return new("", Paper.Cut(side, accent, 1.2, inside: stubble, shadow: (1.6, 1.2, .25))
            + Paper.Cut(quiff, colour, 1.7, inside: wave, shadow: (3.4, 2, .42), crayon: .2), side, quiff);
    }
}
