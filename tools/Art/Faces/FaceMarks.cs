/*
 * Builds markup strings for blemishes, blush, a nose bubble and sweat. `Of` looks each kind up in
 * a table of drawing functions and joins the results, while the other public methods are called
 * directly. Those table entries use fixed face coordinates, but `Blush` takes its own place and
 * size, so the games can put it on hands and balls too.
 */
namespace Rokkaku.Art.Faces;

/// <summary>Draws small marks on faces.</summary>
public static class FaceMarks
{
    /// <summary>The mark of a bubble that comes out of the nose of a sleeping character. It is only drawn in the usual mood.</summary>
    public const string Bubble = "bubble";

    private const string InkStain = "#3A3238";
    private const string Flour = "#FFFDF6";

    /// <summary>
    /// The skin colour goes to each entry so that they share one delegate type, though only the
    /// wrinkles use it. `Bubble` maps to an empty string, so that mark can pass through `Of`
    /// without a failed lookup; its picture comes from `NoseBubble`.
    /// </summary>
    private static readonly Dictionary<string, Func<string, string>> Kinds = new()
    {
        ["freckles"] = _ => Each<OutlinePoint>([(-24, 17), (-19, 20), (-14, 17.5), (30, 18), (35, 20), (39, 17)], p => CommonParts.Oval(p.X, p.Y, 1.5, 1.2, "#C27A4C", .85)),
        ["flour"] = _ => Paper.Flat(Ellipse(-24, 36, 6.5, 3, 28), Flour, .92) + CommonParts.Dot(-15, 38.5, 1.6, Flour, .92) + CommonParts.Dot(-32, 30, 1.5, Flour, .92),
        ["ink"] = _ => Paper.Flat(SmoothShape([(-23, 26), (-17, 22), (-9, 23), (-6, 27), (-12, 30), (-20, 30)]), InkStain, .85)
            + Pencil.Line([(-8, 27), (0, 28.6)], InkStain, 2.4, .7, .5) + CommonParts.Dot(-22, 34, 1.5, InkStain, .8),
        ["plaster"] = _ => Paper.Cut(RoundBox(-31, 17, 22, 9, 4.4).Turn(-16, -20, 21), "#F3D6A6", 1, lineWidth: .9, shadow: (1, .8, .25))
            + Paper.Flat(RoundBox(-24, 18.6, 8, 6, 1.4).Turn(-16, -20, 21), "#E2B678"),
        ["mole"] = _ => CommonParts.Dot(27, 23, 1.7, "#4A2018"),
        ["wrinkles"] = Wrinkles,
        [Bubble] = _ => "",
    };

    /// <summary>
    /// A kind that is not in the table throws KeyNotFoundException; an empty list draws nothing.
    /// </summary>
    public static string Of(IEnumerable<string> kinds, string skin) => Each(kinds, kind => Kinds[kind](skin));

    public static string Blush(double x, double y, double radius, string colour = "#E8705E", double opacity = .42)
    {
        string line = Mix(colour, "#A03028", .35);
        // With radius 10 around 0, 0, the first stroke leans from (-2.6, -3.4) to (-5.8, 3.4). The
        // strokes grow with the radius, but their width stays 1.1.
        return CommonParts.Oval(x, y, radius, radius * .72, colour, opacity) + Each([-.42, 0, .42], i =>
            Pencil.Line([(x + (i + .16) * radius, y - radius * .34), (x + (i - .16) * radius, y + radius * .34)], line, 1.1, .65));
    }

    public static string NoseBubble() =>
        CommonParts.Dot(30, 30, 10.5, "#DDF1F6", .66) + Pencil.Inside(Ellipse(30, 30, 10.5), "#6F9DB4", 1.3, .4, .9, 3)
        + Paper.Flat(Ellipse(26, 25.4, 3.4, 2.2, -30), "#fff") + CommonParts.Dot(34, 34.6, 1.4, "#fff", .9);

    public static string Sweat() => Xml($"""<path d="{Drop(-33, 6, 5)}" fill="#9FD0E6" stroke="{Edge}" stroke-width="1.8"/>""");

    private static string Wrinkles(string skin)
    {
        OutlinePoint[][] lines = [[(-26, 20), (-23, 27), (-25, 33)], [(-5, 21), (-8, 27), (-7, 32)], [(29, 20), (32, 26), (31, 31)], [(-20, 4), (-25, 2)], [(-20, 8), (-26, 8)]];
        return Each(lines, line => Pencil.Line(line, Mix(skin, "#A04A30", .55), 1.4, .75));
    }
}
