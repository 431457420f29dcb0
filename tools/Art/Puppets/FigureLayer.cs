namespace Rokkaku.Art.Puppets;

/// <summary>A drawing on a joint of a figure; the joint's pivot is at 0, 0. A moody layer is drawn anew for each mood.</summary>
public sealed record FigureLayer(string Joint, string Drawing, bool Moody = false);
