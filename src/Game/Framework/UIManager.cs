/*
 * Keeps the UI objects that scenes share. OnCreated makes the two lasting roots, while the scene's
 * root is made when it is first asked for; a root that is gone is made again on the next read.
 * InitializeUITemplates builds the fade, windows and icons, and until then their static properties
 * are null. Tap effects form a pool: PlayTapParticle takes a hidden one or adds one, and
 * TapParticle hides itself when its burst is over.
 */
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>Owns the roots of the UI and what every scene shares: fade, loading window, connecting icon, tap effects.</summary>
public sealed class UIManager : EngineSingleton<UIManager>
{
    public Template? FadeTemplate, loadingTemplate, connectingIconTemplate, loadingIconTemplate;
    public Template? rubyTextTemplate, tapParticleTemplate;

    private readonly List<TapParticle> tapList = [];
    private Node? systemRoot, persistent, sceneUI, loadingIcon;
    private FadeController? fade;
    private LoadingWindow? loadingWindow;
    private ConnectingIcon? connectingIcon;
    private bool tappedFrame;
    private float tapPositionScale;

    public static FadeController? FadeController => Instance.fade.OrNull();

    public static LoadingWindow? LoadingWindow => Instance.loadingWindow.OrNull();

    public static ConnectingIcon? ConnectingIcon => Instance.connectingIcon.OrNull();

    public static Node? LoadingIcon => Instance.loadingIcon.OrNull();

    public Node SystemUIRoot => systemRoot.OrNull() ?? (systemRoot = MakePersistentRoot("SystemUI"));

    public Node PersistantUI => persistent.OrNull() ?? (persistent = MakePersistentRoot("PersistantUI"));

    /// <summary>The root of the scene's UI. It is destroyed with the scene, and the next scene gets its own.</summary>
    public Node SceneUI => sceneUI.OrNull() ?? (sceneUI = new Node("SceneUI"));

    public void InitializeUITemplates()
    {
        fade = InstantiateOnManager(FadeTemplate)?.Get<FadeController>();
        // The fade begins in Black, while the other shared objects begin hidden.
        fade?.StartState(FadeController.EState.Black, false, 1);
        loadingWindow = InstantiateOnManager(loadingTemplate)?.Get<LoadingWindow>();
        loadingWindow?.SetActive(false);
        connectingIcon = InstantiateOnManager(connectingIconTemplate)?.Get<ConnectingIcon>();
        connectingIcon?.SetActive(false);
        loadingIcon = InstantiateOnManager(loadingIconTemplate);
        loadingIcon?.SetActive(false);
    }

    public void ResetPersistentUi()
    {
        persistent.OrNull()?.Destroy();
        // Whoever still holds the old root must read PersistantUI again. The system root isn't
        // touched.
        persistent = MakePersistentRoot("PersistantUI");
    }

    /// <summary>Does nothing: the UI of a scene is destroyed with the scene.</summary>
    public void ClearSceneUI() { }

    public void SetTapPositionScale(float scale) => tapPositionScale = scale;

    public void PlayTapParticle(Vector2 screenPosition)
    {
        // At most one burst starts in a frame, however many touches arrive, and none while game
        // time is stopped.
        if (World.TimeScale == 0 || tappedFrame || tapParticleTemplate is null) return;
        var at = InputManager.GetGamePosition(screenPosition);
        // Bursts that still play are left alone, so the pool grows to the largest number needed at
        // one time.
        var effect = tapList.Find(t => !t.Node.IsActiveSelf) ?? MakeTapParticle();
        // Zero, the value before SetTapPositionScale is called, leaves the place unscaled. With
        // 1.5, (100, 50) becomes (150, 75).
        if (tapPositionScale > 0) at *= tapPositionScale;
        effect.Play(new Vector3(at, EngineConfig.UiCameraZ));
        tappedFrame = true;
    }

    public void StopAllTapParticles(bool clear)
    {
        // Stopped effects stay in the pool. They hide themselves in LateUpdate once their
        // particles are no longer alive.
        foreach (var effect in tapList.Where(t => t.Node.IsActiveSelf)) effect.Particle?.Stop(clear);
    }

    protected override void OnCreated()
    {
        _ = SystemUIRoot;
        _ = PersistantUI;
    }

    protected override void Update() => tappedFrame = false;

    private static Node MakePersistentRoot(string name)
    {
        var root = new Node(name);
        KeepAcrossScenes(root);
        return root;
    }

    // The object is placed below the manager, which outlives every scene.
    private Node? InstantiateOnManager(Template? template)
    {
        var made = InstantiateUiTemplate(template, false);
        made?.SetParent(Node, true);
        return made;
    }

    /// <summary>
    /// Needs the template, which PlayTapParticle has tested for null. The effect lies below the
    /// manager, so the pool outlasts a scene.
    /// </summary>
    private TapParticle MakeTapParticle()
    {
        var effect = tapParticleTemplate!.Instantiate(Node).Add<TapParticle>();
        tapList.Add(effect);
        return effect;
    }
}
