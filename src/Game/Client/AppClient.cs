using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Title;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Loads the texts and the master data, holds the player's state, and restarts the game at the title.</summary>
public sealed class AppClient : EngineSingleton<AppClient>
{
    /// <summary>Seconds to wait before the server is asked again, after a failure.</summary>
    private const float RetryPause = 1;

    private readonly ServerPoller serverPoller;
    private BackgroundReminders backgroundReminders = null!;
    private AppSettings appSettings = null!;
    private Routine? boot, coSetupMasterData;
    private bool isQuit, isFade, isRestart, isVersionException1;

    public AppClient() => serverPoller = new ServerPoller(this);

    /// <summary>The state of this session's player, with the stored options. Most of what the player owns is in <see cref="Player"/>.</summary>
    public static AppSettings AppSettings => Instance.appSettings;

    public static Player Player => AppSettings.player;

    public static AppSettings.Option AppOptions => AppSettings.option;

    public static AppSettings.TempLoginBonus TempLoginBonus => AppSettings.tempLoginBonus;

    public static ServerPoller ServerPoller => Instance.serverPoller;

    /// <summary>
    /// The time in Japan by the server's clock: the time in its last reply, plus what has passed since then. It changes in each frame, so read it
    /// again whenever a time is shown or awaited. Before the first reply, this computer's clock is used.
    /// </summary>
    public static DateTime CurrentDateTime =>
        WebApiManager.IsInstanced && WebApiManager.ServerInfo.LastServerTime is { Ticks: > 0 } time
            ? time.AddSeconds(ServerPoller.ElapsedTime)
            : DateTime.UtcNow.AddSeconds(UnixTime.JapanOffset);

    public static bool IsRestart { get => Instance.restarts; private set => Instance.restarts = value; }

    public static int RestartCount { get => Instance.restartCount; private set => Instance.restartCount = value; }

    /// <summary>Whether the first request, with which the client announces itself to the server, is done.</summary>
    public static bool IsApiStartDone { get => Instance.isApiStartDone; private set => Instance.isApiStartDone = value; }

    /// <summary>Whether texts and master data are loaded. Also true if there is no master data because the service has ended.</summary>
    public static bool IsDataReady { get => Instance.isDataReady; private set => Instance.isDataReady = value; }

    /// <summary>The root of a canvas over the whole screen, for pictures that fade. The game itself doesn't use it.</summary>
    public static Node? fadeRoot { get; private set; }

    private bool restarts, isApiStartDone, isDataReady;
    private int restartCount;

    /// <summary>
    /// Reads the stored options and the installation id. The program calls this before the first scene, so that the game doesn't begin if
    /// this fails.
    /// </summary>
    /// <exception cref="IOException">The installation id or the encryption keys can't be read. The message tells the player what to do.</exception>
    public static void LoadOptions(World world) => world.GetOrCreateService(CreateAppSettings);

    /// <summary>
    /// Resets the options because another player plays here from now on, but keeps the title's background, which is the same for all players. The new
    /// volumes and frame rate take effect at once.
    /// </summary>
    public static void ResetOptions()
    {
        var background = AppOptions.TitleBGAsset;
        AppOptions.Reset(AppOptions.Uuid, 0, null);
        AppOptions.TitleBGAsset = background;
        AudioManager.Instance.UpdateVolumes();
        Engine.ApplyFrameRateOption();
    }

    public void SetRestart() => SetRestart(WebApiStatus.OK, 0);

    /// <summary>Logs the player out and restarts the game at the title.</summary>
    public void SetRestart(WebApiStatus status, int error)
    {
        WebApiManager.Logout();
        isRestart = IsRestart = true;
        RestartCount++;
        isVersionException1 = status == WebApiStatus.VersionException && error == 1;
    }

    /// <summary>Restarts the game at the title. Fades to black first, unless the game is there already.</summary>
    public void RestartAtTitle(WebApiStatus status = WebApiStatus.OK, int error = 0)
    {
        if (World.SceneName != GameSetup.FirstScene) isFade = true;
        SetRestart(status, error);
    }

    /// <summary>Fades to black and ends the program.</summary>
    public void Quit() => isFade = isQuit = true;

    protected override void OnCreated()
    {
        backgroundReminders = new BackgroundReminders(World);
        appSettings = World.GetOrCreateService(CreateAppSettings);
        World.Services.Remove(typeof(AppSettings));
        SetPlayerState(appSettings);
        World.Services[typeof(AppClient)] = this;
        WebApiManager.CreateInstance();
        WebApiManager.OnFlowError = OnFlowError;
    }

    private static AppSettings CreateAppSettings(World world)
    {
        var settings = new AppSettings(new MasterDatabase(), TimeProvider.System);
        settings.option.Load();
        settings.tempLoginBonus.Load();
        return settings;
    }

    protected override void Update()
    {
        if (boot is null or { HasFailed: true }) boot = StartRoutine(CoRetryUntilSuccess(CoLoadTextsAndMaster));
        TickStamina();
        if (isFade) FadeToBlack();
        else if (isRestart)
        {
            isRestart = false;
            StartRoutine(CoRetryUntilSuccess(CoRestart));
        }
        else if (isQuit)
        {
            isQuit = false;
            World.RequestQuit();
        }
        if (!isQuit) serverPoller.Update();
        backgroundReminders.Update();
    }

    protected override void OnQuitting() => backgroundReminders.CancelBeforeQuitting();

    private void SetPlayerState(AppSettings settings)
    {
        Routine? report = null;
        settings.SpotTutorial.ServerUpdateNeeded += _ =>
            report = report is { IsRunning: true } ? report : StartRoutine(CoReportSeenHelpTexts(settings));
        ResourceManager.SetPlayerState(settings);
    }

    /// <summary>
    /// Sends the flags of seen help texts and of the beginner's guide to the server. Each request has all flags, so the requests are sent one after
    /// the other: if two were sent at once, the older one might arrive last.
    /// </summary>
    private IEnumerator<Wait?> CoReportSeenHelpTexts(AppSettings settings)
    {
        for (ulong? told = null; told != settings.SpotTutorial.flags && settings == appSettings;)
        {
            var letter = WebApiManager.Post(new ApiTutorialSpot { tutorial_spot = (ulong)(told = settings.SpotTutorial.flags) });
            yield return Wait.Until(() => letter.IsDone);
        }
    }

    // Lets stamina recover, but not during battles: afterwards it catches up.
    private static void TickStamina()
    {
        if (!IsDataReady || !ResourceManager.IsPlayerDataReady || World.Current.SceneName == nameof(PuzzleScene)) return;
        ResourceManager.PlayerData.TickStaminaTimer();
    }

    private IEnumerator<Wait?> CoLoadTextsAndMaster()
    {
        var texts = StartRoutine(CoRetryUntilSuccess(() => ResourceManager.Instance.CoSetupTextTable(false)));
        yield return StartRoutine(CoRetryUntilSuccess(CoSendStartRequest));
        fadeRoot = MakeFadeRoot();
        // After a restart, for example because this request was refused, CoRestart loads the master data.
        if (RestartCount > 0) yield break;
        var master = StartRoutine(CoRetryUntilSuccess(() => CoSetupMasterData(false)));
        yield return texts;
        yield return master;
        coSetupMasterData = null;
        IsDataReady = true;
    }

    private IEnumerator<Wait?> CoSetupMasterData(bool force)
    {
        while (true)
        {
            var setup = coSetupMasterData = StartRoutine(ResourceManager.Instance.CoSetupMasterData(force));
            yield return setup;
            if (!setup.HasFailed) yield break;
            // OnLogout forgets that the start button was pressed. So this is kept here, and the next try doesn't wait for the button again.
            force |= ResourceManager.IsReadyToSetupMaster;
            ResourceManager.Instance.OnLogout();
            yield return Wait.Seconds(RetryPause);
        }
    }

    private IEnumerator<Wait?> CoSendStartRequest()
    {
        while (true)
        {
            var start = WebApiManager.Post(new ApiStart());
            yield return Wait.Until(() => start.IsDone);
            if (start.StatusCode == WebApiStatus.OK || start is { StatusCode: WebApiStatus.VersionException, ErrorCode: 1 }
                || WebApiManager.ServerInfo.ServiceOver)
                break;
            yield return Wait.Seconds(RetryPause);
        }
        WebApiManager.ServerInfo.ServiceOver = false;
        IsApiStartDone = true;
    }

    private Node MakeFadeRoot()
    {
        var root = new Node("FadeRoot", Node) { Layer = 5 };
        root.GetOrAddRect();
        root.Add<Platform.Ui.CanvasScaler>().Match = ScreenManager.IsOver_16_9() ? 0 : 1;
        root.Add<Platform.Ui.Canvas>().SortingOrder = (int)Framework.Ui.UiLayer.PopUp;
        return root;
    }

    private void FadeToBlack()
    {
        var fade = UIManager.FadeController;
        if (fade is null or { CurrentState: FadeController.EState.Black }) isFade = false;
        else if (fade.CurrentState == FadeController.EState.None) fade.StartState(FadeController.EState.FadeOut, true, 1);
    }

    private IEnumerator<Wait?> OnFlowError(WebApiStatus status, int error)
    {
        RestartAtTitle(status, error);
        yield break;
    }

    private IEnumerator<Wait?> CoRestart()
    {
        coSetupMasterData?.Stop();
        // A title scene that is already fading doesn't stay, but is loaded again.
        var staysAtTitle = isVersionException1 && World.SceneName == nameof(TitleScene)
            && UIManager.FadeController is null or { CurrentState: FadeController.EState.None };
        if (!staysAtTitle)
        {
            ResetPlayer();
            // A paused battle has stopped game time.
            World.TimeScale = 1;
            World.LoadScene(nameof(TitleScene));
            AudioManager.Instance.StopBGM();
        }
        IsDataReady = false;
        ResourceManager.Instance.OnLogout();
        // The server may refuse again. The game doesn't wait for the start button here, so without a pause it would ask over and over.
        if (staysAtTitle) yield return Wait.Seconds(RetryPause);
        yield return StartRoutine(CoRetryUntilSuccess(() => CoSetupMasterData(staysAtTitle)));
        serverPoller.ResetIntervalRequests();
        IsDataReady = true;
        IsRestart = false;
    }

    /// <summary>Resets the player's state, but keeps the ids, the options and the pending login bonuses of this installation.</summary>
    private void ResetPlayer()
    {
        var old = appSettings.option;
        appSettings = new AppSettings(new MasterDatabase(), TimeProvider.System);
        appSettings.option.Reset(old.Uuid, old.PublicId, new appSettingOption(old));
        appSettings.tempLoginBonus.Load();
        SetPlayerState(appSettings);
    }
}
