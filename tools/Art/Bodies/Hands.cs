/*
 * Draws a bare hand as two paper shapes, thumb and palm, below a wrist at a given height.
 */
namespace Rokkaku.Art.Bodies;

public static class Hands
{
    private const string Warmth = "#C9653F";

    /// <summary>A hand that hangs from a wrist at (0, y).</summary>
    public static string Of(string skin, double y, double size = 1)
    {
        double s = size;
        // `size` leaves the wrist's y offsets alone, so a bigger hand still meets the arm.
        var palm = SmoothShape([(-6.5 * s, y - 2), (-8 * s, y + 6 * s), (-1, y + 12 * s), (7 * s, y + 7 * s), (7 * s, y - 2), (0, y - 5)]);
        var thumb = SmoothShape([(3 * s, y), (9.6 * s, y + 1), (10 * s, y + 6 * s), (5 * s, y + 6 * s)]);
        // The palm is painted second and covers the thumb's root.
        return Paper.Cut(thumb, skin, 1.1, lineWidth: .9, warm: Warmth) + Paper.Cut(palm, skin, 1.2, lineWidth: 1, warm: Warmth);
    }
}
