namespace Rokkaku.Platform.Text;

/// <summary>An outline around the letters. Its width is in the same units as the font size.</summary>
public readonly record struct TextOutline(Colour Colour, float Width);

/// <summary>A second copy of the letters, with their outline, behind them.</summary>
public readonly record struct TextShadow(Colour Colour, Vector2 Offset);
