using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the diamond shop: the boat that brings diamonds, and the things that they are sold in. All of these stand on 0, 0.</summary>
internal static class DiamondShopParts
{
    private const double Gem = 48;

    public static IReadOnlyList<Func<string>> Loads { get; } = [Pillow, Hands, Pouch, Crate, Ship, LuckyBag];

    /// <summary>Grandpa Nami's boat, full of diamonds.</summary>
    public static string Boat()
    {
        var (back, hull) = Wares.PaperBoat();
        return Group(back, scale: 1.13) + Group(Heap(9, 6, 28, .25, 5), 18, -36) + Group(People.Actor("nami", "proud"), -40, -12, .67) + Group(hull, scale: 1.13);
    }

    /// <summary>The diver, who has found a diamond.</summary>
    public static string Diver() => Clip(RoundBox(-140, -240, 280, 240, 0), Group(People.Actor("buku", prop: false), 0, 80, .94) + Group(Icon.Of("diamond_paid", Gem), 82, -52, turn: 8));

    /// <summary>Water across a window. The middle of its upper edge lies near 0, 0.</summary>
    public static string Sea()
    {
        const int Waves = 12;
        const double Length = 640.0 / Waves;
        OutlinePoint[] shape = [(-334, -6, 1), .. Enumerable.Range(0, Waves).Select(i => (OutlinePoint)(-326 + Length * (i + .5), -10 + 9 * (i % 2))), (334, -4, 1), (334, 60, 1),
            .. Enumerable.Range(0, Waves).Select(i => (OutlinePoint)(326 - Length * (i + .5), 56 + 12 * (i % 2))), (-334, 60, 1)];
        return Paper.Cut(SmoothShape(shape), "#8FC2D8", 2.8, "#4F86A8", 1.5, shadow: (5, 6, .4), inside: Patterns.Of("sea", (-334, -26, 334, 74), "#DDF0F4", 17, .55));
    }

    /// <summary>The backdrop of an article in the shop: light in the middle, `colour` around it.</summary>
    public static string Backdrop(string colour) => Light.Radial(50, 34, 62, [(0, "#FFFDF2"), (.6, Mix("#FFFDF2", colour, .35)), (1, colour)], 0, 0, 100, 100);

    /// <summary>The picture of a daily delivery of diamonds.</summary>
    public static string Delivery() => Clip(RoundBox(0, 0, 122, 163, 14), Light.Radial(61, 75, 110, [(0, "#FFF3D6"), (1, "#F4B98A")], 0, 0, 122, 163) + Light.Rays(61, 85, 150, 18, "#FFF9E6", .4))
        + Clip(RoundPolygon([(0, -40), (117, -40), (117, 163), (13, 163), (0, 147)], 10), Group(People.Actor("rinko", "joy"), 45, 247, .92));

    /// <summary>A heap of diamonds. Those that are paid for are pink; the part `given` of them is free and lies on top.</summary>
    private static string Heap(int count, int wide, double size, double given, int seed)
    {
        var chance = new SeededRandom(seed);
        var gems = new List<OutlinePoint>();
        for (double y = 0; gems.Count < count; y -= size * .52, wide--)
        {
            int row = Math.Max(1, Math.Min(wide, count - gems.Count));
            for (int i = 0; i < row; i++) gems.Add(((i - (row - 1) / 2.0) * size * .74 + chance.Between(-2, 2), y + chance.Between(-2, 2)));
        }
        return Each(gems.Index().OrderBy(static gem => gem.Item.Y),
            gem => Group(Icon.Of(gem.Index >= count * (1 - given) ? "diamond" : "diamond_paid", Gem), gem.Item.X, gem.Item.Y - size * .36, size / 48, chance.Between(-24, 24)));
    }

    private static string Pillow()
    {
        var cloth = SmoothShape([(-46, -10, 1), (0, -16), (46, -10, 1), (42, 3), (47, 16, 1), (0, 12), (-47, 16, 1), (-42, 3)]);
        return Group(Paper.Cut(cloth, "#8F6DB3", 2.4, shadow: (4, 3, .4), crayon: .25), 0, -12) + Light.Patch(0, -20, 14, 3, "#5D4182", 2, .6) + Group(Icon.Of("diamond_paid", Gem), 0, -32, .7);
    }

    /// <summary>The gloves of the diver, full of diamonds.</summary>
    private static string Hands()
    {
        var gloves = SmoothShape([(-44, -26), (-34, -33), (-25, -20), (-2, -9), (20, -17), (26, -34), (38, -33), (38, -8), (17, 9), (15, 20, 1), (-15, 20, 1), (-17, 9), (-40, -6)]);
        OutlinePoint[][] lines = [[(-36, -13), (-27, -9), (-19, -9)], [(-30, -3), (-21, -1), (-13, -2)], [(24, -12), (20, -5), (12, -1)]];
        return Group(Group(Heap(6, 3, 30, .2, 4), -1, -20) + Paper.Cut(gloves, "#6FA9D2", 2.4, shadow: (3, 3, .35), crayon: .3) + Each(lines, line => Pencil.Line(line, "#37618F", 1.8, .7))
            + Paper.Cut(RoundBox(-19, 12, 38, 11, 4), Gold, 2, shadow: (2, 2, .3)), 0, -16);
    }

    private static string Pouch()
    {
        var bag = SmoothShape([(-20, -42, 1), (-44, -14), (-38, 6), (0, 12), (38, 6), (44, -14), (20, -42, 1)]);
        return Group(Heap(7, 4, 28, .2, 6), 0, -36) + Paper.Cut(bag, "#C9705C", 2.6, shadow: (4, 4, .4), crayon: .3) + Pencil.EdgedStrip([(-22, -37), (0, -33), (22, -37)], Gold, 5);
    }

    private static string Crate() => Group(Heap(13, 6, 28, .2, 8), 0, -34)
        + Paper.Cut(RoundBox(-54, -44, 108, 50, 4), "#C99A62", 2.6, shadow: (4, 4, .4), crayon: .25, inside: Each([-27, -10], y => Pencil.Line([(-60, y), (60, y + 1)], "#8A5A34", 2, .6)))
        + Each([-52, 41], x => Paper.Cut(RoundBox(x, -46, 11, 54, 2), "#B37A4C", 1.6));

    /// <summary>A paper ship full of diamonds, with a whale beside it.</summary>
    private static string Ship()
    {
        var (back, hull) = Wares.PaperBoat();
        var sea = SmoothShape([(-190, 2, 1), (-100, -4), (0, 2), (100, -4), (190, 2, 1), (190, 60, 1), (-190, 60, 1)]);
        return back + Group(Heap(19, 7, 31, .22, 3), 2, -34) + hull + Group(TotemPictures.Of("nami", 66), -138, 8)
            + Clip(RoundBox(-176, -20, 352, 29, 0), Paper.Cut(sea, "#7FB6CE", 2.2, inside: Patterns.Of("sea", sea.Box, "#DDF0F4", 13, .7)));
    }

    private static string LuckyBag()
    {
        var bag = RoundPolygon([(-36, -58), (36, -58), (42, 8), (-42, 8)], 5);
        return Group(Heap(4, 4, 24, 0, 2), -4, -52) + Group(Icon.Of("ticket_silver", Gem), 18, -66, .9, 18)
            + Paper.Cut(bag, "#D8574A", 2.6, shadow: (4, 4, .4), crayon: .25, inside: Patterns.Of("flower", bag.Box, "#F4A594", 20, .6))
            + Paper.Cut(Ellipse(0, -22, 20), "#FFF6E4", 2, "#9F3733") + Text.Write("福", 0, -13, 26, "#B5342C");
    }
}
