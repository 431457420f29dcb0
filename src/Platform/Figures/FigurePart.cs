namespace Rokkaku.Platform.Figures;

/// <summary>
/// One picture on a joint: its rectangle in the atlas, and where the joint lies, from the rectangle's upper left corner.
/// A part with a mood is only seen in that mood.
/// </summary>
public sealed record FigurePart(string Joint, int X, int Y, int Width, int Height, float PivotX, float PivotY, string? Mood = null);
