namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws things that hang from the ceiling of the stage. They are given their place and size, so that their lines keep their width.
/// </summary>
public static class Hanging
{
    public static string Thread(double x, double from, double to) => Xml($"""<path d="M{x} {from}V{to}" stroke="#FFF4DC" stroke-width="1.6" opacity=".85"/>""");

    /// <summary>A cloud; its thread begins at the height `from`.</summary>
    public static string Cloud(double x, double y, double size, string colour = Cream, double? from = null)
    {
        var cloud = SmoothShape([(-40, 8, 1), (-44, -4), (-30, -13), (-22, -11, 1), (-14, -25), (4, -26), (12, -15, 1), (26, -19), (36, -8), (42, 8, 1), (0, 10)]);
        return (from is { } top ? Thread(x, top, y - 18 * size) : "")
            + Paper.Cut(cloud.Resize(size).Move(x, y), colour, 1.6, "#B9B6A4", lineWidth: 1, crayon: .16, shadow: (3, 2.4, .28));
    }

    public static string Star(double x, double y, double radius, double from = 0) => Thread(x, from, y - radius)
        + Paper.Cut(Shapes.Star(x, y, radius), "#F7D774", 2.1, shadow: (3, 3, .32), crayon: .3);
}
