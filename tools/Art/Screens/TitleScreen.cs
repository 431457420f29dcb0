using Rokkaku.Art.Bodies;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The company on the stage, the logo above them.</summary>
internal static class TitleScreen
{
    private static readonly Box Full = (0, 0, ScreenWidth, ScreenHeight);

    /// <summary>Who looks over the edge of a window has left the picture for a moment.</summary>
    public static Scene Scene(bool tap = true, string away = "") => new(
        new("backdrop", Backdrop(), Full),
        new("stage", Landscape.Boards(842, 1060, inside: Bits.Oval(326, 940, 300, 84, "#FFF0C4", .5)) + Landscape.Beam(320, 40, 90, 1000, 320), (0, 40, ScreenWidth, 1080)),
        new("company", Company(away)),
        new("apron", Apron(), (0, 990, ScreenWidth, ScreenHeight)),
        new("curtain_left", Drapery.Side(true, 150, 1010, 520, .2), (0, 0, 190, 1050)),
        new("curtain_right", Drapery.Side(false, 150, 1010, 520, .2), (ScreenWidth - 190, 0, ScreenWidth, 1050)),
        new("logo", Group(Logo.Draw(), 320, 250, 1.02)),
        new("drape", Drapery.Above(64), (0, 0, ScreenWidth, 88)),
        new("subtitle", Group(Cards.Ribbon(286, 44, "えほんの かみしばい", Teal, 23), 177, 354), (120, 340, 520, 430)),
        new("words", tap ? Words() : ""));

    private static string Backdrop()
    {
        (double X, double Y, double Size)[] clouds = [(128, 500, 1), (520, 486, 1.1), (330, 452, .6)];
        (double X, double Y, double Size)[] stars = [(222, 468, 13), (432, 456, 15), (572, 556, 11), (76, 570, 11), (470, 560, 9), (176, 562, 9)];
        (double X, double Size)[] trees = [(206, 1), (440, 1.1), (136, .9), (508, 1)];
        return Landscape.Sky(326, 640, 640, 400, 320, 244) + Each(clouds, c => Hanging.Cloud(c.X, c.Y, c.Size, from: 0)) + Each(stars, s => Hanging.Star(s.X, s.Y, s.Size))
            + Landscape.Hills(770, 18, 4, "#9CBBA2") + Landscape.House(170, 792, 1.2, "#F3E2C4", "#C9705C") + Landscape.House(474, 790, 1.1, "#F3E2C4", "#6E93AE")
            + Each(trees, t => Landscape.Tree(t.X, 800, t.Size, "#6F9E72")) + Landscape.Hills(812, 10, 6, "#7BA182");
    }

    /// <summary>Everybody wants to be in the picture, even he.</summary>
    private static string Company(string away) => People.Standing("nami", 98, 880, .96) + People.Standing("momo", 548, 884, .95)
        + Light.FloorShade(326, 872, 120) + Group(Villain.Draw("crumple", Temper.Vain), 330, 872, 1.42)
        + People.Standing("nemuru", 112, 990, .9) + People.Standing("komugi", 236, 996, .88)
        + (away == "moegi" ? Group(Props.Of("can"), 528, 962, .95) : People.Standing("moegi", 506, 992, .9))
        + People.Standing("hinoko", 372, 1004, 1.04, mood: "joy", movement: "win")
        + Group(Beasts.Of("moegi", 60, true), 584, 1012) + Group(Beasts.Of("hinoko", 62), 444, 1016) + Group(Beasts.Of("komugi", 58), 302, 1018);

    /// <summary>The front of the stage with its footlights.</summary>
    private static string Apron()
    {
        string lamps = Repeat(9, i =>
        {
            double x = 32 + i * 72;
            return Light.Glow(Ellipse(x, 1026, 15, 9), "#FFE48A", 6, .8)
                + Paper.Cut(Blob([(x - 17, 1040, 1), (x - 14, 1024), (x, 1018), (x + 14, 1024), (x + 17, 1040, 1)]), "#F0BE50", 1.8, shadow: (2, 1.6, .3), crayon: .2);
        });
        return lamps + Paper.Cut(RoundBox(-14, 1036, 668, 130, 6), Brown, 3, shadow: (-3, 5, .4), crayon: .25, lineWidth: 1.6, inset: 4, step: 8)
            + Repeat(17, i => Paper.Flat(Hexagon(.15).Move(32 + i * 36, 1050), PaleGold, .8));
    }

    private static string Words()
    {
        const string Tap = "タップしてはじめる", Glow = "#FFD25E";
        string glow = Light.Blur(Text.Write(Tap, 320, 1101, 33, Glow, outline: Glow, outlineWidth: 7), (130, 1064, 510, 1112), 7);
        return Group(Buttons.Six("menu", 31, "メニュー"), 588, 52) + Text.Write("Ver. 1.0.0", 14, 1126, 12.5, "#F0DDB8", Anchor.Start, 800)
            + $"""<g opacity=".75">{glow}</g>""" + Text.Write(Tap, 320, 1101, 33, "#FFFDF4", outline: "#8E3D1E", outlineWidth: 4);
    }
}
