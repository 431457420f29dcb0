namespace Rokkaku.Art.Craft;

/// <summary>One of the nine colours of the board: its tones, and the sign by which players can recognise it without the colour.</summary>
public sealed record Panel(string Base, string Light, string Dark, string Sign);
