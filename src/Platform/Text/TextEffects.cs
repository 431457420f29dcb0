using System.Numerics;

namespace Rokkaku.Platform.Text;

/// <summary>A rim around the letters, as wide as given in the text's own units.</summary>
public readonly record struct TextOutline(Colour Colour, float Width);

/// <summary>A second print of the letters, with their rim, behind them.</summary>
public readonly record struct TextShadow(Colour Colour, Vector2 Offset);
