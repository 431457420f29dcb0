namespace Rokkaku.Sound.Scores;

/// <summary>A note of a piece of music. It starts at a beat and lasts for some beats.</summary>
internal readonly record struct Note(double At, int Pitch, double Beats, double Loud = 1);
