namespace Rokkaku.Art.Heads;

/// <summary>A layer of a head in front of the body. A moody layer is drawn anew for each mood.</summary>
public sealed record HeadLayer(string Drawing, bool Moody = false);
