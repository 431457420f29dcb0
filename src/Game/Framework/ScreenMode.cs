namespace Rokkaku.Game.Framework;

public enum ScreenMode { Portrait, LandScape, LandScape2 }

/// <summary>How large the game is on a screen, in virtual pixels.</summary>
public readonly record struct ScreenInfo(
    bool IsFixedHeight, bool IsPortrait,
    float VirtualGameHeight, float VirtualGameMinHeight, float VirtualGameMaxHeight,
    float VirtualGameWidth, float VirtualGameMinWidth, float VirtualGameMaxWidth);
