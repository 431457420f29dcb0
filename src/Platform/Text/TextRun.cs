namespace Rokkaku.Platform.Text;

/// <summary>A part of a text that looks different from the rest. Without a colour or weight of its own it has those of the text.</summary>
public readonly record struct TextRun(int Start, int End, Colour? Colour = null, float Scale = 1, int Weight = 0);
