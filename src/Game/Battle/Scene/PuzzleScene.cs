using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The scene of a battle, from the play in the toy theatre, if there is one, to the result. Its argument is the battle's plan.</summary>
public sealed class PuzzleScene : SceneBase
{
    private const float DelayAfterPractice = 1.8f;
    private const int NotEnoughStaminaError = 6;

    private BattlePlan plan = null!;
    private PuzzleStage stage = null!;
    private BattleReporter reporter = null!;
    private BattleHud? hud;
    private bool hasOpenedCurtain, hasStarted;
    private int usualMusicPositionMilliseconds;
    private double lastCloseRequestTime;
    private Routine? introRoutine;

    private SoundId UsualMusic => stage.BossPortrait.IsBoss ? SoundId.BGM_09_BattleBoss : SoundId.BGM_05_Battle;

    private bool HasGivenUp => stage.Pause is { RequestQuit: true };

    private bool IsPracticeOver => stage is { Matcher.BlockMatching: true, Practice.IsOver: true };

    private bool IsOver =>
        HasGivenUp
        || (stage.Tutorial is not { ShowResult: false } && stage.End.ClearState is EClearState.ClearWait or EClearState.LostWait);

    /// <summary>Whether the player has seen the result. A lesson continues after that.</summary>
    public bool HasPlayerSeenResult { get; private set; }

    /// <summary>Asks the server for a battle, and opens this scene if it agrees. If it refuses, the caller needn't show a message.</summary>
    /// <param name="from">The scene that the player leaves.</param>
    /// <param name="plan">The plan of the battle.</param>
    /// <param name="opening">Played once the server has agreed, before the old scene fades out.</param>
    public static IEnumerator<Wait?> CoRequestAndEnterBattle(SceneBase from, BattlePlan plan, IEnumerator<Wait?>? opening = null)
    {
        var start = WebApiManager.Post(plan.MakeStartRequest());
        yield return start.SendRoutine;
        var player = ResourceManager.PlayerData;
        if (start is { StatusCode: WebApiStatus.PlayerException, ErrorCode: NotEnoughStaminaError })
            player.SetStamina(Math.Min(player.Stamina, (plan.Card?.UseStamina ?? 0) - 1));
        if (start.StatusCode != WebApiStatus.OK) yield break;
        if (opening is not null) yield return from.StartRoutine(opening);
        yield return from.FadeToScene(nameof(PuzzleScene), plan.CreateRefreshedCopy(start.Response.party_open_flag));
    }

    /// <summary>Announces the start once more: for the next round of a practice, or if the board stays locked for a moment after a pause.</summary>
    public void ReshowBattleIntro() => introRoutine = hud?.Opening is { } opening ? StartRoutine(opening.CoCallStart()) : null;

    public bool CheckBattleIntroDone() => introRoutine is not { IsGone: false };

    protected override void PostInit() => StartEssentialRoutine(CoBattle());

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        World.WindowCloseHandler = null;
    }

    protected override void Update()
    {
        base.Update();
        // A fever has its own music until its last blow. When the time is running out or the villain is beaten, the music is chosen elsewhere.
        if (hasStarted && !HasGivenUp
            && stage is { End.ClearState: EClearState.Playing, Rush.IsRushTime: false, BossPortrait.Life: > 0 }
            && stage.Clock.RemainingTime > stage.View.ClockView.AlertThresh)
            PlayMusic(stage.Fever.IsFollowUpTime || stage.FeverEnd.IsBlowPending);
    }

    /// <summary>Plays the fever's or the usual music. The usual one continues where it was interrupted, instead of at its beginning.</summary>
    private void PlayMusic(bool isFever)
    {
        var audio = AudioManager.Instance;
        if (audio.LastPlayedBGM == UsualMusic) usualMusicPositionMilliseconds = audio.BGMPositionMilliseconds;
        if (isFever) PlayBgm(SoundId.BGM_07_BattleOverKill);
        else PlayBgm(UsualMusic,
            audio.LastPlayedBGM is SoundId.BGM_06_BattleHurry or SoundId.BGM_07_BattleOverKill ? usualMusicPositionMilliseconds : 0);
    }

    private IEnumerator<Wait?> CoBattle()
    {
        Prepare();
        if (World.CurrentSceneArgument is not BattlePlan || stage.Tutorial is { ProcessBattleResult: true })
            yield return StartRoutine(reporter.CoReportStart());
        yield return Wait.Until(stage.IsGameReady);
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, FadeController.DEFAULT_SPEED);
        if (stage.Tutorial is not { IsFirst: false })
            yield return StartRoutine(CinemaController.CoShow(this, plan.Mission?.TalkBefore ?? 0, plan.UnitIds, OpenStageCurtain));
        yield return StartRoutine(CoStartBattle());
        stage.StartGame();
        hasStarted = true;
        if (stage.StageInfo.IsFreeBattle) StartRoutine(CoPauseAfterPractice());
        // Checked each frame, as Wait.Until would log a warning about such a long wait.
        while (!IsOver && stage.End.ClearState == EClearState.Playing) yield return null;
        StartRoutine(CoPreloadEndPictures());
        while (!IsOver) yield return null;
        yield return StartRoutine(HasGivenUp ? CoGiveUp() : CoFinish());
        World.TimeScale = 1;
        yield return FadeToScene(nameof(HomeScene), plan);
    }

    private void Prepare()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Battle", "Cinema"]);
        ResourceManager.PlayerData.LastBattleResult = null;
        plan = World.CurrentSceneArgument as BattlePlan ?? BattlePlan.ForDevelopers();
        stage = World.Find<PuzzleStage>()!;
        reporter = new BattleReporter(plan, stage);
        hud = stage.GetInChildren<BattleHud>(true);
        stage.Setup(BattleTeamFactory.MakeTeam(plan));
        stage.SetBossInfo(new StageInfo(plan));
        foreach (var picture in stage.Node.GetAllInChildren<LeaderPicture>(true)) picture.LoadPicture();
        hud?.Setup(stage);
        stage.View.ShowModels(false);
        // A lesson or a practice can simply be started again, so no question is needed.
        if (stage is { IsTutorial: false, StageInfo.IsFreeBattle: false }) World.WindowCloseHandler = AskBeforeClosing;
    }

    /// <summary>Unpacks the pictures for the end of the battle in advance.</summary>
    private IEnumerator<Wait?> CoPreloadEndPictures()
    {
        PreloadPictures(hud?.EndWindow?.Node, true);
        // Loads one figure in each frame, as its file may have to be read first.
        foreach (var unit in plan.UnitIds.Where(static unit => unit != 0))
        {
            yield return null;
            CharaController.LoadFigureAsset(unit)?.Picture.Preload();
        }
        yield return null;
        if (stage.BattleResult.IsVictory) CinemaController.Preload(plan.Mission?.TalkAfter ?? 0, plan.UnitIds);
    }

    /// <summary>Opens the curtain of the stage, unless it is open already. The toy theatre calls this while it still covers the stage.</summary>
    private void OpenStageCurtain()
    {
        if (!hasOpenedCurtain) stage.View.PlayCharaFlyin();
        hasOpenedCurtain = true;
    }

    /// <summary>
    /// Asks the player before the game's window closes, as that ends the battle. If a dialog such as this question is open already, the game just
    /// closes. An attempt within 1.5 seconds of the last one is ignored, as a key may be held down. Returns true to keep the game open.
    /// </summary>
    private bool AskBeforeClosing()
    {
        // Requests that follow each other so closely count as one held key. Some keyboards wait up to a second before they repeat a key.
        var isHeld = World.RealTime - lastCloseRequestTime < 1.5;
        lastCloseRequestTime = World.RealTime;
        if (isHeld) return true;
        if (Windows.IsOpen<CommonDialog>()) return false;
        StartRoutine(CoAskBeforeClosing());
        return true;
    }

    private IEnumerator<Wait?> CoAskBeforeClosing()
    {
        if (stage.End.ClearState == EClearState.Playing) stage.PauseGame(true);
        var timeScale = World.TimeScale;
        World.TimeScale = 0;
        var sure = Windows.Ask(PauseWindow.CreateQuitQuestion(stage.StageInfo));
        yield return sure;
        World.TimeScale = timeScale;
        if (sure.Answer == 0) World.RequestQuit();
    }

    /// <summary>Lets the characters appear, fills the board with its first pieces, and announces the start. Lessons have their own intro.</summary>
    private IEnumerator<Wait?> CoStartBattle()
    {
        PlayBgm(UsualMusic);
        OpenStageCurtain();
        yield return Wait.Until(stage.View.IsFlyinDone);
        stage.View.ShowModels(true);
        stage.BossPortrait.Grumble();
        stage.StartFirstSpawn();
        yield return Wait.While(() => stage.IsSettingUpGame);
        if (stage.Tutorial is { } lesson)
        {
            while (!lesson.IsIntroDone) yield return null;
            yield break;
        }
        if (hud?.Opening is { } opening) yield return StartRoutine(opening.CoShow(stage));
    }

    private IEnumerator<Wait?> CoGiveUp()
    {
        World.WindowCloseHandler = null;
        AudioManager.Instance.StopBGM();
        AudioManager.Instance.StopAllLoops();
        AudioManager.Instance.StopAllVoiceLoops();
        return reporter.CoReportRetreat();
    }

    /// <summary>Waits for the end of a practice. Then opens the pause window, which lists all rounds.</summary>
    private IEnumerator<Wait?> CoPauseAfterPractice()
    {
        while (!IsPracticeOver) yield return null;
        hud?.Announce("おつかれさま！");
        yield return Wait.Seconds(DelayAfterPractice);
        if (!HasGivenUp) stage.PauseGame(false);
    }

    /// <summary>Sends the result to the server, if the server expects one, and shows it. If it is refused, the battle counts as given up.</summary>
    private IEnumerator<Wait?> CoFinish()
    {
        AudioManager.Instance.StopBGM();
        var score = stage.BattleResult.Score;
        if (stage.Tutorial is not { ProcessBattleResult: false })
        {
            reporter.CalculateGains();
            yield return StartRoutine(reporter.CoReportResult());
        }
        World.WindowCloseHandler = null;
        yield return StartRoutine(reporter.IsResultRefused ? reporter.CoReportRetreat() : CoShowResult(score));
    }

    /// <summary>Shows the result. After a victory, a play in the toy theatre may come first, but not in the first two lessons.</summary>
    private IEnumerator<Wait?> CoShowResult(ulong score)
    {
        if (stage.BattleResult.IsVictory && stage.Tutorial is not { ProcessBattleResult: false })
            yield return StartRoutine(CinemaController.CoShow(this, plan.Mission?.TalkAfter ?? 0, plan.UnitIds, ShowResult));
        ShowResult();
        while (hud?.EndWindow is { IsDone: false }) yield return null;
        PlayBgm(BattleEndWindow.MusicOf(stage.BattleResult.IsVictory));
        HasPlayerSeenResult = true;
        while (stage.Tutorial is { IsDone: false }) yield return null;

        void ShowResult()
        {
            if (hud?.EndWindow is not { Node.IsActiveSelf: false } result) return;
            // Stops the toy theatre's music before the result's jingle.
            AudioManager.Instance.StopBGM();
            result.RunSafely(() => result.Show(stage, score));
        }
    }
}
