namespace Rokkaku.Art.Scenery;

/// <summary>Draws the painted landscape behind the stage. Its parts are given their place and size, so that their lines keep their width.</summary>
public static class Landscape
{
    private const double Margin = 20;

    /// <summary>How far the hills reach beyond the usual screen at the sides, and the sky on all sides.</summary>
    private const double Wide = 110, Tall = 130;
    private const double LargeSun = 200;

    /// <param name="Light">Colours of the light around the paper sun, from the middle outwards.</param>
    /// <param name="Suns">Colours of the sun's papers, the largest first.</param>
    /// <param name="Line">The colour of the papers' edges.</param>
    public sealed record SkyColours(string[] Light, string[] Suns, string Line);

    public static readonly SkyColours Evening = new(["#FFF0C9", "#F3DBAE", "#A9C5B5", "#4F8088"], ["#F6DDA4", "#FBE8BC", "#FFF3D6"], "#D9AE6A");

    /// <summary>Evening light around (x, y) over the whole screen, with paper suns of the given radii, the largest first.</summary>
    public static string Sky(double x, double y, double radius, params double[] suns) => Sky(Evening, x, y, radius, suns);

    public static string Sky(SkyColours colours, double x, double y, double radius, params double[] suns)
    {
        var light = colours.Light.Zip([0, .32, .6, 1], (colour, place) => new GradientStop(place, colour));
        return Light.Radial(x, y, radius, light, -Tall, -Tall, ScreenWidth + 2 * Tall, ScreenHeight + 2 * Tall) + Each(suns, (r, i) =>
        {
            var sun = r > LargeSun ? Star(x, y, r, .92, 14, 18) : Star(x, y, r, .92, 8, 14);
            return Paper.Cut(sun, colours.Suns[i], 2, colours.Line, 1.2, shadow: (3, 4, .2), step: 8);
        });
    }

    /// <summary>A row of hills across the picture, whose ridge lies up to `rise` above and below y.</summary>
    public static string Hills(double y, double rise, int seed, string colour, double low = 1100, int count = 8, double width = ScreenWidth)
    {
        var chance = new SeededRandom(seed);
        var ridge = Enumerable.Range(0, count + 1).Select(i => new OutlinePoint(i * width / count, y + chance.Between(-rise, rise)));
        const double End = Wide + Margin;
        var hills = SmoothShape([(-End, low, 1), (-End, y, 1), .. ridge, (width + End, y, 1), (width + End, low, 1)]);
        return Paper.Cut(hills, colour, 2, crayon: .15, shadow: (-3, 4, .28), step: 8);
    }

    public static string House(double x, double y, double size, string wall, string roof)
    {
        var window = RoundBox(x - 4 * size, y - 17 * size, 8 * size, 9 * size, 2);
        return Paper.Cut(RoundPolygon([(-14, 0), (-14, -22), (14, -22), (14, 0)], 1.5).Resize(size).Move(x, y), wall, 1.4, lineWidth: .9)
            + Paper.Cut(RoundPolygon([(-19, -20), (0, -40), (19, -20)], 3).Resize(size).Move(x, y), roof, 1.4, lineWidth: .9, crayon: .3)
            + Paper.Flat(window, "#FFE08A") + Light.Glow(window, "#FFE08A", 2.4, .7);
    }

    public static string Tree(double x, double y, double size, string colour = "#5D8A62")
    {
        var crown = SmoothShape([(0, -52), (13, -38), (15, -22), (0, -13), (-15, -22), (-13, -38)]).Resize(size).Move(x, y);
        return Paper.Cut(RoundBox(x - 2 * size, y - 16 * size, 4 * size, 17 * size, 1.5), "#8A6446", 1.1, lineWidth: .7)
            + Paper.Cut(crown, colour, 1.5, lineWidth: 1, crayon: .35, inside: Pencil.Line([(x, y - 14 * size), (x, y - 42 * size)], Darker(colour), 1.2, .7));
    }

    /// <summary>The floor of the stage. Its boards run towards the middle.</summary>
    public static string Boards(double y, double low = 1160, string colour = "#D9AE78", string inside = "")
    {
        const double Middle = ScreenWidth / 2;
        var floor = SmoothShape([(-Margin, y, 1), (Middle, y - 8), (ScreenWidth + Margin, y, 1), (ScreenWidth + Margin, low, 1), (-Margin, low, 1)]);
        string gaps = Repeat(19, i => Xml($"M{Middle + (i - 9) * 38} {y - 14}L{Middle + (i - 9) * 72} {low}"));
        return Paper.Cut(floor, colour, 2.3, inside: $"""<path d="{gaps}" stroke="#8F6240" stroke-width="1.7" opacity=".5"/>""" + inside,
            shadow: (-2, 3, .3), crayon: .12, step: 9);
    }

    /// <summary>A beam of light from above. It widens from `half` at y to `lowHalf` at `low`, each being half of its width.</summary>
    public static string Beam(double x, double y, double half, double low, double lowHalf)
    {
        string id = DrawingState.NewId("g");
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF6D0" stop-opacity=".58"/><stop offset="1" stop-color="#FFF6D0" stop-opacity="0"/></linearGradient>"""
            + Xml($"""<path d="M{x - half} {y}H{x + half}L{x + lowHalf} {low}H{x - lowHalf}Z" fill="url(#{id})"/>""");
    }
}
