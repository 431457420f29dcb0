using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of the result screen: a curtain call on the stage, and the King smoothed out.</summary>
internal static class ResultParts
{
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["backdrop"] = ((0, 0, ScreenWidth, ScreenHeight), () =>
            Light.Radial(320, 230, 520, [(0, "#FFF1C8"), (.35, "#F3D49A"), (.7, "#8DB9AC"), (1, "#3F7E86")]) + Light.Rays(320, 230, 900, 28, "#FFF8DC", .35)),
        ["boards"] = ((0, 330, ScreenWidth, ScreenHeight), () => Landscape.Boards(352, colour: "#C98F5B")),
        ["curtain_left"] = ((0, 0, 150, 410), () => Drapery.Side(true, 108, 366, 196)),
        ["curtain_right"] = ((ScreenWidth - 150, 0, ScreenWidth, 410), () => Drapery.Side(false, 108, 366, 196)),
        ["king"] = ((180, 120, 460, 410), () => Group(SmoothKing.Draw(), 322, 388, .96)),
    };

    /// <summary>One scrap of confetti; every third one is a hexagon.</summary>
    internal static string Scrap(int i, double size) => Paper.Cut(i % 3 == 0 ? Hexagon(size / 42) : RoundBox(-size, -size * .5, 2 * size, size, 1.5),
        Gauges.Flags[i % Gauges.Flags.Count], 1.2, Paper.NoLine, shadow: (1.6, 1.4, .3));

    /// <summary>The paper for one digit of the score, which the game writes on it.</summary>
    internal static string BlankLeaf() => Paper.Cut(RoundBox(1, 5, 48, 64, 8), "#E2CDA6", 1.8, Paper.NoLine, shadow: (3, 2.6, .35))
        + Paper.Cut(RoundBox(0, 0, 50, 64, 8), "#FFFBF0", 2, BrownPencil, 1, lit: .1, dim: .06);
}
