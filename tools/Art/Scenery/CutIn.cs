using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws the band of paper on which a character or a villain sweeps in for a skill. The panel gives the band its colour and the form of
/// its crests.
/// </summary>
public static class CutIn
{
    private const double Left = -208;
    private const double Right = 848;

    /// <summary>The area of the band's picture. It is wider than the widest screen, because the band overshoots its place and then drifts.</summary>
    public static readonly Box Field = (-140, 282, ScreenWidth + 140, 998);

    private static readonly Outline Band = Scalloped(388, 886);

    /// <summary>The colours for characters of the white panel: a cool grey, as white couldn't be seen on white paper.</summary>
    internal static readonly Panel Snow = Panels["white"] with { Base = "#D3DCE2", Light = "#DDE7EC", Dark = "#9FB0C0" };

    /// <summary>The part of the band behind the character.</summary>
    public static string Back(Panel panel) => OnBand(panel == Panels["white"] ? Snow : panel);

    /// <summary>The part of the band in front of the character, up to the chest.</summary>
    public static string Front(Panel panel) => BeforeBand(panel == Panels["white"] ? Snow : panel);

    private static string OnBand(Panel panel) => Tilted(Cut(Scalloped(366, 908), Yellow, 3, NoLine, shadow: (0, 10, .55))
        + Cut(Band, Mix(Mix(panel.Light, panel.Base, .1), "#FFFDF8", .66), 3, NoLine, shadow: (0, 4, .4),
            inside: Patterns.Of(Crests.PatternOf(panel), (Left, 380, Right, 890), panel.Base, 17, .16) + Light.Rays(215, 590, 760, 26, "#FFFDF4", .8)));

    private static string BeforeBand(Panel panel) => Tilted(Clip(Band, Crests.Strip(panel, 768, 22, 6, Mix(panel.Base, panel.Light, .44), .1)
        + Crests.Strip(panel, 808, 20, 7, panel.Base, .55) + Crests.Strip(panel, 850, 18, 6, Mix(panel.Base, panel.Dark, .75), .2)));

    /// <summary>Tilts a drawing like the band.</summary>
    private static string Tilted(string drawing) => Group(Group(drawing, -320, -590), 320, 590, turn: -7);

    /// <summary>A strip with a scalloped edge above and below.</summary>
    private static Outline Scalloped(double top, double bottom)
    {
        const int Count = 12;
        const double Step = (Right - Left) / Count;
        return SmoothShape([(Left, top, 1), .. Enumerable.Range(0, Count).SelectMany(i => new OutlinePoint[] { (Left + (i + .5) * Step, top - 12), (Left + (i + 1) * Step, top, 1) }),
            (Right, bottom, 1), .. Enumerable.Range(0, Count).SelectMany(i => new OutlinePoint[] { (Right - (i + .5) * Step, bottom + 12), (Right - (i + 1) * Step, bottom, 1) })]);
    }

    /// <summary>One of the band's torn ends, which are seen while the band comes in or leaves.</summary>
    public static string Torn()
    {
        var chance = new SeededRandom(5);
        OutlinePoint[] rim = [.. Enumerable.Range(0, 25).Select(i => new OutlinePoint(chance.Between(-40, i % 2 == 0 ? -30 : -12), -288 + i * 24))];
        return Paper.Cut(Polygon([(14, -292), .. rim, (14, 288)]), "#FFF6E9", 2, crayon: .12, shadow: (4, 3, .3));
    }
}
