using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>The halls in which six friends live: first in plain colours, later as a king would have them.</summary>
public static class HallFurniture
{
    private const string Royal = "#7A4E9C";
    private const string Marble = "#F1ECE2";

    private static readonly Shadow Near = (2, 1.6, .35);

    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["garland"] = (Garland, (-182, -10, 182, 78)),
        ["round_window"] = (RoundWindow, (-40, -76, 40, 10)),
        ["sofa_orange"] = (() => Furniture.Sofa(Orange), (-64, -66, 64, 12)),
        ["table_check"] = (() => Furniture.Table(84, 36, "#BFDA9F", Group(Interior.Tulip(), 0, -1, .62)), (-56, -104, 56, 12)),
        ["shelf"] = (() => Shelf(Brown, [Red, Teal, Yellow, Blue, Orange, Green]), (-44, -116, 44, 10)),
        ["rug_blue"] = (() => Interior.Rug(0, 0, "#7FA9C9", "#CFE3F0"), (-238, -54, 238, 58)),
        ["plant_tall"] = (() => Furniture.Plant("#5F9A6E", 78, "#EFE7DA"), (-34, -92, 34, 10)),
        ["floor_lamp"] = (FloorLamp, (-56, -146, 56, 10)),

        ["king_drape"] = (KingDrape, (-182, -16, 182, 112)),
        ["king_window"] = (KingWindow, (-44, -104, 44, 10)),
        ["king_fireplace"] = (() => Furniture.Fireplace(Marble, Gold, Crown(0, -78, .42)), (-46, -106, 46, 12)),
        ["king_sofa"] = (() => Furniture.Sofa(Royal, 116) + Crown(0, -58, .5), (-70, -92, 70, 12)),
        ["king_table"] = (() => Furniture.Table(96, 36, Royal, Group(Food.Cake(), 0, -2, .9)), (-60, -96, 60, 12)),
        ["king_shelf"] = (() => Shelf(Royal, [Gold, PaleGold, Pink, Gold, "#C8B0DF", PaleGold]) + Crown(0, -104, .4), (-44, -134, 44, 10)),
        ["king_rug"] = (() => Interior.Rug(0, 0, "#B4423F", "#E9B44C"), (-238, -54, 238, 58)),
        ["king_plant"] = (() => Furniture.Plant("#4F8A58", 92, Gold) + Crown(0, -88, .34), (-40, -118, 40, 10)),
        ["king_lights"] = (Candles, (-72, -146, 72, 10)),
    };

    private static string Crown(double x, double y, double size) => Group(CrumpledTest.Crown(), x, y, size);

    private static string Garland()
    {
        string[] colours = ["#F4A594", "#FCE7A6", "#BFDA9F", "#ABCDE8", "#C8B0DF"];
        static double Sag(double x) => 26 - x * x / 1100;
        return Repeat(11, i =>
        {
            double left = i * 31 - 168, right = left + 27;
            return Slip(Polygon([(left, Sag(left)), (right, Sag(right)), ((left + right) / 2, Sag((left + right) / 2) + 38)]), colours[i % 5], Near);
        }) + Pencil.Line(Enumerable.Range(0, 15).Select(i => new Spot(i * 24.4 - 171, Sag(i * 24.4 - 171))), "#FFFDF4", 4, 1, .01);
    }

    private static string RoundWindow()
    {
        string view = Flat(Ellipse(12, -52, 8), "#FFF3B8") + Flat(Ellipse(-12, -12, 26, 16), "#8DB87A") + Flat(Ellipse(20, -8, 24, 15), "#A9C98A");
        return Slip(Ellipse(0, -34, 33), "#C08A58", Near) + Cut(Ellipse(0, -34, 26), "#BFE0E6", 1.4, inside: view, lineWidth: 1)
            + Xml($"""<path d="M0 -60V-8M-26 -34H26" stroke="{Edge}" stroke-width="2.8"/>""");
    }

    private static string KingWindow()
    {
        var arch = Blob([(-26, 0, 1), (-26, -58), (0, -92, 1), (26, -58), (26, 0, 1)]);
        string[] glass = [Red, Yellow, Blue, Purple, "#7DB05C", Pink, Orange, Teal];
        string panes = Repeat(8, i => Flat(Polygon([(i % 2 * 27 - 27, i / 2 * 24 - 96), (i % 2 * 27, i / 2 * 24 - 96), (i % 2 * 27, i / 2 * 24 - 72), (i % 2 * 27 - 27, i / 2 * 24 - 72)]), Lighter(glass[i], .3)));
        return Slip(Blob([(-33, 2, 1), (-33, -62), (0, -101, 1), (33, -62), (33, 2, 1)]), Gold, Near) + Cut(arch, "#CFE3E6", 1.2,
            inside: panes + Xml($"""<path d="M0 -96V4M-30 -72H30M-30 -48H30M-30 -24H30" stroke="{Edge}" stroke-width="2.4"/>""") + Flat(Shapes.Star(0, -48, 11), "#FFF6CC"));
    }

    private static string Shelf(string wood, string[] books) => Slip(RoundBox(-35, -100, 70, 100, 4), wood, Near)
        + Each([-92, -62, -32], (top, row) => Flat(RoundBox(-29, top, 58, 25, 2), Darker(wood, .45))
            + Repeat(5, i => Slip(RoundBox(i * 11 - 28, top + 4 + (i + row) % 3 * 3, 9, 21 - (i + row) % 3 * 3, 1), books[(i + row * 2) % books.Length], null, .8, lineWidth: .6)));

    private static string FloorLamp() => Light.Patch(0, -104, 44, 36, "#FFE9A0", 14, .7) + Slip(Plate(0, -3, 22, .28), Brown, Near) + Pencil.Rope([(0, -6), (0, -92)], Brown, 4)
        + Slip(RoundPolygon([(-17, -132), (17, -132), (32, -90), (-32, -90)], 4), "#FFF3D0", Near, 2, Gold, inside: Light.Patch(0, -96, 20, 14, "#FFD873", 7, .8));

    private static string KingDrape()
    {
        static string Swag(double x) => Slip(Blob([(x - 58, -4, 1), (x + 58, -4, 1), (x + 36, 44), (x, 56), (x - 36, 44)]), Royal, Near, 2, inside: Each([14, 28, 42], sag =>
            Xml($"""<path d="M{x - 56} 0Q{x} {sag * 2} {x + 56} 0" stroke="{Lighter(Royal, .4)}" stroke-width="2.4" fill="none" opacity=".7"/>""")));
        return Each<double>([-112, 112, 0], Swag) + Each([-168, -56, 56, 168], x => Pencil.Rope([(x, 0), (x, 40)], Gold, 4) + Slip(RoundPolygon([(x - 5, 38), (x + 5, 38), (x + 8, 58), (x - 8, 58)], 2), Gold, Near))
            + Crown(0, 72, .7);
    }

    private static string Candles()
    {
        string arms = Each([-1, 1], side => Pencil.Rope([(0, -52), (side * 24, -50), (side * 38, -72)], Gold, 4.4));
        return Slip(Plate(0, -4, 24, .3), Gold, Near) + Pencil.Rope([(0, -6), (0, -84)], Gold, 5) + arms + Each<Spot>([(-38, -74), (0, -88), (38, -74)], candle =>
            Light.Patch(candle.X, candle.Y - 24, 16, 16, "#FFE9A0", 7, .8) + Slip(RoundBox(candle.X - 5, candle.Y - 18, 10, 20, 2), "#FFFDF4", null, 1.3)
            + Slip(Ellipse(candle.X, candle.Y + 2, 10, 3.4), Gold, null, 1.2) + Flat(Drop(candle.X, candle.Y - 24, 5), "#F59A3C") + Flat(Drop(candle.X, candle.Y - 23, 2.6), "#FFE48A"));
    }
}
