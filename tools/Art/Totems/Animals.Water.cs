/*
 * Holds the whale and the frog as lists of flat paper sides, with the details that are drawn over
 * them. Reading either property builds a new `Animal`, and the `Kinds` table keeps the result. The
 * order of the sides matters twice: later ones cover earlier ones, and a side's index also sets
 * the seed of its paper when a totem is drawn.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Totems;

/// <summary>Animals of the water.</summary>
public static partial class Animals
{
    private static Animal Whale => new([
        new(2, (17, 50), (1, 26), (21, 33)), new(1, (17, 50), (21, 33), (33, 16), (27, 44)), new(1, (70, 30), (32, 36), (56, 56)),
        new(2, (32, 36), (14, 50), (56, 56)), new(0, (97, 55), (70, 30), (56, 56)), new(3, (14, 50), (40, 78), (56, 56)),
        new("#F3EEE0", (56, 56), (97, 55), (84, 78)), new("#DDE3E2", (56, 56), (84, 78), (40, 78)), new(Patterned, (50, 62), (68, 64), (52, 92))],
        WhaleLook);

    /// <summary>
    /// The whites of the eyes come before the pupils, or they would cover them.
    /// </summary>
    private static Animal Frog => new([
        new(4, (60, 60), (80, 58), (77, 84)), new(3, (77, 78), (92, 91), (66, 91)), new(1, (46, 34), (12, 64), (52, 62)), new(2, (12, 64), (52, 62), (50, 84)),
        new(0, (46, 34), (70, 26), (66, 50), (52, 62)), new(1, (70, 26), (96, 42), (66, 50)), new("#F3EEDC", (66, 50), (96, 42), (84, 62), (52, 62)),
        new(3, (52, 62), (84, 62), (68, 78), (50, 84)), new(2, (48, 34), (51, 15), (66, 16), (68, 28)), new(0, (68, 28), (74, 12), (88, 18), (86, 36)),
        new(Patterned, (10, 62), (40, 60), (28, 84)), new(3, (28, 82), (6, 80), (10, 62)), new(1, (4, 82), (42, 82), (48, 92), (2, 92))],
        () => CommonParts.Dot(59, 24, 5.4, White) + CommonParts.Dot(80, 23, 5.4, White) + CommonParts.DotEye(60.6, 24, 3.4)
            + CommonParts.DotEye(81.6, 23, 3.4)
            + Pencil.Line([(68, 52), (82, 51), (93, 44)], "#3E5F30", 1.6) + FaceMarks.Blush(68, 45, 3.6));

    private static string WhaleLook()
    {
        OutlinePoint[] left = [(66, 26), (64, 15), (56, 11), (52, 17)], right = [(68, 26), (70, 13), (79, 9), (83, 16)];
        // Both spouts are first drawn 5.4 wide in the edge colour and then 2.8 wide in blue, which
        // leaves a rim of (5.4 - 2.8) / 2 = 1.3 on each side. Both rims come first, so that
        // neither lies over the other's blue where the spouts meet.
        return CommonParts.DotEye(80, 50, 3) + FaceMarks.Blush(75, 58, 3.4) + Pencil.Line([(95, 56), (89, 61), (84, 60)], "#37506A", 1.5)
            + Pencil.Line(left, Edge, 5.4, 1) + Pencil.Line(right, Edge, 5.4, 1) + Pencil.Line(left, "#8FC7E0", 2.8, 1) + Pencil.Line(right, "#8FC7E0", 2.8, 1);
    }
}
