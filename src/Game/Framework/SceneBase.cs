using Rokkaku.Game.Framework.Resources;
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>The controller of a scene: loads what its asset list names, starts the scene, and ticks its state machine if it has one.</summary>
public abstract class SceneBase : EngineBehaviour
{
    public const string DefaultSceneTemplateKeyName = "SceneTemplate";
    public const string DefaultUiTemplateKeyName = "UiTemplate";

    private const string RootSuffix = "SceneRoot";
    private const float RetryPause = 1;

    private readonly Dictionary<string, SceneTemplate> sceneTemplateMap = [], uiTemplateMap = [];
    private bool unloadAssets, hasMainRoutine;

    protected StateMachine? stateMachine;

    /// <summary>The name of the scene that was left last.</summary>
    public static string PrevSceneName => World.Current.PreviousSceneName;

    public string SceneName { get; private set; } = "";

    public bool HasPreLoaded { get; private set; }

    public bool HasStarted { get; private set; }

    /// <summary>
    /// Loads another scene at the end of this frame and passes it an argument, unless the game is restarting at the title.
    /// <see cref="FadeToScene"/> hides the change from the player.
    /// </summary>
    public void LoadLevel(string sceneName, object? argument = null)
    {
        if (AppClient.IsRestart) return;
        unloadAssets = true;
        World.LoadScene(sceneName, argument);
    }

    /// <summary>Fades out, and loads another scene behind the loading window.</summary>
    public Routine FadeToScene(string sceneName, object? argument = null) => StartEssentialRoutine(CoFadeToScene(sceneName, argument));

    /// <summary>
    /// Starts a routine that the scene can't do without. If it throws, the game returns to the title or ends, because the scene might stay black.
    /// Routines that wait for it don't continue then.
    /// </summary>
    public Routine StartEssentialRoutine(IEnumerator<Wait?> way) => StartRoutine(CoRunOrReturnToTitle(way));

    public Template? GetSceneTemplate(string? key) => key is null ? null : sceneTemplateMap.GetValueOrDefault(key).Template;

    public Template? GetUiTemplate(string? key) => key is null ? null : uiTemplateMap.GetValueOrDefault(key).Template;

    /// <summary>Whether the scene can start. Most scenes wait until the request for the server's index of bundles is over.</summary>
    protected virtual bool CanBegin => AssetBundleManager.Initialized;

    /// <summary>Starts the scene's own work. Called once, when the templates that its asset list marks as InstantiatesAuto exist.</summary>
    protected virtual void PostInit() { }

    protected bool IsBackButtonOn() => InputManager.TryTakeBackKeyFor(this);

    protected override void OnStarted() => StartEssentialRoutine(CoStart());

    protected override void Update()
    {
        // OnStarted may have thrown before it started the main routine.
        if (!hasMainRoutine) StartRoutine(CoReturnToTitle());
        if (Engine.HasSetup && HasStarted) stateMachine?.Tick();
    }

    protected override void LateUpdate()
    {
        if (!unloadAssets) return;
        unloadAssets = false;
        UIManager.Instance.ClearSceneUI();
    }

    protected override void OnDestroyed()
    {
        sceneTemplateMap.Clear();
        uiTemplateMap.Clear();
    }

    private IEnumerator<Wait?> CoStart()
    {
        if (!Engine.IsInstanced)
        {
            yield return null;
            yield return null;
            Engine.Setup();
        }
        yield return Wait.Until(() => Engine.HasSetup || Engine.Instance.HasThrown);
        if (!Engine.HasSetup)
        {
            Engine.DestroyInstance();
            throw new InvalidOperationException("The engine hasn't started.");
        }
        yield return Wait.Until(() => CanBegin);
        yield return Wait.Until(() => AssetBundleManager.BaseLoadComplete);
        if (!AudioManager.Instance.IsReady) yield return StartRoutine(CoSetupAudio());
        // The last scene may have lowered the volume of the music.
        AudioManager.Instance.SetBGMVolumeRate(1, 0);
        Engine.SetSceneBase(this);
        SceneName = Node.Name.Length > RootSuffix.Length ? Node.Name[..^RootSuffix.Length] : "";
        HasPreLoaded = false;
        // The player hardly notices a garbage collection now: this scene is still being loaded, and the last one is gone.
        UnusedMemory.CollectForReuse();
        yield return StartEssentialRoutine(CoLoad());
        PostInit();
    }

    private IEnumerator<Wait?> CoRunOrReturnToTitle(IEnumerator<Wait?> way)
    {
        var led = StartRoutine(way);
        hasMainRoutine = true;
        yield return led;
        if (led.HasFailed) yield return StartRoutine(CoReturnToTitle());
    }

    private IEnumerator<Wait?> CoReturnToTitle()
    {
        hasMainRoutine = true;
        // If the title itself has failed, it may fail again at once. So this waits for a moment first.
        if (World.SceneName == GameSetup.FirstScene) yield return Wait.Seconds(RetryPause);
        if (Engine.HasSetup) AppClient.Instance.RestartAtTitle();
        else if (PrevSceneName != GameSetup.FirstScene) World.LoadScene(GameSetup.FirstScene);
        else World.ThrowAtFrameEnd(new InvalidOperationException("The engine has failed twice while it was started."));
        while (true) yield return null;
    }

    private IEnumerator<Wait?> CoFadeToScene(string sceneName, object? argument)
    {
        UIManager.FadeController?.StartState(FadeController.EState.FadeOutAndLoading, false, FadeController.DEFAULT_SPEED);
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.Black });
        LoadLevel(sceneName, argument);
    }

    private IEnumerator<Wait?> CoSetupAudio()
    {
        var load = ResourceManager.LoadAssetAsync<Template>("CommonCueSheet");
        yield return Wait.Until(() => load is not { IsValid: true, IsDone: false });
        if (InstantiateTemplate(load?.GetAsset<Template>(), Engine.Instance.Node, true)?.Get<LoadedCueSheets>() is not { } master) yield break;
        AudioManager.Instance.LoadedSheets = master;
        AudioManager.Instance.AddCueSheet("BuiltIn", true);
        yield return Wait.Until(() => !AudioManager.Instance.IsLoadingCueSheets);
    }

    private IEnumerator<Wait?> CoLoad()
    {
        if (!ResourceManager.IsBuiltInAssetReady) yield return StartRoutine(ResourceManager.Instance.CoSetupBuiltIn(false));
        if (SceneName != "") yield return StartRoutine(CoLoadAssetList());
        HasPreLoaded = true;
        Engine.SetupScene();
        foreach (var entry in sceneTemplateMap.Values.Where(t => t.InstantiatesAuto).ToArray())
        {
            InstantiateSceneTemplate(entry.Template);
            yield return null;
        }
        foreach (var entry in uiTemplateMap.Values.Where(t => t.InstantiatesAuto).ToArray())
        {
            InstantiateUiTemplate(entry.Template, true);
            yield return null;
        }
        HasStarted = true;
        StartRoutine(CoReleaseLastScene());
    }

    /// <summary>Frees unused graphics memory, a second after the scene has started.</summary>
    private IEnumerator<Wait?> CoReleaseLastScene()
    {
        yield return Wait.Seconds(1);
        World.Assets.ReleaseUnused();
    }

    private IEnumerator<Wait?> CoLoadAssetList()
    {
        var load = ResourceManager.LoadAssetAsync<Template>(SceneName + "SceneAssets");
        while (load is { IsValid: true, IsDone: false }) yield return null;
        // The list is a component of the template, and can only be read from an instance.
        if (load?.GetAsset<Template>()?.Instantiate() is not { } list) yield break;
        if (list.Get<SceneAssets>() is { } assets)
        {
            AddTemplatesToMap(assets.SceneTemplates, sceneTemplateMap, DefaultSceneTemplateKeyName);
            AddTemplatesToMap(assets.UiTemplates, uiTemplateMap, DefaultUiTemplateKeyName);
        }
        list.Destroy();
    }

    private static void AddTemplatesToMap(List<SceneAssets.TemplateData> list, Dictionary<string, SceneTemplate> map, string defaultKey)
    {
        for (var i = 0; i < list.Count; i++)
            map.TryAdd(list[i].Key is { Length: > 0 } key ? key : defaultKey + i, new SceneTemplate(list[i].Template, list[i].InstantiatesAuto));
    }
}
