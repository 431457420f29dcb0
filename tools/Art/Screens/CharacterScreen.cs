/*
 * Builds the page of one character: her stage with totem and figure above, a card with levels and
 * skill below, header and footer last. Who leads to a recipe and the recipe to a panel, whose
 * colours and sign run through the name board, gauges and reach. Swing and NameBoard are drawn
 * around their own origin, so other screens can place them too.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>One character in full, on a stage of her own.</summary>
internal static class CharacterScreen
{
    /// <summary>
    /// Figure, totem, name and colours follow this key. The ruby, the totem's label, the levels and
    /// the words of the skill are written out below and have to be changed along with it.
    /// </summary>
    private const string Who = "nemuru";
    /// <summary>
    /// Counts from 1: Names is read at Rank - 1, so 5 takes index 4, while Sample and Counted get
    /// the rank itself.
    /// </summary>
    private const int Rank = 5;

    /// <summary>
    /// Fourteen places, mirrored about column 2, that form the star of which the skill's words
    /// speak.
    /// </summary>
    private static readonly (int Column, int Row)[] Cells = [
        (2, 0), (2, 1), (0, 2), (1, 2), (2, 2), (3, 2), (4, 2), (1, 3), (2, 3), (3, 3), (1, 4), (3, 4), (0, 5), (4, 5)];

    private static Recipe Recipe => Troupe.Characters[Who];

    private static Panel Panel => Panels[Recipe.Panel];

    /// <summary>
    /// Order matters: the perch comes before the figure, so she covers it where they overlap, and
    /// the tabs come before the card, which covers what reaches below 670.
    /// </summary>
    public static Scene Scene() => new(
        new("ground", Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#3A3F70")),
        new("stage", CharacterStage.Draw(Panel), (0, 0, ScreenWidth, CharacterStage.Height)),
        new("perch", Perch()),
        new("figure", People.Standing(Who, 240, 558, 1.66)),
        new("rank", RankSign()),
        new("name", NamePlate()),
        new("facts", Group(Cards.Tab(96, "スキル", true), 420, 625) + Group(Cards.Tab(96, "しょうかい"), 520, 625) + Group(Cards.Card(612, 340, 18), 14, 670) + Levels() + Skill()),
        new("header", Header.Slim()),
        new("footer", Footer.Page([("heart", "おきにいり"), ("house", "へやへ")], "おりなおす")
            + Group(Cards.Tag(144, 34) + Group(Ranks.Sample(Rank, 20), 12, 6) + Text.Write("24 / 30まい", 88, 23.5, 16), 474, 990)));

    /// <summary>The totem has one of its own.</summary>
    private static string Perch()
    {
        // The shadow is cast from the totem's shapes and put before its picture, so it lies
        // beneath. The swing hangs at 498 because its threads reach up to -498, which brings them
        // to the top edge at 0; hung lower, they would end in mid-air.
        var totem = Beasts.Grown(Who, 1.86, 2.8, pattern: 6);
        return Group(Swing(), 538, 498) + Group(Light.Cast(totem.Shapes, 6, 6, .4, 3) + totem.Picture, 445, 318) + Group(Cards.Chip("トーテム フクロウ", "#F5E6CB", 15, 150, 30), 463, 522);
    }

    /// <summary>A board on two threads from above; things stand on 0, 0.</summary>
    public static string Swing() => Hanging.Thread(-68, -498, 2) + Hanging.Thread(68, -498, 2) + Cut(RoundBox(-86, 0, 172, 15, 7), "#B98A56", 2.4, shadow: (3, 4, .4), crayon: .3);

    /// <summary>The leaf of paper and the hexagon say the same.</summary>
    private static string RankSign() => Group(Ranks.Sample(Rank), 20, 82, turn: -3)
        + Text.Write(Ranks.Names[Rank - 1], 80, 104, 20, "#FFF3C4", Anchor.Start, outline: "#5A3A1A", outlineWidth: 2.8) + Group(Ranks.Counted(Rank, 36), 98, 128);

    /// <summary>A board in the colour of somebody's pieces, with their sign; 388 x 88 from 0, 0.</summary>
    public static string NameBoard(Panel panel) => Cut(RoundBox(0, 0, 388, 88, 14), panel.Dark, 3, lineWidth: 1.5, inset: 4, shadow: (5, 5, .45), crayon: .2, edgeColour: "#FFF3DC")
        + Cut(Ellipse(36, 44, 24), panel.Base, 2.2, shadow: (2, 2, .3)) + Group(Signs.Of(panel.Sign, Edge, 32), 36, 44);

    /// <summary>
    /// The sign's circle ends at 24 + 36 + 24 = 84, so the name can start at 98.
    /// </summary>
    private static string NamePlate() => Group(NameBoard(Panel), 24, 572)
        + Text.Write(Recipe.Name, 98, 634, 46, "#FFFDF4", Anchor.Start, outline: "#38264F", outlineWidth: 4.6)
        + Text.Ruby([("夢", "ゆめ"), ("の ", ""), ("見", "み"), ("はり", ""), ("番", "ばん")], 262, 628, 20, "#E6D8F3", small: .58);

    private static string Levels() => Level("レベル", 694, 19, 30, .71, Panel.Base) + Level("スキル", 742, 3, 5, .4, "#E8924A")
        + Text.Write("ちから", 36, 812, 17, SoftInk, Anchor.Start, 800) + Text.Write("2,480", 104, 814, 26, anchor: Anchor.Start)
        + Pencil.Line([(32, 828), (220, 826), (416, 829)], "#C98E62", 1.5, .6, .05);

    /// <summary>
    /// The level ends at 134 and the slash starts at 136, so they stay together with one digit or
    /// two. The gauge shows part, which is not level / highest: 19 of 30 goes with .71.
    /// </summary>
    private static string Level(string name, double y, int level, int highest, double part, string colour) => Text.Write(name, 36, y + 25, 17, SoftInk, Anchor.Start, 800)
        + Text.Write($"{level}", 134, y + 27, 30, anchor: Anchor.End) + Text.Write($"/{highest}", 136, y + 26, 16, SoftInk, Anchor.Start, 800)
        + Group(Gauges.Gauge(colour, 196, part, 20), 178, y + 8) + Group(Buttons.Plus(18), 400, y + 18);

    private static string Skill() => Text.Ruby([("星", "ほし"), ("くずの こもりうた", "")], 34, 868, 25, Panel.Dark, small: .48)
        + Text.Write("ほしの 形に ならぶ こまを、", 36, 899, 17.5, anchor: Anchor.Start, weight: 800)
        + Text.Write("みんな ネムルに かえる。", 36, 924, 17.5, anchor: Anchor.Start, weight: 800)
        + Text.Write("リーダーなら：ムラサキの ちから +12%", 36, 955, 15.5, "#B5442F", Anchor.Start, 800)
        + Group(Reach.Draw(Cells, Panel.Base), 456, 732) + Text.Write("とどく ところ", 528, 718, 15, SoftInk, weight: 800)
        + Group(Cards.Chip("かえる スキル", Panel.Base, 15, 120, 32), 468, 898);
}
