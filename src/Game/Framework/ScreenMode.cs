namespace Rokkaku.Game.Framework;

public enum ScreenMode { Portrait, LandScape, LandScape2 }

/// <summary>The size of the game in a screen mode, in virtual pixels.</summary>
public readonly record struct ScreenInfo(
    bool IsFixedHeight, bool IsPortrait,
    float VirtualGameHeight, float VirtualGameMinHeight, float VirtualGameMaxHeight,
    float VirtualGameWidth, float VirtualGameMinWidth, float VirtualGameMaxWidth);
