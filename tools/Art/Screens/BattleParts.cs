using Rokkaku.Art.Faces;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of the battle's screen: the theatre around the board, and the signs on it.</summary>
internal static class BattleParts
{
    public const double StageHeight = 320;
    private const string White = "#FFFDF4";

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["ground"] = ((0, 0, ScreenWidth, ScreenHeight), Ground),
        ["stage"] = ((0, 0, ScreenWidth, StageHeight), () => Clip(RoundBox(0, 0, ScreenWidth, StageHeight, 0), Stage())),
        ["stage_tall"] = ((0, 0, ScreenWidth, CharacterStage.Height), () => Clip(RoundBox(0, 0, ScreenWidth, CharacterStage.Height, 0), TallStage())),
        ["curtain_left"] = ((0, 0, 130, 340), () => Drapery.Side(true)),
        ["curtain_right"] = ((ScreenWidth - 130, 0, ScreenWidth, 340), () => Drapery.Side(false)),
        ["drape"] = ((0, 0, ScreenWidth, 70), () => Drapery.Above(46)),
        ["tray"] = (Board.Field, () => Board.Tray()),
    };

    /// <summary>The cloth on which the whole screen lies, with dots below the board.</summary>
    private static string Ground() => Xml($"""<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="{Cloth}"/>""") + CommonParts.Dots((0, 930, ScreenWidth, 1150), Lighter(Cloth, .22), 2, 22, .5);

    /// <summary>The stage: hills behind the villain, and the boards on which he stands.</summary>
    private static string Stage() =>
        Landscape.Sky(328, 148, 330, 142, 116, 90) + Hanging.Cloud(142, 140, .62, from: 0) + Hanging.Cloud(505, 132, .8, from: 0) + Hanging.Cloud(468, 70, .5, from: 0)
        + Landscape.Hills(196, 12, 5, "#9CBBA2", 330) + Landscape.House(150, 205, .8, "#F3E2C4", "#C9705C") + Landscape.House(178, 208, .62, "#F3E2C4", "#6E93AE")
        + Landscape.Tree(508, 210, .8, "#6F9E72") + Landscape.Tree(486, 214, .62, "#86B07C")
        + Landscape.Hills(218, 6, 9, "#7BA182", 330) + Landscape.Tree(120, 232, .85) + Landscape.Tree(540, 232, .95)
        + Landscape.Boards(236, 330, inside: CommonParts.Oval(326, 252, 190, 26, "#FFF0C4", .6)) + Light.FloorShade(326, 256, 120, .42) + Landscape.Beam(326, 20, 50, 262, 175);

    /// <summary>The same stage as the backdrop of a whole page, which shows it mirrored.</summary>
    private static string TallStage() =>
        Landscape.Sky(288, 312, 640, 250, 190, 128) + Hanging.Cloud(176, 226, 1, from: 0) + Hanging.Cloud(470, 262, 1.2, from: 0) + Hanging.Cloud(432, 132, .8, from: 0)
        + Landscape.Hills(452, 16, 5, "#9CBBA2", 700) + Landscape.House(468, 466, 1.3, "#F3E2C4", "#C9705C") + Landscape.House(424, 470, 1, "#F3E2C4", "#6E93AE")
        + Landscape.Tree(162, 470, 1.3, "#6F9E72") + Landscape.Tree(200, 474, 1, "#86B07C")
        + Landscape.Hills(488, 8, 9, "#7BA182", 700) + Landscape.Tree(148, 512, 1.5) + Landscape.Tree(502, 512, 1.6) + Landscape.Boards(524, 700);

    public static string Pause() => Paper.Cut(Ellipse(0, 0, 25), PaperCream, 2.8, BrownPencil, 1.2, shadow: (3, 2.6, .42))
        + Each([-9.8, 3], x => Paper.Flat(RoundBox(x, -12, 7.5, 24, 3), Ink));

    /// <summary>The face of the battle's clock around 0, 0.</summary>
    public static string Clock() => Paper.Cut(Ellipse(0, 0, 33), PaperCream, 2.6, BrownPencil, 1.2, 2, shadow: (3, 2.6, .4))
        + """<circle r="25" fill="none" stroke="#E8D5B2" stroke-width="6"/>""";

    /// <summary>The clock's rim, which shows the time left. It is an arc, which can't end where it begins, so a tiny gap stays.</summary>
    public static string ClockRim()
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(-90 + 360 * .9999));
        return Xml($"""<path d="M0 -25A25 25 0 1 1 {25 * cos} {25 * sin}" fill="none" stroke="#E79A45" stroke-width="6" stroke-linecap="round"/>""");
    }

    /// <summary>The clock while it is stopped: asleep.</summary>
    public static string SleepingClock() => Clock()
        + Each([-9, 9], x => Pencil.Line([(x - 6, -3), (x, 1.5), (x + 6, -3)], Ink, 2.6, 1, .2)) + Pencil.Line([(-4, 10), (0, 12), (4, 10)], Ink, 2)
        + FaceMarks.Blush(-16, 6, 4) + FaceMarks.Blush(16, 6, 4)
        + Text.Write("z", 31, -18, 17, White, outline: SoftInk, outlineWidth: 2) + Text.Write("Z", 44, -33, 21, White, outline: SoftInk, outlineWidth: 2.2);

    /// <summary>The card of a deck member, from 0, 0. If `full`, it glows.</summary>
    internal static string MemberCard(Panel panel, bool full)
    {
        var card = RoundBox(0, 0, 322, 116, 16);
        return (full ? Light.Glow(card, "#FFDC6E", 11, 1, 5) : "") + Paper.Cut(card, Mix(panel.Base, panel.Light, full ? .45 : .25), 2.8, lineWidth: 1.4, inset: 3,
            inside: Light.Rays(60, 70, 400, 18, "#FFFDF2", full ? .35 : .16), edgeColour: full ? "#FFF3C4" : Edge, shadow: (4, 4, .4), crayon: .25);
    }
}
