using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>Draws buttons that lead to other pages.</summary>
public static class PageButtons
{
    /// <summary>The card of a button that leads to one of the large pages.</summary>
    public static string Card()
    {
        var foot = RoundBox(0, 6, 98, 112, 18);
        return Light.DropShadow(foot, 4, 3.4, .42, 2.4) + Paper.Cut(foot, Darker(Kraft), 2.6, Paper.NoLine)
            + Paper.Cut(RoundBox(0, 0, 98, 112, 18), PaperCream, 0, BrownPencil, 1.3, 4, lit: .3, dim: .05);
    }

    /// <summary>The button that leads to the battles. It glows, and shows the King.</summary>
    public static string BattleButton()
    {
        const double R = 91;
        const string Deep = "#8E3D1E";
        Outline rim = Hexagon(R / 46), window = Hexagon(R / 46 * .86);
        var room = Polygon([(-140, -190), (140, -190), (140, 10), (R * .85, 10), (R * .85, 38), (0, 76), (-R * .85, 38), (-R * .85, 10), (-140, 10)]);
        string sky = Light.Radial(0, 0, R, [(0, "#FFF3C4"), (.6, "#FBD27A"), (1, "#EFA24C")], -R, -R, 2 * R, 2 * R) + Light.Rays(0, 0, 130, 15, "#FFF3C4", .5);
        return Light.Glow(rim, "#FFC845", 15, .95, 7) + Light.Glow(rim, "#FFE48A", 6, .9, 3)
            + Light.DropShadow(rim.Move(0, 7), 5, 4, .45, 3) + Paper.Cut(rim.Move(0, 7), Deep, 3.4, Paper.NoLine)
            + Paper.Cut(rim, "#E8853E", 0, crayon: .25, lineWidth: 1.6, inset: 3, lit: .3) + Light.DropShadow(window, 0, 1.2, .5, 0, colour: Deep) + Clip(window, sky)
            + Clip(room, Group(Villain.Draw("crumple", VillainMood.Vain), 4, 67, .57)) + Group(Cards.Ribbon(150, 46, "バトル", Danger, 30), -75, 32);
    }

    /// <summary>The button at an edge of the screen that leads to the page beside this one, around 0, 0.</summary>
    public static string Neighbour(bool left)
    {
        double m = left ? -1 : 1;
        var flag = RoundPolygon([(m * 22, -35), (-m * 32, -35), (-m * 18, 0), (-m * 32, 35), (m * 22, 35)], 5);
        return Paper.Cut(flag, Cloth, 2.6, shadow: (3, 3, .42), crayon: .25) + Group(Buttons.Arrow(left ? 180 : 0, 11), -m, -8);
    }
}
