namespace Rokkaku.Platform.Graphics;

/// <summary>How drawing uses the depth buffer: not at all, to leave out what is hidden, or also to hide what is drawn later.</summary>
public enum DepthUse { None, Test, TestAndWrite }
