using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

public static class EngineConfig
{
    public const string ManagerParentName = "Managers";
    public const string SceneParentName = "Scene";
    public const string DebugParentName = "Debug";
    public const float UiCameraZ = -2000;
    public const int WIDTH = 640;
    public const int HEIGHT_4_3 = 854;
    public const int HEIGHT_16_9 = 1138;
    public const int HEIGHT_2_1 = 1280;
    public const ScreenMode TitleScreenMode = ScreenMode.Portrait;
    public const float ScreenAdjusterMinHeight = 960;
    public const float ScreenAdjusterMaxHeight = 1260;

    private static readonly ScreenInfo[] ScreenInfoList =
    [
        new(false, true, 1138, 854, 1280, 640, 640, 640),
        new(true, false, 640, 640, 640, 1138, 854, 1138),
        new(false, false, 640, 640, 1138, 1138, 1138, 1138),
    ];

    public static int RenderingScreenMaxWidth => 1280;

    /// <summary>The layout of the game in portrait. Only the page of the roof uses landscape.</summary>
    public static ScreenInfo ScreenInfo => GetScreenInfo(ScreenMode.Portrait);

    public static ScreenInfo GetScreenInfo(ScreenMode mode) => ScreenInfoList[(int)mode];

    /// <summary>Returns the template from which <see cref="EngineSingleton{T}"/> makes a service, or null to make it without one.</summary>
    public static Template? GetSingletonTemplate(Type type) => type == typeof(Engine) ? ResourceManager.LoadAsset<Template>("Engine") : null;
}
