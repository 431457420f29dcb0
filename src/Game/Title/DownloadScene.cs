using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Title;

/// <summary>The scene between title and home, which brings the bundles of content up to date.</summary>
public sealed class DownloadScene : SceneBase
{
    private const float PauseAtEnd = 0.5f, LoadingSignDelay = 1;

    /// <summary>The templates of two windows: one for a download, and one that stays invisible, for when there is nothing to download.</summary>
    public Template?[] DownloadWindowTemplates = [];

    private bool is_reboot;

    protected override bool CanBegin => AssetBundleManager.Initialized || AssetBundleManager.AreBundlesBeingMade;

    protected override void OnEnabled() => KeepScreenOn(true);

    protected override void OnDisabled()
    {
        KeepScreenOn(false);
        // Replacing a bundle makes the asset store forget all pictures, also those on the screen.
        // So nothing else would free the pictures of this scene.
        foreach (var picture in FindSpritesInTree(Node, true)) picture.Release();
    }

    protected override void PostInit() => StartEssentialRoutine(CoDownload());

    private void KeepScreenOn(bool keeps) => World.FindService<Window>()?.KeepsScreenOn = keeps;

    private IEnumerator<Wait?> CoDownload()
    {
        UIManager.FadeController?.StartState(FadeController.EState.Black, true, 1);
        // The index of the bundles is only missing here if this machine makes them itself, which takes long.
        var isLong = !AssetBundleManager.Initialized || AssetBundleManager.DownloadSize > 0;
        is_reboot = ResourceManager.AssetBundleReboot && isLong;
        var window = InstantiateTemplate(DownloadWindowTemplates[isLong ? 0 : 1], Node)!.Get<DownloadWindow>()!;
        window.SetType(isLong ? 0 : 1);
        // If there is nothing to download, the curtain stays closed for the moment that it takes to check the bundles.
        if (isLong) yield return StartRoutine(CoFade(FadeController.EState.FadeIn, FadeController.EState.None));
        StartEssentialRoutine(window.CoDownload(null));
        var fetching = World.RealTime;
        yield return Wait.Until(() => window.IsDone || World.RealTime - fetching > LoadingSignDelay);
        // The check can take longer, for example if a damaged bundle has to be replaced. This shows the loading window, if it isn't there already.
        if (!isLong && !window.IsDone) UIManager.FadeController?.StartState(FadeController.EState.BlackAndLoading, false, 1);
        yield return Wait.Until(() => window.IsDone);
        yield return StartRoutine(ResourceManager.Instance.CoUpdateTextTable());
        if (isLong) yield return Wait.Seconds(PauseAtEnd);
        if (is_reboot) yield return StartEssentialRoutine(CoReboot());
        else yield return StartEssentialRoutine(CoGoHome(isLong));
    }

    private IEnumerator<Wait?> CoReboot()
    {
        yield return StartRoutine(CoFade(FadeController.EState.FadeOut, FadeController.EState.Black));
        AudioManager.Instance.StopBGM();
        World.Assets.UnloadAll();
        AppClient.Instance.SetRestart();
    }

    private IEnumerator<Wait?> CoGoHome(bool isLit)
    {
        if (isLit) yield return StartRoutine(CoFade(FadeController.EState.FadeOutAndLoading, FadeController.EState.Black));
        AudioManager.Instance.StopBGM();
        // Cue sheets from an earlier visit may be older than the bundles now. The next scene loads those that it needs.
        AudioManager.Instance.MatchCueSheets(["BuiltIn"]);
        LoadLevel(nameof(HomeScene));
        // Hides this scene. If it were drawn once more after UnloadAll, it would unpack its pictures again.
        Node.SetActive(false);
        World.Assets.UnloadAll();
        ServerPictures.ReleaseAll();
    }

    private static IEnumerator<Wait?> CoFade(FadeController.EState request, FadeController.EState end)
    {
        var fade = UIManager.FadeController;
        fade?.StartState(request, false, 1);
        yield return Wait.Until(() => fade is null || fade.CurrentState == end);
    }
}
