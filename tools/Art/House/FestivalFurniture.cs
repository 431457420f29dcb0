using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>What is left of the festival: it stands on 0, 0 or hangs from there.</summary>
public static class FestivalFurniture
{
    private static readonly Shadow Near = (2, 1.6, .35);

    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["lantern"] = (Lantern, (-58, -4, 58, 118)),
        ["lantern_row"] = (LanternRow, (-182, -10, 182, 112)),
        ["candyfloss"] = (CandyFloss, (-76, -140, 76, 12)),
        ["fireworks"] = (Fireworks, (-30, -26, 30, 28)),
        ["drum"] = (Drum, (-48, -80, 48, 12)),
    };

    private static string Lantern() => Hanging.Thread(0, 0, 24) + Group(Icon.Lantern(word: "祭"), 0, 62, 1.7);

    private static string LanternRow()
    {
        string[] colours = [Red, Orange, Yellow, Orange, Red];
        static double Sag(double x) => 34 - x * x / 860;
        return Pencil.Line(Enumerable.Range(0, 15).Select(i => new Spot(i * 24 - 168, Sag(i * 24 - 168))), "#C9A47A", 3, 1, .01)
            + Each(colours, (colour, i) => Group(Icon.Lantern(colour), i * 66 - 132, Sag(i * 66 - 132) + 28, 1.15));
    }

    /// <summary>A stall with a striped roof, and three clouds to eat.</summary>
    private static string CandyFloss()
    {
        var hem = Enumerable.Range(0, 6).SelectMany(i => new Spot[] { (49 - i * 19.6, -84), (39.2 - i * 19.6, -91, 1) });
        var roof = Blob([(-46, -128, 1), (46, -128, 1), (59, -91, 1), .. hem]);
        string stripes = Repeat(4, i => Flat(Polygon([(i * 26.4 - 46, -130), (i * 26.4 - 33, -130), (i * 33.4 - 42, -80), (i * 33.4 - 59, -80)]), Red));
        return Each([-44, 39], x => Slip(RoundBox(x, -96, 5, 70, 2), Brown)) + Furniture.Table(100, 36, "#FCD6DD")
            + Each([(-26, Pink), (0, "#FFF3F0"), (26, "#ABCDE8")], floss => Pencil.Firm([(floss.Item1, -38), (floss.Item1, -54)], "#E9D0A0", 2.6)
                + Hanging.Cloud(floss.Item1, -58, .3, floss.Item2))
            + Slip(roof, "#FFF6E4", Near, inside: stripes);
    }

    private static string Fireworks()
    {
        var night = RoundBox(-17, -15, 34, 30, 1);
        (Spot Centre, double Size, string Colour)[] flowers = [((-6, -4), 8.5, Yellow), ((8, 3), 6.5, Pink), ((5, -9), 4, "#ABCDE8")];
        string sky = Each(flowers, flower => Repeat(10, i =>
        {
            var (sin, cos) = Math.SinCos(i * Math.PI / 5);
            return Pencil.Firm([(flower.Centre.X + cos * 2, flower.Centre.Y + sin * 2), (flower.Centre.X + cos * flower.Size, flower.Centre.Y + sin * flower.Size)], flower.Colour, 1.3);
        }) + Bits.Dot(flower.Centre.X, flower.Centre.Y, 1.2, "#FFFDF4"));
        return Slip(RoundBox(-21, -19, 42, 38, 3), Brown, Near) + Flat(night, "#3B3F6E") + Clip(night, sky + Flat(Ellipse(0, 20, 26, 8), "#27294A"));
    }

    /// <summary>One can keep things in it, if one does without the noise.</summary>
    private static string Drum() => Each([-1, 1], side => Slip(RoundPolygon([(side * 12, -20), (side * 19, -20), (side * 36, 0), (side * 27, 0)], 2), Brown))
        + Slip(Ellipse(0, -40, 34), "#B5533F", Near) + Slip(Ellipse(0, -40, 26.5), "#FFF3DC", null, 1, lineWidth: .8)
        + Repeat(14, i => Bits.Stud(30.4 * Math.Cos(i * Math.PI / 7), -40 + 30.4 * Math.Sin(i * Math.PI / 7), Gold, 1.9))
        + Text.Write("ドン", 0, -33, 20, "#B5533F");
}
