using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Developers;

/// <summary>Lays tools over the game, and goes where "SceneSelect" says.</summary>
public sealed class DeveloperTools : EngineBehaviour
{
    /// <summary>Their templates, in content/builtin/developers.</summary>
    public string[] Names = [];

    protected override void Started()
    {
        KeepAcrossScenes(Node);
        StartRoutine(CoPlace());
    }

    private IEnumerator<Wait?> CoPlace()
    {
        yield return Wait.Until(() => Engine.SceneBase is { HasStarted: true });
        foreach (var name in Names) InstantiateTemplate(World.Assets.Load<Template>(name), Engine.Instance.Node.Find(EngineConfig.DebugParentName));
        if (World.Find<SceneSelect>() is not { } scenes) yield break;
        scenes.SetActive(true);
        yield return Wait.ForPlayer(() => scenes.IsSelected);
        scenes.Node.SetActive(false);
        // The title would wait for its start button.
        ResourceManager.IsReadyToSetupMaster = true;
        Engine.SceneBase?.LoadLevel(scenes.SelectedSceneName);
    }
}
