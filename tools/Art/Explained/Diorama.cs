using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Explained;

/// <summary>Draws the small stages for explanations: a framed picture, and backgrounds that several pictures share.</summary>
internal static class Diorama
{
    public const double Width = 496, Height = 224;

    /// <summary>The y of the floor on which characters stand.</summary>
    public const double Floor = 206;

    public static readonly Box Field = (-6, -6, Width + 6, Height + 6);

    public static string Framed(string picture)
    {
        var view = RoundBox(0, 0, Width, Height, 16);
        return Bordered(view, Edge, 6) + Clip(view, picture) + Pencil.Inside(view, "#8A6446", 1.4, .8, .5, 3, 7);
    }

    /// <summary>The background of a room: a papered wall, and a floor of boards that begins at y.</summary>
    public static string Indoors(string wall, string pattern, string floor = "#C9945F", double y = 172) => Flat(RoundBox(0, 0, Width, Height, 0), wall)
        + Patterns.Of(pattern, (0, 0, Width, y), Lighter(wall, .5), 24, .4) + Light.Patch(Width / 2, 80, 210, 90, "#FFF6DC", 40, .5) + Boards(floor, y);

    public static string Boards(string floor, double y) => Cut(RoundBox(-10, y, Width + 20, Height, 0), floor, 2.4, crayon: .14, shadow: (-2, 3, .25),
        inside: Repeat(17, i => Xml($"""<path d="M{Width / 2 + (i - 8) * 40} {y - 4}L{Width / 2 + (i - 8) * 54} {Height + 4}" stroke="{Darker(floor, .4)}" stroke-width="1.6" opacity=".45"/>""")));

    /// <summary>The background of a landscape: two rows of hills below a sky, with the sun at x.</summary>
    public static string Outdoors(double x, string light = "#FFF3CF", string sky = "#A9CFCB") =>
        Light.Radial(x, 60, 380, [(0, light), (.35, Mix(light, sky, .3)), (1, sky)], 0, 0, Width, Height) + Cut(Star(x, 62, 34, .9, 4, 14), Lighter(light, .3), 1.8, "#D9AE6A", shadow: (2, 3, .2))
        + Hill(130, 5, "#A9C79A") + Hill(168, 9, "#8DB585");

    public static string Night(string sky = "#3B4A86", string hill = "#3F6E68") => Light.Radial(330, 60, 380, [(0, Lighter(sky, .3)), (1, Darker(sky, .25))], 0, 0, Width, Height)
        + Each(((double X, double Y, double R)[])[(40, 30, 6), (118, 62, 4), (190, 24, 5), (276, 44, 4), (392, 26, 6), (462, 66, 5)], s => Flat(Star(s.X, s.Y, s.R), "#F7D774", .9)) + Hill(174, 3, hill);

    private static string Hill(double y, int seed, string colour)
    {
        var chance = new SeededRandom(seed);
        return Cut(SmoothShape([(-20, Height + 30, 1), (-20, y, 1), .. Enumerable.Range(0, 5).Select(i => new OutlinePoint(30 + i * 110, y + chance.Between(-9, 9))), (Width + 20, y, 1), (Width + 20, Height + 30, 1)]), colour, 2,
            crayon: .18, shadow: (-3, 4, .25), step: 7);
    }
}
