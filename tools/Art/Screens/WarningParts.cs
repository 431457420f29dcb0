using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of the boss warning: the villain tears a hole in the page, and below it stand the characters who help the player.</summary>
internal static class WarningParts
{
    private const double X = 320, Y = 346;
    private const int Flaps = 15;

    /// <summary>The area of the card behind a helper.</summary>
    public static readonly Box HelperField = (-10, -10, 154, 142);

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["hole"] = ((-80, 0, 720, 700), Hole),
        ["tape"] = ((-80, 520, 720, 636), () => Group(Tape(), 320, 578, turn: -2.6)),
        ["balloon"] = ((50, 600, 590, 750), () => Group(SpeechBalloons.Torn(492, 84, (264, -26)), 74, 642)),
        ["weight"] = ((-26, -22, 26, 22), Weight),
        ["bolt"] = ((-18, -26, 18, 26), () => Group(Paper.SmallPiece(RoundPolygon([(2, -13), (-8, 2), (-1, 2), (-4, 13), (8, -3), (1, -3), (5, -13)], 1), "#F7CB4E", (1, .8, .4), 1.1, DarkGold), 0, 0, 1.5)),
    };

    /// <summary>The card behind a helper, in the colour of the panel.</summary>
    public static string Helper(Panel panel) => Paper.Cut(RoundBox(0, 0, 140, 128, 15), Mix(panel.Base, PaperCream, .42), 2.6, lineWidth: 1.3, inset: 3, crayon: .14,
        inside: Light.Rays(70, 52, 180, 18, "#FFFDF2", .35), shadow: (3, 3, .38));

    /// <summary>The hole, torn open from behind: the fiery light inside, and the flaps around it.</summary>
    private static string Hole()
    {
        var chance = new SeededRandom(5);
        OutlinePoint[] rim = [.. Enumerable.Range(0, Flaps).Select(i =>
        {
            double angle = 2 * Math.PI * (i + chance.Between(-.22, .22)) / Flaps, reach = chance.Between(.93, 1.07);
            return new OutlinePoint(X + 250 * reach * Math.Cos(angle), Y + 222 * reach * Math.Sin(angle));
        })];
        string flaps = Repeat(Flaps, i => Flap(rim[i], rim[(i + 1) % Flaps], chance));
        var hole = Polygon(rim);
        return flaps + Light.DropShadow(hole, 0, 5, .6, 2)
            + Clip(hole, Light.Radial(X, Y + 30, 330, [(0, "#FFE3A0"), (.4, "#F08A4E"), (1, "#8E2B2B")], 0, 60, ScreenWidth, 640) + Light.Rays(X, Y + 40, 420, 20, "#FFF0B8", .3));
    }

    private static string Flap(OutlinePoint a, OutlinePoint b, SeededRandom chance)
    {
        var away = OutlinePoint.Between(a, b) - new OutlinePoint(X, Y);
        double reach = chance.Between(1.2, 1.42), lean = chance.Between(-.12, .12);
        OutlinePoint tip = (X + away.X * reach - away.Y * lean, Y + away.Y * reach + away.X * lean);
        return Paper.Cut(RoundPolygon([a, b, tip], 7), "#F6E9D2", 3, BrownPencil, shadow: (7, 7, .5), lit: .2, dim: .16,
            inside: Pencil.Line([OutlinePoint.Between(a, b, .3), tip], "#C9A57A", 1.4, .6)
                + Pencil.Line([OutlinePoint.Between(a, b, .7), tip], "#C9A57A", 1.4, .5));
    }

    /// <summary>A strip of yellow warning tape.</summary>
    private static string Tape()
    {
        string stripes = Each([-388, -344, -300, 268, 312, 356], x => Xml($"""<path d="M{x} 40L{x + 26} -40h22L{x + 22} 40Z" fill="#4A2A3E"/>"""));
        return Paper.Cut(RoundBox(-380, -23, 760, 46, 3), Yellow, 2.8, crayon: .2, lineWidth: 1.2, shadow: (7, 6, .5), inside: stripes);
    }

    /// <summary>A dumbbell, the sign for strength.</summary>
    public static string Weight() => Group(Paper.SmallPiece(RoundBox(-12, -3, 24, 6, 2), "#8C98A8", null, 1.4)
        + Each([-1, 1], side => Paper.SmallPiece(RoundBox(side * 20.5 - 3, -7, 6, 14, 2.4), "#6E5A6E", null, 1.4)
            + Paper.SmallPiece(Hexagon(.28, 8).Resize((.62, 1.06)).Move(side * 13.5, 0), "#5B5159", null, 1.5)), turn: -24);
}
