/*
 * Builds each sign from paper shapes and strokes in a space about 20 units high, then scales it as
 * a whole. Of first lets Full draw the sign, then wraps it in a Group scaled by size / 20, so size
 * 30 gives 1.5 and stroke widths grow along. A DrawingState.Warp set during the call therefore
 * acts on the small, unscaled coordinates.
 */
namespace Rokkaku.Art.Craft;

/// <summary>Draws the signs of the nine panel colours.</summary>
public static class Signs
{
    /// <summary>A sign about `size` high, around 0, 0.</summary>
    public static string Of(string kind, string colour, double size = 20) => Group(Full(kind, colour), scale: size / 20);

    /// <summary>
    /// Later pieces lie on top of earlier ones. The flame's core is yellow only when the colour
    /// text equals the red panel's base exactly; the leaf's vein keeps the green panel's dark
    /// colour whatever is passed. Snow turns one full bar by 0, 60 and 120 degrees to get six arms.
    /// </summary>
    private static string Full(string kind, string colour) => kind switch
    {
        "flame" => Paper.Flat(SmoothShape([(2, -11, 1), (4, -5), (8, 1), (6, 8), (0, 10.5), (-6.5, 8), (-8, 1), (-6, -5, 1), (-3, -2.5), (-1, -6)]),
            colour)
            + Paper.Flat(SmoothShape([(1, 1, 1), (4, 5), (0, 9), (-4, 5.4)]), colour == Panels["red"].Base ? "#FFD98A" : "#E2705C"),
        "drop" => Paper.Flat(Drop(0, 2.6, 7), colour),
        "leaf" => Paper.Flat(SmoothShape([(10.5, -10.5, 1), (10, 1), (3, 8), (-5.5, 6.5, 1), (-9, -1), (-2, -9)]), colour)
            + $"""<path d="M-10 11L-4.6 5.6" stroke="{colour}" stroke-width="2.8" stroke-linecap="round"/>"""
            + $"""<path d="M-4.6 5.6Q0 2 5 -5" stroke="{Panels["green"].Dark}" stroke-width="1.7" stroke-linecap="round" fill="none"/>""",
        "sun" => Paper.Flat(Star(0, 0, 10.5, .68, 1.6, 8), colour),
        "moon" => Paper.Flat(SmoothShape([(3, -10, 1), (-6, -6), (-8.5, 2), (-3, 9), (8, 7, 1), (1, 3), (-1, -4)]), colour),
        "bell" => Paper.Flat(SmoothShape([(0, -9), (6, -5), (7, 3), (9, 6, 1), (-9, 6, 1), (-7, 3), (-6, -5)]), colour)
            + CommonParts.Dot(0, 8, 2.6, colour),
        "heart" => Paper.Flat(SmoothShape([(0, -4, 1), (5, -8.4), (9.4, -3), (6, 4), (0, 9, 1), (-6, 4), (-9.4, -3), (-5, -8.4)]), colour),
        "diamond" => Paper.Flat(RoundPolygon([(0, -10), (8, 0), (0, 10), (-8, 0)], 2), colour),
        "snow" => Each([0, 60, 120], angle => $"""
            <path d="M0 -9.5L0 9.5M-3.2 -8L0 -5L3.2 -8M-3.2 8L0 5L3.2 8" transform="rotate({angle})" stroke="{colour}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round" fill="none"/>
            """),
        _ => throw new ArgumentException($"no sign is called '{kind}'"),
    };
}
