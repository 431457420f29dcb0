using System.Security;

namespace Rokkaku.Art.Craft;

/// <summary>Writes text in the game's font.</summary>
public static class Text
{
    /// <summary>Writes one line. Outlined text is drawn twice: the outline first, the letters on top.</summary>
    public static string Write(string words, double x, double y, double size, string colour = Ink, Anchor anchor = Anchor.Middle, int weight = 900,
        string? outline = null, double outlineWidth = 0)
    {
        if (words == "") return "";
        string start = Xml($"""<text x="{x}" y="{y}" font-family="{Fonts.Family}" font-weight="{weight}" font-size="{size}" text-anchor="{Name(anchor)}" """);
        string end = $">{SecurityElement.Escape(words)}</text>";
        string below = outline == null ? "" : Xml($"""{start}fill="{outline}" stroke="{outline}" stroke-width="{outlineWidth * 2}" stroke-linejoin="round"{end}""");
        return below + $"{start}fill=\"{colour}\"{end}";
    }

    /// <summary>Estimates the width of a line of text.</summary>
    public static double Width(string words, double size) => words.Sum(c => size * (c > 255 ? 1 : " ,.:/!|".Contains(c) ? .34 : .62));

    /// <summary>Writes one line, smaller where it would be wider than `room`.</summary>
    public static string Fit(string words, double x, double y, double size, double room, string colour = Ink,
        int weight = 900, string? outline = null, double outlineWidth = 0) =>
        Write(words, x, y, Math.Min(size, size * room / Math.Max(1, Width(words, size))), colour, weight: weight, outline: outline, outlineWidth: outlineWidth);

    private static string Name(Anchor anchor) => anchor switch { Anchor.Start => "start", Anchor.End => "end", _ => "middle" };
}
