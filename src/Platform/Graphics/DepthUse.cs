namespace Rokkaku.Platform.Graphics;

/// <summary>What the depth buffer does: nothing, hide what lies behind, or that and remember what is drawn.</summary>
public enum DepthUse { None, Test, TestAndWrite }
