/*
 * Builds SVG fragments of treasure boxes that are closed, ajar, wide open or missing. Of and Wide
 * look up colours, rank and size by name and join the layers from back to front, since later
 * pieces cover earlier ones. They scale only the finished picture, so the coordinates in the code
 * are those of an unscaled box. Both share TrunkOf, Bands and Plate, while Missing needs just the
 * two outlines.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws treasure boxes as they stand on their shelf, on 0, 0. The pattern of their paper shows their rank, as on parcels.</summary>
internal static class Chests
{
    public static readonly Box Field = (-100, -164, 100, 16);

    /// <summary>
    /// The lid's lower edge at -46 reaches 2 below the trunk's top at -48, so a closed box shows no
    /// gap.
    /// </summary>
    private static readonly Outline Trunk = RoundBox(-54, -48, 108, 48, 6), Lid = SmoothShape([(-57, -46, 1), (-55, -72), (-34, -88), (34, -88), (55, -72), (57, -46, 1)]);

    /// <summary>
    /// Of and Wide throw on a name that has no entry here. Size scales around the foot at 0, 0, so
    /// each box still stands on the shelf.
    /// </summary>
    private static readonly Dictionary<string, (string Metal, string Wood, int Rank, double Size)> Looks = new()
    {
        ["iron"] = ("#9AA5B3", "#7E6A5C", 1, .88),
        ["copper"] = ("#CF8A4E", "#8A4F3C", 2, .94),
        ["silver"] = ("#D3DBE4", "#4F7EA6", 3, 1),
        ["gold"] = ("#EDB94A", "#A8443F", 5, 1.14),
        ["rainbow"] = ("#F7D774", "#6E54A0", 6, 1.14),
    };

    public static IEnumerable<string> Names => Looks.Keys;

    /// <param name="gap">How far the lid is open, in degrees. Two eyes look out of an open box.</param>
    public static string Of(string name, double gap = 0)
    {
        var (metal, wood, rank, size) = Looks[name];
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(gap));
        // The hinge is at the trunk's left edge, so the lid opens on the right. Bands gets this
        // function too, or the metal would stay behind.
        Outline Lifted(Outline shape) => shape.Turn(-gap, -54, -46);
        var picture = Light.FloorShade(0, 2, 62);
        // Drawn before trunk and lid, which cover its edges. At 30 degrees the light's tip is 108
        // * .5 = 54 above the hinge, at y = -100, and the eyes are at about -65.
        if (gap > 0)
            picture += Light.Patch(4, -62, 62, 46, "#FFD65C", 11, .95) + Paper.Flat(Polygon([(-54, -46), (54, -46), (54 * cos, -46 - 108 * sin)]), "#FFF3B8")
                + CommonParts.DotEye(20, -46 - 62 * sin / 1.6, 4) + CommonParts.DotEye(36, -47 - 62 * sin / 1.6, 4);
        // The pattern's box doesn't turn with the lid. At 30 degrees the lid rises to about -126,
        // still below the box's top at -130.
        picture += TrunkOf(metal, wood, rank)
            + Paper.Cut(Lifted(Lid), Lighter(wood, .12), 2.4, shadow: (2, 2, .38), crayon: .25, lineWidth: 1.3, inside: Ranks.PaperPattern(rank, (-60, -130, 60, -40), wood, 17, .6) + Bands(metal, Lifted));
        // The plate follows the middle of the lid's edge, 54 from the hinge, but stays upright. At
        // 0 degrees it doesn't move.
        return Group(picture + Group(Plate(metal), 54 * (cos - 1), -54 * sin), scale: size);
    }

    private static string TrunkOf(string metal, string wood, int rank) => Paper.Cut(Trunk, wood, 2.4, shadow: (4, 4, .42), crayon: .25, lineWidth: 1.3,
        inside: Ranks.PaperPattern(rank, (-56, -50, 56, 2), wood, 17, .6) + Bands(metal, static shape => shape) + $"""<path d="M-56 -4H56" stroke="{metal}" stroke-width="7"/>""");

    /// <summary>
    /// One set of bands serves both parts: the studs at -80 and -58 fall on the lid, those at -36
    /// and -12 on the trunk.
    /// </summary>
    private static string Bands(string metal, Func<Outline, Outline> move) => Each([-44, 31], x => Paper.Bordered(move(RoundBox(x, -100, 13, 110, 2)), Darker(metal, .4), 2.4)
        + Paper.Flat(move(RoundBox(x, -100, 13, 110, 2)), metal) + Each([-80, -58, -36, -12], y => Paper.Flat(move(Ellipse(x + 6.5, y, 2.2)), Lighter(metal, .6))));

    /// <summary>The lock plate with its keyhole.</summary>
    private static string Plate(string metal) => Paper.Cut(RoundPolygon([(-11, -58), (11, -58), (11, -38), (0, -29), (-11, -38)], 3), Lighter(metal, .25), 1.8, line: Darker(metal, .4), shadow: (1.6, 1.4, .4))
        + Paper.Flat(Ellipse(0, -48, 3.4), Ink) + Paper.Flat(RoundBox(-1.7, -48, 3.4, 11.5, 1.7), Ink);

    /// <summary>A box that is wide open: its lid stands up behind it, and light comes out.</summary>
    public static string Wide(string name)
    {
        var (metal, wood, rank, size) = Looks[name];
        // Stretching puts the lid's lower edge at -46 * 1.3 + 10 = -49.8, just above the trunk.
        var (lid, inside) = (Lid.Resize((1, 1.3)).Move(0, 10), RoundBox(-50, -56, 100, 14, 5));
        var lining = SmoothShape([(-48, -52, 1), (-46, -80), (-28, -94), (28, -94), (46, -80), (48, -52, 1)]);
        // The trunk comes after the light to hide its lower part. The plate, moved down by 18,
        // lies wholly on the trunk.
        return Group(Light.FloorShade(0, 2, 62) + Paper.Cut(lid, Lighter(wood, .12), 2.4, shadow: (2, 2, .38), crayon: .25, lineWidth: 1.3) + Paper.Flat(lining, Darker(wood, .3))
            + Light.Patch(0, -76, 52, 34, "#FFD65C", 12, .95) + Paper.Flat(inside, "#FFF3B8") + Light.Glow(inside, "#FFE9A0", 7, .9) + CommonParts.Sparkle(-24, -78, 9, "#FFF8DC") + CommonParts.Sparkle(20, -84, 12, "#FFF8DC")
            + TrunkOf(metal, wood, rank) + Group(Plate(metal), 0, 18), scale: size);
    }

    /// <summary>The dashed outline of a box that isn't there.</summary>
    public static string Missing()
    {
        // Moved up by 2, the lid meets the trunk at -48 instead of crossing its outline.
        var outline = $"""<path d="{Trunk}{Lid.Move(0, -2)}" fill="#4E342B" fill-opacity=".3" stroke="#E3C798" stroke-width="2.4" stroke-dasharray="8 7" stroke-linecap="round"/>""";
        (double X, double Y, double Size)[] sparks = [(66, -70, 10), (30, -96, 7), (76, -26, 7), (8, -30, 6)];
        return Group(outline, 22) + Each(sparks, s => CommonParts.Sparkle(s.X, s.Y, s.Size, "#FFE9A0"));
    }

    /// <summary>The outline of a box that isn't there, with Doron the magician, who is startled.</summary>
    public static string Vanished() => Missing() + Group(People.Actor("doron", "startled"), -40, 0, .46);
}
