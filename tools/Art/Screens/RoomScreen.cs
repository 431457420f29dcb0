/*
 * Composes the view into one room, with strips of the rooms above and below it. The scenery is
 * laid down first, then furniture, people and speech, and the tower's frame follows to cover the
 * seams between the rooms. Most helpers use fixed screen coordinates; things drawn around their
 * own origin are placed with Group. The page header and footer come last and lie over everything
 * else.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>One room of the tower, close enough to hear them.</summary>
internal static class RoomScreen
{
    private const string Wallpaper = "#DCE3BE";

    /// <summary>
    /// The room is clipped to X 20 to 620. The frame's posts reach from 616 to 642 on the right and
    /// from -2 to 24 on the left, so they hide the cut edges as long as the frame comes after the
    /// room.
    /// </summary>
    public static Scene Scene() => new(
        new("ground", Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#6F9AA0") + RoomAbove() + RoomBelow(), (0, 0, ScreenWidth, ScreenHeight)),
        new("neighbours", Neighbours()),
        new("room", Clip(RoundBox(20, 214, 600, 598, 0), Interior.Room(Wallpaper)), (20, 212, 620, 812)),
        new("furniture", Interior.Window(238, 306, 160, 150) + Shelves() + Portrait() + Interior.QuiltBed(342, 628) + Group(Beasts.Of("nemuru", 60), 278, 460) + HangingPots()
            + Interior.Lamp(320, 214) + Interior.Rug(322, 744)),
        new("people", Light.FloorShade(88, 782, 38) + Group(Beasts.Of("moegi", 86), 87, 786) + People.Standing("moegi", 198, 752, 1.04, prop: false)
            + People.Standing("nemuru", 470, 758, 1.08, true) + Group(Interior.TeaTable(), 330, 778)),
        new("words", Group(Speech.Balloon(238, 84, ["いい におい…", "ここに すも…むにゃ。"], (82, 122), 18.5), 352, 418)
            + Group(Speech.Balloon(226, 84, ["あ、あの…", "お、お茶 さめるよ？"], (144, 118), 18.5), 36, 324)),
        new("frame", Frame(), (0, 40, ScreenWidth, 1040)),
        new("sign", Group(Sign(), 155, 168) + Group(Footer.Neighbour(true, "202"), 22, 560) + Group(Footer.Neighbour(false, "204"), 618, 560)),
        new("header", Header.Slim()),
        new("footer", Footer.Page([("furniture", "もようがえ"), ("friends", "すむ人")], "おくりもの")));

    /// <summary>
    /// RoundBox takes a width and a height, but the box for the pattern takes its right and bottom
    /// edges. Starting at 20 with a width of 600, the strip ends at 620, the third number of the
    /// pattern's box.
    /// </summary>
    private static string RoomAbove() => Cut(RoundBox(20, 0, 600, 186, 0), "#C9D6E4", 0, NoLine, inside: Patterns.Of("sea", (20, 0, 620, 186), "#8FB4D2", 18));

    private static string RoomBelow() => Cut(RoundBox(20, 830, 600, 190, 0), "#F3C9CF", 0, NoLine, inside: Patterns.Of("star", (20, 830, 620, 1010), "#FFFDF4", 26));

    /// <summary>Above somebody's boots, below somebody's hair.</summary>
    private static string Neighbours()
    {
        // The chest is drawn around its own origin and then moved. Its top lands at 176 - 36 =
        // 140, and the fern at 142 stands on it, painted afterwards.
        string chest = Cut(RoundBox(-50, -36, 100, 40, 6), "#C08A58", 2.2, inside: Pencil.Line([(-50, -16), (50, -16)], "#7C5238", 2), crayon: .3);
        // Unlike the chest, the lamp is in screen coordinates. Its cord ends at 866, a little
        // below the lamp's top at 862, and the lamp is painted over that end so that no gap shows.
        var lamp = Blob([(470, 900, 1), (480, 872), (500, 862), (520, 872), (530, 900, 1), (500, 906)]);
        return Group(People.Actor("nami", prop: false), 440, 182, 1.28) + Group(chest, 150, 176) + Group(Interior.Fern(), 128, 142, .9)
            + Group(People.Actor("momo"), 176, 1182, .98) + """<path d="M500 830V866" stroke="#5B3F34" stroke-width="3"/>""" + Cut(lamp, "#E07A96", 2.2, crayon: .2);
    }

    /// <summary>
    /// The plants stand one unit below the top edges of the boards, 424 and 520, so they don't
    /// float. Odd books are 4 taller and start 4 higher, so both sizes end at 520: 490 + 30 and 486
    /// + 34.
    /// </summary>
    private static string Shelves() => Each([424, 520], y => Cut(RoundBox(112, y, 106, 10, 3), "#B98A56", 2, shadow: (3, 3, .35)))
        + Group(Interior.Leaves(), 134, 425, .82) + Group(Interior.Cactus(), 168, 425, .8) + Group(Interior.Tulip(), 199, 425, .76) + Group(Interior.Fern(Purple), 140, 521, .86)
        + Each([Red, Yellow, Blue, Green], (colour, i) => Cut(RoundBox(168 + i * 11, 490 - i % 2 * 4, 10, 30 + i % 2 * 4, 2), colour, 1.2, lineWidth: .8));

    /// <summary>
    /// The paper is inset by 8 on all sides of the frame, and the animal's X of 482 is the middle
    /// of both. Shift all three together.
    /// </summary>
    private static string Portrait() => Cut(RoundBox(444, 316, 76, 88, 5), "#C08A58", 2.2, shadow: (3, 3, .4), crayon: .2)
        + Cut(RoundBox(452, 324, 60, 72, 2), "#FFFBF0", 0, "#C9A57A") + Group(Beasts.Of("moegi", 48), 482, 382);

    /// <summary>
    /// The cords end at 300 and the pots hang from there at 330, on the same two X values, which
    /// are written out again below.
    /// </summary>
    private static string HangingPots() => Each([90, 556], x => $"""<path d="M{x} 216V300" stroke="#FFF4DC" stroke-width="2"/>""")
        + Group(Interior.Leaves("#D9A06A"), 90, 330, .95) + Group(Interior.Fern("#D9A06A"), 556, 330, .95);

    /// <summary>The tower around the room.</summary>
    private static string Frame() => Interior.CardboardFloor(184) + Interior.CardboardFloor(808)
        + Each([-1, 1], side => Cut(RoundBox(320 + side * 309 - 13, 60, 26, 960, 4), "#E3C294", 2.6, "#A87C50", shadow: (4, 6, .4), crayon: .2));

    /// <summary>
    /// The card is 330 wide and placed at X 155, so its middle is at 320, that of the room. The
    /// first three of the five hearts are coloured and the rest are pale.
    /// </summary>
    private static string Sign() => Cards.Card(330, 62, 14) + Group(Cards.Chip("203", Green, 19, 58, 32), 12, 15) + Text.Write("モエギの へや", 82, 28, 20, anchor: Anchor.Start)
        + Text.Write("なかよし", 82, 50, 13, SoftInk, Anchor.Start, 800) + Repeat(5, i => Group(Signs.Of("heart", i < 3 ? "#E07A96" : "#E3CBA2", 15), 148 + i * 18, 45))
        + Group(Icon.Of("heart", 30), 262, 31) + Text.Write("24", 284, 39, 22, anchor: Anchor.Start);
}
