/*
 * Builds the things in a hand as pieces of drawing text, looked up by the name of their kind.
 * Blank finds the method for a kind and runs it, WordsOn gives the lettering if there is any, and
 * Of joins the two with the words last, so that they lie on top. Inside a drawing the order of the
 * joined strings is the order of the layers: what comes later covers what came before. Negative y
 * is up, away from the hand.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Draws the things that characters hold. The hand is at 0, 0, and the thing points up.</summary>
public static partial class Props
{
    private const string Wooden = "#C08A50";
    private const string CottonPencil = "#C9A57A";

    /// <summary>
    /// Holds methods and not finished drawings, so nothing is drawn until Blank calls one. The
    /// order of the entries is kept when the table is enumerated.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<string>> Kinds = new()
    {
        ["fan"] = Fan,
        ["rod"] = FishingRod,
        ["can"] = WateringCan,
        ["baguette"] = Baguette,
        ["moon"] = Moon,
        ["folding"] = FoldingFan,
        ["shell"] = FireworkShell,
        ["duck"] = Duck,
        ["cactus"] = Cactus,
        ["lamp"] = StageLight,
        ["wand"] = Wand,
        ["letter"] = Letter,
        ["rattle"] = RattleDrum,
        ["puppet"] = HandPuppet,
        ["brush"] = Brush,
        ["shamisen"] = Shamisen,
        ["torch"] = Torch,
        ["hammer"] = Mallet,
        ["stick"] = Baton,
    };

    /// <summary>A thing with the words that are written on it.</summary>
    public static string Of(string kind) => Blank(kind) + WordsOn(kind)?.InPlace;

    /// <summary>
    /// An unknown kind throws KeyNotFoundException here. Of calls this first, so it fails before it
    /// asks for words.
    /// </summary>
    public static string Blank(string kind) => Kinds[kind]();

    /// <summary>
    /// Gives null for a kind without words, and Of then adds nothing. The name is not checked
    /// against Kinds, so an unknown one gives null too.
    /// </summary>
    public static Lettering? WordsOn(string kind) => kind == "shell" ? new((0, -35), Text.Write("尺", 0, 7.4, 20, "#C93F35")) : null;

    /// <summary>An upright stick with a cut edge.</summary>
    private static string Stick(double low, double high, string colour, double width, double edge) => PlainLines.Edged(Xml($"M0 {low}L0 {high}"), colour, width, edge);

    /// <summary>A bent handle or a fuse with a cut edge.</summary>
    private static string Bent(IReadOnlyCollection<OutlinePoint> points, string colour, double taper = .05) =>
        Pencil.Line(points, Edge, 7, 1, taper) + Pencil.Line(points, colour, 4, 1, taper);

    /// <summary>A flower with five round petals.</summary>
    private static string Flower(double x, double y, string petals, string middle, double flat = 1, double turn = 0) => Repeat(5, i =>
        {
            // The petals stand 72 degrees apart, and turn is in radians. Without a turn the first
            // is at (x + 6, y) and the second near (x + 1.9, y + 5.7). A flat below 1 brings the
            // petals closer in height but leaves them round.
            var (sin, cos) = Math.SinCos(turn + i * 2 * Math.PI / 5);
            return Cut(Ellipse(x + 6 * cos, y + 6 * flat * sin, 5), petals, 1, lineWidth: .7);
        }) + Cut(Ellipse(x, y, 3.4), middle, .7, lineWidth: .6);

    private static string Fan()
    {
        // The ribs run from y = -12 to -60 while the leaf spans -54 to -14, so they reach its edge
        // at both ends.
        string ribs = Each([-30, -18, -8, 2, 12, 22, 32], x => Pencil.Line([(0, -12), (x, -60)], "#E9C9A0", 1.3, .8));
        return Cut(RoundBox(-2.6, -18, 5.2, 34, 2.4), Wooden, 1.2)
            + Cut(Ellipse(0, -34, 21, 20), Cream, 1.7, inside: ribs + Group(Signs.Of("flame", Red, 26), 0, -34), shadow: (1.6, 1.3, .3));
    }

    private static string FoldingFan()
    {
        // An odd number gives the first and the last leaf the same colour.
        const int Leaves = 7;
        // Turns an angle in degrees into a point around the hand. As y grows downwards, -90 points
        // straight up: At(-90, 46) is (0, -46).
        static OutlinePoint At(double angle, double radius)
        {
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
            return (radius * cos, radius * sin);
        }
        return Repeat(Leaves, i =>
        {
            // The fan opens over 120 degrees, from -150 to -30, so a leaf takes about 17.1. The
            // middle one, i = 3, runs from about -98.6 to -81.4 and stands upright.
            double from = -150 + i * 120.0 / Leaves, to = -150 + (i + 1) * 120.0 / Leaves;
            // The middle of the outer edge lies at 49 and its ends at 46, which gives each leaf a
            // blunt point. The pin follows after the leaves, because it covers the spot where they
            // meet.
            return Cut(Polygon([(0, 0), At(from, 46), At((from + to) / 2, 49), At(to, 46)]), i % 2 == 0 ? "#F6C9D2" : "#D9688A", 1.2, lineWidth: .8, lit: .2);
        }) + CommonParts.Pin(0, -2, 2.6);
    }

    private static string Wand()
    {
        string stick = Stick(20, -44, "#3E3448", 5, 8) + PlainLines.Plain("M0 -34L0 -44M0 20L0 13", "#FFFDF4", 5);
        string leaves = Each([-19, 19, -8, 9],
            x => Cut(SmoothShape([(x * .3, -44, 1), (x - 6, -54), (x, -64, 1), (x + 7, -54)]), Green, 1, lineWidth: .8));
        // The flower at y = -60 comes last, since it overlaps the other three and has to lie in
        // front.
        return stick + leaves + Flower(-14, -66, Pink, Cream, turn: .3) + Flower(14, -66, Yellow, Cream, turn: .3) + Flower(0, -80, "#D8574A", Cream, turn: .3)
            + Flower(0, -60, "#8FBBE0", Cream, turn: .3);
    }

    /// <summary>A brush for very large words.</summary>
    private static string Brush()
    {
        var tip = SmoothShape([(-11, -86, 1), (-13, -104), (-7, -122), (3, -142, 1), (9, -120), (13, -104), (11, -86, 1)]);
        // The ink is wider than the tip, and its uneven lower side, between y = -106 and -113, is
        // the part that shows as the edge of the wet hairs.
        string ink = Flat(SmoothShape([(-20, -112, 1), (-8, -106), (2, -113), (12, -106), (22, -112, 1), (14, -150), (-12, -150)]), "#3A3238");
        return Stick(46, -74, "#C9955C", 9, 13) + PlainLines.Plain("M-2 40L-2 -70", "#E9C48E", 2)
            + Cut(RoundBox(-8.6, -90, 17.2, 22, 4), Curtain, 1.4, lineWidth: 1) + Cut(tip, Cream, 1.7, inside: ink, shadow: (2, 1.5, .3))
            + Pencil.Line([(0, 46), (-8, 54), (0, 58), (6, 52), (0, 46)], "#D8574A", 2.6, 1, .1);
    }

    private static string Shamisen()
    {
        // The type argument makes the tuples OutlinePoint values, which gives p its X and Y. The
        // points are corners of the pegs, not their middles.
        string pegs = Each<OutlinePoint>([(-17, -82), (3, -76), (-17, -70)], p => Cut(RoundBox(p.X, p.Y, 14, 5, 2.4), "#F7D774", 1, lineWidth: .8));
        string flames = Flat(SmoothShape([(-26, 66, 1), (-24, 46), (-16, 54, 1), (-10, 38), (0, 52, 1), (8, 36), (15, 52, 1), (24, 42), (28, 66, 1)]), "#F2A03E");
        // The strings end at y = 56, and the small box from 52 to 56.6 is drawn after them to
        // cover their ends.
        return Stick(30, -84, "#6A3A34", 7.4, 11) + pegs + Cut(Star(0, -92, 10, .5, 1.5), Danger, 1.4, lineWidth: .9)
            + Cut(RoundPolygon([(-23, 20), (23, 20), (25, 62), (-25, 62)], 7), Danger, 1.8, inside: flames, shadow: (2, 1.5, .3), crayon: .25)
            + Each([-2.4, 0, 2.4], x => PlainLines.Plain(Xml($"M{x} -80L{x} 56"), Cream, 1)) + Cut(RoundBox(-9, 52, 18, 4.6, 1.6), Cream, .8, lineWidth: .7);
    }

    private static string Torch() => Cut(RoundBox(-5.6, -22, 11.2, 32, 4), Blue, 1.4, lineWidth: 1)
        + Cut(RoundPolygon([(-6, -20), (6, -20), (12, -36), (-12, -36)], 2.4), Yellow, 1.4, lineWidth: 1)
        + Cut(Ellipse(0, -37, 11, 4), "#FFF8DC", 1, "#D9A441", .8) + CommonParts.Dot(0, -10, 2.2, Danger);

    /// <summary>
    /// The knob is centred on the lower end of the stick, at y = 16, and comes second to hide the
    /// cut end.
    /// </summary>
    private static string Baton() => Stick(16, -84, "#A8703F", 3.6, 6.4) + Cut(Ellipse(0, 16, 5), "#B9C9DA", 1.1, lineWidth: .8);
}
