/*
 * Draws one shoe as a piece of drawing text, chosen by the name of its kind. Of looks the name up
 * and hands both the colour and the skin to the entry, which passes on the one that its drawing
 * needs. The drawings share no state. They are built from the back to the front by joining
 * strings, so the order of the parts decides which edges stay hidden.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Draws shoes around an ankle at 0, 0. Their tips point to the right, and the ground is 11 below.</summary>
public static class Shoes
{
    private const string White = "#FFFDF4";

    /// <summary>
    /// The entries share one signature so that Of can call them alike. "geta" and "bare" take the
    /// skin and drop the colour, and the others do the reverse. An unknown kind makes Of throw
    /// KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<string, Func<string, string, string>> Kinds = new()
    {
        ["shoe"] = (colour, _) => Cut(SmoothShape([(-8, -3), (7, -4), (11, 0), (20, 4), (20, 11, 1), (-8, 11, 1)]), colour, 1.4, crayon: .3),
        ["boot"] = (colour, _) => Boot(colour),
        ["geta"] = (_, skin) => Geta(skin),
        ["slipper"] = (colour, _) => Slipper(colour),
        ["fin"] = (colour, _) => Fin(colour),
        ["spur"] = (colour, _) => SpurredBoot(colour),
        ["sneaker"] = (colour, _) => Sneaker(colour),
        ["spat"] = (colour, _) => Spat(colour),
        ["platform"] = (colour, _) => Platform(colour),
        ["pointe"] = (colour, _) => Pointe(colour),
        ["bare"] = (_, skin) => Bare(skin),
    };

    /// <summary>Draws a shoe. Some kinds show the foot.</summary>
    public static string Of(string kind, string colour, string skin) => Kinds[kind](colour, skin);

    /// <summary>
    /// The cuff spans y = -20 to -12 and comes second, so it hides the upper edge of the boot at
    /// -16. It is 23 wide against 18 for the shaft, and so sticks out on both sides.
    /// </summary>
    private static string Boot(string colour) =>
        Cut(SmoothShape([(-9, -16, 1), (9, -16, 1), (9.5, -3), (20, 2), (21, 11, 1), (-9, 11, 1), (-9.5, -3)]), colour, 1.5, crayon: .3)
        + Cut(RoundBox(-11.5, -20, 23, 8, 3.4), Lighter(colour, .4), 1.1, lineWidth: .9);

    /// <summary>
    /// The board starts at y = 7 and the foot ends at 8, so the foot, drawn second, seems to stand
    /// on it. The board and the strap have fixed colours.
    /// </summary>
    private static string Geta(string skin) => Cut(RoundBox(-9, 7, 29, 4.4, 2), "#B98050", 1.2)
        + Cut(SmoothShape([(-7, 0), (0, -4), (8, 0), (18, 4), (17, 8), (-7, 8)]), skin, 1.3) + Pencil.Line([(2, 0), (9, 4), (15, 7)], Red, 2.2);

    /// <summary>A slipper with the ears and the face of a rabbit.</summary>
    private static string Slipper(string colour) =>
        Each([6, 12], x => Cut(SmoothShape([(x, -1), (x - 4, -10), (x + 1, -14), (x + 5, -8), (x + 5, -1)]), colour, 1.1, lineWidth: .8))
        + Cut(SmoothShape([(-9, -1), (2, -4), (12, -3), (22, 3), (21, 11, 1), (-9, 11, 1)]), colour, 1.4)
        + CommonParts.Dot(16, 3, 1.3, Ink) + CommonParts.Dot(21, 5.4, 1.5, "#E78A8A");

    /// <summary>
    /// The tip reaches x = 40, about twice as far as a plain shoe, so a long step or a close
    /// neighbour needs more room.
    /// </summary>
    private static string Fin(string colour) => Cut(
        SmoothShape([(-9, -3), (6, -4), (16, 1), (34, 4), (40, 9), (36, 12, 1), (-9, 12, 1)]), colour, 1.5, crayon: .3,
        inside: Pencil.Strands([[(12, 3), (34, 8)], [(12, 7), (32, 11)]], Darker(colour, .35), 1.5, .7));

    private static string SpurredBoot(string colour)
    {
        var boot = SmoothShape([(-9, -24, 1), (1, -20), (10, -24, 1), (9.5, -4), (22, 1), (26, 7, 1), (-9, 7, 1), (-9.5, -6)]);
        // The star has its middle at x = -16 and a radius of 6.4, so it just touches the heel at
        // -9.6. The boot comes last and covers the upper parts of the heel and the sole. Between
        // those two, from x = 1.4 to 8, a gap is left under the arch.
        return Cut(Star(-16, 2, 6.4, .5, .8, 6), Gold, 1, lineWidth: .8)
            + Cut(RoundBox(-9.6, 4, 11, 8, 1.4), Darker(colour, .3), 1.1, lineWidth: .9)
            + Cut(RoundBox(8, 5.6, 17, 5, 2), Darker(colour, .3), 1.1, lineWidth: .9)
            + Cut(boot, colour, 1.4, crayon: .3, inside: Pencil.Line([(-10, -15), (0, -11), (10, -15)], Lighter(colour, .5), 2, .8));
    }

    /// <summary>
    /// The upper ends at y = 8, and the sole, drawn after it, begins at 6. This overlap of 2 hides
    /// the lower edge of the cloth.
    /// </summary>
    private static string Sneaker(string colour) =>
        Cut(SmoothShape([(-9, -9, 1), (7, -9, 1), (11, -2), (20, 2), (21, 8, 1), (-9, 8, 1)]), colour, 1.5, crayon: .3,
            inside: Pencil.Strands([[(3, -5), (9, -6)], [(5, -1), (12, -3)]], White, 1.8, 1))
        + Cut(RoundBox(-10.4, 6, 32.4, 5.6, 2.6), White, 1.2, "#C9B49A", .9);

    /// <summary>
    /// The pale cover goes on after the shoe, so the dark leather shows at the toe and along the
    /// ground. The stud comes after both, as it closes the cover.
    /// </summary>
    private static string Spat(string colour) =>
        Cut(SmoothShape([(-7, -4), (6, -5), (12, 1), (26, 6), (27, 10.6, 1), (-7, 11, 1)]), colour, 1.3, crayon: .3)
        + Cut(SmoothShape([(-7, -7, 1), (7, -7, 1), (11, 1), (6, 6), (-8, 5)]), Cream, 1, "#C9B49A", .9) + CommonParts.Stud(6, -1, Gold, 1.5);

    /// <summary>
    /// The foot part ends at y = 3 instead of 11, which leaves room for a sole 10 high. Moving one
    /// of them means moving the other, or a gap opens at 1.4 to 3.
    /// </summary>
    private static string Platform(string colour) =>
        Cut(SmoothShape([(-10, -20, 1), (9, -20, 1), (10, -7), (20, -3), (22, 3, 1), (-10, 3, 1)]), colour, 1.5, crayon: .3,
            inside: Pencil.Strands([[(1, -16), (9, -16)], [(1, -11), (9, -11)], [(1, -6), (9, -6)]], Cream, 1.6, .9))
        + Cut(RoundBox(-11.4, 1.4, 34.4, 10, 2.6), Darker(colour, .25), 1.3, lineWidth: .9);

    /// <summary>
    /// The crossed ribbons come first, so that the shoe lies over their lower ends at y = -3.
    /// </summary>
    private static string Pointe(string colour) => Pencil.Strands([[(-7, -10), (7, -3)], [(7, -10), (-7, -3)]], colour, 3, 1)
        + Cut(SmoothShape([(-7, -2), (5, -3), (11, 2), (22, 6), (24, 10), (18, 11, 1), (-7, 11, 1)]), colour, 1.4, crayon: .25);

    /// <summary>
    /// This foot goes down to y = 11, because it stands on the ground and not on a board like the
    /// one in Geta. The two short lines part the toes and are a darker skin, so they suit any skin
    /// colour.
    /// </summary>
    private static string Bare(string skin) =>
        Cut(SmoothShape([(-7, 0), (0, -4), (8, 0), (18, 4), (19, 9), (12, 11, 1), (-7, 11, 1)]), skin, 1.3, lineWidth: 1)
        + Pencil.Strands([[(13, 6), (13, 10)], [(16.4, 6.6), (16.4, 10)]], Darker(skin, .35), 1.2, .7);
}
