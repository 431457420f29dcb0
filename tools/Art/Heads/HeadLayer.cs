namespace Rokkaku.Art.Heads;

/// <summary>A layer of a head in front of the body. A moody layer looks different in every mood.</summary>
public sealed record HeadLayer(string Drawing, bool Moody = false);
