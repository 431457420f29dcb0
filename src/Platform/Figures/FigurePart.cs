namespace Rokkaku.Platform.Figures;

/// <summary>
/// A picture that is fixed to a joint: its rectangle in the atlas, and the place of the joint, from the rectangle's upper left corner.
/// A part with a mood is only shown in that mood.
/// </summary>
public sealed record FigurePart(string Joint, int X, int Y, int Width, int Height, float PivotX, float PivotY, string? Mood = null)
{
    /// <summary>
    /// Returns a point on the part's vertical middle line, relative to the joint and in units of the drawing. <paramref name="down"/> is its
    /// distance from the upper edge, as a fraction of the part's height.
    /// </summary>
    internal Vector2 GetMiddleLinePoint(float down, float scale) => new Vector2(Width / 2f - PivotX, Height * down - PivotY) / scale;
}
