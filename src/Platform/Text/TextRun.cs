namespace Rokkaku.Platform.Text;

/// <summary>Letters that differ from the rest of their text. Without a colour or weight they keep the text's own.</summary>
public readonly record struct TextRun(int Start, int End, Colour? Colour = null, float Scale = 1, int Weight = 0);
