/*
 * Draws light headwear in the same way as the other hats: each method joins paper shapes and
 * pencil lines from back to front and returns a HeadPart. Where a part is returned decides where
 * it lies: most art goes to Front, BrushPin's goes to Back behind the body, and the bird's nest is
 * a Loose strand that swings. Board pieces get less: Bird keeps only its pearls, the feathers
 * shrink and BrushPin draws nothing.
 */
namespace Rokkaku.Art.Heads;

/// <summary>Things that are tied around the head or pinned into the hair.</summary>
public static partial class Hats
{
    /// <summary>A twisted festival headband.</summary>
    private static HeadPart Headband(string colour, string accent)
    {
        var band = SmoothShape([(-48, -19), (-47, -30), (-22, -39), (6, -42), (34, -37), (48, -27), (47, -17), (26, -27), (2, -31), (-24, -28)]);
        OutlinePoint[] twists = [(-44, -25), (-32, -31), (-19, -35), (-5, -37), (9, -37), (22, -35), (34, -30), (44, -24)];
        var upper = SmoothShape([(44, -25, 1), (58, -38), (62, -28, 1), (52, -20)]);
        var lower = SmoothShape([(44, -23, 1), (60, -22), (60, -10, 1), (49, -15)]);
        // The knot's two ends come first, so that the band covers their roots. Each stripe is 16
        // high, more than the band's depth of about 11, so it crosses from edge to edge.
        return new("", Paper.Cut(upper, colour, 1.3) + Paper.Cut(lower, colour, 1.3) + Paper.Cut(band, colour, 1.3, shadow: (2, 1.3, .35),
            inside: Each(twists, t => Pencil.Line([t - (0, 8), t + (7, 8)], accent, 3.4, .95, .15))), band, upper, lower);
    }

    /// <summary>A string of pearls, and a nest with a small bird on top of the hair.</summary>
    private static HeadPart Bird(string colour, string accent)
    {
        OutlinePoint[] pearls = [(-42, -27), (-31, -38), (-18, -45), (-3, -49), (12, -49), (26, -44), (37, -35)];
        string front = Each(pearls, p => Paper.Cut(Ellipse(p.X, p.Y, 4.2), Cream, .9, lineWidth: .7, shadow: (1, .7, .3)) + CommonParts.Dot(p.X - 1.2, p.Y - 1.4, 1.2, "#fff"));
        if (DrawingState.IsBoardPiece) return new("", front);
        var nest = SmoothShape([(-24, -124), (-20, -136), (-2, -132), (16, -138), (22, -125), (8, -115), (-12, -114)]);
        string twigs = Pencil.Strands([[(-22, -130), (0, -120), (20, -130)], [(-20, -124), (2, -130), (18, -122)], [(-14, -118), (6, -124), (20, -134)]], "#6E4A26", 1.6, .7);
        var body = SmoothShape([(-15, -131), (-13, -146), (0, -153), (12, -148), (14, -136), (6, -127), (-6, -126)]);
        var tail = SmoothShape([(-12, -138, 1), (-28, -148, 1), (-24, -136, 1), (-13, -130, 1)]);
        string bird = Paper.Cut(tail, Darker(colour, .12), 1.4) + Paper.Cut(SmoothShape([(12, -146, 1), (22, -142, 1), (12, -138, 1)]), "#F0B040", 1)
            + Paper.Cut(body, colour, 1.5) + CommonParts.Dot(6, -143, 2, Ink) + CommonParts.Dot(5.4, -143.7, .7, "#fff")
            + Paper.Cut(SmoothShape([(-9, -139, 1), (2, -141), (4, -134), (-6, -130)]), Darker(colour, .18), .8, lineWidth: .8)
            + Pencil.Line([(2, -152), (0, -159), (-5, -161)], Darker(colour, .25), 2, 1);
        // The nest is drawn over the bird and hides its lower body, so the bird seems to sit
        // inside.
        string home = bird + Paper.Cut(nest, "#B98A56", 1.5, inside: twigs, shadow: (1.5, 1.2, .3));
        // Head joins strands that have an equal Root, so using Hair.TowerFoot makes the nest swing
        // together with a hair tower rooted there. Hair strands are joined first, which puts the
        // nest on top of the tower.
        return new("", front, nest, body, tail) { Loose = [new(Hair.TowerFoot, home)] };
    }

    /// <summary>White feathers at both sides of the head, as a ballet dancer wears them.</summary>
    private static HeadPart Feathers(string colour, string accent)
    {
        const string Quill = "#9FB0C0";
        double small = DrawingState.IsBoardPiece ? .72 : 1;
        (OutlinePoint Root, double Turn, double Size)[] feathers = [
            ((-42, -8), -56, 1), ((-44, -16), -34, 1.1), ((-42, -24), -12, 1), ((45, -12), 52, .8), ((46, -20), 30, .88), ((44, -27), 10, .8)];
        string wings = Each(feathers, f =>
        {
            // A feather's root is at 0, 0, so it is scaled and turned there before it moves to its
            // place on the head. A right feather of size .8 is 42 x .8 = 33.6 long, and .72 of
            // that on a board piece.
            Outline Placed(Outline part) => part.Resize(f.Size * small).Turn(f.Turn).Move(Bend(f.Root).X, Bend(f.Root).Y);
            return Paper.Cut(Placed(SmoothShape([(0, 4), (-9, -10), (-7, -28), (2, -38, 1), (9, -26), (9, -8)])), colour, 1.3, Quill, lineWidth: .9, shadow: (1.4, 1.2, .25),
                inside: Pencil.Line(Placed(SmoothShape([(0, 0), (1, -18), (2, -32)], false)), Quill, 1.3, .8));
        });
        var tiara = SmoothShape([(-36, -25, 1), (-24, -38), (-10, -42), (2, -54, 1), (14, -43), (28, -38), (40, -27, 1), (22, -34), (2, -37),
            (-20, -33)]);
        return new("", wings + Paper.Cut(tiara, accent, 1.2, shadow: (1.8, 1.2, .3), lineWidth: 1)
            + CommonParts.Dot(-18, -37, 2, "#fff") + CommonParts.Dot(2, -45, 2, "#fff") + CommonParts.Dot(22, -38, 2, "#fff"));
    }

    /// <summary>
    /// The lenses cover the strap. The two ellipses returned as outlines repeat the lens sizes with
    /// the rim, rounded: 14 + 3.6 = 17.6 becomes 18. Change them together with the Lens calls.
    /// </summary>
    private static HeadPart Goggles(string colour, string accent)
    {
        var strap = SmoothShape([(-50, -22), (-48, -33), (-22, -42), (6, -45), (34, -40), (50, -30), (50, -19), (30, -29), (4, -34), (-24, -31)]);
        return new("", Paper.Cut(strap, colour, 1.3, shadow: (2, 1.3, .35), lineWidth: 1) + Lens(-14, -42, 14, colour, accent) + Lens(19, -44, 12.6, colour, accent),
            strap, Ellipse(-14, -42, 18, 17), Ellipse(19, -44, 16, 15));
    }

    /// <summary>
    /// The glass lies on a larger ellipse, of which only the 3.6 wide rim stays visible. Heights
    /// are .92 of the widths, so the lens is slightly flat.
    /// </summary>
    private static string Lens(double x, double y, double radius, string rim, string glass)
    {
        const double RimWidth = 3.6;
        var shine = Polygon([(x - radius, y + 6), (x + 2, y - radius), (x + 8, y - radius), (x - radius + 6, y + radius)]);
        return Paper.Cut(Ellipse(x, y, radius + RimWidth, radius * .92 + RimWidth), rim, 1.5, shadow: (1.8, 1.3, .35), lineWidth: 1)
            + Paper.Cut(Ellipse(x, y, radius, radius * .92), glass, 0, lineWidth: 1, inside: Paper.Flat(shine, "#fff", .55));
    }

    /// <summary>A knot of hair that is held by a brush.</summary>
    private static HeadPart BrushPin(string colour, string accent)
    {
        if (DrawingState.IsBoardPiece) return new();
        var knot = Ellipse(-14, -60, 20, 14, -8);
        string strands = Pencil.Strands([[(-30, -58), (-14, -50), (4, -56)], [(-26, -66), (-12, -58), (4, -64)]], Lighter(accent, .45), 1.6, .6);
        var tip = SmoothShape([(0, 8, 1), (-8, 4), (-8, -8), (0, -25, 1), (8, -8), (8, 4)]).Turn(63).Move(36, -81);
        // This outline stands for the Stick below and must be kept in line with it: the stick's
        // middle is (-12, -57), its length about 102 and its slope about -27 degrees. The tip's
        // turn of 63 is 90 - 27, so it points along the stick.
        var handle = RoundBox(-51, -4.5, 102, 9, 4).Turn(-27).Move(-12, -57);
        // The knot comes last and covers the middle of the stick, which then seems to run through
        // the hair. The dark ink is the tip itself, shrunk towards its point, so a pale border
        // remains.
        return new(Stick(-58, -34, 34, -80, 9, 5.6, colour) + Paper.Cut(tip, Cream, 1.5, inside: Paper.Flat(tip.Resize(.62, 52, -89), "#3A3238"))
            + Paper.Cut(knot, accent, 1.6, inside: strands), "", knot, tip, handle);
    }
}
