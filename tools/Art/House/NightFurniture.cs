/*
 * Draws the furniture of one series and lists it by key with the area of each drawing. The
 * fireplace, the bed and the window are drawn with a FurniturePen that is handed to them, while
 * the other five go through Small, which takes a method without a pen. Several of those reuse
 * drawings of Furniture and Interior in night colours. Within a drawing, the order of the sum is
 * the order of painting, from back to front. The window's stars are scattered by a seeded random
 * generator, so the picture comes out the same each time.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.House.Furnishing;

namespace Rokkaku.Art.House;

/// <summary>The furniture of the night series.</summary>
public static class NightFurniture
{
    /// <summary>
    /// Moonlight is shared by the scattered stars, the rug and the shooting star, so changing it
    /// recolours them together.
    /// </summary>
    private const string Night = "#4A4F86", Dusk = "#5B5AA6", Moonlight = "#F7D774", Lilac = "#8A86B8", Cloudy = "#A9A2CC";

    /// <summary>
    /// Areas are left, top, right, bottom around the drawing's own 0, 0. The rug has a radius of
    /// 226 and an area of 232 to each side, which leaves 6 for its outline.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["moon_fireplace"] = new(MoonFireplace, (-116, -258, 116, 14)),
        ["cloud_bed"] = new(CloudBed, (-174, -142, 174, 22)),
        ["night_window"] = new(MilkyWindow, (-104, -122, 104, 112)),
        ["lullaby"] = Small(() => Furniture.Phonograph(Night, Dusk) + Group(Icon.Of("music", 20), 20, -76), (-24, -92, 46, 6), 2),
        ["pot_leaves"] = Small(Interior.Leaves, (-52, -80, 52, 12), 1.6),
        ["star_rug"] = Small(StarRug, (-232, -50, 232, 52), 1),
        ["shooting_star"] = Small(ShootingStar, (-118, -8, 96, 150), 1.1),
        ["vanishing_table"] = Small(VanishingTable, (-80, -126, 80, 17), 1.3),
    };

    /// <summary>
    /// The stars are flat, without a shadow, as they serve as a print on the quilt and as part of
    /// the sky.
    /// </summary>
    private static string Scattered(params (double X, double Y, double Size)[] stars) => Each(stars, s => Paper.Flat(Star(s.X, s.Y, s.Size), Moonlight));

    private static string CloudBed(FurniturePen by)
    {
        // The headboard ends at -40, behind the cloud, which is painted later and hides its lower
        // edge.
        var head = SmoothShape([(-150, -40, 1), (-164, -74), (-146, -104), (-122, -108, 1), (-104, -132), (-74, -124), (-62, -100, 1), (-40, -92), (-36, -50, 1)]);
        // The outline runs from the right along the underside to the left and back over the top.
        // Below, the points near 0 to 7 are the puffs and those near -9 to -15 the notches between
        // them.
        var cloud = SmoothShape([(150, -42), (132, -14), (104, -10), (94, -15, 1), (66, 3), (34, 0), (22, -9, 1), (-10, 7), (-42, 2), (-52, -9, 1), (-84, 3), (-112, -4), (-120, -13, 1), (-148, -22),
            (-156, -46), (-132, -68), (-112, -66, 1), (0, -74), (112, -70, 1), (138, -66)]);
        // The quilt starts at x -46 and leaves the left end free for the pillow.
        var quilt = SmoothShape([(-46, -38, 1), (-44, -74), (-8, -84), (44, -80), (108, -78), (150, -66, 1), (160, -36), (138, -20, 1), (104, -32), (66, -18), (24, -34), (-14, -22)]);
        // The pillow comes before the quilt, whose edge covers the pillow's right end. The pale
        // line follows the quilt's upper edge a little below it, like a seam.
        return by.Part(head, "#E9E6F6", 2.6, FurniturePen.Near, line: Cloudy)
            + by.Part(cloud, "#FBFAFF", 2.8, FurniturePen.Near, line: Cloudy, dim: .16)
            + by.Part(SmoothShape([(-134, -70), (-122, -96), (-84, -102), (-50, -92), (-44, -70), (-84, -60)]), "#FFF3CF", 2.2, FurniturePen.Close, line: "#D9B46A")
            + by.Part(quilt, Dusk, 2.6, FurniturePen.Near, Scattered((-18, -58, 10), (22, -70, 7), (44, -46, 11), (84, -64, 8), (112, -44, 10), (4, -36, 6), (136, -62, 6))
                + Pencil.Line([(-50, -66), (-8, -80), (44, -74), (108, -66), (156, -54)], "#C9C3F0", 5, .8, .05));
    }

    private static string MoonFireplace(FurniturePen by)
    {
        // The spots keep within the moon's radius of 104 around 0, -106, and clear of the eyes at
        // 32 to each side.
        string seas = Each([(-62.0, -142.0, 15.0, 12.0), (66, -160, 11, 9), (78, -92, 16, 13)], s => CommonParts.Oval(s.Item1, s.Item2, s.Item3, s.Item4, "#E9C468", .6));
        // The glow, the outer flame and the inner flame lie on one another in this order. The
        // flames end at 2, where the hearth slab covers them.
        string fire = Light.Patch(0, -10, 44, 40, "#F9B04A", 10, .8) + Paper.Flat(SmoothShape([(-34, 2), (-26, -34, 1), (-12, -20), (0, -64, 1), (13, -24), (26, -40, 1), (34, 2)]), "#F59A3C")
            + Paper.Flat(SmoothShape([(-17, 2), (0, -36, 1), (17, 2)]), "#FFE48A");
        // The moon hides the chimney's lower end, as its top is at -210 and the chimney goes down
        // to -184. The middle point of each eye is lower than its ends, which makes the eyes look
        // closed.
        return by.Part(RoundBox(-14, -244, 28, 60, 4), Lilac, 2.2) + by.Part(RoundBox(-20, -250, 40, 14, 4), "#A6A2D0", 2)
            + by.Part(Ellipse(0, -106, 104), "#FBE3A0", 2.8, FurniturePen.Near, seas, DarkGold)
            + Each([-32, 32], x => by.Line([(x - 13, -128), (x, -121), (x + 13, -128)], "#8A5A24", 4.4)) + by.Line([(-7, -108), (0, -104), (7, -108)], "#8A5A24", 3.4)
            + by.Put(CommonParts.Oval(-52, -110, 9, 6, "#E8705E", .45) + CommonParts.Oval(52, -110, 9, 6, "#E8705E", .45))
            + by.Part(SmoothShape([(-46, 0, 1), (-46, -54), (0, -92), (46, -54), (46, 0, 1)]), "#4A2A40", 2.4, inside: fire, lit: 0) + by.Part(RoundBox(-84, -12, 168, 15, 5), Lilac, 2.4, FurniturePen.Close);
    }

    private static string MilkyWindow(FurniturePen by)
    {
        var pane = SmoothShape([(-70, 90, 1), (-70, -30), (-50, -74), (0, -92), (50, -74), (70, -30), (70, 90, 1)]);
        // The fixed seed keeps the sky the same from run to run. Each star takes five numbers in
        // turn, so an added, removed or reordered call moves the stars that follow.
        var chance = new Random(8);
        string stars = Repeat(84, i =>
        {
            // Each star has its own 84th of the band, so there are no large gaps; the divisor has
            // to match the count given to Repeat. The sum of three random numbers less 1.5 gathers
            // around 0 and stays within 51 after the factor 34.
            double along = (i + chance.NextDouble()) / 84, aside = (chance.NextDouble() + chance.NextDouble() + chance.NextDouble() - 1.5) * 34;
            // The band rises from -80, 86 to 80, -100. Adding aside to both x and y moves a star
            // across it: halfway along, with an aside of 10, it is at 10, 3.
            return CommonParts.Dot(160 * along - 80 + aside, 86 - 186 * along + aside, .8 + chance.NextDouble() * 1.8, "#FFFDF0");
        });
        // The two broad strokes follow the same diagonal as the stars and end outside the pane, so
        // their ends don't show.
        string sky = Light.Radial(10, 10, 130, [(0, "#5F6BB4"), (.6, "#3D4688"), (1, "#262B5C")], -90, -110, 180, 220) + Pencil.Line([(-96, 96), (-34, 34), (22, -30), (96, -116)], "#AEB7EA", 58, .3, .02)
            + Pencil.Line([(-96, 100), (-30, 34), (26, -34), (96, -112)], "#D9DCF8", 24, .36, .02) + stars + Scattered((-38, -44, 10), (42, 46, 8), (-54, 6, 5));
        // The same path is drawn twice, 9 wide in the edge colour and 6 wide in wood, which leaves
        // an outline of 1.5 on both sides. Change both paths together.
        string bars = $"""<path d="M0 -92V90M-70 -4H70" stroke="{Edge}" stroke-width="9"/><path d="M0 -92V90M-70 -4H70" stroke="#B98A56" stroke-width="6"/>""";
        // The frame is the pane enlarged around 0, 90, so its foot stays on the sill while its
        // sides move out by about 12 and its top by about 22.
        return by.Part(pane.Resize((1.17, 1.12), 0, 90), "#B98A56", 2.6, FurniturePen.Near) + by.Part(pane, "#39407E", 2.4, inside: sky, crayon: 0, line: "#8A6446") + by.Put(bars)
            + by.Part(RoundBox(-96, 88, 192, 15, 5), "#C99A62", 2.2, FurniturePen.Close);
    }

    private static string StarRug()
    {
        // The centres keep within the rug's inner oval of 150 by 25. Each star is squashed to .42
        // of its height about its own centre, so that it seems to lie on the floor.
        OutlinePoint[] places = [(-110, -4), (-62, 13), (-40, -14), (8, 10), (44, -12), (80, 12), (116, -3)];
        return Interior.Rug(Night, "#7A72B4") + Each(places, s => Paper.Flat(Star(s.X, s.Y, 17).Resize((1, .42), s.X, s.Y), Moonlight));
    }

    /// <summary>A shooting star on a thread, with a tail of three colours.</summary>
    private static string ShootingStar() => Hanging.Thread(-30, 0, 40) + Light.Patch(-30, 68, 46, 36, "#FFE9A0", 12, .6)
        + Each([(18, "#F9C594"), (0, "#FCE7A6"), (-18, "#C8B0DF")], tail => Paper.SmallPiece(SmoothShape([(-34, 68 + tail.Item1 * .6, 1), (30, 42 + tail.Item1), (84, 12 + tail.Item1, 1), (26, 56 + tail.Item1)]), tail.Item2, null, 1.3))
        + Paper.Cut(Star(-30, 70, 34, .55, 4), Moonlight, 2.2, shadow: (3, 3, .35), crayon: .25, lit: .5) + CommonParts.Face(-30, 68, 1.4);

    /// <summary>A magician's table whose legs have disappeared, with a rabbit in a hat on it.</summary>
    private static string VanishingTable()
    {
        var hat = RoundPolygon([(-20, -98), (20, -98), (17, -58), (-17, -58)], 3);
        // The sparkles take the place of legs. The ears come before the hat, which hides their
        // lower ends, and their x of -7 or 7 is also their turn, so they lean apart. The red band
        // is wider than the hat and is cut to its outline.
        return Light.FloorShade(0, 2, 66)
            + Each([-44, 40], x => CommonParts.Sparkle(x, -22, 8, "#C8B0DF") + CommonParts.Sparkle(x + 8, -8, 4, "#C8B0DF"))
            + Paper.Cut(FlatCircle(0, -46, 72, .24), "#6E4E92", 2.6, shadow: (4, 4, .4), crayon: .2)
                + Paper.Cut(FlatCircle(0, -50, 50, .22), "#C8B0DF", 1.4)
            + Each([-7, 7], x => Paper.SmallPiece(Ellipse(x, -106, 4.4, 14, x), "#FFF6F2", null, 1.3, "#C9A99A")) + Paper.Cut(FlatCircle(0, -58, 31, .24), "#3A3444", 1.6, shadow: (2, 1.6, .35))
            + Paper.Cut(hat, "#4A4458", 1.6, crayon: .2, inside: Paper.Flat(RoundBox(-24, -70, 48, 8, 0), Red));
    }
}
