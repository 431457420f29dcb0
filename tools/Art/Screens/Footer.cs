using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The teal cloth below every page with the ways on.</summary>
public static class Footer
{
    /// <summary>Back is always left, what the page is for always right.</summary>
    public static string Page((string Icon, string Label)[] buttons, string main = "", bool back = true, double mainWidth = 270)
    {
        (string Icon, string Label)[] all = back ? [("back", "もどる"), .. buttons] : buttons;
        return Drapery.Below() + Each(all, (b, i) => Group(Buttons.Six(b.Icon, 36, b.Label), 58 + 95 * i, Drapery.Foot + 59))
            + (main == "" ? "" : Group(Buttons.Button(mainWidth, 80, main), ScreenWidth - 24 - mainWidth, Drapery.Foot + 27));
    }

    /// <summary>What lies on the cloth of the home screen.</summary>
    public static string Home()
    {
        (double X, string Icon, string Label, string Waiting)[] cards =
            [(10, "deck", "デッキ", ""), (116, "story", "おはなし", ""), (426, "shop", "ショップ", ""), (532, "draw", "くじ", "1")];
        return Each(cards, c => Group(Way(c.Icon, c.Label, c.Waiting), c.X, 1015)) + Group(BattleButton(), 320, 1040);
    }

    /// <summary>A card that leads to one of the large pages.</summary>
    public static string Way(string icon, string label, string waiting = "", double width = 98, double height = 112)
    {
        var foot = RoundBox(0, 6, width, height, 18);
        return Light.Cast(foot, 4, 3.4, .42, 2.4) + Paper.Cut(foot, Darker(Kraft), 2.6, Paper.NoLine)
            + Paper.Cut(RoundBox(0, 0, width, height, 18), PaperCream, 0, BrownPencil, 1.3, 4, lit: .3, dim: .05)
            + (icon == "" ? "" : Group(Icon.Of(icon, 66), width / 2, 45)) + Text.Write(label, width / 2, height - 14, label.Length < 5 ? 17 : 14.5)
            + (waiting == "" ? "" : Group(Marks.Badge(waiting, 13.5), width - 8, 6));
    }

    /// <summary>The one thing that glows: the King is at home, too.</summary>
    public static string BattleButton(double r = 91, string label = "バトル")
    {
        const string Deep = "#8E3D1E";
        Outline rim = Hexagon(r / 46), window = Hexagon(r / 46 * .86);
        var room = Polygon([(-140, -190), (140, -190), (140, 10), (r * .85, 10), (r * .85, 38), (0, 76), (-r * .85, 38), (-r * .85, 10), (-140, 10)]);
        string sky = Light.Radial(0, 0, r, [(0, "#FFF3C4"), (.6, "#FBD27A"), (1, "#EFA24C")], -r, -r, 2 * r, 2 * r) + Light.Rays(0, 0, 130, 15, "#FFF3C4", .5);
        return Light.Glow(rim, "#FFC845", 15, .95, 7) + Light.Glow(rim, "#FFE48A", 6, .9, 3)
            + Light.Cast(rim.Move(0, 7), 5, 4, .45, 3) + Paper.Cut(rim.Move(0, 7), Deep, 3.4, Paper.NoLine)
            + Paper.Cut(rim, "#E8853E", 0, crayon: .25, lineWidth: 1.6, inset: 3, lit: .3) + Light.Cast(window, 0, 1.2, .5, 0, colour: Deep) + Clip(window, sky)
            + Clip(room, Group(Villain.Draw("crumple", Temper.Vain), 4, 67, .57)) + Group(Cards.Ribbon(150, 46, label, Danger, 30), -75, 32);
    }

    /// <summary>The way to the neighbour at the edge of the screen, around 0, 0.</summary>
    public static string Neighbour(bool left, string label)
    {
        double m = left ? -1 : 1;
        var flag = RoundPolygon([(m * 22, -35), (-m * 32, -35), (-m * 18, 0), (-m * 32, 35), (m * 22, 35)], 5);
        return Paper.Cut(flag, Cloth, 2.6, shadow: (3, 3, .42), crayon: .25) + Group(Buttons.Arrow(left ? 180 : 0, 11), -m, -8)
            + Text.Write(label, 0, 24, 12.5, "#FFFDF4", weight: 800);
    }
}
