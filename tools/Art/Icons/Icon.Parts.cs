/*
 * Holds the building blocks that the icon methods share: a lighter choice of shadow, short words,
 * a cut gem, a ticket, a folded sign and a plain bar. Each method returns SVG text around 0, 0, so
 * a caller can place it in a larger piece or turn it. `Ticket` takes a finished sign, while
 * `Folded` takes bare outlines and does the colouring.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Icons;

/// <summary>Parts that several icons share.</summary>
public static partial class Icon
{
    private static readonly Shadow Thin = (1, .8, .35);

    /// <summary>A small number or word on an icon, around 0, 0.</summary>
    internal static string Digits(string word, double size, string colour = Cream, string outline = Ink) => Group(
        Letters.Word(word, size, colour, edge: 0, outline: outline, outlineWidth: size * .09, lineWidth: 0, crayon: 0, shadow: false, lit: 0, dim: 0),
        0, size * .365);

    private static string Gem(string colour)
    {
        // The facets share exact corners, so moving one means changing it in every facet that has
        // it: (-8, -5) occurs in four.
        var (gem, shapes) = Folding.Fold([
            (0, [(-12, -16), (12, -16), (8, -5), (-8, -5)]), (1, [(-12, -16), (-8, -5), (-20, -5)]), (2, [(12, -16), (20, -5), (8, -5)]),
            (2, [(-20, -5), (-8, -5), (0, 19)]), (1, [(-8, -5), (8, -5), (0, 19)]), (4, [(8, -5), (20, -5), (0, 19)])], colour, edge: 1.6);
        // One shadow is made for all the facets together and put first, so no facet throws a
        // shadow on its neighbour.
        return Light.DropShadow(shapes, Low.Down, Low.Blur, Low.Opacity, 1.4) + gem + CommonParts.Sparkle(-10, -11, 4.4, "#FFFFFF");
    }

    private static string Ticket(string colour, string sign)
    {
        var shape = SmoothShape([(-21, -13, 1), (21, -13, 1), (21, -4.6, 1), (16.6, 0), (21, 4.6, 1), (21, 13, 1), (-21, 13, 1), (-21, 4.6, 1), (-16.6, 0), (-21, -4.6, 1)]);
        string tear = $"""<path d="M-12.4 -12V13" stroke="{Edge}" stroke-width="1.6" stroke-dasharray="2.4 2.6" opacity=".9"/>""";
        // The sign moves 3.4 to the right because the torn strip takes the left side. It is inside
        // the turned group, so it tilts with the ticket.
        return Group(SmallPiece(shape, colour, Low, inside: tear) + Group(sign, 3.4), turn: -13);
    }

    /// <summary>A sign that is folded along its middle: its lower half is darker.</summary>
    private static string Folded(IEnumerable<OutlinePoint> points, IEnumerable<OutlinePoint> lower, string colour) =>
        SmallPiece(RoundPolygon(points, 1.8), colour, Low, 1.7, inside: Flat(Polygon(lower), Darker(colour, .4), .32));

    private static string Bar(double x, double y, double width, double height, string colour, double opacity = 1) =>
        Xml($"""<rect x="{x}" y="{y}" width="{width}" height="{height}" fill="{colour}" opacity="{opacity}"/>""");
}
