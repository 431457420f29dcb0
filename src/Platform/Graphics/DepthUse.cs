namespace Rokkaku.Platform.Graphics;

/// <summary>
/// How drawing uses the depth buffer. With Test, hidden points are left out. With TestAndWrite, the others also hide what is drawn behind them
/// later.
/// </summary>
public enum DepthUse { None, Test, TestAndWrite }
