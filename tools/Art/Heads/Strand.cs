namespace Rokkaku.Art.Heads;

/// <summary>A part of the hair or hat that swings around its root when the character moves.</summary>
public sealed record Strand(OutlinePoint Root, string Drawing);
