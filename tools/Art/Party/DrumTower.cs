/*
 * Builds the tower as one string, from the ground up. Draw joins the parts from back to front: the
 * curtain hides the upper ends of the braces, the rail comes after the drum, and the roof covers
 * the tops of the legs. The parts share no layout constants, so moving one means checking its
 * neighbours' numbers.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>Draws the party's first set piece: a tower of one floor with a red and white cloth, a drum and a roof. It stands on 0, 0.</summary>
internal static class DrumTower
{
    private const string RedWood = "#B5553F";

    public static string Draw() => Legs() + Curtain() + Drum() + Rail() + Roof();

    /// <summary>
    /// Multiplying by m mirrors the legs and crosses the braces.
    /// </summary>
    private static string Legs() => Light.FloorShade(0, 2, 150, .4)
        + Each([-1, 1], m => Cut(RoundPolygon([(m * 92 - 9, 0), (m * 78 - 8, -330), (m * 78 + 8, -330), (m * 92 + 9, 0)], 3), RedWood, 2.4, shadow: (3, 4, .35), crayon: .25))
        + Each([-1, 1], m => Cut(Polygon([(-m * 84, -14), (m * 80, -122), (m * 80, -110), (-m * 84, -2)]), "#9C4636", 1.8, crayon: .2));

    private static string Curtain()
    {
        const double Wave = 33.1;
        // Seven waves of 33.1 make 231.7, almost the 232 between the cloth's lower corners. They
        // run from right to left because the outline has just come down the right side.
        var edge = Enumerable.Range(0, 7).SelectMany(i => new OutlinePoint[] { (116 - (i + .5) * Wave, -102), (116 - (i + 1) * Wave, -112, 1) });
        // Stripes repeat at the width of a wave, so they keep step with the scallops.
        string stripes = Repeat(8, i => Xml($"""<rect x="{-120 + i * Wave}" y="-190" width="16.6" height="100" fill="#D8574A"/>"""));
        return Cut(SmoothShape([(-112, -178, 1), (112, -178, 1), (116, -112, 1), .. edge]), "#FFFBF0", 2.6, "#B9907A", inside: stripes, shadow: (4, 5, .4), step: 6)
            + Cut(RoundBox(-126, -190, 252, 16, 5), "#D9AE78", 2.6, shadow: (4, 4, .4), crayon: .25);
    }

    /// <summary>
    /// The skin is narrower than the drum and lies 5 further left, which leaves 11 units of red
    /// wood showing on the right as the drum's depth. The flame shares the skin's centre.
    /// </summary>
    private static string Drum() => Light.Patch(0, -250, 90, 60, "#FFDF9A", 24, .7)
        + Cut(RoundPolygon([(22, -190), (30, -214), (66, -214), (74, -190)], 3), "#8A4A36", 2, crayon: .2)
        + Cut(Ellipse(48, -238, 31, 33), RedWood, 2.4, shadow: (3, 3, .4), crayon: .3) + Cut(Ellipse(43, -238, 25, 29), "#FFF6E2", 1.8, "#C9A57A")
        + Group(Signs.Of("flame", Red, 30), 43, -238);

    /// <summary>
    /// The gap from -56 to 92 leaves the drum in view.
    /// </summary>
    private static string Rail() => Each([-110, -74, 110], x => Cut(RoundBox(x - 3, -212, 6, 24, 2), RedWood, 1.4))
        + Cut(RoundBox(-118, -216, 62, 7, 3), RedWood, 1.6) + Cut(RoundBox(92, -216, 26, 7, 3), RedWood, 1.6);

    private static string Roof()
    {
        var roof = SmoothShape([(-136, -318, 1), (-70, -338), (-20, -380, 1), (20, -380, 1), (70, -338), (136, -318, 1), (0, -328)]);
        return Cut(roof, Cloth, 2.8, inside: Patterns.Of("sea", roof.Box, "#8FB9B4", 13, .8), shadow: (5, 6, .45), crayon: .25)
            + Cut(RoundBox(-26, -388, 52, 11, 5), Gold, 2, shadow: (2, 2, .3));
    }
}
