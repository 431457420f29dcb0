/*
 * Draws one series of furniture, listed by name in All with the area that a piece covers.
 * Furnishings joins this list with those of the other series, so a name must not occur in two of
 * them. Pieces made with Small are drawn in the small house's scale and enlarged together with
 * their area; the others are drawn here in full size through the given FurniturePen. Parts are
 * joined in painting order, from back to front.
 */
using Rokkaku.Art.Icons;
using static Rokkaku.Art.House.Furnishing;

namespace Rokkaku.Art.House;

/// <summary>The furniture of the festival series.</summary>
public static class FestivalFurniture
{
    /// <summary>
    /// The area has to enclose the drawing, since Furnishings.OnShelf works out scale and position
    /// from it. Small multiplies the area too: the oven's left side at -46 becomes -78.2.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["lantern"] = new(by => by.Cord(0, 0, 34) + by.Put(Icon.Lantern(word: "祭"), 0, 92, 2.3), (-92, -4, 92, 176)),
        ["oven"] = Small(() => Furniture.Oven(106), (-46, -110, 46, 8), 1.7),
        ["candyfloss"] = new(Stall, (-124, -270, 124, 16)),
        ["sunflower"] = Small(() => Furniture.Sunflower(), (-22, -98, 22, 6), 2),
        ["bicycle"] = Small(Furniture.Bicycle, (-50, -66, 50, 8), Size),
        ["fireworks"] = new(Photograph, (-70, -58, 70, 66)),
        ["drum"] = new(Drum, (-96, -164, 96, 10)),
        ["lantern_row"] = new(LanternRow, (-226, -6, 226, 110)),
    };

    private const double Size = 1.9;

    /// <summary>Candy floss, a cloud of sugar; `stick` is the length of its stick.</summary>
    private static string Floss(FurniturePen by, double x, double y, double r, double stick = 0)
    {
        // A radius of 12 or less gets six lobes instead of nine, and no curls.
        int lobes = r > 12 ? 9 : 6;
        // Angles are in radians, and part is a share of the radius, so the cloud keeps its shape
        // at any size.
        OutlinePoint At(double angle, double part, int corner = 0) => (x + r * part * Math.Cos(angle), y + r * part * Math.Sin(angle), corner);
        // A lobe is one inward corner at .87 of the radius and two round points just outside it.
        // With nine lobes these lie 0, 12.8 and 28 degrees into a step of 40.
        var cloud = SmoothShape(Enumerable.Range(0, lobes).SelectMany(i => new[]
        {
            At(i * Math.Tau / lobes - .3, .87, 1), At((i + .32) * Math.Tau / lobes - .3, 1.04), At((i + .7) * Math.Tau / lobes - .3, 1.02),
        }));
        string curls = r <= 12 ? "" : Each<OutlinePoint>([(-.72, -.24), (-.16, -.5), (.3, -.08), (-.42, .26), (.08, .5)], c =>
            Pencil.Line([(x + r * c.X, y + r * c.Y), (x + r * (c.X + .2), y + r * (c.Y - .17)), (x + r * (c.X + .42), y + r * c.Y)], "#E58AA4", 2.2, .7, .3));
        // The stick starts at the cloud's centre and is painted first, so about the length given
        // in `stick` shows below: for r = 19 and stick = 26 it is 45 long, and 19 of that is
        // hidden.
        return (stick > 0 ? by.Part(RoundBox(x - 2.4, y, 4.8, r + stick, 2), "#F4E3C0", 1.4) : "") + by.Part(cloud, "#F9C3D0", 2, FurniturePen.Close, curls, "#E08AA2", lit: .5);
    }

    private static string Stall(FurniturePen by)
    {
        // The hem runs from right to left, because it continues the awning's outline from the
        // right corner. Seven scallops of 32.6 cover its 228 of width.
        var hem = Enumerable.Range(0, 7).SelectMany(i => new OutlinePoint[] { (114 - (i + .5) * 32.6, -190), (114 - (i + 1) * 32.6, -206, 1) });
        // Stripes fan out from 25.2 wide at the top to the 32.6 of a scallop, so that they fill
        // the second, fourth and sixth. They run on to -184, past the lowest point of the hem.
        string stripes = Each([1, 3, 5], i => Paper.Flat(Polygon([(i * 25.2 - 88, -264), (i * 25.2 - 62.8, -264), (i * 32.6 - 81.4, -184), (i * 32.6 - 114, -184)]), Cream));
        // The awning comes last to cover the tops of the posts and the back wall, and the counter
        // hides the ends of the sticks. The sign carries a word if the pen is large, otherwise a
        // small cloud.
        return Each([-94, 83], x => by.Part(RoundBox(x, -214, 11, 214, 3), "#B98050", 2))
            + by.Part(RoundBox(-84, -206, 168, 128, 2), "#FBEBD8", 0, line: Paper.NoLine, inside: Light.Rays(0, -140, 170, 16, "#F9D2C8", .6))
            + Floss(by, -58, -134, 19, 26) + Floss(by, 60, -138, 21, 28) + by.Part(RoundPolygon([(-46, -104), (46, -104), (34, -74), (-34, -74)], 5), "#B9C4CE", 2.2, FurniturePen.Near)
            + by.Part(Ellipse(0, -104, 47, 9), "#DCE4EA", 2) + Floss(by, 0, -148, 44)
            + by.Part(RoundBox(-102, -86, 204, 88, 7), "#4F9A94", 2.6, FurniturePen.Near, CommonParts.Dots((-104, -88, 104, 4), Cream, 3.4, 25, .7)) + by.Part(RoundBox(-108, -94, 216, 13, 5), "#D9A86A", 2.2, FurniturePen.Close)
            + by.Part(RoundBox(-62, -68, 124, 42, 5), Cream, 2, FurniturePen.Close, line: BrownPencil) + (by.IsLarge ? by.Word("わたあめ", 0, -37, 27, "#C2506E") : Floss(by, 0, -48, 15))
            + by.Part(SmoothShape([(-88, -262, 1), (88, -262, 1), (114, -206, 1), .. hem]), "#EB8FA4", 2.6, FurniturePen.Near, stripes, "#B4546E");
    }

    /// <summary>A festival drum, used to store things.</summary>
    private static string Drum(FurniturePen by) => Each([-1, 1], m => by.Part(RoundPolygon([(m * 70, 0), (m * 52, 0), (m * 30, -60), (m * 46, -60)], 3), "#8A5A3A", 2))
        + by.Part(SmoothShape([(-62, -150, 1), (0, -156), (62, -150, 1), (84, -92), (62, -34, 1), (0, -28), (-62, -34, 1), (-84, -92)]), "#B5443A", 2.6, FurniturePen.Near,
            Each([-40, -14, 14, 40], x => Pencil.Line([(x, -160), (x * 1.3, -92), (x, -20)], "#7E2F30", 2, .5)))
        + by.Part(Ellipse(0, -92, 50, 56), "#FFF3DC", 2.6, FurniturePen.Close, line: "#B98A5A") + by.Part(Hexagon(.5).Move(0, -92), "#D65C4D", 0)
        + Repeat(12, i => by.Part(Ellipse(57 * Math.Cos(i * .524), -92 + 63 * Math.Sin(i * .524), 4.4), Gold, 1.2));

    /// <summary>A framed photograph of fireworks.</summary>
    private static string Photograph(FurniturePen by)
    {
        // Twelve rays, .524 radians or about 30 degrees apart, start at .24 of the radius to leave
        // room for the dot.
        static string Burst(double x, double y, double r, string colour) => Repeat(12, i =>
        {
            var (sin, cos) = Math.SinCos(i * .524);
            return Pencil.Firm([(x + r * .24 * cos, y + r * .24 * sin), (x + r * cos, y + r * sin)], colour, 3);
        }) + CommonParts.Dot(x, y, r * .13, "#FFFDF0");
        // The night sky is a little larger than the cream mount that it's drawn in, so it fills
        // the mount to its edges.
        string night = Paper.Flat(RoundBox(-52, -42, 104, 76, 0), "#2E3560") + Burst(-16, -10, 27, "#F7CF5A") + Burst(26, 6, 17, "#F09A8A") + Burst(30, -24, 10, "#9CD0E0");
        return by.Part(RoundBox(-62, -50, 124, 104, 6), "#C08A58", 2.4, FurniturePen.Near) + by.Part(RoundBox(-50, -40, 100, 70, 3), Cream, 1.6, inside: night, crayon: 0)
            + by.Word("ドーン", 0, 45, 13.5, Cream);
    }

    private static string LanternRow(FurniturePen by)
    {
        // A parabola that stands in for a hanging cord: 30 below the nails in the middle, about .5
        // at x = 220. Cord and lanterns both use it, so a change keeps the lanterns on the cord.
        static double Sag(double x) => 30 - x * x / 1640;
        // Fifteen points from -220 to 219.6 trace the cord, which is painted before the five
        // lanterns at -168 to 168.
        return by.Line(Enumerable.Range(0, 15).Select(i => new OutlinePoint(i * 31.4 - 220, Sag(i * 31.4 - 220))), "#7A4A36", 2.6, .9)
            + Repeat(5, i => by.Put(Icon.Lantern(i % 2 == 0 ? "#E8604C" : "#F0B04E", .55), i * 84 - 168, Sag(i * 84 - 168) + 34, 1.2));
    }
}
