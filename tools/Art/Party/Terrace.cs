/*
 * Supplies the surroundings of the set piece as SVG text: the town below, the floor, clouds,
 * fireworks and a table. `Town`, `Floor` and `Clouds` use positions on the page, while `Firework`
 * and `Treats` are drawn around 0, 0 for the caller to place. `Rim` gives the curve of the
 * terrace's edge, which `Floor` uses directly for the stones and through `Ring` for the two
 * surfaces.
 */
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>
/// Draws the terrace on the roof and the town far below it, in the coordinates of the party's page. Also draws fireworks and food.
/// </summary>
internal static class Terrace
{
    private const double Width = PartyRoof.Width, Height = ScreenWidth, Middle = Width / 2;

    /// <summary>Colours of fireworks.</summary>
    public static readonly string[] Warm = ["#F7D774", "#F4A594", "#FFF3DC"], Cold = ["#9CCBE0", "#C8B0DF", "#FFF3DC"];

    /// <summary>A firework, cut from thin strips of paper.</summary>
    public static string Firework(string[] colours, int count = 16)
    {
        // The rings hold parts of the radius, but `Width` is an angle in radians. The outer ring
        // has the smaller one, as the same angle is wider further out: both strips come to about 3
        // units on either side.
        const double Radius = 96;
        (double From, double To, double Width)[] rings = [(.3, .62, .05), (.66, 1, .035)];
        return Light.Patch(0, 0, Radius * .8, Radius * .8, colours[0], Radius * .3, .28) + Each(rings, (ring, k) => Repeat(count, i =>
        {
            OutlinePoint At(double part, double aside = 0)
            {
                // `k * .5` turns the outer ring by half a step, so its rays lie between the inner
                // ones: with 16 rays, by 11.25 degrees.
                var (sin, cos) = Math.SinCos((i + k * .5) * 2 * Math.PI / count + aside);
                return new(Radius * part * cos, Radius * part * sin);
            }
            return Cut(Polygon([At(ring.From), At(ring.To * .9, ring.Width), At(ring.To), At(ring.To * .9, -ring.Width)]), colours[(i + k) % colours.Length], 1.3, NoLine, lit: .3);
        }));
    }

    public static string Clouds() => Hanging.Cloud(90, 262, 1.6, "#8C7BA8") + Hanging.Cloud(1050, 246, 1.9, "#8C7BA8") + Hanging.Cloud(380, 236, 1.1, "#A58BAE");

    /// <summary>Hills with the lit windows of a town.</summary>
    public static string Town(double y, double rise, string colour, int seed)
    {
        var chance = new SeededRandom(seed);
        return Landscape.Hills(y, rise, seed, colour, 400, 9, Width)
            + Repeat(16, _ => Flat(RoundBox(chance.Between(20, Width - 20), y + 18 + chance.Between(0, 16), 5, 6, 1), "#FFDF8A"));
    }

    /// <summary>The floor of the terrace: a parapet of hexagonal stones, and boards that run towards the middle.</summary>
    public static string Floor(double low = Height + 30)
    {
        const int Stones = 24;
        string stones = Repeat(Stones + 1, i =>
        {
            // The cast is needed, since a division of whole numbers would give 0 for all stones
            // but the last.
            var place = Rim((double)i / Stones);
            return Group(Cut(Hexagon(.58), i % 2 == 0 ? "#E6CFA4" : "#D9BC8C", 2.2, shadow: (2, 3, .35), crayon: .2), place.X, place.Y - 20);
        });
        // The spacing grows evenly with depth, from 34 at 350 to 92 at 700. As `low` is in the
        // formula, another lower edge makes the lines longer or shorter but leaves their slope
        // alone.
        string gaps = Repeat(45, i => Xml($"M{Middle + (i - 22) * 34} 350L{Middle + (i - 22) * (34 + 58 * (low - 350) / 350)} {low}"));
        return stones + Cut(Ring(0, 430), "#D2B283", 2.6, shadow: (-3, 4, .35), crayon: .2, step: 9)
            + Cut(Ring(34, low), "#BD8A5C", 2.8, shadow: (-3, 5, .4), crayon: .12, step: 10,
                inside: $"""<path d="{gaps}" stroke="#8A5A3C" stroke-width="2" opacity=".5"/>""" + Light.Patch(Middle, 500, 420, 110, "#FFD98A", 50, .55));
    }

    /// <summary>
    /// The edge runs 30 past the page on both sides, and rises from 372 at its ends to 328 in the
    /// middle.
    /// </summary>
    private static OutlinePoint Rim(double part, double down = 0) => new(-30 + (Width + 60) * part, 372 + down - 44 * Math.Sin(part * Math.PI));

    private static Outline Ring(double down, double low) => SmoothShape([Rim(0, down) with { Corner = true }, .. Enumerable.Range(1, 11).Select(i => Rim(i / 12.0, down)),
        Rim(1, down) with { Corner = true }, (Width + 30, low, 1), (-30, low, 1)]);

    /// <summary>A table with dumplings and a cake on a checked cloth.</summary>
    public static string Treats()
    {
        const string CottonPencil = "#C9A57A";
        string[] dumplings = ["#9CC27A", "#FFFBF0", "#F4B3C0"];
        var icing = SmoothShape([(-48, -72, 1), (-48, -84), (-22, -89), (2, -84), (2, -72, 1), (-8, -66), (-18, -73, 1), (-28, -66), (-38, -73, 1)]);
        // The dumplings step 13 up and 1.5 to the right, which follows the stick's lean of 5 over
        // 46.
        return Light.FloorShade(0, 0, 70) + Cut(RoundPolygon([(-62, -44), (62, -44), (54, 0), (-54, 0)], 5), "#FFFBF0", 2.4, CottonPencil, shadow: (3, 4, .4),
                inside: Patterns.Of("check", (-64, -46, 64, 0), "#E59A8C", 13, .55)) + Cut(FlatCircle(0, -45, 68, .19), Cream, 2.4, CottonPencil)
            + Cut(RoundBox(-46, -82, 46, 34, 7), "#FFF1DC", 2, CottonPencil, shadow: (2, 2, .3)) + Cut(icing, Pink, 1.5, crayon: .2) + Cut(Ellipse(-23, -92, 6.4), Red, 1.4)
            + Each([20, 34, 48], x => Pencil.Line([(x, -46), (x + 5, -92)], "#C08A50", 3, 1, .02)
                + Each(dumplings, (colour, k) => Cut(Ellipse(x + 1.2 + k * 1.5, -56 - k * 13, 7.4), colour, 1.3)));
    }
}
