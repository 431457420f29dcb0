/*
 * Gathers the starting furniture in one table from two sources. Entries made with Small take a
 * drawing from elsewhere, such as Furniture or Interior, with a box and a number for its size. The
 * others name a method below, which draws with a FurniturePen at full size and adds its parts from
 * back to front.
 */
using Rokkaku.Art.Pages;
using static Rokkaku.Art.House.Furnishing;

namespace Rokkaku.Art.House;

/// <summary>The furniture with which every player begins.</summary>
public static class StarterFurniture
{
    /// <summary>
    /// Shared by mirror, phonograph, sofa and plant, so that they keep their sizes relative to each
    /// other.
    /// </summary>
    private const double Grown = 2.1;

    /// <summary>
    /// The box of the three pot plants. It must stay above the table, because static fields are set
    /// in the order of the text and the table reads it while it is being built.
    /// </summary>
    private static readonly Box Pot = (-52, -80, 52, 12);

    /// <summary>
    /// Boxes of Small entries use the drawing's own units: the table, 78 wide, has one from -46 to
    /// 46. Lambdas wrap calls with arguments, as well as methods with optional ones, which cannot
    /// stand for a function without parameters.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["window"] = Small(() => Group(Furniture.Window(), 0, 27), (-32, -32, 32, 35), 2.7),
        ["picture"] = Small(() => Furniture.Picture("heart"), (-19, -19, 19, 20), 3),
        ["mirror"] = Small(Furniture.Mirror, (-32, -90, 32, 6), Grown),
        ["lamp"] = new(Lamp, (-128, -4, 128, 216)),
        ["phonograph"] = Small(() => Furniture.Phonograph(), (-22, -66, 42, 6), Grown),
        ["sofa"] = Small(() => Furniture.Sofa(), (-58, -58, 58, 6), Grown),
        ["table"] = Small(() => Furniture.Table(78, 40, top: Group(Interior.Tulip(), 0, 2, .62)) + Group(PracticeRoom.Book(true), -30, 1, .27), (-46, -88, 46, 8), 2),
        ["bed"] = new(BedForTwo, (-112, -120, 112, 14)),
        ["box"] = new(AnythingBox, (-98, -190, 98, 16)),
        ["tea_table"] = Small(Interior.TeaTable, (-80, -104, 80, 17), 1.25),
        ["pot_tulip"] = Small(Interior.Tulip, Pot, 1.5),
        ["pot_fern"] = Small(Interior.Fern, Pot, 1.6),
        ["pot_cactus"] = Small(Interior.Cactus, Pot, 1.6),
        ["plant"] = Small(() => Furniture.Plant(height: 58), (-32, -70, 32, 6), Grown),
        ["rug"] = Small(() => Interior.Rug(), (-232, -50, 232, 52), 1),
    };

    /// <summary>
    /// The bulb comes before the shade, which hides its upper part, and the cord runs to 34, below
    /// the shade's top at 30.
    /// </summary>
    private static string Lamp(FurniturePen by) => by.Line([(0, 0), (0, 34)], "#5B3F34", 3.4) + by.Shine(0, 96, 70) + by.Part(Ellipse(0, 88, 20, 19), "#FFFBE6", 2, line: Gold)
        + by.Part(SmoothShape([(-62, 76, 1), (-40, 42), (0, 30), (40, 42), (62, 76, 1), (0, 84)]), "#E8924A", 2.6, FurniturePen.Near, lit: .4);

    /// <summary>A bed for two, with a patchwork blanket.</summary>
    private static string BedForTwo(FurniturePen by)
    {
        string[] colours = ["green", "yellow", "orange", "white", "pink"];
        // Stepping by 2 across and 3 down, modulo 5, gives neighbours that share a side different
        // colours; equal ones meet only at corners. Patch (0, 0) is green, (1, 0) orange, (0, 1)
        // white and (1, 1) green again. The 5 must match the number of colours.
        string patches = Repeat(6, i => Repeat(4, j => Paper.Flat(RoundBox(i * 24 - 30, j * 24 - 78, 24, 24, 0), Panels[colours[(i * 2 + j * 3) % 5]].Light)));
        // The mattress overlaps both end boards, and the blanket comes last to cover the near
        // pillow's edge.
        return by.Part(RoundBox(-104, -112, 20, 112, 7), "#B98050", 2.2, FurniturePen.Near) + by.Part(RoundBox(86, -80, 18, 80, 6), "#B98050", 2.2, FurniturePen.Near)
            + by.Part(RoundBox(-92, -50, 186, 34, 4), Cream, 2, line: "#C9A57A")
            + Each([(-58.0, -74.0, "#F9D3C6"), (-40, -60, "#FFFDF4")], p => by.Part(SmoothShape([(p.Item1 - 26, p.Item2 + 12), (p.Item1 - 20, p.Item2 - 18), (p.Item1 + 14, p.Item2 - 20),
                (p.Item1 + 24, p.Item2 + 6), (p.Item1, p.Item2 + 16)]), p.Item3, 2, FurniturePen.Close, line: "#C9A57A"))
            + by.Part(SmoothShape([(-22, -18, 1), (-16, -62), (30, -68), (88, -58, 1), (94, -12, 1), (40, -8)]), "#BFDA9F", 2.4, FurniturePen.Close,
                patches);
    }

    /// <summary>A box full of toys and other things.</summary>
    private static string AnythingBox(FurniturePen by) => by.Part(RoundPolygon([(-30, -70), (-56, -148), (-44, -152), (-16, -70)], 3), "#C99A62", 1.8) + by.Part(Star(-52, -158, 25), Gold, 2.2, FurniturePen.Close)
        + by.Part(Ellipse(26, -92, 30), Blue, 2.2, FurniturePen.Close, Paper.Flat(RoundBox(-10, -100, 80, 14, 0), Cream)) + by.Rod([(58, -66), (70, -106), (60, -130), (76, -146)], "#5B5159", 10)
        + by.Part(RoundBox(-84, -80, 168, 82, 7), "#D0A671", 2.6, FurniturePen.Near, Pencil.Line([(-90, -40), (90, -40)], "#8A6446", 2, .5))
        + by.Part(RoundBox(-90, -86, 180, 17, 6), "#E0BC8A", 2.2, FurniturePen.Close) + by.Part(Hexagon(.5).Move(0, -36), Cream, 2, FurniturePen.Close, line: BrownPencil) + by.Word("？", 0, -24, 34, "#B5443A");
}
