using Rokkaku.Art.Icons;

namespace Rokkaku.Art.Widgets;

/// <summary>Draws windows, cards and tags of any size. Their upper left corner is at 0, 0.</summary>
public static class Cards
{
    public const string RibbonRed = "#D65C4D";

    private const double RibbonHeight = 58;
    private const string Seam = "#C98E62";

    /// <summary>A title on a folded ribbon. At a height of 58, the ribbon's ends reach 38 beyond `width` on both sides.</summary>
    public static string Ribbon(double width, double height, string label, string colour = RibbonRed, double? size = null)
    {
        string dark = Darker(colour, .36);
        double letters = size ?? height * .5, k = height / RibbonHeight;
        string ends = Each([-1, 1], side =>
        {
            double X(double fromMiddle) => width / 2 + side * fromMiddle;
            double inner = X(width / 2 - 22 * k), outer = X(width / 2 + 38 * k), top = 13 * k;
            var end = RoundPolygon([(inner, top), (outer, top), (X(width / 2 + 22 * k), top + height / 2), (outer, top + height), (inner, top + height)], 3);
            return Paper.Cut(end, Darker(colour, .12), 2.4, shadow: (3, 2.6, .35), crayon: .3)
                + Xml($"""<path d="M{X(width / 2)} {height}L{inner} {height}L{inner} {height + top}Z" fill="{dark}"/>""");
        });
        return ends + Paper.Cut(RoundBox(0, 0, width, height, 8), colour, 2.8, shadow: (4, 3.4, .4), crayon: .25, lineWidth: 1.4, inset: 3.4)
            + Text.Write(label, width / 2, height / 2 + letters * .36, letters, "#FFFDF4", outline: dark, outlineWidth: letters * .12);
    }

    /// <summary>A window without its title. The edge of a kraft card shows below it, and brass pins hold its corners.</summary>
    public static string WindowPaper(double width, double height)
    {
        const double PinPlace = 27, Radius = 26;
        var below = RoundBox(7, 8, width - 14, height, Radius - 2).Turn(-Math.Min(1.3, 360 / height), width / 2, height / 2);
        var sheet = RoundBox(0, 0, width, height, Radius);
        return Light.DropShadow(sheet, 14, 14, .5, 3) + Paper.Cut(below, Kraft, 2.6, shadow: (4, 4, .35), crayon: .25)
            + Paper.Cut(sheet, PaperCream, 3.4, Paper.NoLine, shadow: (5, 5, .4), lit: .4, dim: .05)
            + Pencil.Inside(RoundBox(11, 11, width - 22, height - 22, Radius - 9), Seam, 2, 0, .75, 4, 6, .8)
            + Each([PinPlace, height - PinPlace], y => CommonParts.Pin(PinPlace, y, 4) + CommonParts.Pin(width - PinPlace, y, 4));
    }

    /// <summary>A card of good paper that lies on a page.</summary>
    public static string Card(double width, double height, double radius = 16) =>
        Paper.Cut(RoundBox(0, 0, width, height, radius), PaperCream, 3, Paper.NoLine, shadow: (5, 5, .4), lit: .4, dim: .05)
        + Pencil.Inside(RoundBox(8, 8, width - 16, height - 16, Math.Max(4, radius - 7)), Seam, 1.6, 0, .6, 4, 6, .7);

    /// <summary>A hollow in a window, slightly darker than the paper, for lists and settings.</summary>
    public static string Hollow(double width, double height, string colour = "#EFDFC2", double radius = 16)
    {
        var hollow = RoundBox(0, 0, width, height, radius);
        return Paper.Flat(hollow, colour) + Clip(hollow, UpperShade(width)) + Pencil.Inside(hollow, BrownPencil, 1.2, .8, .7, 5, 6);
    }

    /// <summary>A strip of paper for a name or a number.</summary>
    public static string Tag(double width, double height, double radius = 12) => Paper.Cut(
        RoundBox(0, 0, width, height, radius), PaperCream, 2.2, BrownPencil, 1.2, 3, shadow: (3, 2.4, .4), lit: .3, dim: .04);

    /// <summary>A small label, as wide as its word unless `width` is given.</summary>
    public static string Chip(string label, string colour = PaperCream, double size = 14, double width = 0, double height = 0, string icon = "")
    {
        double w = width > 0 ? width : Text.Width(label, size) + size * (icon == "" ? 1.5 : 3), h = height > 0 ? height : size * 1.72;
        bool pale = Brightness(colour) > 170;
        return Paper.Cut(RoundBox(0, 0, w, h, Math.Min(size * .6, h * .42)), colour, 1.9, pale ? BrownPencil : null, 1, shadow: (2.2, 1.8, .36), crayon: pale ? 0 : .2)
            + Text.Fit(label, w / 2 + (icon == "" ? 0 : size * .7), h / 2 + size * .36, size, w - 10, pale ? Ink : "#FFFDF4",
                outline: pale ? null : Darker(colour, .4), outlineWidth: size * .12)
            + (icon == "" ? "" : Group(Icon.Of(icon, size * 1.8), size * 1.2, h / 2));
    }

    /// <summary>An index tab. The tab of the open page is taller and has the page's colour; the page lies over the foot of all tabs.</summary>
    public static string Tab(double width, bool open = false, double height = 44, string colour = "#D9B98C")
    {
        double top = open ? 0 : 8;
        var shape = SmoothShape([(0, height + 14, 1), (0, top + 16), (4, top + 4), (16, top), (width - 16, top), (width - 4, top + 4), (width, top + 16), (width, height + 14, 1)]);
        return Paper.Cut(shape, open ? PaperCream : colour, 2.6, BrownPencil, shadow: (1, 3, .32), crayon: open ? 0 : .25);
    }

    /// <summary>The shadow that the upper rim throws into a hollow.</summary>
    internal static string UpperShade(double width) =>
        Light.Blur(Xml($"""<path d="M-9 -12H{width + 9}V3H-9Z" fill="#8A6446"/>"""), (-9, -12, width + 9, 3), 3);
}
