namespace Rokkaku.Platform.Figures;

/// <summary>Lengths of thigh and shin; how far the clothes let the thighs swing, from 0 to 1; how far the clothes hang below the hips.</summary>
public sealed record LegMeasurements(float Thigh, float Shin, float Swing, float Skirt);
