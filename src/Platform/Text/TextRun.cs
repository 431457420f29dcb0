namespace Rokkaku.Platform.Text;

/// <summary>A part of a text that looks different from the rest. A colour of null or a weight of 0 changes nothing.</summary>
public readonly record struct TextRun(int Start, int End, Colour? Colour = null, float Scale = 1, int Weight = 0);
