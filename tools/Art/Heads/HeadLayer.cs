namespace Rokkaku.Art.Heads;

/// <summary>One of the layers in front of a body; some look different in every mood, the others never do.</summary>
public sealed record HeadLayer(string Drawing, bool Moody = false);
