namespace Rokkaku.Platform.Text;

/// <summary>A line of a laid-out text: its letters from Start up to End, and where it stands.</summary>
public readonly record struct TextLine(int Start, int End, float Width, float X, float Baseline);
