namespace Rokkaku.Sound.Scores;

/// <summary>One effect as it is written in effects.json.</summary>
/// <param name="Tone">Dark, middle or bright: what whoever writes it means it to be.</param>
/// <param name="Volume">How loud the game plays it.</param>
/// <param name="Room">How much echo it gets.</param>
/// <param name="Warm">Saturation, for blows.</param>
/// <param name="Steps">Half tones of the same effect in several pitches.</param>
public sealed record EffectScore(
    string When, string Tone, double Volume, Layer[] Layers, double Room = 0, double Warm = 0, int[]? Steps = null);
