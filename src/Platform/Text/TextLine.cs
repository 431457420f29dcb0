namespace Rokkaku.Platform.Text;

/// <summary>A line of a laid-out text: its letters, from Start up to but without End, and its place.</summary>
public readonly record struct TextLine(int Start, int End, float Width, float X, float Baseline);
