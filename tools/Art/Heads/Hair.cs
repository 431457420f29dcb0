/*
 * Chooses a hairstyle by its name and builds it: Of looks the name up in Kinds and calls the
 * builder with the two colours. It also holds the plainer styles and two helpers, Fringe and
 * Stalk, that builders throughout the class use. A builder returns a HeadPart with its back
 * drawing, its front drawing and the outlines of its shapes. Nothing is cached, so each call draws
 * the hair afresh under the current DrawingState.
 */
namespace Rokkaku.Art.Heads;

/// <summary>Draws hair around a face at 0, 0. The second colour is for cords, ribbons or grey sides.</summary>
public static partial class Hair
{
    /// <summary>
    /// A new style needs a builder with this signature and an entry here, or Of cannot reach it.
    /// The names are compared exactly, including case.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<string, string, HeadPart>> Kinds = new()
    {
        ["buns"] = Buns,
        ["mop"] = Mop,
        ["long"] = Long,
        ["curls"] = Curls,
        ["bald"] = Bald,
        ["tower"] = Tower,
        ["fuse"] = Fuse,
        ["short"] = Short,
        ["spikes"] = Spikes,
        ["slick"] = Slick,
        ["twin"] = Twin,
        ["tuft"] = Tuft,
        ["afro"] = Afro,
        ["hime"] = Hime,
        ["pomp"] = Pomp,
        ["knot"] = Knot,
    };

    /// <summary>
    /// A name that is not in Kinds throws a KeyNotFoundException; there is no default style.
    /// </summary>
    public static HeadPart Of(string kind, string colour, string accent) => Kinds[kind](colour, accent);

    /// <summary>The part of the hair that falls over the brow.</summary>
    private static string Fringe(Outline shape, string colour, string inside) => Paper.Cut(shape, colour, 1.3, inside: inside, shadow: (2.4, 1.4, .3));

    /// <summary>The outline of something thin that stands on a head, such as a stalk or a fuse.</summary>
    private static Outline Stalk(IReadOnlyCollection<OutlinePoint> line, double width) =>
        SmoothShape([.. line.Select(spot => new OutlinePoint(spot.X - width / 2, spot.Y)),
            .. line.Reverse().Select(spot => new OutlinePoint(spot.X + width / 2, spot.Y))]);

    /// <summary>
    /// The cap lies at the back and the fringe in front, with nearly the same outer edge, so that
    /// together they seem to wrap the head.
    /// </summary>
    private static HeadPart Short(string colour, string accent)
    {
        var cap = SmoothShape([(-32, 26, 1), (-46, 18), (-50, -8), (-42, -36), (-12, -52), (20, -51), (42, -36), (50, -10), (46, 12, 1), (20, 0), (-20, 20)]);
        var fringe = SmoothShape([(-33, 30, 1), (-41, 22), (-47, 2), (-46, -24), (-26, -47), (8, -52), (36, -42), (48, -16), (45, 12, 1), (40, -4), (37, -16, 1), (24, -12),
            (8, -20, 1), (-6, -10), (-24, -12, 1), (-28, 4)]);
        // The strands start close together near the crown and spread to both sides, which gives
        // the impression of a parting.
        string strands = Pencil.Strands([[(-6, -46), (-30, -30), (-38, 0), (-36, 20)], [(-2, -46), (-18, -32), (-22, -14)], [(4, -46), (8, -34), (4, -18)],
            [(10, -46), (26, -34), (30, -14)], [(16, -44), (38, -28), (43, -2)]], Lighter(colour, .35), 1.5, .55);
        return new(Paper.Cut(cap, colour), Fringe(fringe, colour, strands), cap);
    }

    /// <summary>
    /// Hair combed back from a pointed hairline, whose tip is at (11, -11).
    /// </summary>
    private static HeadPart Slick(string colour, string accent)
    {
        var cap = SmoothShape([(-30, 26, 1), (-45, 14), (-50, -10), (-40, -38), (-12, -53), (20, -52), (42, -37), (49, -10), (45, 10, 1), (20, 0)]);
        var fringe = SmoothShape([(-32, 28, 1), (-41, 18), (-47, 0), (-46, -26), (-26, -49), (10, -54), (38, -41), (47, -14), (44, 8, 1), (39, -10), (31, -23), (20, -27),
            (11, -11, 1), (1, -27), (-14, -23), (-25, -6), (-28, 12)]);
        // The strands run from the hairline up and back: the first begins at (11, -14), just above
        // the tip, and ends at (-8, -48). They are lighter than the hair, like a gloss.
        string strands = Pencil.Strands([[(11, -14), (8, -34), (-8, -48)], [(4, -28), (-4, -40), (-20, -46)], [(-16, -20), (-26, -34), (-34, -36)],
            [(-28, 0), (-36, -14), (-42, -18)], [(22, -28), (24, -38), (18, -48)], [(34, -18), (38, -30), (32, -42)]], Lighter(colour, .45), 1.6, .65);
        return new(Paper.Cut(cap, colour), Fringe(fringe, colour, strands), cap);
    }

    /// <summary>A bald head with a wreath of white hair.</summary>
    private static HeadPart Bald(string colour, string accent)
    {
        // A board piece gets an empty HeadPart, with no drawing and no outlines, so callers must
        // accept hair that has neither.
        if (DrawingState.IsBoardPiece) return new();
        // Three tufts on the left and a smaller one on the right.
        Outline[] tufts = [Ellipse(-44, -14, 13), Ellipse(-49, 4, 14), Ellipse(-45, 22, 13), Ellipse(45, -8, 9)];
        return new(Each(tufts, tuft => Paper.Cut(tuft, colour)), "", tufts);
    }

    /// <summary>A nearly bald head with a tuft over the brow.</summary>
    private static HeadPart Tuft(string colour, string accent)
    {
        var tuft = SmoothShape([(-24, -42), (-6, -50), (14, -50), (30, -42), (26, -30), (18, -24), (12, -14, 1), (4, -24), (0, -30, 1), (-6, -20), (-16, -22, 1), (-18, -34)]);
        var side = SmoothShape([(-36, 6, 1), (-46, 2), (-50, -10, 1), (-42, -16), (-34, -12)]);
        string strands = Pencil.Strands([[(6, -46), (8, -32), (12, -18)], [(-2, -46), (-8, -34), (-14, -24)]], Darker(colour, .3), 1.6, .6);
        // The tuft belongs to the front and the patch at the side to the back. Only the patch is
        // listed as an outline.
        return new(Paper.Cut(side, colour, 1.3), Paper.Cut(tuft, colour, 1.2, inside: strands, shadow: (1.6, 1.2, .25)), side);
    }

    /// <summary>Hair that is tightly pulled back into a knot.</summary>
    private static HeadPart Knot(string colour, string accent)
    {
        // Mixing in a blue grey keeps the strands visible on very dark hair, where darkening alone
        // changes little.
        string dark = Mix(Darker(colour, .3), "#7E93A8", .45);
        var knot = Ellipse(-16, -66, 23, 19, -10);
        string winding = Pencil.Strands([[(-36, -62), (-22, -52), (2, -58)], [(-34, -70), (-18, -60), (6, -68)], [(-26, -80), (-12, -70), (2, -76)]], dark, 1.8, .6);
        var cap = SmoothShape([(-30, 24, 1), (-44, 14), (-49, -10), (-39, -38), (-12, -53), (20, -52), (41, -37), (48, -10), (44, 8, 1), (20, 0)]);
        var fringe = SmoothShape([(-31, 26, 1), (-41, 16), (-47, 0), (-46, -26), (-26, -49), (10, -54), (37, -41), (46, -14), (43, 6, 1), (38, -12), (28, -25), (10, -31),
            (-10, -25), (-23, -8), (-27, 10)]);
        // The strands all climb from the hairline towards the top of the head, so the hair looks
        // pulled tight to the knot.
        string strands = Pencil.Strands([[(-28, 6), (-34, -14), (-28, -34), (-18, -46)], [(-22, -10), (-24, -26), (-14, -44)], [(-8, -26), (-12, -36), (-10, -48)],
            [(10, -32), (2, -40), (-6, -49)], [(28, -26), (18, -40), (2, -50)], [(38, -12), (34, -32), (14, -48)], [(-38, 8), (-42, -12), (-34, -34)]], dark, 1.7, .65);
        // Covers the place where the foot of the knot, at about y -47, meets the top of the cap.
        var band = SmoothShape([(-34, -50), (-16, -47), (4, -53), (5, -47), (-14, -41), (-33, -44)]);
        // The cap is painted over the foot of the knot, and the band over the fringe, so the band
        // has to stay last in the front drawing.
        return new(Paper.Cut(knot, colour, inside: winding, shadow: (2, 1.4, .25), crayon: .2) + Paper.Cut(cap, colour),
            Fringe(fringe, colour, strands) + Paper.Cut(band, accent, 1.1, lineWidth: .9), knot, cap);
    }
}
