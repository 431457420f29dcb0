using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of a story card: a page of the picture book, which shows the story's map.</summary>
internal static class StoryParts
{
    /// <summary>Where the stones of the battles lie on the map.</summary>
    private static readonly OutlinePoint[] Places = [(98, 716), (226, 730), (356, 708), (482, 690), (538, 612), (424, 578), (300, 566), (176, 536), (214, 462)];

    public static readonly Box PageField = (20, 198, 620, 792);

    private static readonly Outline Picture = RoundBox(26, 204, 588, 582, 20);

    private const string Morning = "#FFE2A8";
    private const string Evening = "#F2A27E";
    private const string Night = "#7E88D2";

    /// <summary>For each story: the villains on the mountain, and the colour and depth of the light.</summary>
    public static readonly OrderedDictionary<string, (string Who, string Colour, double Depth)> Pages = new()
    {
        ["opening"] = ("crumple", Morning, .4),
        ["balloons"] = ("tenchi", Morning, 0),
        ["tests"] = ("baribari", Evening, .3),
        ["notice"] = ("baribari", Morning, .6),
        ["staples"] = ("gachin", Night, .8),
        ["cranes"] = ("tsumori", "#D8E6FF", .7),
        ["edge"] = ("hashikko", Evening, .5),
        ["soiree"] = ("betarina", Night, .7),
        ["homework"] = ("yamazumi", Evening, .7),
        ["zero"] = ("crumple", Evening, .4),
        ["practice"] = ("crumple", Morning, 0),
        ["sweeping"] = ("crumple", Morning, .7),
        ["tidying"] = ("hashikko", Morning, 0),
        ["scrubbing"] = ("baribari betarina", Night, .75),
        ["contest"] = ("tenchi", Night, .8),
        ["bread"] = ("betarina", Morning, .5),
        ["recital"] = ("tenchi", Morning, .5),
        ["backstage"] = ("hashikko", Night, .6),
        ["encore"] = ("betarina", "#FFD6E0", .5),
        ["lost"] = ("hashikko", Night, .85),
        ["sharing"] = ("baribari", Morning, .2),
        ["upside"] = ("tenchi", "#D8E6FF", .8),
        ["rehearsal"] = ("gachin", Morning, .3),
        ["waiting"] = ("yamazumi", Evening, .5),
        ["winning"] = ("tsumori", "#FFD6E0", .6),
        ["starlight"] = ("hashikko", Night, .9),
    };

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["book"] = ((0, 0, ScreenWidth, ScreenHeight), Book),
        ["map"] = (PageField, () => Map(StoryMap.Land())),
    };

    /// <summary>The open book on its table, with the pages below the current one.</summary>
    private static string Book() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#A9764A")
        + Repeat(16, i => $"""<path d="M0 {68 + i * 62}Q320 {76 + i * 62} 640 {65 + i * 62}" stroke="#7E5232" stroke-width="2" opacity=".45" fill="none"/>""")
        + Cut(RoundBox(-30, 82, 700, 908, 16), "#8F3F3A", 3, shadow: (6, 8, .5), crayon: .2)
        + Repeat(4, i => Cut(RoundBox(-20 - i, 90 + i * 2, 680 - i * 8, 896, 10), i % 2 == 0 ? "#E8D6B4" : "#F3E6CC", 1.4, NoLine, shadow: (1, 1.4, .25)))
        + Leaf();

    /// <summary>A page of the book without its picture.</summary>
    public static string Leaf() => Cut(RoundBox(14, 94, 612, 916, 12), PaperCream, 2.6, NoLine, shadow: (3, 4, .4), lit: .4, dim: .02);

    /// <summary>The map of a story by its name.</summary>
    public static string Page(string name)
    {
        var (who, colour, depth) = Pages[name];
        // At night the villains are drawn again over the darkness, as if lit by the stage.
        return Map(StoryMap.Land(who, false), StoryMap.Hour(colour, depth) + (colour == Night ? StoryMap.Resident(who) : ""));
    }

    private static string Map(string land, string hour = "")
    {
        const string Wall = "#F3E2C4";
        OutlinePoint[] road = [(20, 742), .. Places, (300, 430), (360, 404)];
        return Bordered(Picture, Edge, 7) + Clip(Picture, land + StoryMap.Road(road) + Landscape.House(150, 672, 1.1, Wall, "#C9705C")
                + Landscape.House(288, 664, .95, Wall, "#6E93AE") + Landscape.Tree(52, 664, 1) + Landscape.Tree(420, 656, .9) + hour)
            + Pencil.Inside(Picture, "#B58A66", 1.6, 1, .6, 3, 7);
    }

    public static string PawnFoot() => Cut(FlatCircle(0, 0, 30, .4), "#E3AE62", 2.2, shadow: (3, 3, .4), crayon: .2);

    /// <summary>The arrow that bobs above the player's pawn.</summary>
    public static string Pointer() => Cut(RoundPolygon([(-14, -16), (14, -16), (0, 6)], 4), "#E8604C", 2.6, shadow: (2, 2, .4));
}
