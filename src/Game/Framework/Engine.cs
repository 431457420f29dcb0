using Rokkaku.Game.Framework.Lighting;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework;

/// <summary>
/// Starts the game's services, and holds what all scenes share, such as the UI camera. The first scene creates this object, and it stays when the
/// scene changes.
/// </summary>
public sealed class Engine : EngineSingleton<Engine>
{
    /// <summary>Templates of singletons like the AudioManager. Instantiated when the engine starts, as <see cref="EngineTemplates"/> are.</summary>
    public List<Template> ManagerTemplates = [];
    public List<Template> EngineTemplates = [];

    private EnvironmentController? envController;
    private MainCamera? mainCamera;
    private Camera? uiCamera;
    private Node? sceneRoot;
    private SceneBase? sceneBase;
    private string sceneName = "";
    private int defaultUiCameraMask;
    private bool hasSetup;

    public static int InitialScreenWidth { get; private set; }

    public static int InitialScreenHeight { get; private set; }

    public static bool HasSetup => IsInstanced && Instance.hasSetup;

    public static ScreenManager ScreenManager => ScreenManager.Instance;

    public static EnvironmentController? EnvController => Instance.envController.OrNull();

    public static MainCamera? MainCamera => Instance.mainCamera.OrNull();

    public static Camera? UiCamera => Instance.uiCamera.OrNull();

    public static int DefaultUiCameraMask => Instance.defaultUiCameraMask;

    /// <summary>A parent for objects that belong to the scene. It is destroyed with the scene.</summary>
    public static Node? SceneRoot => Instance.sceneRoot.OrNull();

    public static SceneBase? SceneBase => Instance.sceneBase.OrNull();

    public static string SceneName => Instance.sceneName;

    /// <summary>The length of this frame in game time, in seconds. It is 0 while game time is stopped.</summary>
    public static float GameDeltaTime => World.Current.DeltaTime;

    public static float RealDeltaTime => World.Current.DeltaTime;

    public static string OperatingSystem => System.Runtime.InteropServices.RuntimeInformation.OSDescription;

    public static string Lang => "Japanese";

    public static int TransitionLayer => 9;

    /// <summary>Whether <see cref="ResetUiCameraCulling"/> leaves the main camera off.</summary>
    [field: ThreadStatic]
    public static bool DisableMainCamera { get; set; }

    public int UpdateCount { get; private set; }

    public static void Setup() => CreateInstance();

    public static void SetSceneBase(SceneBase scene)
    {
        Instance.sceneBase = scene;
        Instance.sceneName = scene.World.SceneName;
    }

    /// <summary>Switches the cameras on, and finds or creates the root of the scene.</summary>
    public static void SetupScene()
    {
        if (MainCamera?.Camera is { } main) main.IsOn = true;
        UiCamera?.IsOn = true;
        Instance.sceneRoot = World.Current.FindByTag(Tag.SceneRoot) ?? new Node("SceneRoot") { Tag = Tag.SceneRoot };
    }

    /// <summary>Switches the main camera off, and lets the UI camera show only the transition layer.</summary>
    public static void UiCameraOff()
    {
        if (!HasSetup) return;
        if (UiCamera is { } ui && ui.CullingMask == DefaultUiCameraMask) ui.CullingMask = 1 << (TransitionLayer & 31);
        if (MainCamera?.Camera is { } main) main.IsOn = false;
    }

    public static void ResetUiCameraCulling()
    {
        if (!HasSetup) return;
        if (MainCamera?.Camera is { IsOn: false } main && !DisableMainCamera) main.IsOn = true;
        UiCamera?.CullingMask = DefaultUiCameraMask;
    }

    /// <summary>Sets the window's frame rate to the one in the player's options.</summary>
    public static void ApplyFrameRateOption() => World.Current.FindService<Window>()?.TargetFrameRate = AppClient.AppOptions.FrameRate;

    public static void SetEnbaleMainCamera(bool enable) => MainCamera?.SetActiveCamera(enable);

    protected override void OnStarted()
    {
        ApplyFrameRateOption();
        World.Input.IsMultiTouchEnabled = false;
        if (!World.IsSeeded) World.Random = new Random((int)DateTime.Now.Ticks);
        (InitialScreenWidth, InitialScreenHeight) = (World.Screen.Width, World.Screen.Height);
        Node managers = new(EngineConfig.ManagerParentName, Node), scene = new(EngineConfig.SceneParentName, Node);
        _ = new Node(EngineConfig.DebugParentName, Node);
        foreach (var template in ManagerTemplates) InstantiateTemplate(template, managers, true);
        foreach (var template in EngineTemplates) InstantiateTemplate(template, scene, true);
        FindCameras();
        AppInitializer.Initialize();
        hasSetup = true;
    }

    protected override void Update() => UpdateCount++;

    private void FindCameras()
    {
        envController = World.Find<EnvironmentController>();
        mainCamera = World.FindByTag(Tag.MainCamera)?.Get<MainCamera>();
        uiCamera = World.FindByTag(Tag.UiCamera)?.Get<Camera>();
        defaultUiCameraMask = uiCamera?.CullingMask ?? -1;
    }
}
