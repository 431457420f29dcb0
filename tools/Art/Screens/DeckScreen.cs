/*
 * Builds the page of one deck: cloth, tabs, the card with its stickers and figures, the two
 * members, the powers of the stickers and the glue that is left. Board draws a bare card from a
 * picture in Boards, and Scene lays the decoration over it in a layer of its own. Member and
 * GluePot draw from 0, 0 and are placed by Scene, while Powers and Tabs use places on the screen.
 * The names, levels and amounts are written in.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>A deck is a card that its owner has decorated with stickers.</summary>
internal static class DeckScreen
{
    private const double CardWidth = 580;
    private const double CardHeight = 528;
    /// <summary>
    /// The printed part of the card, 16 in from each edge. Pictures in Boards may be larger, as
    /// Card clips them to this outline.
    /// </summary>
    private static readonly Outline Picture = RoundBox(16, 16, 548, 496, 14);

    /// <summary>
    /// A block of four columns and two rows, eight places in all.
    /// </summary>
    private static readonly (int Column, int Row)[] LeaderReach = [(1, 2), (1, 3), (2, 2), (2, 3), (3, 2), (3, 3), (4, 2), (4, 3)];
    /// <summary>
    /// Columns 2 and 3 in rows 0 to 5, which makes twelve places, listed row by row: (2, 0), (3,
    /// 0), (2, 1) and so on.
    /// </summary>
    private static readonly (int Column, int Row)[] SubReach = [.. Enumerable.Range(0, 6).SelectMany(row => new[] { (2, row), (3, row) })];

    /// <summary>What is printed on the cards.</summary>
    public static readonly OrderedDictionary<string, Func<string>> Boards = new()
    {
        ["hills"] = Hills,
        ["white"] = () => Flat(Picture, "#FFFDF6") + Bits.Dots((0, 0, CardWidth, CardHeight), "#F0E4CE", 3, 34),
        ["waves"] = () => Flat(Picture, "#A9CFE0") + Patterns.Of("sea", (0, 0, CardWidth, CardHeight), "#FFFDF4", 36, .75, 3.4),
        ["stars"] = () => Flat(Picture, "#565B98") + Patterns.Of("star", (0, 0, CardWidth, CardHeight), "#F7D774", 46, .85),
        ["festival"] = () => Flat(Picture, "#FFF6E4") + Repeat(9, i => Flat(RoundBox(i * 68 - 8, 0, 34, CardHeight, 0), "#E58A7C"))
            + Repeat(5, i => Group(Icon.Lantern(i % 2 == 0 ? Red : Orange), 62 + i * 114, 62, 1.3)),
    };

    /// <summary>
    /// The card and its decoration share 13, 124 and 1.06, so stickers are placed in the card's own
    /// measures; change these numbers in both layers or the stickers slide off. At that size the
    /// card is about 615 wide and ends near 628. The member boards fill 16 to 316 and 326 to 624,
    /// in line with the card of powers below. In 14 / 40.0 the decimal matters, since whole numbers
    /// would divide to 0.
    /// </summary>
    public static Scene Scene() => new(
        new("cloth", Gingham(), (0, 0, ScreenWidth, ScreenHeight)),
        new("tabs", Tabs()),
        new("card", Group(Board("hills"), 13, 124, 1.06), (0, 100, ScreenWidth, 720)),
        new("decoration", Group(StickersBehind() + People.Standing("momo", 390, 460, 1.06) + People.Standing("komugi", 192, 476, 1.36) + StickersInFront(), 13, 124, 1.06)),
        new("members", Group(Member(300, "komugi", true, 27, LeaderReach), 16, 704) + Group(Member(298, "momo", false, 22, SubReach), 326, 704)),
        new("powers", Group(Cards.Card(608, 190), 16, 790) + Powers() + Pencil.Line([(430, 806), (428, 884), (431, 966)], "#C98E62", 1.5, .6, .05)
            + Text.Write("のり", 526, 824, 16, SoftInk, weight: 800)
            + Group(GluePot(14 / 40.0) + Text.Write("14", 32, 54, 30) + Text.Write("/ 40", 32, 74, 14.5, SoftInk, weight: 800), 494, 846)
            + Text.Write("あと すこし", 526, 960, 14.5, SoftInk, weight: 800)),
        new("header", Header.Slim()),
        new("footer", Footer.Page([("sticker", "シール"), ("friends", "メンバー")], "これで いく！")));

    /// <summary>
    /// Stripes 22 wide repeat every 44, so cloth and stripe are equally broad. They are partly
    /// transparent, which makes the squares darker where two cross. The last upright stripe is
    /// centred on 12 + 14 * 44 = 628 and ends at 639.
    /// </summary>
    internal static string Gingham() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#EFC3AE")
        + Repeat(23, i => $"""<path d="M0 {20 + i * 44}H640" stroke="#E39C8A" stroke-width="22" opacity=".32"/>""")
        + Repeat(15, i => $"""<path d="M{12 + i * 44} 0V1010" stroke="#E39C8A" stroke-width="22" opacity=".32"/>""");

    /// <summary>The other decks are index cards behind this one.</summary>
    private static string Tabs() =>
        Each(["#9CC4DE", "#D9B98C", "#BFDA9F", "#C8B0DF", "#F9C594"], (colour, i) => Group(Cards.Tab(58, $"{i + 1}", i == 1, colour: colour), 36 + i * 63, 75))
        + Text.Write("おやつの じかん", 604, 108, 22, anchor: Anchor.End, outline: "#FFF3E4", outlineWidth: 3.4);

    /// <summary>The landscape of the first card.</summary>
    private static string Hills()
    {
        // Starts and ends outside Picture at the sides and the bottom, so the clip hides those
        // edges and the hill seems to go on.
        var hill = Blob([(0, 426, 1), (140, 402), (300, 420), (450, 398), (590, 420, 1), (590, 536, 1), (0, 536, 1)]);
        return Light.Radial(290, 306, 420, [(0, "#FDF3D4"), (.5, "#BFE0DC"), (1, "#7FBAC4")], 10, 6, 560, 520)
            + Patterns.Of("flower", (16, 16, 570, 516), "#FFFDF4", 30, .32) + Hanging.Cloud(100, 266, 1.1) + Hanging.Cloud(498, 232, 1.2)
            + Cut(hill, "#F4A99A", 2.6, inside: Bits.Dots((10, 396, 570, 526), "#FFF3E4", 5, 34, .8), shadow: (-3, 4, .3), crayon: .15);
    }

    /// <summary>A card as players can choose it for their stickers.</summary>
    public static string Board(string name) => Card(Boards[name]());

    /// <summary>
    /// Order makes the layers of paper: the turned brown sheet, the cream card over it, the clipped
    /// picture, and last the pencil line, which would otherwise be covered by the picture.
    /// </summary>
    private static string Card(string land)
    {
        var card = RoundBox(0, 0, CardWidth, CardHeight, 22);
        return Cut(card.Turn(1.6, 290, 266), Kraft, 3, shadow: (5, 6, .45), crayon: .2) + Cut(card, "#FFFBF0", 3.4, NoLine, shadow: (5, 6, .45))
            + Clip(Picture, land) + Pencil.Inside(Picture, "#8E7A5E", 1.5, 1, .5, 3, 7);
    }

    /// <summary>
    /// These come before the two figures, who may therefore cover them.
    /// </summary>
    private static string StickersBehind() => Group(Stickers.Of("rainbow"), 292, 98, 1.9) + Group(Stickers.Of("sunny"), 80, 86, 1.12, -12)
        + Group(Stickers.Of("plane"), 470, 86, .95, -10) + Group(Stickers.Animal("komugi"), 14, 288, 1.12, -8) + Group(Stickers.Animal("momo"), 458, 272, 1.06, 8)
        + Group(Stickers.Of("berry"), 518, 174, .8, 14) + Group(Stickers.Of("lolly"), 62, 196, .86, -16);

    /// <summary>
    /// Drawn after the figures and over them. The tapes at the two upper corners mirror each other:
    /// 44 from the left, and 536 = 580 - 44.
    /// </summary>
    private static string StickersInFront() => Group(Stickers.Saying("おなか すいた！", "#D8574A", 214), 126, 488, .98, -5)
        + Group(Stickers.Of("cat"), 510, 462, 1.02, 8) + Group(Stickers.Of("berry"), 300, 482, .72, -14) + Group(Stickers.Tape(96, Orange), 44, 22, turn: -42)
        + Group(Stickers.Tape(96, "#7FB2D6", "star"), 536, 22, turn: 42) + Group(Stickers.Tape(84, "#A9CF8E", "flower"), 544, 512, turn: -40);

    /// <summary>Who it is, and which places the skill reaches.</summary>
    private static string Member(double width, string who, bool leader, int level, (int, int)[] reach)
    {
        // The recipe gives the name and the panel, the panel the colours and the sign. Level and
        // reach are measured from the right edge, so boards of 300 and 298 both work; with 300 the
        // level ends at 222 and the reach starts at 238.
        var recipe = Troupe.Characters[who];
        var panel = Panels[recipe.Panel];
        return Cut(RoundBox(0, 0, width, 74, 14), Mix(panel.Base, PaperCream, .45), 2.6, lineWidth: 1.3, inset: 3, shadow: (4, 4, .4), crayon: .15)
            + Cut(Ellipse(25, 37, 17), panel.Dark, 2, lineWidth: 1) + Group(Signs.Of(panel.Sign, Edge, 23), 25, 37)
            + Group(Cards.Chip(leader ? "リーダー" : "サブ", leader ? Gold : "#F5E6CB", 12.5), 50, 8) + Text.Fit(recipe.Name, 50, 57, 23, 112, anchor: Anchor.Start)
            + Text.Write("レベル", width - 74, 24, 12, SoftInk, Anchor.End, 800) + Text.Write($"{level}", width - 78, 52, 25, anchor: Anchor.End)
            + Group(Reach.Tiny(reach, panel.Dark), width - 62, 13);
    }

    private static string Powers()
    {
        (string Sticker, double Size, string Words)[] powers = [
            ("sunny", .42, "きいろの こまの ちから +8%"), ("berry", .46, "はじめに スキルが 20% たまっている"), ("cat", .42, "のこり 10びょうで 1かい ねころぶ")];
        // Each row lies 38 below the one before, with the words' baseline 6 under the sticker's
        // place: 850 and 856, then 888 and 894, then 926 and 932.
        return Text.Write("シールの ちから", 38, 824, 18, anchor: Anchor.Start)
            + Each(powers, (p, i) => Group(Stickers.Of(p.Sticker, 7), 54, 850 + i * 38, p.Size) + Text.Write(p.Words, 82, 856 + i * 38, 16.5, anchor: Anchor.Start, weight: 800));
    }

    /// <summary>How much still fits on the card, from 0 to 1.</summary>
    public static string GluePot(double left)
    {
        // Height of the glue's surface, counted from the top of a jar 88 high: 14 of 40 gives 88 *
        // .65 = 57.2, and 1 gives 0. The value is not limited here, so the caller keeps it from 0
        // to 1. At 0 a crest of about 2.5 still shows, because the surface is a wave.
        double y = 88 * (1 - left);
        // The glue runs from -14 to 86 and down to 94, past the jar's 64 x 88, so that only its
        // wavy surface is seen as an edge.
        string level = Xml($"""<path d="M-14 {y}Q16 {y - 5} 32 {y}T86 {y}V94H-14Z" fill="#9CCBE0"/>""");
        return Cut(RoundBox(16, -12, 32, 18, 5), "#E8604C", 2.2, crayon: .2) + Cut(RoundBox(0, 0, 64, 88, 14), "#FFFDF4", 2.6, "#A9C2D0", inside: level, shadow: (3, 3, .35));
    }
}
