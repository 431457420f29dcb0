/*
 * Builds small illustrations as SVG text, one for each key of All, which is the way in to the
 * private methods below. A picture method takes no arguments and joins fragments with +. SVG
 * paints in document order, so backgrounds come first and whatever must lie on top comes last;
 * swapping two terms changes what hides what. Scenes share Width, Height and Floor from the static
 * imports: backgrounds fill the first two, and figures stand on or near the third. Positions count
 * y downwards, while parts inside a Group are placed around that group's own origin.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Pages;
using Rokkaku.Art.Party;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Screens;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Explained.Diorama;

namespace Rokkaku.Art.Explained;

/// <summary>Pictures that explain the pages about stories, battles, decks and expeditions.</summary>
internal static class StoryScenes
{
    /// <summary>
    /// The values are method groups, so nothing is drawn when the dictionary is set up, and a
    /// picture is built anew each time its entry is called. The methods are private, so a new
    /// picture can't be reached from outside until it has an entry here. Keys are matched exactly,
    /// including case. With this initializer form a repeated key replaces the earlier entry without
    /// an error.
    /// </summary>
    public static readonly Dictionary<string, Func<string>> All = new()
    {
        ["MissionCardSellect"] = Contents,
        ["MissionSelect"] = Stones,
        ["BattlePreparation"] = Packing,
        ["StrongEnemy"] = Advice,
        ["StrongEnemyCampaign"] = OnlyNow,
        ["ScoreAttack"] = Contest,
        ["BingoCard"] = Bingo,
        ["ChainBattle"] = Resting,
        ["EventChain"] = FestivalChain,
        ["TowerBattle"] = Tower,
        ["FreeBattle"] = Rehearsal,
        ["BattleLoseA"] = Consolation,
        ["BattleLoseB"] = MorningRound,
        ["Explore"] = ComingHome,
        ["ExploreReady"] = WhoGoes,
        ["DeckSelect"] = PairOnCard,
        ["StickerSelect"] = Sticking,
    };

    /// <summary>Explains the choice of a story: Daidai beside three stories, and a red bookmark on the one that the player is reading.</summary>
    private static string Contents()
    {
        (string Story, double X, double Y, double Turn)[] strips = [("bingo", 186, 150, 2), ("tower", 180, 94, -1.5), ("mountain", 176, 30, -1)];
        // The strips are drawn in array order, from the lowest (y 150) to the highest (y 30), so a
        // higher one lies over the one below it where they touch. The patch of light comes before
        // them and shows only around their edges. The bookmark follows the strips so that it hangs
        // over them, from y 18 to 132; its three last corners, at y 128, 120 and 132, make the
        // notch in its foot. Pale strokes on both sides of it draw the eye there.
        return Indoors("#C98F6A", "check", "#9A6B48", 190) + People.Standing("daidai", 82, Floor + 6, .8, mood: "joy", prop: false, angles: new() { ["armU_f"] = -100, ["armL_f"] = -20 })
            + Light.Patch(330, 50, 170, 40, "#FFE48A", 16, .9) + Each(strips, s => Group(Posters.Strip(s.Story), s.X, s.Y, .52, s.Turn))
            + Cut(SmoothShape([(432, 20, 1), (450, 18, 1), (458, 58), (446, 92), (458, 128, 1), (447, 120, 1), (436, 132, 1), (428, 92), (438, 58)]), "#C9423C", 1.8, shadow: (4, 4, .4), crayon: .3)
            + Pencil.Strands([[(470, 64), (478, 74), (470, 86)], [(418, 100), (410, 110), (418, 122)]], "#FFF3DC", 2.6, .9);
    }

    /// <summary>
    /// Explains the choice of a place on the story map: Hinoko hops along a path of stones, from
    /// the last golden one to the first open one, and the villain waits at the far end.
    /// </summary>
    private static string Stones()
    {
        (double X, double Y, PlaceState State, double Size)[] way = [(60, 196, PlaceState.Gold, .86), (158, 182, PlaceState.Gold, .8), (256, 190, PlaceState.Open, .8), (350, 170, PlaceState.Open, .7), (428, 142, PlaceState.Open, .6)];
        // The path runs through the same points as the stones, 4 lower, so moving an entry of
        // `way` moves both. The other parts have fixed positions and must be moved by hand: the
        // present and the flower mark sit 42 above the first and second stone (196 - 42 = 154, 182
        // - 42 = 140), the dotted arc leads from above the second stone to the third, and Hinoko
        // stands at x 258 over the stone at x 256. Sizes fall from .86 to .6 to suggest distance.
        return Outdoors(90) + Pencil.Line([.. way.Select(s => new OutlinePoint(s.X, s.Y + 4))], "#E9CFA0", 22, .9, .05) + Group(Villain.Draw("crumple", VillainMood.Vain), 424, 140, .32) + Each(way, s => Group(StoryMap.Stone(s.State), s.X, s.Y, s.Size))
            + Xml($"""<path d="M176 118Q214 40 250 104" stroke="#FFFDF2" stroke-width="4" stroke-dasharray="2 11" stroke-linecap="round" fill="none"/>""")
            + Group(People.Actor("hinoko", "joy", "happy"), 258, 180, .5) + Group(LoginCalendar.FlowerMark(22), 158, 140) + Group(Icon.Of("present", 42), 60, 154, turn: -6) + CommonParts.Sparkle(96, 132, 7);
    }

    /// <summary>Explains the preparation of a battle: Hinoko with packets and a rice ball, in front of the villain's curtain.</summary>
    private static string Packing() => Light.Radial(330, 90, 260, [(0, "#7D84C4"), (1, "#2F3766")], 0, 0, Width, Height) + Cut(Ellipse(350, 92, 78), "#FBE7B0", 2.4, "#D9AE5A", shadow: (3, 5, .35)) + Group(Villain.Draw("yamazumi", VillainMood.Worry), 350, 190, .48)
        + Group(BattlePreparationParts.Curtain(-1), -10, -34, (1.5, .43)) + Group(BattlePreparationParts.Curtain(1), 126, -34, (.58, .43))
            + Boards("#C9945F", 184)
        + People.Standing("hinoko", 92, Floor, .72, mood: "keen", prop: false, angles: new() { ["armU_f"] = -96, ["armL_f"] = -26 })
        + Group(BattlePreparationParts.Packet(0, PacketState.Torn), 172, 140, .66, -8) + Group(BattlePreparationParts.Packet(2, PacketState.Closed), 232, 168, .62, 5) + Group(BattlePreparationParts.Packet(1, PacketState.Closed), 290, 174, .56, -4)
        + Group(Icon.Of("stamina", 72), 190, 62, turn: 8) + CommonParts.Sparkle(146, 40, 10, "#FFE48A") + CommonParts.Sparkle(236, 34, 6, "#FFE48A");

    /// <summary>Explains strong enemies: Buku reads a note with a hint through a magnifying glass.</summary>
    private static string Advice() => Light.Radial(350, 110, 330, [(0, "#F0A08A"), (.5, "#A84A50"), (1, "#4A2B3C")], 0, 0, Width, Height) + Light.Rays(350, 120, 400, 20, "#FFE0C0", .16) + Boards("#8F5A48", 178)
        + Group(Villain.Draw("gachin", VillainMood.Attack), 356, 214, .68)
        + Group(Cut(RoundBox(-42, -34, 84, 68, 4), "#FFFBF0", 2.4, "#C9A57A", shadow: (4, 4, .4)) + Text.Write("ヒント", 0, -12, 17, "#B5442F")
            + Each([4, 14, 24], y => Pencil.Line([(-30, y), (28 - y % 3 * 8, y)], "#A08F7C", 2.4, .9, .02)), 170, 84, turn: -5)
        + People.Standing("buku", 96, Floor, .64, mood: "startled", prop: false, angles: new() { ["armU_f"] = -90, ["armL_f"] = -14 }) + Group(StringPhone.Glass(30), 178, 122, .7);

    /// <summary>Explains enemies that are there for a short time: the shredder, beside a calendar that says "only now".</summary>
    private static string OnlyNow() => Light.Radial(330, 100, 320, [(0, "#F9DDB0"), (.5, "#C98BA8"), (1, "#5D4182")], 0, 0, Width, Height) + Light.Rays(330, 110, 400, 18, "#FFFDF2", .2) + Boards("#A5787A", 180)
        + Group(Villain.Draw("baribari", VillainMood.Attack), 346, 212, .56)
        + Group(Cut(RoundBox(-58, -66, 116, 132, 6), "#E9DDC8", 2.4, shadow: (5, 5, .42)) + Cut(SmoothShape([(-58, -66, 1), (58, -66, 1), (58, 40, 1), (44, 62), (10, 58), (-30, 68), (-58, 60, 1)]), "#FFFBF0", 2.2, "#C9A57A", shadow: (3, 4, .35))
            + Flat(RoundBox(-58, -66, 116, 30, 4), Danger) + Text.Write("いまだけ", 0, -44, 19, "#FFFDF4"), 112, 100, turn: -5) + Group(Icon.Of("clock", 72), 110, 112, turn: -5)
        + Group(TotemPictures.Of("sheet", 56), 190, Floor);

    /// <summary>
    /// Explains the contest for a high score: Tome performs beside a loudspeaker, next to a score,
    /// a clock and a bonus. The rays start at 130, 130, behind Tome, so they seem to come from the
    /// performance. The tag is 236 wide and placed at x 236, which puts its middle at 236 + 118 =
    /// 354, the x of the score. Tag and score share a turn of 2, and the bonus chip and its number
    /// share -3, so each pair stays parallel; change them together.
    /// </summary>
    private static string Contest() => Flat(RoundBox(0, 0, Width, Height, 0), "#6A4358") + Light.Rays(130, 130, 520, 20, "#C9607A", .4) + Boards("#8E5A5C", 184)
        + Group(ExpeditionParts.Loudspeaker(Panels["black"], true), 14, 28, .54) + People.Standing("tome", 142, Floor, .78, mood: "joy") + Group(Icon.Of("music", 34), 206, 44, turn: 12) + Group(Icon.Of("music", 26), 92, 30, turn: -12)
        + Group(Cards.Tag(236, 78, 14), 236, 58, turn: 2) + Group(Number.Of("128,450", 44), 354, 116, turn: 2) + Group(Icon.Of("clock", 64), 446, 52, turn: 8)
        + Group(Cards.Chip("ボーナス", "#E9A04C", 17), 246, 152, turn: -3) + Group(Number.Of("+30%", 32, NumberKind.Bonus), 394, 178, turn: -3);

    /// <summary>Explains the bakery's bingo: a tray on which a diagonal line of buns is baked.</summary>
    private static string Bingo()
    {
        // The dark inside of the tray, drawn next, is 10 smaller on all four sides (28 - 18 and 22
        // - 12, with 20 less in width and height), which leaves an even rim. Moving or resizing
        // this box means adjusting that one and the grid of buns too.
        var tray = RoundBox(18, 12, 250, 200, 14);
        // The 25 buns fill five rows of five: i % 5 is the column and i / 5, a whole-number
        // division, the row. Multiples of 6 lie on the diagonal, so 0, 6, 12, 18 and 24 are baked;
        // 3 and 9 are baked as well but belong to no full line. Bun 12 lands at 52 + 2 * 45.5 =
        // 143 and 41 + 2 * 35.8 = 112.6, which is where the yellow strip is centred. The strip is
        // drawn before the buns so that it shows between them, and its turn of 37 roughly follows
        // the slope of the grid.
        return Indoors("#F6D689", "check", y: 186) + Cut(tray, "#A8949C", 3, shadow: (4, 5, .42), crayon: .2) + Flat(RoundBox(28, 22, 230, 180, 8), "#5B4038")
            + Group(Cut(RoundBox(-136, -17, 272, 34, 4), "#F6D77E", 2, "#C99A45", shadow: (2, 2, .35)), 143, 112, turn: 37)
            + Repeat(25, i => Group(ExpeditionParts.Bun(i % 6 == 0 || i is 3 or 9), 52 + i % 5 * 45.5, 41 + i / 5 * 35.8, .35))
            + People.Standing("komugi", 392, Floor + 4, .68, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -112, ["armL_f"] = -14 }) + Group(SpeechBalloons.Balloon(126, 42, ["ビンゴ！"], (92, 60), 21), 268, 10);
    }

    /// <summary>Explains chain battles: characters who have won rest in hammocks while others go on.</summary>
    private static string Resting() => Indoors("#8FB3BE", "sea", "#B98A5A", 178)
        + Each([("nemuru", 66.0), ("moko", 158.0)], who => Group(Effects.BoardEffects.HammockPosts() + Group(People.Shoulders(who.Item1, "proud"), 0, 4, .52) + HammockNet(), who.Item2, 132, .52))
        + Group(Icon.Of("badge", 36), 66, 62) + Group(Icon.Of("badge", 36), 158, 62)
        + People.Standing("rinko", 246, Floor, .62, mood: "keen") + Each([("betarina", 464.0, .32), ("tsumori", 412.0, .36), ("hashikko", 336.0, .42)], v => Group(Villain.Draw(v.Item1, VillainMood.Attack), v.Item2, Floor - (v.Item2 - 336) * .12, v.Item3));

    /// <summary>
    /// The net of one hammock, in the coordinates of the group that Resting scales to .52. The
    /// outline runs along the sagging upper edge and back along a deeper lower one, so the cloth is
    /// 24 thick in the middle (48 to 72) and ends in a point at x -80 and 80. Resting adds it after
    /// the sleeper, whose lower part it covers; put before, the sleeper would seem to float in
    /// front. The stripes span -90 to 90, wider than the net, to reach both ends.
    /// </summary>
    private static string HammockNet() => Cut(SmoothShape([(-80, -14, 1), (-46, 34), (0, 48), (46, 34), (80, -14, 1), (56, 52), (0, 72), (-56, 52)]), Pink, 2.2, crayon: .2, shadow: (4, 4, .42), inside: Pencil.Stripes((-90, -10, 90, 74), "#FFF3DC", 4, 5, .8));

    /// <summary>Explains the festival's chain battle: Rinko runs at a row of villains, below a string of lanterns.</summary>
    private static string FestivalChain() => Night("#5B4F93", "#4A4A78") + Pencil.Line([(-10, 26), (120, 52), (250, 34), (380, 54), (510, 24)], "#FFF4DC", 2.4, .9, .02)
        + Each(((double X, double Y, string Colour)[])[(60, 58, "#E8604C"), (146, 68, "#F2C54E"), (232, 56, "#7DB05C"), (318, 62, "#E8604C"), (404, 68, "#F2C54E"), (474, 54, "#7DB05C")],
            l => Light.Patch(l.X, l.Y, 26, 26, "#FFE48A", 10, .7) + Group(Icon.Lantern(l.Colour, 1, ""), l.X, l.Y, .8))
        + People.Standing("rinko", 76, Floor, .64, mood: "keen", movement: "rush") + Each([("gachin", 420.0, .36), ("yamazumi", 312.0, .34), ("crumple", 206.0, .34)], v => Light.FloorShade(v.Item2, Floor, 40) + Group(Villain.Draw(v.Item1, VillainMood.Attack), v.Item2, Floor, v.Item3));

    /// <summary>Explains the tower: the King on its roof, and Hinoko on a slide down from it.</summary>
    private static string Tower()
    {
        // Storey 0 is the ground floor. Each next one starts 6 further right and is 12 narrower,
        // so all stay centred on x 215 (150 + 65, 156 + 59 and so on). They rise by 36 but are 38
        // high, and the overlap of 2 leaves no gap between them. The ledge on top sticks out by 8
        // at both sides. Windows move closer together by the factor 1 - i * .12, from 28 apart to
        // about 18 at the top, and only those of the ground floor are lit.
        string storeys = Repeat(4, i => Cut(RoundBox(150 + i * 6, 166 - i * 36, 130 - i * 12, 38, 2), i % 2 == 0 ? "#F3E2C4" : "#E9CFA0", 2, "#B58A66", crayon: .2)
            + Each([-28, 0, 28], x => Flat(RoundBox(209 + x * (1 - i * .12), 176 - i * 36, 13, 18, 6), i == 0 ? "#FBE3A0" : "#5B4F93")) + Cut(RoundBox(142 + i * 6, 162 - i * 36, 146 - i * 12, 9, 3), "#C9705C", 1.8, crayon: .2, shadow: (2, 2, .3)));
        // The slide starts at the right end of the top ledge, which spans x 160 to 270 at y 54. If
        // the number or height of the storeys changes, this first point has to follow, as does the
        // King, who is placed at y 56.
        OutlinePoint[] slide = [(268, 58), (316, 76), (344, 118), (392, 168), (468, 190)];
        // The same points are stroked three times, each time narrower: 31 for the dark edge, 25
        // for the orange body and 13 for the light middle, which leaves an edge of 3 on both
        // sides. The widest has to come first or it would hide the others. Hinoko follows the
        // slide so as to sit on it, with both arms thrown up and both legs bent forward by nearly
        // the same angle.
        return Outdoors(70) + storeys + Group(Villain.Draw("crumple", VillainMood.Vain), 214, 56, .17) + Pencil.Line(slide, Edge, 31, 1, .02) + Pencil.Line(slide, "#E8924A", 25, 1, .02) + Pencil.Line(slide, "#F9C594", 13, 1, .02)
            + Group(People.Actor("hinoko", "joy", prop: false, angles: new() { ["armU_f"] = -160, ["armU_n"] = 160, ["legU_n"] = -70, ["legU_f"] = -74 }), 350, 150, .5, 8)
            + People.Standing("raita", 92, Floor, .5, mood: "keen", prop: false, angles: new() { ["armU_f"] = -110, ["armL_f"] = -14 }) + Group(Cards.Chip("1かい", Teal, 14), 146, 188);
    }

    /// <summary>Explains practice battles: Hinoko fights a King of cardboard, and the rice ball sleeps, as no stamina is needed.</summary>
    private static string Rehearsal() => Group(PracticeRoom.Hall(), 0, -146, .925) + People.Standing("hinoko", 150, Floor, .7, mood: "keen", movement: "attack", prop: false)
        + Pencil.EdgedStrip([(292, 204), (292, 130)], "#B98050", 7) + Cut(RoundBox(246, 46, 92, 96, 8), "#D0A671", 2.6, crayon: .3, shadow: (4, 4, .42), inside: Each([66, 90, 114], y => Pencil.Line([(244, y), (340, y + 2)], "#A87C50", 1.6, .5)))
        + Text.Write("大王", 292, 72, 20, "#8F3F3A") + Each([-18, 18], x => Text.Write("×", 292 + x, 104, 26, Ink)) + Pencil.Line([(274, 122), (283, 116), (292, 122), (301, 116), (310, 122)], Ink, 3, 1, .1)
        + Group(Cut(RoundBox(-44, -12, 88, 26, 10), "#5C93C7", 2.2, crayon: .25, shadow: (3, 3, .4)) + Group(Icon.Of("stamina", 74), 0, -34, turn: -10) + Text.Write("z", 34, -64, 22, "#FFFDF4", outline: "#37618F", outlineWidth: 3)
            + Text.Write("z", 50, -84, 30, "#FFFDF4", outline: "#37618F", outlineWidth: 3), 408, 196);

    /// <summary>Explains what to do after a defeat: Moko comforts Hinoko with tea and books.</summary>
    private static string Consolation() => Light.Radial(110, 70, 380, [(0, "#FBD9A0"), (.5, "#E59A86"), (1, "#7A5C8E")], 0, 0, Width, Height) + Cut(Star(96, 96, 44, .9, 4, 14), "#FBE3B0", 1.8, "#D9AE6A") + Boards("#A9764A", 176)
        + People.Standing("hinoko", 168, Floor, .72, mood: "plead", prop: false) + Group(FriendParts.Plasters(), 150, 66, .6, 14)
        + People.Standing("moko", 318, Floor, .6, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -76, ["armL_f"] = -20 }) + Repeat(3, i => Group(PracticeRoom.Book(i == 1), 240, 134 - i * 13, .84, i - 1))
        + Group(SpeechBalloons.Balloon(104, 44, ["だいじょうぶ"], (-22, 46), 15), 378, 36) + Group(Icon.Belongings["gift_tea"](), 424, 178, 1.3);

    /// <summary>Explains what to do after a defeat: Buku sweeps up paper balls, which give experience in the form of books.</summary>
    private static string MorningRound()
    {
        (double X, double Y, double Size, double Turn)[] balls = [(236, 192, .5, 0), (278, 176, .38, 40), (318, 196, .6, 90)];
        // The sweeping part and Buku share position and scale (134, Floor, .72) so that they fit
        // together; change both at once. The part is drawn first and so lies behind Buku. Books
        // stack upwards, 13 apart, from y 200 to 161, and the odd ones are shifted by 4 and drawn
        // in the other variant, so the pile looks uneven. The number stands just above the top
        // book.
        return Outdoors(404, "#FFF6D8", "#BFD9CF") + Landscape.House(60, 152, 2.2, "#F3E2C4", "#C9705C") + Group(PartyTable.Sweeping(), 134, Floor, .72) + Group(People.Actor("buku", "joy", "sweep", prop: false), 134, Floor, .72)
            + Each(balls, b => Group(SpecialPieces.Scrap(), b.X, b.Y, b.Size, b.Turn)) + Repeat(4, i => Group(PracticeRoom.Book(i % 2 == 1), 414 + i % 2 * 4, 200 - i * 13, .92)) + CommonParts.Sparkle(370, 128, 9) + CommonParts.Sparkle(460, 126, 7) + Group(Number.Of("+480", 30), 414, 132);
    }

    /// <summary>Explains expeditions: Don comes home from the pond with a parcel.</summary>
    private static string ComingHome() => Group(ExpeditionDestinations.All["pond"](), -60, 8, 1.04) + Group(Gauges.Garland(232, 5, 5, "おかえり！", sag: 7), 118, 18, .9) + People.Standing("moegi", 66, Floor, .66, mood: "joy", prop: false, angles: new() { ["armU_f"] = -140, ["armL_f"] = -8 })
        + Group(Parcels.Of(3, Blue, word: "？"), 402, 100, 1.1, -4) + People.Standing("don", 402, Floor + 2, .58, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -160, ["armL_f"] = -4, ["armU_n"] = 160, ["armL_n"] = 4 });

    /// <summary>Explains who suits an expedition: Buku, who has a duck, and the postcard of the pond.</summary>
    private static string WhoGoes() => Indoors("#E3C9A0", "star", "#B98A5A", 184) + Group(ExpeditionDestinations.Postcard("pond"), 18, 22, .36, -3) + Group(ExpeditionDestinations.Postcard("shore"), 30, 120, .3, 4)
        + People.Standing("buku", 306, Floor, .72, mood: "joy") + Light.Patch(306, 110, 60, 80, "#FFE48A", 24, .3) + Group(ExpeditionParts.Suitcase(), 400, Floor, .9) + Group(Icon.Of("confirm", 44), 356, 52)
        + Group(TotemPictures.Of("buku", 54), 450, Floor) + Group(SpeechBalloons.Balloon(60, 40, ["！"], (66, 50), 22), 212, 30);

    /// <summary>Explains decks: a card with a leader and a partner on it, and stickers that make them stronger.</summary>
    private static string PairOnCard()
    {
        // The card is centred on 0, 0, from -130 to 130 and from -88 to 88, so that a Group turns
        // it around its middle. The brown ground begins at y 52 and is larger than the card at the
        // sides and the bottom, so no background shows at the edges when it is laid inside.
        string card = Cut(RoundBox(-130, -88, 260, 176, 14), "#9CCDD2", 4, lineWidth: 1.4, shadow: (6, 6, .45), crayon: .15, inside: Patterns.Of("star", (-130, -90, 130, 90), "#FFFFFF", 26, .25) + Flat(RoundBox(-140, 52, 280, 50, 0), "#D9AE78"));
        // Two empty cards of the same size lie below, turned by 7 and -7, so their corners stick
        // out like a pile. The pair and three stickers are in the same group as the top card and
        // tilt along with it; their positions are relative to its middle, and y 76 sets the feet
        // on the brown ground. The tapes come after that group, near the card's upper corners
        // (about 254 - 130 and 254 + 130), so that they seem to hold it down.
        return Flat(RoundBox(0, 0, Width, Height, 0), "#C9705C") + Patterns.Of("check", (0, 0, Width, Height), "#FFF3DC", 24, .18)
            + Group(Cut(RoundBox(-130, -88, 260, 176, 14), "#F9C594", 4, shadow: (5, 5, .4)), 270, 116, turn: 7) + Group(Cut(RoundBox(-130, -88, 260, 176, 14), "#BFDA9F", 4, shadow: (5, 5, .4)), 250, 112, turn: -7)
            + Group(card + People.Standing("hinoko", -52, 76, .6, mood: "joy") + People.Standing("nami", 56, 76, .6, flip: true, mood: "joy") + Group(Stickers.Of("rainbow"), 2, -60, .66) + Group(Stickers.Of("sunny"), -104, -58, .56, -12)
                + Group(Stickers.Of("berry"), 106, -10, .56, 14), 254, 112, turn: -1)
            + Group(Stickers.Tape(84, Orange), 130, 36, turn: -40) + Group(Stickers.Tape(84, "#7FB2D6", "star"), 378, 36, turn: 40) + Group(DeckTable.GluePot(.5), 414, 108, 1) + Group(Stickers.Of("plane"), 62, 150, .8, -14);
    }

    /// <summary>Explains stickers: a card with the same sticker in different sizes and angles, and a glue pot.</summary>
    private static string Sticking() => Flat(RoundBox(0, 0, Width, Height, 0), "#8FBDB8") + Patterns.Of("check", (0, 0, Width, Height), "#FFF3DC", 24, .18)
        + Group(Cut(RoundBox(0, 0, 300, 210, 14), "#FCE7C0", 4, lineWidth: 1.4, shadow: (6, 6, .45), crayon: .1, inside: Patterns.Of("flower", (0, 0, 300, 210), "#F0C08A", 26, .3)), 24, 14, turn: -2)
        + Group(Stickers.Of("cat"), 86, 84, .56, -18) + Group(Stickers.Of("cat"), 158, 158, .8, 10) + Halls(250, 74) + Group(Stickers.Of("cat"), 262, 86, 1.14, 16) + Group(Bodies.Gloves.Pointing(), 322, 176, .9, -34)
        + Group(DeckTable.GluePot(.4), 410, 34, 1.1);

    /// <summary>
    /// A dashed oval, 108 wide and 92 high, around the given centre. Sticking draws it at 250, 74
    /// just before the largest cat sticker at 262, 86, so the sticker covers part of the dashes and
    /// looks slightly moved from its marked place.
    /// </summary>
    private static string Halls(double x, double y) => House.Halls.Dashes(Ellipse(x, y, 54, 46), "#C9705C", 3, "8 9");
}
