namespace Rokkaku.Sound.Scores;

/// <summary>A sound effect as it is written in effects.json.</summary>
/// <param name="Tone">"dark", "middle" or "bright": a note for people on how it is meant to sound.</param>
/// <param name="Volume">The factor for its volume in the game.</param>
/// <param name="Room">How much echo it gets.</param>
/// <param name="Warm">The strength of the saturation, which makes blows sound fuller.</param>
/// <param name="Steps">The pitches in which the effect exists, in half tones above its notes.</param>
public sealed record EffectScore(
    string When, string Tone, double Volume, Layer[] Layers, double Room = 0, double Warm = 0, int[]? Steps = null);
