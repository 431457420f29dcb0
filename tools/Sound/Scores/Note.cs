namespace Rokkaku.Sound.Scores;

/// <summary>A note of a part: when and how long in beats.</summary>
internal readonly record struct Note(double At, int Pitch, double Beats, double Loud = 1);
