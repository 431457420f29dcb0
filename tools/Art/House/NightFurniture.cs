using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Furniture for those who are awake when all others sleep; it stands on 0, 0 or hangs from there.</summary>
public static class NightFurniture
{
    private const string Night = "#4A4F86";
    private const string Dusk = "#7A72B4";
    private const string Moonlight = "#F7D774";

    private static readonly Shadow Near = (2, 1.6, .35);

    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["moon_fireplace"] = (() => Furniture.Fireplace("#8F94CC", Night, Moon(0, -86, 13) + Star(-25, -76, 8) + Star(25, -76, 8)), (-46, -106, 46, 12)),
        ["cloud_bed"] = (CloudBed, (-116, -122, 116, 16)),
        ["night_window"] = (NightWindow, (-36, -64, 36, 12)),
        ["lullaby"] = (() => Furniture.Phonograph(Night, Dusk) + Group(Icon.Of("music", 20), 20, -76) + Moon(-12, -56, 8), (-30, -92, 50, 10)),
        ["star_rug"] = (StarRug, (-238, -54, 238, 58)),
        ["shooting_star"] = (ShootingStar, (-110, -8, 96, 148)),
        ["vanishing_table"] = (VanishingTable, (-86, -126, 86, 20)),
    };

    private static string Moon(double x, double y, double size) =>
        Slip(Blob([(x + size * .35, y - size, 1), (x - size * .75, y), (x + size * .35, y + size, 1), (x - size * .1, y)]), Moonlight, (1.4, 1.1, .3), 1.2);

    private static string Star(double x, double y, double size) => Slip(Shapes.Star(x, y, size), Moonlight, (1.4, 1.1, .3), 1.2);

    private static string CloudBed()
    {
        var cloud = Blob([(-84, -4, 1), (-106, -14), (-106, -38), (-88, -44, 1), (0, -52), (86, -46, 1), (108, -36), (104, -12), (80, -6, 1), (58, 4), (34, -3, 1), (8, 6), (-22, -3, 1), (-52, 6)]);
        var blanket = Blob([(-92, -40, 1), (-70, -62), (-10, -70), (34, -58, 1), (42, -30, 1), (10, -22), (-22, -30), (-56, -22), (-88, -30, 1)]);
        Spot[] stars = [(-64, -42), (-40, -56), (-16, -40), (8, -58), (26, -40)];
        return Moon(92, -72, 40) + Slip(cloud, "#E9EFF8", Near, 2.2, "#A9B6D0") + Slip(Blob([(44, -54), (62, -74), (88, -62), (84, -46), (54, -42)]), "#FFFDF6", Near, line: "#C9B79A")
            + Slip(blanket, Dusk, Near, inside: Each(stars, s => Flat(Shapes.Star(s.X, s.Y, 6), Moonlight)));
    }

    private static string NightWindow()
    {
        Spot[] river = [(-18, -50), (-14, -43), (-9, -46), (-8, -37), (-4, -40), (2, -33), (5, -37), (8, -28), (12, -31), (14, -23), (18, -26), (17, -18)];
        string stars = Each(river, (s, i) => Bits.Dot(s.X, s.Y, i % 3 == 0 ? 2 : 1.3, i % 2 == 0 ? "#FFFDF4" : Moonlight));
        return Furniture.Window(sky: Night, outside: Flat(Blob([(-26, -60, 1), (-6, -54), (26, -24), (26, -8, 1), (-2, -30)]), Dusk, .8) + stars
            + Flat(Ellipse(-10, 0, 24, 12), "#33406A") + Flat(Ellipse(16, 2, 18, 11), "#2B355A"));
    }

    private static string StarRug()
    {
        Spot[] places = [(-110, -4), (-62, 13), (-40, -14), (8, 10), (44, -12), (80, 12), (116, -3)];
        return Interior.Rug(0, 0, Night, Dusk) + Each(places, s => Flat(Shapes.Star(s.X, s.Y, 17).Resize((1, .42), s.X, s.Y), Moonlight));
    }

    /// <summary>It has been falling since it was hung up.</summary>
    private static string ShootingStar() => Hanging.Thread(-30, 0, 60) + Light.Patch(-30, 78, 46, 36, "#FFE9A0", 12, .6)
        + Each([(18, "#F9C594"), (0, "#FCE7A6"), (-18, "#C8B0DF")], tail => Slip(Blob([(-34, 78 + tail.Item1 * .6, 1), (30, 52 + tail.Item1), (84, 22 + tail.Item1, 1), (26, 66 + tail.Item1)]), tail.Item2, null, 1.3))
        + Cut(Shapes.Star(-30, 80, 34, .55, 4), Moonlight, 2.2, shadow: (3, 3, .35), crayon: .25, lit: .5) + Bits.Face(-30, 78, 1.4);

    /// <summary>The legs went first.</summary>
    private static string VanishingTable()
    {
        var hat = RoundPolygon([(-20, -98), (20, -98), (17, -58), (-17, -58)], 3);
        return Light.FloorShade(0, 2, 66) + Each([-44, 40], x => Bits.Sparkle(x, -22, 8, "#C8B0DF") + Bits.Sparkle(x + 8, -8, 4, "#C8B0DF"))
            + Cut(Plate(0, -46, 72, .24), "#6E4E92", 2.6, shadow: (4, 4, .4), crayon: .2) + Cut(Plate(0, -50, 50, .22), "#C8B0DF", 1.4)
            + Each([-7, 7], x => Slip(Ellipse(x, -106, 4.4, 14, x), "#FFF6F2", null, 1.3, "#C9A99A")) + Cut(Plate(0, -58, 31, .24), "#3A3444", 1.6, shadow: Near)
            + Cut(hat, "#4A4458", 1.6, crayon: .2, inside: Flat(RoundBox(-24, -70, 48, 8, 0), Red));
    }
}
