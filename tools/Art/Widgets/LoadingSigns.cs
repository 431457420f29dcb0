/*
 * Builds the signs as strings of SVG from layered paper shapes, where later pieces cover earlier
 * ones. Nothing is animated here: a caller gets the telephone's movement by drawing it with `step`
 * 0, 1 and 2, and any other value leaves all hexagons pale.
 */
namespace Rokkaku.Art.Widgets;

/// <summary>Draws signs that something is loading.</summary>
public static class LoadingSigns
{
    /// <summary>
    /// `Width` places the mirrored right cup, so its narrow end is at 150 - 30 = 120, and the
    /// string's end at 122 stays hidden beneath it.
    /// </summary>
    private const double Radius = 26, Width = 150;

    /// <summary>A paper windmill around 0, 0.</summary>
    public static string Windmill() => Each([Red, Yellow, Green, Blue], (colour, i) =>
    {
        var back = RoundPolygon([(0, 0), (0, -Radius), (Radius * .72, -Radius * .72)], 1.6);
        // Shares the blade's upright edge but reaches only half as far along the diagonal, so the
        // darker back stays visible beside it.
        var fold = RoundPolygon([(0, 0), (0, -Radius), (Radius * .36, -Radius * .36)], 1);
        return Group(Light.DropShadow(back, 2, 1.6, .3) + Paper.Cut(back, Darker(colour, .16), 1.6, lineWidth: .9)
            + Paper.Cut(fold, Lighter(colour, .22), 0, lineWidth: .8), turn: i * 90);
    }) + CommonParts.Pin(0, 0, Radius * .15);

    /// <summary>A string telephone with three hexagons on its string. The one with the index `step` is yellow.</summary>
    public static string Telephone(int step) =>
        Pencil.EdgedStrip([(28, 20), (Width / 2, 32), (Width - 28, 20)], "#C98E62", 1.8) + Group(Cup(Red), 0)
            + Group(Cup(Blue), Width, scale: (-1, 1))
        + Repeat(3, i => Paper.Cut(Hexagon(i == step ? .115 : .08).Move(Width / 2 + (i - 1) * 19, i == 1 ? 25 : 23), i == step ? Yellow : "#E6D6BA", 1.3,
            shadow: (1.2, 1, .3), lineWidth: .6));

    /// <summary>
    /// The wide mouth is at x = 2 and the narrow end, where the string enters, at x = 30.
    /// </summary>
    private static string Cup(string colour) =>
        Paper.Cut(RoundPolygon([(2, 4), (30, 9), (30, 30), (2, 35)], 3), colour, 1.8, shadow: (2.4, 2, .38), crayon: .3,
            inside: $"""<path d="M9 0V40M24 0V40" stroke="{Cream}" stroke-width="3"/>""")
        + Paper.Cut(Ellipse(3, 19.5, 4, 15), Lighter(colour, .45), 1.3);
}
