namespace Rokkaku.Art.Scenery;

/// <summary>Draws the backdrop for a character who is shown in full. Each panel colour has its own, with a large paper sun or moon.</summary>
public static class CharacterStage
{
    public const double Height = 690, WideHeight = 320;

    private const string Night = "#3A3F70";

    private static readonly (double X, double Y, double R)[] Hung = [(456, 146, 19), (604, 196, 14), (34, 312, 12), (538, 118, 10), (398, 104, 10), (566, 262, 8)];

    public static string Draw(Panel panel)
    {
        var (sky, light, hung, ground) = PartsOf(panel);
        return sky + light + hung + ground;
    }

    /// <summary>Draws the backdrop for a battle with a villain. It is half as high, with a smaller sun or moon in the middle.</summary>
    public static string DrawWide(Panel panel)
    {
        const double size = 0.62;
        var (sky, light, hung, ground) = PartsOf(panel);
        return sky + Group(light, 320 - 246 * size, 146 - 326 * size, size) + Group(hung, 150, 0, size) + Group(ground, 0, -318);
    }

    private static (string Sky, string Light, string Hung, string Ground) PartsOf(Panel panel) =>
        panel.Sign == "moon" ? Moonlight() : Daylight(panel == Panels["white"] ? CutIn.Snow : panel);

    /// <summary>The backdrop of the purple panel: a night with a large moon.</summary>
    private static (string Sky, string Light, string Hung, string Ground) Moonlight()
    {
        (double X, double Y, double R)[] spots = [(140, 240, 26), (372, 280, 20), (128, 400, 17), (352, 428, 24), (300, 186, 14)];
        (double X, double Y, double Size, string Colour)[] clouds = [(540, 588, 3.4, "#A79AC9"), (60, 586, 3.2, "#A79AC9"), (270, 580, 4.6, "#C4B9DC"),
            (140, 640, 3.2, "#DCD3EA"),
            (560, 646, 3.4, "#DCD3EA")];
        return (Sky("star", "#FFF3DC", .07, "#8E7BB8", "#5F5896", Night), Light.Patch(246, 326, 212, 212, "#FFE9A8", 30, .55)
            + Paper.Cut(Ellipse(246, 326, 200), "#FBE7B0", 3.4, "#D9AE5A", 1.6, 6, shadow: (4, 8, .35), crayon: .1, lit: .5,
            inside: Each(spots, s => CommonParts.Oval(s.X, s.Y, s.R, s.R * .8, "#E9C779", .4))),
            Each(Hung, s => Hanging.Star(s.X, s.Y, s.R)), Each(clouds, c => Hanging.Cloud(c.X, c.Y, c.Size, c.Colour)));
    }

    /// <summary>
    /// The backdrop of all other panels: a sun of paper. The panel's sign hangs from the ceiling and forms the crests on the ground.
    /// </summary>
    private static (string Sky, string Light, string Hung, string Ground) Daylight(Panel panel)
    {
        string sun = Mix(panel.Light, "#FFF8E2", .8), line = Mix(panel.Base, "#D9AE5A", .4);
        return (Sky(Crests.PatternOf(panel), "#FFFDF4", .1, Mix(panel.Light, "#FFF8E2", .5), panel.Light, Mix(panel.Light, panel.Base, .7)),
            Light.Patch(246, 326, 212, 212, "#FFF3C4", 30, .55)
            + Paper.Cut(Star(246, 326, 214, .93, 12, 18), sun, 3.4, line, 1.6, 6, shadow: (4, 8, .3), crayon: .08, lit: .5, inside: Light.Rays(246, 326, 260, 20, "#FFFFFF", .5)),
            Each(Hung, s => HungSign(panel, s.X, s.Y, s.R)),
            Clip(RoundBox(0, 0, ScreenWidth, Height, 0), Crests.Strip(panel, 560, 14, 6, Mix(panel.Base, panel.Light, .5), .1)
                + Crests.Strip(panel, 600, 14, 7, Mix(panel.Base, panel.Light, .2), .55) + Crests.Strip(panel, 646, 14, 6, Mix(panel.Base, panel.Dark, .3), .2)));
    }

    private static string Sky(string pattern, string print, double opacity, string middle, string half, string rim) =>
        Light.Radial(250, 350, 520, [(0, middle), (.45, half), (1, rim)], 0, 0, ScreenWidth, 680) + Patterns.Of(pattern, (0, 30, ScreenWidth, 640), print, 34, opacity);

    private static string HungSign(Panel panel, double x, double y, double radius) => Hanging.Thread(x, 0, y - radius)
        + Paper.Cut(Ellipse(x, y, radius), PaperCream, 2.1, Mix(panel.Base, "#C49A6A", .4), shadow: (3, 3, .32)) + Group(Signs.Of(panel.Sign, panel.Base, radius * 1.3), x, y);

    /// <summary>A swing for the totem: a board on two threads from above. What sits on it stands on 0, 0.</summary>
    public static string Swing() => Hanging.Thread(-68, -498, 2) + Hanging.Thread(68, -498, 2)
        + Paper.Cut(RoundBox(-86, 0, 172, 15, 7), "#B98A56", 2.4, shadow: (3, 4, .4), crayon: .3);

    /// <summary>The board for a character's name, in the colour of the panel and with its sign; 388 x 88 from 0, 0.</summary>
    public static string NameBoard(Panel panel) =>
        Paper.Cut(RoundBox(0, 0, 388, 88, 14), panel.Dark, 3, lineWidth: 1.5, inset: 4, shadow: (5, 5, .45), crayon: .2, edgeColour: "#FFF3DC")
        + Paper.Cut(Ellipse(36, 44, 24), panel.Base, 2.2, shadow: (2, 2, .3)) + Group(Signs.Of(panel.Sign, Edge, 32), 36, 44);
}
