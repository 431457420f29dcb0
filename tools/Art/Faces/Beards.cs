/*
 * Turns the name of a kind and a colour into a Beard: drawing text for below and above the mouth,
 * an outline and the height of the mouth. Of looks the kind up in Kinds and runs its method. Sea
 * and Flame put the beard below and a moustache above, Curl puts a goatee below, and Stubble fills
 * only the lower layer. Coordinates are those of the face, with y downwards, so each mouth height
 * must match the moustache drawn over it.
 */
namespace Rokkaku.Art.Faces;

public static class Beards
{
    /// <summary>
    /// Full beards cast a slightly longer shadow than moustaches.
    /// </summary>
    private static readonly Shadow Raised = (2.4, 1.6, .3);
    private static readonly Shadow Moustache = (2, 1.3, .3);

    private static readonly Dictionary<string, Func<string, Beard>> Kinds = new() { ["sea"] = Sea, ["flame"] = Flame, ["curl"] = Curl, ["stubble"] = Stubble };

    /// <summary>
    /// An unknown kind throws a KeyNotFoundException; a face without a beard has no entry here.
    /// </summary>
    public static Beard Of(string kind, string colour) => Kinds[kind](colour);

    /// <summary>A full beard whose curls look like waves.</summary>
    private static Beard Sea(string colour)
    {
        // Runs down the left side, around the chin and back along the cheeks. The lower points
        // marked 1 are the notches between the curls.
        var beard = SmoothShape([(-37, -14, 1), (-51, 4), (-62, 32), (-55, 50, 1), (-53, 64), (-38, 62, 1), (-33, 76), (-14, 70, 1), (-6, 83), (12, 74, 1), (22, 80),
            (32, 66, 1), (46, 66), (48, 50, 1), (58, 42), (54, 20), (44, -10, 1), (40, 12), (28, 24), (10, 25), (-10, 27), (-27, 20), (-34, 4)]);
        string line = Mix(colour, "#5C86A8", .6);
        (double X, double Y, double R)[] waves = [(-46, 45, 10), (-28, 59, 11), (-3, 65, 12), (20, 61, 11), (39, 48, 10), (-42, 26, 8), (-12, 44, 9), (12, 44, 9), (40, 30, 7)];
        // Each wave is a small spiral, scaled by R around its centre. For (-46, 45, 10) it starts
        // at (-56, 48), rises over (-44, 37) and ends inside at (-46, 42.5).
        string rolling = Each(waves, w => Pencil.Line([(w.X - w.R, w.Y + w.R * .3), (w.X - w.R * .7, w.Y - w.R * .6), (w.X + w.R * .2, w.Y - w.R * .8),
            (w.X + w.R * .7, w.Y - w.R * .1), (w.X + w.R * .2, w.Y + w.R * .45), (w.X - w.R * .3, w.Y + w.R * .1), (w.X, w.Y - w.R * .25)], line, 2, .8, .3));
        var moustache = SmoothShape([(16, 24, 1), (8, 20), (-8, 20), (-24, 29), (-36, 26, 1), (-28, 38), (-8, 40), (10, 33), (18, 29, 1), (26, 34), (42, 36), (52, 24, 1),
            (44, 26), (34, 19), (22, 20)]);
        string hairs = Pencil.Strands([[(10, 25), (-8, 27), (-26, 33)], [(12, 29), (-6, 34), (-18, 36)], [(22, 25), (36, 27), (46, 29)]], line, 1.5, .7);
        // The moustache stays white whatever the colour; only its lines are tinted. It reaches
        // down to y 40, so the mouth goes to 47.
        return new(Paper.Cut(beard, colour, 1.6, inside: rolling, shadow: Raised),
            Paper.Cut(moustache, "#FFFFFF", 1.2, line, inside: hairs, shadow: Moustache), beard, MouthHeight: 47);
    }

    /// <summary>A full beard with tips like flames.</summary>
    private static Beard Flame(string colour)
    {
        // Marked points alternate between notches and tips; the lowest tip is at y 100.
        var beard = SmoothShape([(-40, -12, 1), (-52, 0), (-55, 14, 1), (-68, 18), (-73, 10, 1), (-74, 32), (-62, 42, 1), (-72, 50), (-78, 46, 1), (-70, 64), (-50, 64, 1),
            (-50, 78), (-58, 82, 1), (-36, 90), (-22, 76, 1), (-12, 92), (-16, 100, 1), (8, 96), (14, 78, 1), (28, 88), (28, 94, 1), (48, 82), (44, 64, 1), (58, 66),
            (62, 72, 1), (72, 52), (58, 40, 1), (70, 34), (74, 38, 1), (74, 18), (54, 14, 1), (52, 0), (44, -12, 1), (42, 8), (36, 17), (22, 17), (10, 19), (-6, 17),
            (-24, 18), (-35, 8)]);
        var glow = SmoothShape([(-44, 34), (-34, 50), (-40, 58, 1), (-22, 58), (-12, 74, 1), (-2, 64), (6, 74, 1), (20, 58), (34, 64, 1), (34, 48), (50, 34, 1), (30, 30),
            (0, 40), (-26, 32)]);
        string dark = Darker(colour, .32);
        // The glow goes under the strands, which fan out towards the tips.
        string inside = Paper.Flat(glow, Mix(colour, "#FFB45E", .55), .55) + Pencil.Strands([[(-40, 4), (-50, 24), (-66, 30)], [(-34, 16), (-44, 42), (-64, 56)],
            [(-24, 24), (-30, 54), (-44, 74)], [(-8, 42), (-8, 66), (-8, 90)], [(14, 42), (18, 62), (28, 84)], [(30, 28), (38, 50), (52, 66)],
            [(42, 6), (50, 22), (66, 28)]], dark, 2, .6);
        var moustache = SmoothShape([(16, 21, 1), (6, 15), (-10, 17), (-26, 27), (-42, 22, 1), (-34, 34), (-16, 36), (-2, 31), (6, 27, 1), (14, 27, 1), (24, 31), (38, 33),
            (54, 20, 1), (42, 23), (32, 16), (22, 16)]);
        string hairs = Pencil.Strands([[(10, 20), (-8, 22), (-28, 28)], [(22, 21), (34, 24), (46, 24)]], dark, 1.6, .6);
        return new(Paper.Cut(beard, colour, 1.7, inside: inside, shadow: Raised, crayon: .25),
            Paper.Cut(moustache, Mix(colour, dark, .2), 1.3, inside: hairs, shadow: Moustache), beard, MouthHeight: 39);
    }

    /// <summary>A curled moustache with a small goatee.</summary>
    private static Beard Curl(string colour)
    {
        var moustache = SmoothShape([(15, 23, 1), (8, 19), (-4, 20), (-16, 27), (-27, 24), (-29, 16), (-22, 14, 1), (-35, 11), (-38, 24), (-28, 34), (-12, 33), (4, 28),
            (15, 25, 1), (24, 29), (38, 31), (50, 22), (48, 10), (38, 13, 1), (43, 15), (41, 22), (34, 24), (24, 18)]);
        var goatee = SmoothShape([(2, 47, 1), (10, 44), (18, 47, 1), (18, 55), (10, 69, 1), (3, 56)]);
        string hairs = Pencil.Strands([[(10, 23), (-6, 25), (-20, 30)], [(20, 23), (32, 27), (42, 26)]], Lighter(colour, .4), 1.4, .7);
        // The outline handed on is the moustache's, not the goatee's. The mouth at 37 fits between
        // the moustache (down to 34) and the goatee (from 44).
        return new(Paper.Cut(goatee, colour, 1.2, lineWidth: 1), Paper.Cut(moustache, colour, 1.2, inside: hairs, shadow: Moustache), moustache, MouthHeight: 37);
    }

    private static Beard Stubble(string colour)
    {
        // A fixed seed, started anew in each call, gives the same hairs every time.
        var chance = new SeededRandom(6);
        string shade = Paper.Flat(SmoothShape([(-38, 22), (-24, 36), (-4, 30), (8, 20), (24, 20), (34, 30), (44, 20), (46, 34), (30, 52), (4, 56), (-26, 48)]), colour, .16);
        return new(shade + Repeat(38, _ =>
        {
            // Both numbers are taken before the test, so a skipped hair doesn't shift the later
            // ones.
            double x = chance.Between(-30, 42), y = chance.Between(29, 46);
            // Keeps the lips clear: a hair at (5, 31) is dropped, one at (5, 40) is drawn.
            bool onTheLips = x is > -3 and < 22 && y < 34;
            return onTheLips ? "" : Xml($"""<path d="M{x} {y}l.9 2.4" stroke="{colour}" stroke-width="1.3" stroke-linecap="round" opacity=".6"/>""");
        }));
    }
}
