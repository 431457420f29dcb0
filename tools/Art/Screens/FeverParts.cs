using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>Draws a fever, in which the leader's totem outgrows the theatre: its light, its wings and claws, and the lit board.</summary>
internal static class FeverParts
{
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["light"] = ((0, 0, ScreenWidth, BattleParts.StageHeight), Glow),
        ["wings"] = ((0, 0, ScreenWidth, 308), () => Clip(RoundBox(0, -20, ScreenWidth, 328, 0), Wing(-1) + Wing(1))),
        ["tray"] = (Board.Field, LitTray),
    };

    private static string Glow() => Light.Radial(320, 180, 420, [(0, "#FFF8D8"), (.3, "#FFE39A"), (.62, "#F2B04E"), (1, "#B9583A")], height: BattleParts.StageHeight);

    /// <summary>A wing: a fan of long feathers, to the left for -1 and to the right for 1.</summary>
    private static string Wing(int side) => Repeat(7, i =>
    {
        double angle = double.DegreesToRadians(-96 + i * 17), length = 360 - i * 9;
        string colour = (i % 3) switch { 0 => "#E9705C", 1 => "#F7D9B4", _ => "#C9473F" };
        OutlinePoint Tip(double part, double aside = 0)
        {
            var (sin, cos) = Math.SinCos(angle + aside);
            return new(320 + side * (70 + length * part * cos), 330 + length * part * sin);
        }
        return Paper.Cut(Polygon([Tip(0), Tip(.8, -.1), Tip(1), Tip(.8, .1)]), colour, 2.6, shadow: (3, 4, .35), crayon: .2,
            inside: Pencil.Line([Tip(0), Tip(1)], Darker(colour, .25), 2, .6, .1), lit: .3, step: 7);
    });

    /// <summary>The board while the lamp below it is lit.</summary>
    private static string LitTray() => Board.Tray("#C98A45", true,
        Light.Radial(200, 560, 520, [(0, "#FFE9A8"), (.45, "#EDB45E"), (1, "#A8602F")], 0, 300, ScreenWidth, 640) + Light.Rays(170, 569, 700, 18, "#FFF3C4", .22));

    /// <summary>A claw: three golden toes over the rim of the board.</summary>
    internal static string Claw()
    {
        OutlinePoint[] toes = [(-19, 3), (19, 3), (0, 0)];
        return Each(toes, toe => Group(Paper.Cut(SmoothShape([(-9, -24), (0, -30), (9, -24), (10, -4), (7, 14), (0, 26, 1), (-7, 14), (-10, -4)]), "#F2B83E", 2.4,
            shadow: (3, 3, .45), crayon: .3, lit: .3, inside: """<path d="M-12 8L0 14L12 8V30H-12Z" fill="#B9772A"/>""" + Pencil.Line([(-9, -8), (0, -5), (9, -8)], DarkGold, 1.6, .8)),
            toe.X, toe.Y, turn: -toe.X * .5));
    }
}
