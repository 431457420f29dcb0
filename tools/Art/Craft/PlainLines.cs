namespace Rokkaku.Art.Craft;

/// <summary>Plain lines of even width with round ends, given as path data: sticks, strings, staples.</summary>
public static class PlainLines
{
    public static string Plain(string path, string colour, double width, double opacity = 1) =>
        Xml($"""<path d="{path}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" fill="none" opacity="{opacity}"/>""");

    /// <summary>A line with a cut edge; `edge` is the width of line and edge together.</summary>
    public static string Edged(string path, string colour, double width, double edge) => Plain(path, Edge, edge) + Plain(path, colour, width);
}
