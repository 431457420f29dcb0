using System.Globalization;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Title;

/// <summary>The first scene. Its start button leads to the download. New players accept the terms and enter a name before that.</summary>
public sealed class TitleScene : SceneBase
{
    private const string BundleVersionKey = "BundleMaster";
    private const long Megabyte = 1 << 20;

    /// <summary>The seconds of the opening animation that are skipped if the RegulationWindow has just shown its closed curtain.</summary>
    private const float SkippedOpeningSeconds = 0.2f;

    /// <summary>The seconds for which the button for moving an account waits for a reply of the server, before it continues without one.</summary>
    private const float MaxAccountCheckSeconds = 1.5f;

    /// <summary>The version that the downloaded bundles must have. If the preferences hold a lower one, the bundles are deleted.</summary>
    public int bundleMasterVer = 1;

    private TitleMenu menu = null!;
    private RegulationWindow? regulationWindow;
    private bool isLeaving;

    private static bool IsPlayerLoaded => WebApiManager.Session.IsAuthorized && ResourceManager.IsPlayerDataReady;

    protected override bool CanBegin => true;

    protected override void OnStarted()
    {
        // At the start of the program, this window's curtain covers the screen until the title is ready.
        if (PrevSceneName == "") regulationWindow = World.Assets.Load<Template>(nameof(RegulationWindow))?.Instantiate(Node).Get<RegulationWindow>();
        StartEssentialRoutine(CoStartAfterCacheCheck());
    }

    protected override void OnDestroyed()
    {
        // The icon is disabled during the login. If that fails, the title may be loaded anew before CoEnterGame has enabled the icon again.
        WebApiManager.DisableConnectingIcon = false;
        base.OnDestroyed();
    }

    protected override void PostInit() => StartEssentialRoutine(CoShowTitle());

    private IEnumerator<Wait?> CoStartAfterCacheCheck()
    {
        // If the preferences can't be read, the version of the bundles is unknown. It counts as current then, so that the bundles are kept.
        if (World.Preferences.IsUnusable) SaveClearedVersion(true);
        if (World.Preferences.GetInt(BundleVersionKey) < bundleMasterVer)
            yield return StartRoutine(AssetBundleManager.CoClearCache(SaveClearedVersion));
        base.OnStarted();
    }

    // Saves the version of the stored bundles, unless clearing the cache has failed: then the title tries again when it is next opened.
    private void SaveClearedVersion(bool isCleared)
    {
        if (isCleared) World.Preferences.SetInt(BundleVersionKey, bundleMasterVer);
    }

    private IEnumerator<Wait?> CoShowTitle()
    {
        regulationWindow?.RingAndEndNotice();
        if (InstantiateUiTemplate(ResourceManager.LoadAsset<Template>("Title_Base"), true)?.Get<TitleMenu>() is not { } made)
        {
            // Returning to the title would hardly help, so the game ends.
            World.ThrowAtFrameEnd(new InvalidOperationException("The title's menu is missing."));
            yield break;
        }
        menu = made;
        if (menu.HasThrown) throw new InvalidOperationException("The title's menu may lack its buttons.");
        yield return StartRoutine(menu.CoLoadBG(AppClient.AppOptions.TitleBGAsset));
        UIManager.FadeController?.StartState(regulationWindow is null ? FadeController.EState.FadeIn : FadeController.EState.None, true, 3);
        if (regulationWindow is not null) menu.SkipStartOfOpening(SkippedOpeningSeconds);
        regulationWindow?.RemoveCurtain();
        PlayBgm(SoundId.BGM_01_Title);
        while (!isLeaving)
        {
            while (menu.ChosenButton is null && !IsBackButtonOn()) yield return null;
            yield return StartRoutine(CoHandleButton(menu.ChosenButton));
            menu.ChosenButton = null;
            // A refused request may have logged the player out meanwhile.
            isLeaving &= IsPlayerLoaded;
        }
        yield return FadeToScene(nameof(DownloadScene));
    }

    private IEnumerator<Wait?> CoHandleButton(TitleMenu.ButtonId? chosen) => chosen switch
    {
        TitleMenu.ButtonId.Start => CoEnterGame(),
        TitleMenu.ButtonId.TakeOver => CoTakeOver(),
        TitleMenu.ButtonId.Contact => CoWaitForWindow(Windows.Open<ContactUsWindow>()),
        TitleMenu.ButtonId.Cache => CoClearCache(),
        _ => CoExitApp(),
    };

    private static IEnumerator<Wait?> CoWaitForWindow(Wait window)
    {
        yield return window;
    }

    /// <summary>Lets the player move another account to this installation. If this has also logged the player in, starts the game.</summary>
    private IEnumerator<Wait?> CoTakeOver()
    {
        var notes = AppText.BuiltIn(
            WebApiManager.IsServerLocal ? "TitleWindowTransitionNotesAtHome" : "TitleWindowTransitionNotes", WebApiManager.DataFolderToShow);
        // If this installation already has an account, the notice also says how to return to it later. The server is asked first, as the account may
        // have moved to another computer.
        var here = AppClient.AppOptions.PublicId != 0 ? WebApiManager.Post(new ApiAuth(), ignoresErrors: true) : null;
        for (float time = 0; here is { IsBusy: true } && time < MaxAccountCheckSeconds; time += World.RawDeltaTime) yield return null;
        if (here is { StatusCode: not WebApiStatus.PlayerException }) notes += "\n" + AppText.BuiltIn("TitleWindowTransitionFirst");
        yield return Windows.ShowNotice(notes);
        var window = Windows.Open<TakeOverDataWindow>();
        yield return window;
        if (window.Answer == 1) yield return StartRoutine(CoEnterGame());
    }

    /// <summary>Leads the player into the game, or shows a notice if the server says that its service has ended.</summary>
    private IEnumerator<Wait?> CoEnterGame()
    {
        var start = StartRoutine(CoLoadOrRegisterPlayer());
        while (!start.IsGone && !WebApiManager.ServerInfo.ServiceOver) yield return null;
        menu.ShowLoading(false);
        WebApiManager.DisableConnectingIcon = false;
        if (!WebApiManager.ServerInfo.ServiceOver) yield break;
        start.Stop();
        isLeaving = false;
        menu.ChosenButton = null;
        yield return WebViewWindow.Show(
            "webview/service/serviceend.html", AppText.BuiltIn("TItleWindowImportantNotices"),
            WebApiManager.Post(new WebViewServiceEnd()));
    }

    private IEnumerator<Wait?> CoLoadOrRegisterPlayer()
    {
        // Tries to save again, since there may be free space by now.
        if (!AppClient.AppOptions.IsExist) AppClient.AppOptions.Save();
        if (!AppClient.AppOptions.IsExist)
        {
            yield return Windows.ShowNotice(AppText.BuiltIn("StorageWarning"));
            yield break;
        }
        menu.ShowLoading(true);
        WebApiManager.DisableConnectingIcon = ResourceManager.IsReadyToSetupMaster = true;
        yield return Wait.Until(() => ResourceManager.IsMasterDataReady);
        if (!IsPlayerLoaded) yield return StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
        yield return Wait.Until(() => AssetBundleManager.Initialized || AssetBundleManager.AreBundlesBeingMade);
        menu.ShowLoading(false);
        WebApiManager.DisableConnectingIcon = false;
        if (!IsPlayerLoaded && ResourceManager.IsPlayerUnregistered)
        {
            var terms = Windows.Open<TermsOfServiceWindow>();
            yield return terms;
            if (terms.Answer == 1) yield return StartRoutine(CoRegister());
        }
        if (IsPlayerLoaded) yield return StartRoutine(CoAgreeToDownload());
    }

    /// <summary>Asks a new player for a name, registers the player and logs in. If the server refuses the name, asks again.</summary>
    private IEnumerator<Wait?> CoRegister()
    {
        var name = "";
        ApiCall regist;
        do
        {
            var asked = Windows.Open<PlayerNameInputWindow>(window => window.Name = name);
            yield return asked;
            name = asked.Window?.Name ?? "";
            ResourceManager.PlayerData.Name = name;
            regist = WebApiManager.Post(new ApiRegist { player_name = ResourceManager.PlayerData.Name ?? "" });
            yield return Wait.Until(() => regist.IsDone);
        }
        while (regist is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 2 });
        if (regist.StatusCode != WebApiStatus.OK) yield break;
        AppClient.ResetOptions();
        yield return StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
    }

    /// <summary>
    /// Allows the game to leave the title, unless the player refuses a download of a megabyte or more. Bundles that are made on this machine need
    /// no question.
    /// </summary>
    private IEnumerator<Wait?> CoAgreeToDownload()
    {
        isLeaving = true;
        var megabytes = AssetBundleManager.DownloadSize / Megabyte;
        if (megabytes == 0 || World.FindService<BackgroundBundleBuilder>() is not null) yield break;
        var agreed = Windows.Ask(new DialogInfo(AppText.Common("ConfirmDownload", megabytes.ToString(CultureInfo.InvariantCulture) + "MB")));
        yield return agreed;
        isLeaving = agreed.Answer == 1;
    }

    private IEnumerator<Wait?> CoExitApp()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.BuiltIn("Title_GameExit")));
        yield return sure;
        if (sure.Answer == 1) World.RequestQuit();
    }

    private static IEnumerator<Wait?> CoClearCache()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.BuiltIn("CacheclearAnnounce")));
        yield return sure;
        if (sure.Answer != 1) yield break;
        var isCleared = false;
        yield return AssetBundleManager.Instance.StartRoutine(AssetBundleManager.CoClearCache(done => isCleared = done));
        yield return Windows.ShowNotice(AppText.BuiltIn(isCleared ? "CacheclearDone" : "CacheclearFailed"));
    }
}
