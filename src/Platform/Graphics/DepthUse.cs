namespace Rokkaku.Platform.Graphics;

/// <summary>
/// How drawing uses the depth buffer. Both Test and TestAndWrite leave out points that lie behind something already drawn with TestAndWrite.
/// </summary>
public enum DepthUse { None, Test, TestAndWrite }
