/*
 * Lays a skill's entrance over a whole battle scene: first a dimming sheet, then the band, the
 * whale, the figure, the front waves and the words. The battle is drawn anew with .4 for the
 * leader and 1 for the sub. Who picks the figure and his totem, while the band and waves take the
 * blue panel by its own key.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>A skill begins: its owner sweeps in on a band of paper in the panel's colour, larger than his frame.</summary>
internal static class CutInScreen
{
    private const string Who = "nami";

    private static readonly Dictionary<string, float> Pointing = new()
    {
        ["armU_f"] = -126,
        ["armL_f"] = -26,
        ["armU_n"] = 30,
        ["armL_n"] = -80,
        ["chest"] = -3,
        ["head"] = 4,
    };

    /// <summary>
    /// The figure stands at 944 but is clipped at 800, and the waves, from 680 to 960, come later
    /// and lie across the cut. The clip starts at -20 and is 680 wide, so he is not trimmed at the
    /// sides of the screen.
    /// </summary>
    public static Scene Scene() => new([.. BattleScreen.Scene(.4, 1).Layers,
        new("dimmed", Light.Dimmed(opacity: .66), (0, 0, ScreenWidth, ScreenHeight)),
        new("band", CutIn.Back(Panels["blue"]), (0, 300, ScreenWidth, 980)),
        new("totem", Totem()),
        new("figure", Clip(RoundBox(-20, 0, 680, 800, 0), Group(People.Actor(Who, prop: false, angles: Pointing), 190, 944, 1.98))),
        new("waves", CutIn.Front(Panels["blue"]), (0, 680, ScreenWidth, 960)),
        new("words", Group(Speech.Balloon(254, 92, ["ほっほ、ひとつ", "大波を たてるかのう。"], (-66, 56), 21), 362, 616)
            + CutIn.Tilted(Group(Cards.Chip("ナミじい", "#F5E6CB", 24, 150, 40), 58, 742)
                + Text.Ruby([("大波", "おおなみ"), ("こなみ", "")], 106, 884, 80, "#FFFDF4", "#27486E", 7.4, .26)))]);

    /// <summary>The whale, with its fountain.</summary>
    private static string Totem()
    {
        // The fountain is drawn twice, the wide dark line first; the narrower blue one leaves a
        // rim of about (4.4 - 2.8) / 2 = .8 on each side.
        string face = Bits.DotEye(80, 50) + FaceMarks.Blush(75, 58, 3.4) + Pencil.Line([(95, 56), (89, 61), (84, 60)], "#37506A", 1)
            + Fountain(Edge, 4.4) + Fountain("#7CBBDB", 2.8);
        var totem = Beasts.Grown(Who, 2.95, face: face);
        (double X, double Y, double Size)[] drops = [(352, 610, 9), (616, 372, 8), (604, 560, 11), (330, 392, 7), (398, 322, 6)];
        // The drops stay outside the turned group, so their places are those of the screen.
        return Group(Light.Cast(totem.Shapes, 9, 9, .4, 3) + totem.Picture, 318, 338, turn: -13)
            + Each(drops, d => Xml($"""<path d="{Drop(d.X, d.Y, d.Size)}" fill="#BFE0EE" stroke="{Edge}" stroke-width="3"/>"""));
    }

    private static string Fountain(string colour, double width) =>
        Pencil.Line([(66, 27), (64, 12), (54, 6), (47, 13)], colour, width, 1) + Pencil.Line([(68, 27), (71, 10), (81, 4), (87, 12)], colour, width, 1);
}
