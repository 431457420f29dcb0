/*
 * Composes the story screen as named layers, from the table and book up to the header and footer.
 * The places set the course of the road, the stones and the spot of the pawn, so the three agree.
 * Scene shows the party landscape without a tint, while Page draws the map of a named story with
 * its own villains and light. Both go through Map, which clips the landscape to the picture's
 * outline. Drawings are strings of markup joined with `+`, so what comes later in a string is
 * painted on top.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>A story card is a page of the picture book, and the page is the map.</summary>
internal static class StoryScreen
{
    /// <summary>
    /// `X` and `Y` are screen coordinates, and `Size` scales the stone only: the pawn keeps its own
    /// scale wherever it stands.
    /// </summary>
    private sealed record Place(double X, double Y, double Size, PlaceState State);

    /// <summary>
    /// The order is that of the road, from the front of the landscape to the mountain, and the
    /// sizes shrink along it from 1 to .7. One place, and no more, must be `Now`, because Scene
    /// picks it with Single, which throws on none or on several.
    /// </summary>
    private static readonly Place[] Places = [
        new(98, 716, 1, PlaceState.Gold), new(226, 730, 1, PlaceState.Gold), new(356, 708, .98, PlaceState.Won), new(482, 690, .95, PlaceState.Gold),
        new(538, 612, .88, PlaceState.Now), new(424, 578, .84, PlaceState.Open), new(300, 566, .8, PlaceState.Shut), new(176, 536, .76, PlaceState.Shut),
        new(214, 462, .7, PlaceState.Shut)];

    /// <summary>
    /// Reaches from 26, 204 to 614, 786. The field of the map layer is 6 units larger on each side,
    /// so change the two together.
    /// </summary>
    private static readonly Outline Picture = RoundBox(26, 204, 588, 582, 20);

    /// <summary>
    /// The tints are multiplied over the map by StoryMap.Hour, with the depth as opacity. A depth
    /// of 0 leaves the map untinted, as in "balloons", whatever the colour.
    /// </summary>
    private const string Morning = "#FFE2A8";
    private const string Evening = "#F2A27E";
    /// <summary>
    /// Also serves as a mark: Page compares a story's colour with this value to decide whether the
    /// villains are drawn a second time.
    /// </summary>
    private const string Night = "#7E88D2";

    /// <summary>Who is at home in each story, and the light of its hour.</summary>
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

    /// <summary>
    /// The words are literals that have to agree with each other: the title says story 3, so the
    /// neighbours say 2 and 4. The neighbours stand at 22 and 618, equally far from the middle at
    /// 320.
    /// </summary>
    public static Scene Scene() => new(
        new("book", Book(), (0, 0, ScreenWidth, ScreenHeight)),
        new("map", Map(StoryMap.Land()), (20, 198, 620, 792)),
        new("stones", Stones()),
        new("pawn", Pawn(Places.Single(p => p.State == PlaceState.Now))),
        new("title", Title()),
        new("mission", Mission() + Reward()),
        new("pages", Group(Footer.Neighbour(true, "2わ"), 22, 511) + Group(Footer.Neighbour(false, "4わ"), 618, 511)),
        new("header", Header.Slim()),
        new("footer", Footer.Page([("story", "もくじ"), ("search", "ヒント")], "ちょうせん！")
            + Group(Cards.Tag(84, 36) + Group(Icon.Of("stamina", 34), 21, 17) + Text.Write("×3", 57, 26, 21), 530, 988)));

    /// <summary>The table, the book, its other pages.</summary>
    private static string Book() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#A9764A")
        + Repeat(16, i => $"""<path d="M0 {68 + i * 62}Q320 {76 + i * 62} 640 {65 + i * 62}" stroke="#7E5232" stroke-width="2" opacity=".45" fill="none"/>""")
        + Cut(RoundBox(-30, 82, 700, 908, 16), "#8F3F3A", 3, shadow: (6, 8, .5), crayon: .2)
        + Repeat(4, i => Cut(RoundBox(-20 - i, 90 + i * 2, 680 - i * 8, 896, 10), i % 2 == 0 ? "#E8D6B4" : "#F3E6CC", 1.4, NoLine, shadow: (1, 1.4, .25)))
        + Leaf();

    /// <summary>One page of it, without its picture.</summary>
    public static string Leaf() => Cut(RoundBox(14, 94, 612, 916, 12), PaperCream, 2.6, NoLine, shadow: (3, 4, .4), lit: .4, dim: .02);

    /// <summary>The map of a story by its name.</summary>
    public static string Page(string name)
    {
        // An unknown name throws. For "scrubbing", Land draws two villains, Hour darkens them, and
        // Resident draws both again at x = 346 and 462. The copies cover the first ones exactly
        // because both calls use the size without a party, .57; with a party it would be .64.
        var (who, colour, depth) = Pages[name];
        // At night the villain stands in the light of the stage.
        return Map(StoryMap.Land(who, false), StoryMap.Hour(colour, depth) + (colour == Night ? StoryMap.Resident(who) : ""));
    }

    /// <summary>
    /// `hour` comes last inside the clip, so the tint also covers the road, houses and trees, but
    /// not the border or the pencil line around the picture.
    /// </summary>
    private static string Map(string land, string hour = "")
    {
        const string Wall = "#F3E2C4";
        // The road starts at x = 20, outside the picture's left edge at 26, so the clip makes it
        // run in from the margin. After the last stone, two more points lead it up to the
        // mountain.
        Spot[] road = [(20, 742), .. Places.Select(p => new Spot(p.X, p.Y)), (300, 430), (360, 404)];
        return Bordered(Picture, Edge, 7) + Clip(Picture, land + StoryMap.Road(road) + Landscape.House(150, 672, 1.1, Wall, "#C9705C")
                + Landscape.House(288, 664, .95, Wall, "#6E93AE") + Landscape.Tree(52, 664, 1) + Landscape.Tree(420, 656, .9) + hour)
            + Pencil.Inside(Picture, "#B58A66", 1.6, 1, .6, 3, 7);
    }

    /// <summary>
    /// Goes from the far end of the road to the front, so that where drawings overlap, the nearer
    /// stone covers the farther one. Index comes before Reverse, so `i` is still the position along
    /// the road. The light of the current place is put before its stone and so lies under it.
    /// </summary>
    private static string Stones() => Each(Places.Index().Reverse(), place =>
    {
        var (i, p) = place;
        return (p.State == PlaceState.Now ? Light.Patch(p.X, p.Y, 44, 24, "#FFE27A", 9, .9) : "") + Group(StoryMap.Stone(p.State, i + 1), p.X, p.Y, p.Size);
    });

    /// <summary>One sheet of the picture, cut like the whole.</summary>
    public static Art.Picture Sheet(string name) => Art.Picture.Thing(Clip(Picture, StoryMap.Sheets[name]()), Picture.Box);

    /// <summary>The player: a pawn with the leader on it.</summary>
    private static string Pawn(Place place) =>
        Group(PawnFoot(), place.X, place.Y - 2)
        + Group(People.Actor("hinoko", "joy", "walk", false), place.X, place.Y - 2, (-.6, .6))
        + Group(Pointer(), place.X, place.Y - 143);

    /// <summary>
    /// Drawn around 0, 0. Pawn sets the foot and the actor at the same point, 2 above the centre of
    /// the stone, so a new centre here would shift the foot from under the actor.
    /// </summary>
    public static string PawnFoot() => Cut(Plate(0, 0, 30, .4), "#E3AE62", 2.2, shadow: (3, 3, .4), crayon: .2);

    /// <summary>Bobs over the player.</summary>
    public static string Pointer() => Cut(RoundPolygon([(-14, -16), (14, -16), (0, 6)], 4), "#E8604C", 2.6, shadow: (2, 2, .4));

    /// <summary>As books have it: a title and two lines.</summary>
    private static string Title() => Group(Cards.Chip("だい 3わ", Teal, 18, 92, 32), 38, 106)
        + Text.Ruby([("くしゃくしゃ", ""), ("山", "やま"), ("の パーティー", "")], 146, 137, 30, small: .4)
        + Text.Write("大王は 山の てっぺんで、ひとりで かざりつけを していました。", 320, 171, 17.5, SoftInk, weight: 800)
        + Text.Write("だれも よばれていないのに。", 320, 193, 17.5, SoftInk, weight: 800);

    /// <summary>
    /// The gauge and its label are separate literals: 26 of 40 is .65. The gauge runs from 50 to
    /// 386, and the label ends 10 units before that.
    /// </summary>
    private static string Mission() => Group(Cards.Card(580, 172), 30, 800) + Group(Cards.Chip("ミッション 5", "#D8574A", 16, 116, 30), 46, 788)
        + Text.Write("あかい こまを 40こ けそう", 50, 856, 25, anchor: Anchor.Start) + Group(Gauges.Gauge(Red, 336, .65, 20), 50, 874)
        + Text.Write("26 / 40", 376, 889, 13.5, "#FFFDF4", Anchor.End, outline: "#5B2C2A", outlineWidth: 2)
        + Text.Write("あいて", 52, 934, 14, SoftInk, Anchor.Start, 800) + Text.Write("くしゃくしゃ大王 レベル 18", 104, 934, 17, anchor: Anchor.Start);

    /// <summary>
    /// Has no card of its own: it fills the right part of the mission's card, which ends at x =
    /// 610, beyond a dividing line near 412. So it has to be joined after Mission, or the card
    /// would cover it.
    /// </summary>
    private static string Reward() => Pencil.Line([(412, 818), (410, 890), (413, 956)], "#C98E62", 1.6, .7, .05) + Text.Write("ごほうび", 508, 838, 16, SoftInk, weight: 800)
        + Light.Patch(508, 886, 46, 34, "#FFE9A0", 10, .9) + Group(Icon.Of("diamond", 56), 482, 884) + Text.Write("×5", 548, 898, 32)
        + Text.Write("ぜんぶで シール「おうかん」", 510, 946, 12.5, SoftInk, weight: 800);
}
