namespace Rokkaku.Art.Craft;

/// <summary>Small parts that many drawings share.</summary>
public static class CommonParts
{
    /// <summary>A brass fastener.</summary>
    public static string Pin(double x = 0, double y = 0, double r = 2.3) =>
        Dot(x, y + .9, r + .5, Shade, .35) + Dot(x, y, r, Gold) + Dot(x - r * .3, y - r * .35, r * .4, "#FFF6D8");

    /// <summary>A button, as on clothes.</summary>
    public static string Stud(double x, double y, string colour, double r = 2.6) =>
        Dot(x, y + .7, r, Shade, .35) + Dot(x, y, r, colour) + Dot(x - .8, y - .8, r * .3, "#fff", .9);

    public static string Sparkle(double x, double y, double r, string colour = "#FFF9DF") => Paper.Flat(Star(x, y, r, .28, r * .12, 4), colour);

    public static string DotEye(double x, double y, double r = 2.6) => Dot(x, y, r, "#3A241F") + Dot(x - r * .3, y - r * .4, r * .38, "#fff");

    /// <summary>Two eyes, a smile and red cheeks. At most one thing in ten should have a face.</summary>
    public static string Face(double x, double y, double size = 1, string colour = Ink) =>
        Each([-1, 1], side => Dot(x + side * 4.4 * size, y, 1.5 * size, colour))
        + Pencil.Firm([(x - 2.4 * size, y + 2.8 * size), (x, y + 4.6 * size), (x + 2.4 * size, y + 2.8 * size)], colour, 1.3 * size)
        + Each([-1, 1], side => Oval(x + side * 7.4 * size, y + 2.8 * size, 1.9 * size, 1.3 * size, "#E8705E", .5));

    public static string Oval(double x, double y, double radiusX, double radiusY, string colour, double opacity = 1) =>
        Xml($"""<ellipse cx="{x}" cy="{y}" rx="{radiusX}" ry="{radiusY}" fill="{colour}" opacity="{opacity}"/>""");

    public static string Dot(double x, double y, double r, string colour, double opacity = 1) => opacity < 1
        ? Xml($"""<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}" opacity="{opacity}"/>""")
        : Xml($"""<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}"/>""");

    /// <summary>Rows of dots, each row shifted by half a gap against the one above.</summary>
    public static string Dots(Box box, string colour, double r, double gap, double opacity = .9)
    {
        string dots = "";
        int row = 0;
        for (double y = box.Top; y < box.Bottom; y += gap * .62, row++)
            for (double x = box.Left + (row % 2 == 0 ? 0 : gap / 2); x < box.Right; x += gap) dots += Dot(x, y, r, colour, opacity);
        return dots;
    }
}
