/*
 * Makes festive outfits from the colours and measures that the Tailor holds. Each public method
 * draws a lower and an upper part, gives them to Wear, and then changes single properties of the
 * resulting Outfit, such as sleeves and shoes. The parts share one set of axes: y = 0 lies near
 * the belt, top is a negative height above it, leg a positive one below it, and w stretches
 * widths. Lower and upper parts overlap around y = 0, so a change to one edge must leave the other
 * covering it.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Clothes for celebrations.</summary>
internal sealed partial class Tailor
{
    /// <summary>
    /// Colours the collar of the Hanten, and also the shoes of Hanten and Tails.
    /// </summary>
    private const string DarkCollar = "#3E3448";

    public Outfit Happi() => Wear(HappiSkirt(), HappiJacket()) with { Sleeves = SleeveCut.Short, Forearm = skin, Shoes = ("geta", "#B98050") };

    private string HappiSkirt()
    {
        // The fixed 2 is added after scaling, so the skirt keeps the same margin at the waist for
        // any w. With w = 1 it runs from -26 to 26 there, and from -31 to 30 at the hem.
        var skirt = SmoothShape([(-24 * w - 2, -5), (24 * w + 2, -5), (30 * w, 22, 1), (0, 27), (-31 * w, 22, 1)]);
        // The shorts reach y = 36, below the skirt's 27, and the point at (1, 31) cuts the gap
        // between the legs. They are drawn first, so only their lower part shows.
        var shorts = RoundPolygon([(-19 * w, 6), (20 * w, 6), (24 * w, 35), (3, 36), (1, 31), (-2, 36), (-23 * w, 35)], 3);
        string hem = Band([(-34 * w, 15), (0, 20.5), (33 * w, 15)], trim, 5.4) + Each([-17, -3, 11], x => Flat(Star(x, 5.5, 4.4, .45, .5, 4), trim));
        return Cut(shorts, Cotton, 1.5, CottonPencil) + Cut(skirt, cloth, 1.8, inside: hem, shadow: (2, 1.5, .3), crayon: .25);
    }

    private string HappiJacket()
    {
        string shirt = Inside([(-9, top - 6), (12, top - 6), (7, top * .45), (2, top * .45)], Cotton);
        string collar = Band([(-10, top - 2), (1, top * .5), (5, 8)], "#4A3040", 6) + Band([(13, top - 2), (10, top * .5), (7, 8)], "#4A3040", 6);
        var sash = SmoothShape([(-24 * w - 1.5, -8, 1), (0, -4.5), (24 * w + 1.5, -8, 1), (24 * w + 2.5, 1, 1), (0, 5), (-24 * w - 2.5, 1, 1)]);
        // The sash is Cotton, so a stripe in a Cotton trim would vanish on it. In that case a
        // fixed orange takes its place. The strings are compared exactly, so the same colour in
        // other letter case does not count as equal.
        string stripe = Band([(-30, -4), (0, -.5), (30, -4)], trim == Cotton ? "#E0A24C" : trim, 2.2);
        return Cut(Torso(2), cloth, 1.8, inside: shirt + collar, crayon: .2) + Cut(sash, Cotton, 1.3, CottonPencil, inside: stripe, shadow: (1.4, 1, .3));
    }

    /// <summary>A short coat that is open in front, where it shows the belly band.</summary>
    public Outfit Hanten() => Wear(HantenTrousers(), HantenJacket(), "#4C5470") with
    {
        Sleeves = SleeveCut.Short,
        Forearm = skin,
        Shoes = ("shoe", DarkCollar),
    };

    private string HantenJacket()
    {
        // Twelve threads stand 7 apart, from x = -40 to 37. Each leans outwards by 4 percent on
        // its way down, so the first ends at -41.6.
        string threads = Pencil.Strands(Enumerable.Range(0, 12).Select(i => -40 + i * 7).Select(x => new OutlinePoint[] { (x, top), (x * 1.04, 8) }), CottonPencil, 1.6, .5);
        var left = SmoothShape([(-7, top - 4), (-21 * w, top + 5), (-27 * w, top * .45), (-27 * w - 4, 8, 1), (-13 * w, 9, 1), (-9 * w, top * .4), (-2, top + 4, 1)]);
        var right = SmoothShape([(9, top - 4), (21 * w, top + 5), (26 * w, top * .45), (27 * w + 2, 8, 1), (18 * w, 9, 1), (15 * w, top * .4), (8, top + 4, 1)]);
        // The ribbons repeat the inner edges of the two panels, so these points have to change
        // together. They come last to cover the cut edges.
        return Cut(Torso(4), "#F3E2C4", 1.8, CottonPencil, inside: threads)
            + Each([left, right], side => Cut(side, cloth, 1.6, crayon: .2, shadow: (1.6, 1.4, .3)))
            + Ribbon([(-2, top + 1), (-9 * w, top * .4), (-13 * w, 8)], DarkCollar, 5.4, 8) + Ribbon([(8, top + 1), (15 * w, top * .4), (18 * w, 8)], DarkCollar, 5.4, 8);
    }

    private string HantenTrousers()
    {
        // Hanten gives this same colour to Wear, and the two have to stay equal for the trousers
        // to match. The point at leg * .34 splits the shape into two legs.
        var trousers = RoundPolygon([(-24 * w, -6), (24 * w, -6), (26 * w, leg * .5), (4, leg * .52), (1, leg * .34), (-2, leg * .52), (-26 * w, leg * .5)], 5);
        var belly = SmoothShape([(-25 * w, -7), (25 * w, -7), (25 * w, 3), (0, 7), (-25 * w, 3)]);
        // The inner corners at -13 * w and 18 * w are those of the jacket's panels, so the open
        // front continues below the belt and shows the band and the trousers.
        var left = SmoothShape([(-27 * w - 4, -2, 1), (-13 * w, -3, 1), (-15 * w, 21, 1), (-32 * w - 2, 17, 1)]);
        var right = SmoothShape([(18 * w, -3, 1), (27 * w + 2, -2, 1), (31 * w + 2, 17, 1), (20 * w, 21, 1)]);
        // One band serves both panels and is cut by their outlines, so its two pieces line up
        // across the opening.
        string hem = Band([(-36 * w, 11), (0, 17), (36 * w, 11)], trim, 3.6);
        return Cut(trousers, "#4C5470", 1.6, crayon: .25) + Cut(belly, "#F3E2C4", 1.2, CottonPencil, .9)
            + Each([left, right], side => Cut(side, cloth, 1.6, inside: hem, shadow: (1.8, 1.4, .3), crayon: .2));
    }

    public Outfit Hakama() => Wear(HakamaSkirt(), HakamaTop(), "#6A4A3A") with
    {
        Sleeves = SleeveCut.Kimono,
        Cuff = cloth,
        Shoes = ("boot", "#7A4A36"),
        Swing = .45,
        Drop = leg * .8,
    };

    private string HakamaTop()
    {
        const string CordColour = "#C9504A";
        string neck = Flat(Polygon([(-4, top - 8), (12, top - 8), (4, top + 16)]), skin);
        var belt = SmoothShape([(-25 * w, -12, 1), (0, -8), (25 * w, -12, 1), (25 * w, 2, 1), (0, 6), (-25 * w, 2, 1)]);
        // The collar crosses with the ribbon from the left shoulder on top. The belt follows,
        // because it hides the lower ends of both at y = 4 and 2, and the knot goes over the belt.
        return Cut(Torso(), cloth, 1.8, "#B9A48A", inside: neck, crayon: .25)
            + Ribbon([(14, top - 4), (5, top + 18), (-20, 4)], trim, 5.6, 8.4) + Ribbon([(-9, top - 4), (3, top + 16), (24, 2)], trim, 5.6, 8.4)
            + Ribbon([(-19 * w, top + 9), (-2, top + 26), (22 * w, top * .3)], CordColour, 3.4, 6)
            + Cut(belt, trim, 1.3, shadow: (1.5, 1.2, .3)) + Cut(RoundBox(-3, -9, 13, 11, 3), CordColour, 1.2, lineWidth: .9);
    }

    private string HakamaSkirt()
    {
        var skirt = SmoothShape([(-24 * w, -6, 1), (24 * w, -6, 1), (34 * w, leg * .4), (41 * w, leg * .82, 1), (2, leg * .87), (-41 * w, leg * .82, 1), (-34 * w, leg * .4)]);
        return Cut(skirt, trim, 1.9, inside: Folds([-32, -20, -7, 8, 21, 33], 0, leg * .86, Lighter(trim, .35), 2.2, .7), crayon: .25);
    }

    /// <summary>A costume of two rice cakes.</summary>
    public Outfit RiceCakes() => Wear(LowerCake(), UpperCake(), cloth) with
    {
        Forearm = cloth,
        Cuff = "#F3D6A6",
        Shoes = ("shoe", trim),
        LegSpread = .8,
        Swing = .6,
    };

    /// <summary>
    /// The numbers are fixed, so this cake does not follow w or leg. Its upper edge, at y = -12 to
    /// -8, lies under the upper cake, which reaches down to 3.
    /// </summary>
    private string LowerCake() =>
        Cut(SmoothShape([(-24, -8), (0, -12), (26, -8), (45, 8), (44, 22), (24, 28), (0, 29), (-24, 28), (-43, 22), (-44, 8)]),
            cloth, 2, CottonPencil, 1.3, crayon: .3, dim: .14, shadow: (2, 1.5, .3));

    private string UpperCake()
    {
        const string CordColour = "#D8574A";
        var cake = SmoothShape([(-14, top - 2), (16, top - 2), (34, top + 12), (33, -6), (18, 2), (0, 3), (-17, 2), (-32, -6), (-32, top + 12)]);
        OutlinePoint[] cord = [(-33, -8), (0, 0), (34, -8)];
        // The cord is drawn twice on the same points, 7 wide in the edge colour and then 4 wide,
        // which leaves a rim of 1.5 on both sides. The bow is one shape mirrored around x = 4: its
        // loops reach -11 for side = -1 and 19 for side = 1.
        return Cut(cake, cloth, 2, CottonPencil, 1.3, crayon: .3, dim: .14, shadow: (2.6, 1.8, .35))
            + Pencil.Line(cord, Edge, 7, 1, .05) + Pencil.Line(cord, CordColour, 4, 1, .05)
            + Each([-1, 1], side => Cut(SmoothShape([(4, -4, 1), (4 + side * 9, -13), (4 + side * 15, -6), (4 + side * 9, 0)]), CordColour, 1.1, lineWidth: .8)
                + Pencil.Line([(4, -3), (4 + side * 6, 6), (4 + side * 10, 9)], CordColour, 3, 1, .1));
    }
}
