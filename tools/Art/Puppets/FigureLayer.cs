namespace Rokkaku.Art.Puppets;

/// <summary>A drawing on a joint of a figure, whose turning point is 0, 0. A moody one looks different in every mood.</summary>
public sealed record FigureLayer(string Joint, string Drawing, bool Moody = false);
