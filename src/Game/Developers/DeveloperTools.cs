using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Developers;

/// <summary>Places developer tools over the game, and opens the scene that is chosen in "SceneSelect".</summary>
public sealed class DeveloperTools : EngineBehaviour
{
    /// <summary>The names of the tools' templates, which lie in content/builtin/developers.</summary>
    public string[] RequestedTools = [];

    protected override void OnStarted()
    {
        KeepAcrossScenes(Node);
        StartRoutine(CoCreateTools());
    }

    private IEnumerator<Wait?> CoCreateTools()
    {
        yield return Wait.Until(() => Engine.SceneBase is { HasStarted: true });
        foreach (var name in RequestedTools)
        {
            InstantiateTemplate(World.Assets.Load<Template>(name), Engine.Instance.Node.FindByPath(EngineConfig.DebugParentName));
        }
        if (World.Find<SceneSelect>() is not { } scenes) yield break;
        scenes.SetActive(true);
        yield return Wait.PatientlyUntil(() => scenes.IsSelected);
        scenes.Node.SetActive(false);
        // Otherwise the chosen scene would wait for the title's start button.
        ResourceManager.IsReadyToSetupMaster = true;
        Engine.SceneBase?.LoadLevel(scenes.SelectedSceneName);
    }
}
