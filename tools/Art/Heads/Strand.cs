namespace Rokkaku.Art.Heads;

/// <summary>Hair that swings around its root while its owner moves.</summary>
public sealed record Strand(Spot Root, string Drawing);
