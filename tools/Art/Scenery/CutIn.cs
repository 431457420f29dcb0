using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>The band of paper on which the owner of a skill sweeps in: it takes colour and edge from the sign of the panel.</summary>
public static class CutIn
{
    private const double Left = -208;
    private const double Right = 848;

    /// <summary>Wider than the widest screen, because it overshoots and drifts.</summary>
    public static readonly Box Field = (-140, 282, ScreenWidth + 140, 998);

    private static readonly Outline Band = Scalloped(388, 886);

    /// <summary>On white paper, white would not be seen: it turns to a cool grey.</summary>
    internal static readonly Panel Snow = Panels["white"] with { Base = "#D3DCE2", Light = "#DDE7EC", Dark = "#9FB0C0" };

    /// <summary>Behind the figure.</summary>
    public static string Back(Panel panel) => OnBand(panel == Panels["white"] ? Snow : panel);

    /// <summary>Up to the figure's chest.</summary>
    public static string Front(Panel panel) => BeforeBand(panel == Panels["white"] ? Snow : panel);

    private static string OnBand(Panel panel) => Tilted(Cut(Scalloped(366, 908), Yellow, 3, NoLine, shadow: (0, 10, .55))
        + Cut(Band, Mix(Mix(panel.Light, panel.Base, .1), "#FFFDF8", .66), 3, NoLine, shadow: (0, 4, .4),
            inside: Patterns.Of(Crests.PatternOf(panel), (Left, 380, Right, 890), panel.Base, 17, .16) + Light.Rays(215, 590, 760, 26, "#FFFDF4", .8)));

    private static string BeforeBand(Panel panel) => Tilted(Clip(Band, Crests.Strip(panel, 768, 22, 6, Mix(panel.Base, panel.Light, .44), .1)
        + Crests.Strip(panel, 808, 20, 7, panel.Base, .55) + Crests.Strip(panel, 850, 18, 6, Mix(panel.Base, panel.Dark, .75), .2)));

    /// <summary>Everything on the band leans with it.</summary>
    private static string Tilted(string drawing) => Group(Group(drawing, -320, -590), 320, 590, turn: -7);

    /// <summary>A strip with a scalloped edge above and below.</summary>
    private static Outline Scalloped(double top, double bottom)
    {
        const int Count = 12;
        const double Step = (Right - Left) / Count;
        return Blob([(Left, top, 1), .. Enumerable.Range(0, Count).SelectMany(i => new Spot[] { (Left + (i + .5) * Step, top - 12), (Left + (i + 1) * Step, top, 1) }),
            (Right, bottom, 1), .. Enumerable.Range(0, Count).SelectMany(i => new Spot[] { (Right - (i + .5) * Step, bottom + 12), (Right - (i + 1) * Step, bottom, 1) })]);
    }

    /// <summary>Where the band has been torn off; it is seen as everything leaves.</summary>
    public static string Torn()
    {
        var chance = new Scatter(5);
        Spot[] rim = [.. Enumerable.Range(0, 25).Select(i => new Spot(chance.Between(-40, i % 2 == 0 ? -30 : -12), -288 + i * 24))];
        return Paper.Cut(Polygon([(14, -292), .. rim, (14, 288)]), "#FFF6E9", 2, crayon: .12, shadow: (4, 3, .3));
    }
}
