namespace Rokkaku.Art.Widgets;

/// <summary>How much there is of something: a strip of paper slides in a slit.</summary>
public static class Gauges
{
    public const string Life = "#D8574A";
    public const string Experience = Green;

    internal const string FullGold = "#FFC94A";
    public static readonly IReadOnlyList<string> Flags = [Red, Orange, Yellow, Green, Blue, Purple, Pink];

    /// <summary>Only one that is just filled glows.</summary>
    public static string Gauge(string colour, double width, double part, double height = 18, string label = "", bool full = false)
    {
        double length = Math.Max(height - 5, (width - 5) * part);
        string paper = full ? FullGold : colour;
        string bar = (full ? Lit(width, height) : "")
            + Controls.Slit(width, height) + Bar(length + 5, height, paper);
        if (label == "")
            return bar;
        return bar + (full ? Text.Write(label, width / 2, height * .5 + 5, Math.Min(14, height * .74), "#7A3A16")
            : Text.Write(label, 12, height * .5 + 5, Math.Min(14, height * .7), "#FFFDF4", Anchor.Start, outline: Darker(paper, .42), outlineWidth: 2));
    }

    /// <summary>The light around a full one.</summary>
    internal static string Lit(double width, double height) => Light.Glow(RoundBox(0, 0, width, height, height / 2), "#FFE27A", 6, .95, 2);

    /// <summary>The strip alone, in a slit as wide as it is told.</summary>
    internal static string Bar(double width, double height, string colour) => Controls.Strip(width - 5, height, colour)
        + Xml($"""<path d="M8 {height * .34}h{Math.Max(2, width - 19)}" stroke="#FFFDF0" stroke-width="{height * .15}" stroke-linecap="round" opacity=".65"/>""");

    /// <summary>The gauge of a skill: full, it can be used and glows.</summary>
    public static string Skill(double width, double part, double height = 18, string label = "") => Gauge(Blue, width, part, height, label, part >= 1);

    /// <summary>
    /// Flags on a string to (width, rise): one after another catches colour, the last `hot` ones glow. `words` puts a letter on each.
    /// </summary>
    public static string Garland(double width, int count = 10, int on = 10, string words = "", int hot = 0, double sag = 9, double rise = 0)
    {
        Spot At(double part) => new(width * part, rise * part + sag * 4 * part * (1 - part));
        string cord = Pencil.Line([(-12, -2), .. Enumerable.Range(0, 13).Select(i => At(i / 12.0)), (width + 12, rise - 2)], Edge, 3.4, 1, .02);
        return cord + Repeat(count, i =>
        {
            bool lit = i < on;
            string? word = words == "" ? null : words[i].ToString();
            return Flag(At((i + .05) / count), At((i + .95) / count), width / count, lit ? Flags[i % Flags.Count] : null, word, lit && i >= on - hot);
        });
    }

    /// <summary>One flag between two points of its string; without a colour it still waits.</summary>
    private static string Flag(Spot a, Spot b, double wide, string? colour, string? word, bool glowing)
    {
        var (x, y, _) = Spot.Between(a, b);
        var shape = word == null ? RoundPolygon([a, b, (x, y + wide * .84)], 3.4)
            : RoundPolygon([a, b, (b.X - 1, y + wide * .62), (x, y + wide * .98), (a.X + 1, y + wide * .62)], 3.4);
        string flag = colour == null ? Paper.Cut(shape, "#EAD9BA", 1.7, "#B99C76", shadow: (2.4, 1.8, .3)) : Paper.Cut(shape, colour, 1.7, shadow: (2.4, 1.8, .35), crayon: .3);
        return (glowing ? Light.Glow(shape, "#FFE27A", 5, .8, 1) : "") + flag
            + (word == null ? "" : Text.Write(word, x, y + wide * .62, wide * .55, colour == null ? "#C9B08C" : "#FFFDF4",
                outline: colour == null ? null : Darker(colour, .42), outlineWidth: wide * .066));
    }

    /// <summary>Candy paper is pushed through the slit.</summary>
    public static string Progress(double width, double part, double height = 26)
    {
        double length = Math.Max(height, (width - 5) * part);
        return Controls.Slit(width, height) + Candy(length + 5, height)
            + Text.Write($"{Math.Round(part * 100)}%", width / 2, height / 2 + 5.6, 15.5, "#FFFDF4", outline: "#6A3A1C", outlineWidth: 2.4);
    }

    internal static string Candy(double width, double height)
    {
        string stripes = Repeat((int)((width - 5) / 22) + 2, i =>
            Xml($"""<path d="M{(i - 1) * 22} {height + 2}l14 -{height + 6}h9l-14 {height + 6}z" fill="#FFF3DC" opacity=".42"/>"""));
        return Controls.Strip(width - 5, height, "#E8924A", crayon: .3, inside: stripes);
    }
}
