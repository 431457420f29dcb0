namespace Rokkaku.Art.Craft;

/// <summary>Puts pieces of SVG text together.</summary>
public static class SvgMarkup
{
    public const double ScreenWidth = 640;
    public const double ScreenHeight = 1138;

    /// <summary>Writes SVG text with short numbers: Xml($"..."). An outline in braces becomes its path data.</summary>
    public static string Xml(SvgText text) => text.ToString();

    /// <summary>Moves, turns (in degrees, clockwise) and scales a drawing.</summary>
    public static string Group(string body, double x = 0, double y = 0, Scale? scale = null, double turn = 0, string extra = "")
    {
        string place = x != 0 || y != 0 ? Xml($"translate({x} {y})") : "";
        if (turn != 0) place += Xml($"rotate({turn})");
        if (scale is { } s && s != 1) place += s.X == s.Y ? Xml($"scale({s.X})") : Xml($"scale({s.X} {s.Y})");
        string placed = place == "" ? "" : $" transform=\"{place}\"";
        return $"<g{placed}{extra}>{body}</g>";
    }

    /// <summary>Shows only the part of a drawing that lies inside an outline.</summary>
    public static string Clip(Outline outline, string body)
    {
        string id = DrawingState.NewId("c");
        return Xml($"""<clipPath id="{id}"><path d="{outline}"/></clipPath><g clip-path="url(#{id})">{body}</g>""");
    }

    /// <summary>Shows only the part of a drawing that lies on a sheet, but not in the sheet's hole.</summary>
    public static string ClipWithHole(Outline sheet, Outline hole, string body)
    {
        string id = DrawingState.NewId("c");
        return $"""<clipPath id="{id}"><path d="{sheet}{hole}" clip-rule="evenodd"/></clipPath><g clip-path="url(#{id})">{body}</g>""";
    }

    /// <summary>Draws each of several things and joins the results.</summary>
    public static string Each<T>(IEnumerable<T> things, Func<T, string> draw) => string.Concat(things.Select(draw));

    public static string Each<T>(IEnumerable<T> things, Func<T, int, string> draw) => string.Concat(things.Select(draw));

    /// <summary>Draws once for each number from 0 to below the count, and joins the results.</summary>
    public static string Repeat(int count, Func<int, string> draw) => string.Concat(Enumerable.Range(0, count).Select(draw));

    /// <summary>Makes a whole SVG document; `box` is the part of the drawing that it shows.</summary>
    public static string Document(string body, double width = ScreenWidth, double height = ScreenHeight, Box? box = null)
    {
        var b = box ?? (0, 0, width, height);
        return Xml($"""<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="{b.Left} {b.Top} {b.Width} {b.Height}">{body}</svg>""");
    }
}
