namespace Rokkaku.Art.Puppets;

/// <summary>A drawing on a joint of a figure; the joint's pivot is at 0, 0. A moody layer looks different in every mood.</summary>
public sealed record FigureLayer(string Joint, string Drawing, bool Moody = false);
