/*
 * Builds SVG strings for the layers of a lucky bag and of a parcel lit from behind. The layers are
 * separate methods so that a caller can put other things between them: Handle belongs behind Bag,
 * and silhouettes go between LitParcel and Bow. This works only while their coordinates agree,
 * because Bow repeats corners of LitParcel, and Handle ends where Bag has its pins. Nothing is
 * stored between calls.
 */
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the lucky bag, which holds a limited number of parcels, and a lamp behind a parcel, which shows what may be inside.</summary>
internal static class LuckyBag
{
    public const double Width = 612, Height = 716, StageWidth = 560, StageHeight = 236;

    private const string Cloth = "#D8574A", Seam = "#9F3733", Shade = "#7E2F30";

    /// <summary>The bag, cut with pinking shears. Its upper edge is at 0.</summary>
    public static string Bag()
    {
        const int Teeth = 34;
        // Gives 35 points, 18 apart, low at even places and high at odd ones. An even number of
        // teeth leaves both corners of the bag at the same height, 13.
        OutlinePoint[] edge = [.. Enumerable.Range(0, Teeth + 1).Select(i => new OutlinePoint(i * Width / Teeth, i % 2 == 0 ? 13 : 0))];
        // The edge runs from left to right, so the other corners must follow down the right side
        // and back along the bottom, or the outline would cross itself. Near the bottom the bag is
        // 6 wider than Width on each side.
        var bag = RoundPolygon([.. edge, (Width + 6, Height - 20), (Width - 10, Height), (10, Height), (-6, Height - 20)], 2);
        string folds = Patterns.Of("flower", (0, 0, Width, Height), "#F4A594", 40, .22) + Paper.Flat(Polygon([(0, 0), (64, 60), (64, Height), (0, Height)]), Shade, .16)
            + Paper.Flat(Polygon([(Width, 0), (Width - 64, 60), (Width - 64, Height), (Width, Height)]), Shade, .22);
        // The seam at 34 keeps clear of the teeth, which end at 13. The pins sit 150 from the
        // middle, as do the ends of Handle, whose own middle is x = 0; change both together.
        return Paper.Cut(bag, Cloth, 3.4, Seam, crayon: .14, shadow: (12, 12, .5), inside: folds + Xml($"""<path d="M0 34H{Width}" stroke="#FFF3DC" stroke-width="5" opacity=".8"/>"""))
            + Each([-1, 1], side => CommonParts.Pin(Width / 2 + side * 150, 26, 7));
    }

    /// <summary>The far handle of the bag.</summary>
    public static string Handle() => Each([-1, 1], side => Pencil.EdgedStrip([(side * 150, 20), (side * 128, -104), (0, -158)], Seam, 9));

    public static string Label() => Paper.Cut(RoundBox(-124, -46, 248, 92, 14), "#FFF6E4", 3, Seam, 1.6, 5, shadow: (5, 5, .4));

    public static string Gone() => Group(Pencil.Inside(RoundBox(-62, -24, 124, 48, 8), "#FFE9DC", 4, 3, 1, 3, 5, .8) + Text.Write("でました", 0, 10, 26, "#FFE9DC"), turn: -12);

    /// <summary>
    /// Both states have the same shape and shadow, so a dot can change colour without shifting.
    /// </summary>
    public static string Dot(bool isLeft) => Paper.Cut(Hexagon(.15), isLeft ? "#E8924A" : "#C9B08C", 1.3, lineWidth: .7, shadow: (1, .8, .3));

    /// <summary>The stage for a lit parcel: dark, except for the light of one lamp.</summary>
    public static string Stage()
    {
        var room = RoundBox(0, 0, StageWidth, StageHeight, 18);
        // Two beams start at about (196, 92), the narrower one on top to brighten the core. They
        // and the floor run past the stage on purpose: Clip trims them, so their outer ends don't
        // show.
        string night = Light.Radial(330, 130, 380, [(0, "#8E5A4E"), (.5, "#5A3A48"), (1, "#33223A")], 0, 0, StageWidth, StageHeight) + Patterns.Of("star", (0, 0, StageWidth, StageHeight), "#FFE9C0", 30, .06)
            + Paper.Flat(Polygon([(196, 74), (198, 110), (600, 330), (600, -70)]), "#FFF0B0", .26) + Paper.Flat(Polygon([(196, 80), (198, 104), (600, 230), (600, 0)]), "#FFF6CC", .28)
            + Paper.Cut(SmoothShape([(-9, 206, 1), (280, 200), (570, 206, 1), (570, 250, 1), (-9, 250, 1)]), "#7A4E42", 2.2, crayon: .2, shadow: (-3, 4, .3));
        // The stroke is painted before the room, which then covers its inner half, leaving a
        // border 3 wide.
        return Xml($"""<path d="{room}" fill="{Edge}" stroke="{Edge}" stroke-width="6"/>""") + Clip(room, night) + Pencil.Inside(room, "#B58A66", 1.5, 1, .6, 3, 7);
    }

    /// <summary>A parcel in front of the lamp, standing on 0, 0.</summary>
    public static string LitParcel()
    {
        var parcel = SmoothShape([(-140, 0, 1), (-156, -100), (-128, -186, 1), (-30, -198), (40, -196), (134, -184, 1), (156, -96), (142, 0, 1),
            (0, 6)]);
        // The light fills x from -170 to 170 and y from -210 to 20, which takes in the whole
        // parcel. Enlarge it if the outline grows.
        string light = Light.Radial(-30, -100, 210, [(0, "#FFFBE0"), (.45, "#FFE59C"), (1, "#EFA052")], -170, -210, 340, 230) + Ranks.PaperPattern(6, (-160, -204, 160, 10), "#F3C067", 34, .55);
        return Light.Glow(parcel, "#FFC845", 24, .9, 10) + Light.Glow(parcel, "#FFF0B0", 8, .9, 4) + Paper.Cut(parcel, "#F7CF7E", 3, "#B9703A", 1.6, 3, inside: light);
    }

    /// <summary>The folds and the ribbon of the lit parcel. The game shows silhouettes of characters behind them.</summary>
    public static string Bow()
    {
        // Both folds cross at (0, -102) and end in the four corners of LitParcel's outline, so
        // they have to move with it.
        string folds = Pencil.Line([(-140, 0), (0, -102), (134, -184)], "#FFF9E0", 2, .6, .02) + Pencil.Line([(142, 0), (0, -102), (-128, -186)], "#FFF9E0", 2, .6, .02);
        // Each ribbon is a dark line of 13 under a light one of 9, which leaves a rim of 2. The
        // ribbon across comes second and so passes over the upright one.
        string ribbon = Each((OutlinePoint[][])[[(-2, -198), (3, -100), (0, 5)], [(-156, -96), (0, -90), (156, -92)]], way => Pencil.Line(way, Seam, 13, .35, .02) + Pencil.Line(way, Cloth, 9, .9, .02));
        return folds + ribbon + Each([-1, 1], side => Paper.Cut(SmoothShape([(0, -196, 1), (side * 22, -226), (side * 58, -220), (side * 54, -192), (side * 22, -186)]), Cloth, 2.2, shadow: (3, 3, .35), crayon: .25))
            + Paper.Cut(Ellipse(0, -196, 12), Lighter(Cloth, .25), 2);
    }

    public static string Lamplighter() => Group(Puppets.People.Actor("raita", "joy", angles: new() { ["armU_f"] = -58, ["armL_f"] = -14 }), scale: .86);
}
