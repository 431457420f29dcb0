namespace Rokkaku.Art.Widgets;

/// <summary>Draws gauges: a strip of paper in a slit shows how much there is of something.</summary>
public static class Gauges
{
    public const string Life = "#D8574A";
    public const string Experience = Green;

    internal const string FullGold = "#FFC94A";
    public static readonly IReadOnlyList<string> Flags = [Red, Orange, Yellow, Green, Blue, Purple, Pink];

    /// <summary>The light around a full gauge.</summary>
    internal static string Lit(double width, double height) => Light.Glow(RoundBox(0, 0, width, height, height / 2), "#FFE27A", 6, .95, 2);

    /// <summary>The strip of a gauge, for a slit of the given width.</summary>
    internal static string Bar(double width, double height, string colour) => Controls.Strip(width - 5, height, colour)
        + Xml($"""<path d="M8 {height * .34}h{Math.Max(2, width - 19)}" stroke="#FFFDF0" stroke-width="{height * .15}" stroke-linecap="round" opacity=".65"/>""");

    /// <summary>
    /// Flags on a string from (0, 0) to (width, rise), of which the first `on` are coloured. `words` has a letter for each flag.
    /// </summary>
    public static string Garland(double width, int count = 10, int on = 10, string words = "", double sag = 9, double rise = 0)
    {
        OutlinePoint At(double part) => new(width * part, rise * part + sag * 4 * part * (1 - part));
        string cord = Pencil.Line([(-12, -2), .. Enumerable.Range(0, 13).Select(i => At(i / 12.0)), (width + 12, rise - 2)], Edge, 3.4, 1, .02);
        return cord + Repeat(count, i =>
        {
            string? word = words == "" ? null : words[i].ToString();
            return Flag(At((i + .05) / count), At((i + .95) / count), width / count, i < on ? Flags[i % Flags.Count] : null, word);
        });
    }

    /// <summary>One flag between two points of its string. Without a colour it is pale.</summary>
    private static string Flag(OutlinePoint a, OutlinePoint b, double wide, string? colour, string? word)
    {
        var (x, y, _) = OutlinePoint.Between(a, b);
        var shape = word == null ? RoundPolygon([a, b, (x, y + wide * .84)], 3.4)
            : RoundPolygon([a, b, (b.X - 1, y + wide * .62), (x, y + wide * .98), (a.X + 1, y + wide * .62)], 3.4);
        string flag = colour == null ? Paper.Cut(shape, "#EAD9BA", 1.7, "#B99C76", shadow: (2.4, 1.8, .3)) : Paper.Cut(shape, colour, 1.7, shadow: (2.4, 1.8, .35), crayon: .3);
        return flag + (word == null ? "" : Text.Write(word, x, y + wide * .62, wide * .55, colour == null ? "#C9B08C" : "#FFFDF4",
                outline: colour == null ? null : Darker(colour, .42), outlineWidth: wide * .066));
    }

    internal static string Candy(double width, double height)
    {
        string stripes = Repeat((int)((width - 5) / 22) + 2, i =>
            Xml($"""<path d="M{(i - 1) * 22} {height + 2}l14 -{height + 6}h9l-14 {height + 6}z" fill="#FFF3DC" opacity=".42"/>"""));
        return Controls.Strip(width - 5, height, "#E8924A", crayon: .3, inside: stripes);
    }
}
