/*
 * Draws a pair of eyebrows for a named expression by stroking two stored lines, near and far, in
 * one colour and width.
 */
namespace Rokkaku.Art.Faces;

public static class Eyebrows
{
    /// <summary>
    /// Points are face coordinates, left to right, and a smaller y is higher. In "angry" the near
    /// brow falls from -12 to -4 towards the nose and the far one mirrors it; "one" lifts only the
    /// far brow.
    /// </summary>
    private static readonly Dictionary<string, (OutlinePoint[] Near, OutlinePoint[] Far)> Kinds = new()
    {
        ["up"] = ([(-17, -8), (-9, -12.5), (-1, -10)], [(19, -10.5), (26, -12.5), (32, -8)]),
        ["worry"] = ([(-17, -4), (-9, -8), (-1, -12)], [(18, -12), (26, -8.5), (32, -4)]),
        ["flat"] = ([(-17, -7), (-9, -8), (-1, -7)], [(18, -7), (25, -8), (31, -7)]),
        ["proud"] = ([(-18, -9), (-11, -16), (0, -15)], [(18, -11), (25, -13), (32, -8)]),
        ["soft"] = ([(-18, -5), (-10, -10), (-2, -9)], [(19, -9), (26, -10), (32, -5)]),
        ["angry"] = ([(-17, -12), (-9, -9), (0, -4)], [(18, -4), (26, -9), (32, -12)]),
        ["high"] = ([(-19, -13), (-11, -20), (-2, -17)], [(18, -16), (26, -18), (33, -11)]),
        ["one"] = ([(-18, -5), (-10, -7), (-1, -5)], [(17, -11), (25, -16), (33, -10)]),
    };

    public static string Of(string kind, string colour, double width) => Stroke(Kinds[kind].Near, colour, width) + Stroke(Kinds[kind].Far, colour, width);

    private static string Stroke(OutlinePoint[] brow, string colour, double width) => Pencil.Line(brow, colour, width, 1, .35, ends: (.35, .2));
}
