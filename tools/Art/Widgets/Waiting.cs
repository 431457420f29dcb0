/*
 * Builds SVG markup for two signs of waiting by joining strings of paper shapes: a windmill of
 * four turned copies of one blade, and a rope between two cups. Movement comes from drawing again
 * with another turn or step.
 */
namespace Rokkaku.Art.Widgets;

/// <summary>Signs that something takes a while.</summary>
public static class Waiting
{
    /// <summary>A paper windmill around 0, 0.</summary>
    public static string Windmill(double radius = 26, double turn = 0) => Each([Red, Yellow, Green, Blue], (colour, i) =>
    {
        // With radius 26 the blade has its outer corner at 18.72, -18.72. The fold ends halfway
        // there, at 9.36, -9.36, so it covers one half of the blade.
        var back = RoundPolygon([(0, 0), (0, -radius), (radius * .72, -radius * .72)], 1.6);
        var fold = RoundPolygon([(0, 0), (0, -radius), (radius * .36, -radius * .36)], 1);
        return Group(Light.Cast(back, 2, 1.6, .3) + Paper.Cut(back, Darker(colour, .16), 1.6, lineWidth: .9)
            + Paper.Cut(fold, Lighter(colour, .22), 0, lineWidth: .8), turn: i * 90 + turn);
    }) + Bits.Pin(0, 0, radius * .15);

    /// <summary>A string telephone; the word walks along the string in three steps.</summary>
    public static string Telephone(double width = 150, int step = 1) =>
        Pencil.Rope([(28, 20), (width / 2, 32), (width - 28, 20)], "#C98E62", 1.8) + Group(Cup(Red), 0) + Group(Cup(Blue), width, scale: (-1, 1))
        + Repeat(3, i => Paper.Cut(Hexagon(i == step ? .115 : .08).Move(width / 2 + (i - 1) * 19, i == 1 ? 25 : 23), i == step ? Yellow : "#E6D6BA", 1.3,
            shadow: (1.2, 1, .3), lineWidth: .6));

    /// <summary>
    /// Drawn for the left end; a scale of -1 mirrors it for the right.
    /// </summary>
    private static string Cup(string colour) =>
        Paper.Cut(RoundPolygon([(2, 4), (30, 9), (30, 30), (2, 35)], 3), colour, 1.8, shadow: (2.4, 2, .38), crayon: .3,
            inside: $"""<path d="M9 0V40M24 0V40" stroke="{Cream}" stroke-width="3"/>""")
        + Paper.Cut(Ellipse(3, 19.5, 4, 15), Lighter(colour, .45), 1.3);
}
