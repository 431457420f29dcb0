/*
 * Turns the name of a hat and two colours into a HeadPart. Head.Draw calls `Of`, which looks up
 * the drawing method in `Kinds` and runs it; Head then places Back, Front and Loose among the
 * layers of the head and adds the outlines to its shadow. Each drawing method lays out its shapes
 * in head coordinates, where y grows downwards, and joins them from back to front. Nothing is kept
 * between calls, but some hats change with DrawingState.IsBoardPiece.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Heads;

/// <summary>Draws hats and other things worn on a head. The second colour is for bands, patterns and other parts.</summary>
public static partial class Hats
{
    /// <summary>
    /// For the main part of a hat. Bands, brims and peaks that lie on top pass their own, stronger
    /// shadows, such as .42 for Ranger's brim.
    /// </summary>
    private static readonly Shadow OnTheHead = (2, 1.5, .3);

    /// <summary>
    /// A new hat needs an entry here as well as its method. The keys are the names that recipes
    /// use, and they are case-sensitive.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<string, string, HeadPart>> Kinds = new()
    {
        ["bread"] = Bread,
        ["captain"] = Captain,
        ["nightcap"] = Nightcap,
        ["bird"] = Bird,
        ["headband"] = Headband,
        ["diver"] = Diver,
        ["sheet"] = Sheet,
        ["ranger"] = Ranger,
        ["tophat"] = TopHat,
        ["cap"] = Cap,
        ["mikan"] = Mikan,
        ["feathers"] = Feathers,
        ["goggles"] = Goggles,
        ["brushpin"] = BrushPin,
    };

    /// <summary>
    /// Draws the hat anew at each call, so the result follows the current DrawingState. An unknown
    /// kind throws a KeyNotFoundException; a head without a hat does not come here, as Head.Draw
    /// then uses an empty HeadPart.
    /// </summary>
    public static HeadPart Of(string kind, string colour, string accent) => Kinds[kind](colour, accent);

    /// <summary>A baker's cap with the pattern of a melon bread.</summary>
    private static HeadPart Bread(string colour, string accent)
    {
        var puff = SmoothShape([(-44, -28), (-62, -46), (-64, -76), (-40, -103), (2, -112), (42, -102), (65, -76), (62, -46), (46, -29), (0, -26)]);
        string crust = Mix(colour, "#8A4F1E", .55);
        // Seven curves lean each way and cross into a lattice; the second set mirrors the first.
        // Their spacing shrinks from 23 at the bottom to 19 at the top, which makes the cap look
        // round.
        string cuts = Each(Enumerable.Range(-3, 7), i => Pencil.Line([(i * 23 - 36, -24), (i * 22 - 14, -62), (i * 19 + 22, -116)], crust, 2.6, .6, .3)
            + Pencil.Line([(i * 23 + 36, -24), (i * 22 + 14, -62), (i * 19 - 22, -116)], crust, 2.6, .6, .3));
        var chance = new SeededRandom(3);
        string sugar = Repeat(34, _ =>
        {
            // The lowest grains are at y = -44, just above the middle of the band's upper edge at
            // -43. The constant seed gives the same grains each time.
            var grain = Bend((chance.Between(-56, 56), chance.Between(-106, -44)));
            return CommonParts.Dot(grain.X, grain.Y, chance.Between(.9, 1.8), "#FFF8E4", .85);
        });
        var band = SmoothShape([(-49, -17), (-51, -32), (-26, -41), (4, -43), (34, -41), (53, -31), (52, -16), (28, -24), (0, -27), (-26, -24)]);
        return new("", Paper.Cut(puff, colour, inside: cuts + sugar + Paper.Flat(Ellipse(-22, -92, 23, 9, -20), "#fff", .35), shadow: OnTheHead, crayon: .3)
            + Paper.Cut(band, accent, 1.4, "#C9A57A", shadow: (2.2, 1.4, .35)), puff, band);
    }

    /// <summary>A nightcap that droops to the back, with a star at its end.</summary>
    private static HeadPart Nightcap(string colour, string accent)
    {
        // The board piece has a short cap without the hanging tail. Its points are made inside the
        // Unwarped call, since that setting has to apply while the shape is built.
        var cap = DrawingState.IsBoardPiece
            ? DrawingState.Unwarped(() => SmoothShape([(-46, -12, 1), (-62, -18), (-68, -42), (-54, -68), (-24, -81), (12, -79), (38, -60), (51, -16, 1), (0, -28)]))
            : SmoothShape([(-48, -16), (-53, -40), (-50, -60), (-62, -54), (-73, -36), (-75, -12, 1), (-91, -14, 1), (-94, -48), (-78, -82), (-46, -101), (-10, -98), (22, -82),
                (44, -54), (51, -18), (0, -28)]);
        (double X, double Y, double R)[] stars = [(-14, -76, 8), (21, -56, 7), (-52, -84, 7), (-29, -50, 6), (-83, -48, 6), (34, -34, 4), (4, -48, 4)];
        string inside = Pencil.Strands([[(-46, -62), (-38, -78), (-16, -88)], [(-52, -56), (-47, -40), (-47, -24)], [(-84, -24), (-82, -50), (-66, -74)]],
            Darker(colour, .45), 1.8, .7) + Each(stars, s => Paper.Flat(Star(s.X, s.Y, s.R), accent));
        var band = SmoothShape([(-52, -8), (-55, -25), (-30, -40), (4, -45), (37, -39), (55, -22), (53, -6), (28, -19), (2, -24), (-28, -20)]);
        OutlinePoint[] tufts = [(-42, -24), (-28, -31), (-12, -35), (4, -36), (20, -34), (35, -28), (45, -20)];
        string fur = Pencil.Strands(tufts.Select(t => new[] { t, t + (1.5, 7) }), Darker(accent, .2), 1.7, .55);
        var weight = DrawingState.IsBoardPiece ? Star(-54, -8, 12.5, .55, 4) : Star(-83, 3, 18, .55, 8);
        string front = Paper.Cut(cap, colour, inside: inside, shadow: OnTheHead, crayon: .35)
            + Paper.Cut(band, "#FBF3E2", 1.4, "#C9B49A", inside: fur, shadow: (2.2, 1.4, .35));
        // The star is kept apart from the front because its place differs. On a board piece it
        // lies on top of the cap; otherwise it swings from (-83, -16), the end of the tail, and
        // lies behind the cap, which hides its upper point. Its outline counts in both cases.
        string star = Paper.Cut(weight, accent, 2, shadow: (2, 1.5, .35));
        return DrawingState.IsBoardPiece
            ? new("", front + star, cap, band, weight)
            : new("", front, cap, band, weight) { Loose = [new((-83, -16), star + SleepingFace())] };
    }

    /// <summary>
    /// The eyes and blush are set around x = -83, the centre of the large star, so they must move
    /// with it. The smaller star has no face.
    /// </summary>
    private static string SleepingFace() => Pencil.Line([(-89, 2), (-87, 4), (-85, 2)], Ink, 1.5) + Pencil.Line([(-81, 2), (-79, 4), (-77, 2)], Ink, 1.5)
        + FaceMarks.Blush(-83, 7.4, 2.2);

    /// <summary>A cowboy hat with a very wide brim.</summary>
    private static HeadPart Ranger(string colour, string accent)
    {
        string dark = Darker(colour, .3), seam = Lighter(colour, .6);
        var crown = SmoothShape([(-38, -30), (-41, -58), (-33, -84), (-14, -95), (3, -86), (20, -96), (38, -85), (45, -58), (42, -30), (2, -24)]);
        var brim = SmoothShape([(-97, -56, 1), (-84, -34), (-50, -17), (-18, -11), (6, -10), (34, -12), (66, -19), (92, -36), (104, -58, 1), (78, -44), (44, -38), (2, -36),
            (-42, -38), (-74, -44)]);
        var band = SmoothShape([(-41, -49), (0, -42), (45, -49), (43, -33), (2, -26), (-40, -34)]);
        string dents = Pencil.Line([(3, -88), (1, -72), (3, -56)], dark, 4, .5) + Pencil.Line([(-22, -84), (-24, -66)], Lighter(colour, .4), 4, .6);
        (int X, int Y, int Down)[] stitches = [(-84, -42, 4), (-68, -33, 4), (-50, -26, 3), (-32, -21, 2), (-13, -18, 1), (7, -17, 0), (27, -18, -1), (46, -22, -3),
            (64, -28, -4), (80, -36, -5)];
        // `l8` is a relative step, so `Down` tilts each stitch along the brim: the first runs from
        // (-84, -42) to (-76, -38), and those on the right rise.
        string seams = Each(stitches, s => $"""<path d="M{s.X} {s.Y}l8 {s.Down}" stroke="{seam}" stroke-width="1.6" stroke-linecap="round" opacity=".8"/>""");
        // The brim covers the foot of the crown and the lower part of the band. The flower comes
        // last, so that it lies on top of them.
        return new("", Paper.Cut(crown, colour, inside: dents, shadow: OnTheHead, crayon: .35) + Paper.Cut(band, accent, 1, lineWidth: 1)
            + Paper.Cut(brim, Lighter(colour, .06), 1.8, inside: seams, shadow: (3.4, 2, .42), crayon: .25) + Blossom(Bend((31, -44))), crown, brim);
    }

    /// <summary>
    /// Five petals stand 72 degrees apart, 8 from the centre, the first one to the right. With a
    /// radius of 6.4 they overlap their neighbours but leave a gap of 1.6 in the middle, which the
    /// yellow disc covers.
    /// </summary>
    private static string Blossom(OutlinePoint at) => Repeat(5, i =>
    {
        var (sin, cos) = Math.SinCos(i * Math.Tau / 5);
        return Paper.Cut(Ellipse(at.X + 8 * cos, at.Y + 8 * sin, 6.4), Pink, 1.1, lineWidth: .8);
    }) + Paper.Cut(Ellipse(at.X, at.Y, 4.6), "#F7D774", .8, lineWidth: .8);

    /// <summary>A magician's top hat with playing cards.</summary>
    private static HeadPart TopHat(string colour, string accent)
    {
        var crown = SmoothShape([(-38, -28, 1), (-39, -60), (-48, -112, 1), (2, -118), (54, -112, 1), (45, -60), (43, -28, 1), (2, -22)]);
        var brim = SmoothShape([(-74, -42), (-66, -26), (-34, -15), (4, -12), (42, -15), (72, -26), (80, -42), (70, -44), (44, -33), (2, -29), (-40, -33), (-64, -45)]);
        var band = SmoothShape([(-41, -55, 1), (0, -47), (46, -55, 1), (44, -35, 1), (2, -27), (-39, -35, 1)]);
        string gloss = Pencil.Line([(-32, -104), (-27, -60)], Lighter(colour, .45), 6, .55, .3)
            + Pencil.Strands([[(40, -106), (34, -60)], [(28, -108), (24, -60)]], Darker(colour, .35), 2, .5);
        // The cards are drawn before the crown, which hides their lower ends, so they seem to
        // stick out of the hat. They add no outline.
        string cards = DrawingState.IsBoardPiece ? "" : PlayingCard(-22, -120, -16, "heart", Danger) + PlayingCard(24, -122, 13, "diamond", Ink);
        return new("", cards + Paper.Cut(crown, colour, inside: gloss, shadow: OnTheHead, crayon: .3) + Paper.Cut(band, accent, 1, lineWidth: 1)
            + Paper.Cut(brim, Lighter(colour, .08), 1.7, shadow: (3, 1.8, .4), crayon: .2), crown, brim);
    }

    /// <summary>
    /// The card is turned around 0, 0, which lies 14 above its bottom edge, and then moved. The
    /// sign gets the same turn, but its offset of (2, -8) is not turned, so a much larger angle
    /// would need another offset.
    /// </summary>
    private static string PlayingCard(double x, double y, double turn, string sign, string colour) =>
        Paper.Cut(RoundBox(-13, -24, 26, 38, 4).Turn(turn).Move(x, y), "#FFFDF4", 1.4, "#C9A57A", lineWidth: .9, shadow: (1.6, 1.2, .3))
        + Group(Signs.Of(sign, colour, 15), x + 2, y - 8, turn: turn);

    /// <summary>A cycling cap with a bell on it.</summary>
    private static HeadPart Cap(string colour, string accent)
    {
        var cap = SmoothShape([(-48, -14), (-50, -34), (-38, -55), (-10, -67), (18, -66), (42, -50), (50, -30), (48, -16), (28, -25), (2, -29),
            (-24, -26)]);
        string inside = Paper.Flat(SmoothShape([(-6, -72, 1), (8, -72, 1), (11, -26, 1), (-5, -26, 1)]), accent)
            + Pencil.Strands([[(-2, -66), (-28, -50), (-34, -22)], [(6, -66), (34, -48), (38, -20)]], Darker(colour, .35), 1.6, .6)
            + Pencil.Line([(-40, -36), (-30, -50), (-18, -57)], Lighter(colour, .5), 4, .6, .4);
        var peak = SmoothShape([(-2, -30, 1), (24, -27), (49, -19, 1), (72, -15), (84, -22), (78, -33), (50, -42), (22, -43), (2, -40)]);
        // The peak covers the lower right of the cap, and the bell comes last. The bell's parts
        // repeat its centre (-30, -40) and must move together.
        return new("", Paper.Cut(cap, colour, inside: inside, shadow: OnTheHead, crayon: .3)
            + Paper.Cut(peak, Lighter(colour, .2), 1.5, shadow: (3, 1.8, .4), crayon: .25, inside: Pencil.Line([(0, -33), (26, -31), (52, -24), (80, -20)], accent, 3.2, 1, .1))
            + Paper.Cut(Ellipse(-30, -40, 12, 11), Gold, 1.5, shadow: (1.8, 1.4, .35), lineWidth: 1, crayon: .3)
            + CommonParts.Dot(-30, -40, 3, DarkGold) + CommonParts.Oval(-34, -45, 3.4, 2, "#fff", .8), cap, peak);
    }
}
