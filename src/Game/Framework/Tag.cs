namespace Rokkaku.Game.Framework;

/// <summary>The tags for objects of the framework.</summary>
public static class Tag
{
    public const string MainCamera = "MainCamera";
    public const string UiCamera = "UiCamera";
    public const string TransitionCanvas = "TransitionCanvas";
    public const string SceneRoot = "SceneRoot";
    public const string DebugLog = "DebugLog";
}
