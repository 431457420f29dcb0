using System.Globalization;

namespace Rokkaku.Art.Craft;

/// <summary>Mixes colours, which are written "#RRGGBB".</summary>
public static class Colour
{
    public static string Mix(string from, string to, double part)
    {
        var (r, g, b) = Rgb(from);
        var (r2, g2, b2) = Rgb(to);
        return $"#{Channel(r, r2, part):X2}{Channel(g, g2, part):X2}{Channel(b, b2, part):X2}";
    }

    /// <summary>Darkens a colour towards a warm plum instead of plain black.</summary>
    public static string Darker(string colour, double part = .3) => Mix(colour, "#3A1E2E", part);

    public static string Lighter(string colour, double part = .3) => Mix(colour, "#FFF6E2", part);

    /// <summary>Returns the colour of pencil lines on a paper: darker than the paper, but lighter if that is very dark.</summary>
    public static string PencilOf(string colour) =>
        Brightness(colour) / 255 < .36 ? Mix(colour, "#FFE9D0", .34) : Mix(Darker(colour, .42), "#A0402A", .12);

    /// <summary>Perceived brightness, from 0 to 255.</summary>
    public static double Brightness(string colour)
    {
        var (r, g, b) = Rgb(colour);
        return r * .3 + g * .59 + b * .11;
    }

    private static (int R, int G, int B) Rgb(string colour)
    {
        int all = int.Parse(colour.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return (all >> 16, all >> 8 & 255, all & 255);
    }

    private static int Channel(int from, int to, double part) => (int)Math.Clamp(Math.Round(from + (to - from) * part), 0, 255);
}
