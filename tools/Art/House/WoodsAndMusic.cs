/*
 * Draws a woodland hideout and a music room as strings of picture markup. The table links a key to
 * its drawing method and box, and the method turns a FurniturePen and fixed coordinates into one
 * string. Parts are added from back to front, so a joint or a loose end is hidden by whatever is
 * painted after it. Details that belong within a part, such as the view through the knothole, are
 * built first and passed in as its inside.
 */
namespace Rokkaku.Art.House;

/// <summary>The furniture of two series: a hideout in the woods, and a music room.</summary>
public static class WoodsAndMusic
{
    /// <summary>
    /// Bark, Sawn and Moss tie the owl house to the knothole, and Plum ties the score to the piano,
    /// which also mixes its darker and lighter parts from it.
    /// </summary>
    private const string Bark = "#A9794E", Sawn = "#E6C492", Moss = "#7FA65E", Plum = "#9A5A78";

    /// <summary>
    /// Owl house and cymbals hang from y = 0, knothole and score lie round it, and the other four
    /// stand on it. The box must hold the whole drawing with some room to spare.
    /// </summary>
    public static readonly OrderedDictionary<string, Furnishing> All = new()
    {
        ["owl_house"] = new(OwlHouse, (-72, -6, 72, 164)),
        ["knothole"] = new(Knothole, (-88, -78, 88, 88)),
        ["tent"] = new(Tent, (-136, -226, 136, 12)),
        ["mushroom"] = new(Mushroom, (-72, -108, 72, 22)),
        ["cymbals"] = new(Cymbals, (-126, -6, 126, 156)),
        ["score"] = new(Score, (-86, -66, 86, 74)),
        ["piano"] = new(Piano, (-116, -190, 116, 12)),
        ["ukulele"] = new(Ukulele, (-48, -166, 48, 17)),
    };

    /// <summary>A birdhouse with an owl inside.</summary>
    private static string OwlHouse(FurniturePen by) => by.Cord(0, 0, 30) + by.Part(RoundBox(-44, 64, 88, 80, 6), Sawn, 2.4, FurniturePen.Near, Each([86, 106, 126], y => Pencil.Line([(-50, y), (50, y)], Bark, 1.8, .5)))
        + by.Part(Ellipse(0, 102, 25), "#4A3430", 2.2) + Each([-1, 1], m => by.Put(CommonParts.Dot(m * 9.4, 100, 7.6, "#FFE48A") + CommonParts.Dot(m * 9.4, 100, 3.6, Ink)))
        + by.Rod([(0, 132), (0, 146)], Bark, 5) + by.Part(RoundPolygon([(-62, 72), (0, 24), (62, 72), (50, 80), (-50, 80)], 5), Moss, 2.6, FurniturePen.Near);

    private static string Knothole(FurniturePen by)
    {
        // The second number scales a tree's height and width but not its foot, which stays at y =
        // 24: 1.3 puts the top at -62.4 and the sides 31.2 from the middle. The ground is painted
        // last and covers the feet.
        string woods = Paper.Flat(RoundBox(-60, -60, 120, 120, 0), "#CFE3D0") + Each([(-34.0, 1.0), (30, 1.3), (2, .8)], t => Paper.Flat(SmoothShape([(t.Item1, -48 * t.Item2, 1), (t.Item1 + 24 * t.Item2, 24), (t.Item1 - 24 * t.Item2, 24)]), "#8DB585"))
            + Paper.Flat(Ellipse(0, 44, 70, 24), Moss);
        // The pale ellipse is 11 larger than the hole in both directions, which leaves an even
        // ring of cut wood.
        return by.Part(SmoothShape([(-74, 4), (-62, -50), (-10, -70), (48, -60), (76, -10), (64, 46), (12, 70), (-50, 60)]), Bark, 2.8, FurniturePen.Near) + by.Part(Ellipse(0, 0, 54, 50), Sawn, 2) + by.Part(Ellipse(0, 0, 43, 39), "#CFE3D0", 2, inside: woods, crayon: 0)
            + by.Part(SmoothShape([(30, 46, 1), (34, 22), (50, 8), (64, 18), (56, 28), (58, 46, 1)]), "#C98250", 2, FurniturePen.Close);
    }

    /// <summary>A tent with a pair of eyes inside.</summary>
    private static string Tent(FurniturePen by) => by.Rod([(0, -170), (0, -216)], Bark, 5) + by.Part(SmoothShape([(2, -216, 1), (44, -204, 1), (2, -190, 1)]), Red, 1.8, FurniturePen.Close)
        + by.Part(RoundPolygon([(0, -184), (124, -2), (-124, -2)], 8), "#E9B46A", 2.8, FurniturePen.Near, Each([-90, -45, 0, 45, 90], x => Pencil.Line([(0, -186), (x, 0)], "#FBE2B0", 16, .6, .02)))
        + by.Part(RoundPolygon([(0, -150), (46, -2), (-46, -2)], 4), "#5B4038", 2.2) + by.Put(CommonParts.Dot(-9, -42, 5, "#FFE48A") + CommonParts.Dot(9, -42, 5, "#FFE48A"))
        + Each([-1, 1], m => by.Part(SmoothShape([(0, -152, 1), (m * 30, -86), (m * 54, -2, 1), (m * 38, -2, 1), (m * 14, -74)]), "#F4CE92", 2, FurniturePen.Close));

    /// <summary>
    /// The cap follows the stem and hides its upper edge. The face at -28 sits between the cap's
    /// lowest point, -38, and the foot.
    /// </summary>
    private static string Mushroom(FurniturePen by) => by.Part(SmoothShape([(-22, -50, 1), (22, -50, 1), (28, -16), (20, 0), (-20, 0), (-28, -16)]), "#FFF6E4", 2.4, FurniturePen.Near, line: "#C9B08C") + by.Put(CommonParts.Face(0, -28, 1.6))
        + by.Part(SmoothShape([(-60, -46, 1), (-50, -80), (0, -98), (50, -80), (60, -46, 1), (0, -38)]), "#D95A4E", 2.8, FurniturePen.Near, Each([(-30.0, -62.0, 9.0), (4, -78, 10), (34, -58, 8), (-4, -50, 6)], s => CommonParts.Dot(s.Item1, s.Item2, s.Item3, "#FFF6E4")));

    /// <summary>A lamp of three hanging cymbals.</summary>
    private static string Cymbals(FurniturePen by) => Each([(-66.0, 70.0), (60, 54), (0, 92)], c => by.Cord(c.Item1, 0, c.Item2 - 12) + by.Shine(c.Item1, c.Item2 + 8, 34)
        + by.Part(FlatCircle(c.Item1, c.Item2, 48, .3), Gold, 2.4, FurniturePen.Near, $"""<ellipse cx="{c.Item1}" cy="{c.Item2}" rx="30" ry="9" fill="none" stroke="#AD7420" stroke-width="1.6" opacity=".6"/>""") + by.Part(Ellipse(c.Item1, c.Item2 - 6, 12, 8), PaleGold, 1.6));

    private static string Score(FurniturePen by)
    {
        // Five lines, 11 apart, from y = -24 to 20.
        string lines = Repeat(5, i => Pencil.Firm([(-60, i * 11 - 24), (60, i * 11 - 24)], "#8A7A68", 1.6));
        // The stem stands 6 right of the centre, inside the head's half-width of 7, so that the
        // two join.
        string notes = Each([(-40.0, 6.0), (-16, -5), (8, 12), (34, -10)], n => Paper.Flat(Ellipse(n.Item1, n.Item2, 7, 5.4, -18), Ink) + Pencil.Firm([(n.Item1 + 6, n.Item2), (n.Item1 + 6, n.Item2 - 26)], Ink, 2.4));
        // Notes come after the lines so that the heads cover them, and the heart is put on top of
        // the finished sheet.
        return by.Part(RoundBox(-76, -56, 152, 116, 6), Plum, 2.6, FurniturePen.Near) + by.Part(RoundBox(-66, -46, 132, 96, 3), "#FFFBF0", 1.8, inside: lines + notes, line: "#C9A57A", crayon: 0) + by.Put(Group(Signs.Of("heart", Red, 12), 46, 36, turn: 12));
    }

    /// <summary>A piano with a sheet of music.</summary>
    private static string Piano(FurniturePen by)
    {
        // These left edges match lines between the white keys below, at i * 18 - 98. The lines at
        // -44 and 28 get no black key, which makes groups of two, three and two. A new key width
        // must be carried over to this list.
        string black = Each([-80, -62, -26, -8, 10, 46, 64], x => Paper.Flat(RoundBox(x, -100, 10, 12, 1), "#4A3A3A"));
        // The legs come first and the ledge last, so the ledge, from -80 to -58, covers the leg
        // tops at -72.
        return Each([-92, 80], x => by.Part(RoundBox(x, -72, 12, 72, 3), Darker(Plum, .2), 2)) + by.Part(RoundBox(-104, -180, 208, 92, 8), Plum, 2.8, FurniturePen.Near) + by.Part(RoundBox(-86, -166, 172, 52, 4), Lighter(Plum, .16), 1.8)
            + by.Part(RoundBox(-34, -158, 68, 40, 2), "#FFFBF0", 1.6, FurniturePen.Close, Repeat(4, i => Pencil.Firm([(-28, i * 8 - 150), (28, i * 8 - 150)], "#8A7A68", 1.4)), "#C9A57A")
            + by.Part(RoundBox(-108, -102, 216, 22, 5), "#FFFDF4", 2.4, FurniturePen.Close, Repeat(12, i => Pencil.Firm([(i * 18 - 98, -104), (i * 18 - 98, -78)], "#B9A78C", 1.4)) + black, "#8A6A6A")
            + by.Part(RoundBox(-104, -80, 208, 22, 4), Darker(Plum, .1), 2.2);
    }

    /// <summary>
    /// The neck reaches down to -58, behind the body that starts at -84, so no gap shows. The
    /// strings come last and run from the head, over the sound hole, to the bridge at -18.
    /// </summary>
    private static string Ukulele(FurniturePen by) => by.Part(RoundBox(-8, -150, 16, 92, 3), "#8A5A3A", 2) + by.Part(RoundBox(-13, -162, 26, 22, 4), "#8A5A3A", 2, FurniturePen.Close)
        + by.Part(SmoothShape([(0, -84), (26, -76), (24, -52), (36, -30), (28, -4), (0, 2), (-28, -4), (-36, -30), (-24, -52), (-26, -76)]), "#E0A45A", 2.8, FurniturePen.Near) + by.Part(Ellipse(0, -44, 11), "#5B3A2A", 1.6) + by.Part(RoundBox(-14, -18, 28, 7, 2), "#8A5A3A", 1.2)
        + Each([-4.5, -1.5, 1.5, 4.5], x => by.Line([(x, -144), (x, -16)], "#FFFDF4", 1.2, .9));
}
