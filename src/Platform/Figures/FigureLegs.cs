namespace Rokkaku.Platform.Figures;

/// <summary>Lengths of thigh and shin; how freely the thighs swing under the clothes; how far down a skirt reaches.</summary>
public sealed record FigureLegs(float Thigh, float Shin, float Swing, float Skirt);
