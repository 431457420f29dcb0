using System.Numerics;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// One picture on a joint: its rectangle in the atlas, and where the joint lies, from the rectangle's upper left corner.
/// A part with a mood is only seen in that mood.
/// </summary>
public sealed record FigurePart(string Joint, int X, int Y, int Width, int Height, float PivotX, float PivotY, string? Mood = null)
{
    /// <summary>A point in its middle from left to right, from the joint, in lengths of the drawing.</summary>
    internal Vector2 Middle(float down, float scale) => new Vector2(Width / 2f - PivotX, Height * down - PivotY) / scale;
}
