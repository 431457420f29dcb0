namespace Rokkaku.Platform.Text;

/// <summary>An outline around the letters. The width is in units of the text.</summary>
public readonly record struct TextOutline(Colour Colour, float Width);

/// <summary>A second copy of the letters, with their outline, behind them.</summary>
public readonly record struct TextShadow(Colour Colour, Vector2 Offset);
