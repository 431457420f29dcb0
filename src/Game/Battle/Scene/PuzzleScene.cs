using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The battle's scene: from the curtain to the card that tells who has won.</summary>
public sealed partial class PuzzleScene : SceneBase
{
    private const string HomeScene = "HomeScene";
    private const float SignTime = 0.9f;
    private const int UsualGroup = 4;

    public PauseWindow? PauseWindow;
    public FreeBattleUI? FreeBattlePause;

    private BattlePlan plan = null!;
    private PuzzleStage stage = null!;
    private BattleSigns? signs;
    private bool hasStarted;
    private Routine? calling;

    /// <summary>Asks the server for a battle, and leaves for it. When it is refused, the server has said why.</summary>
    public static IEnumerator<Wait?> CoEnter(SceneBase from, BattlePlan plan)
    {
        var start = WebApiManager.Post(plan.MakeStart());
        yield return Wait.Until(() => start.IsDone);
        if (start.StatusCode != WebApiStatus.OK) yield break;
        Player.SetStamina(Player.Stamina - (plan.Card?.UseStamina ?? 0));
        yield return from.StartRoutine(from.CoFadeTo("PuzzleScene", plan with { IsParty = start.Response.party_open_flag }));
    }

    /// <summary>The next round of a practice begins like the first.</summary>
    public void ReshowBattleIntro() => calling = StartRoutine(CoCallStart());

    public bool CheckBattleIntroDone() => calling is not { IsGone: false };

    protected override void PostInit()
    {
        stage = World.Find<PuzzleStage>()!;
        signs = stage.GetInChildren<BattleSigns>(true);
        PauseWindow = stage.GetInChildren<PauseWindow>(true);
        StartRoutine(CoBattle());
    }

    private SoundId UsualMusic => stage.BossPortrait.IsBoss ? SoundId.BGM_09_BattleBoss : SoundId.BGM_05_Battle;

    protected override void Update()
    {
        base.Update();
        // A fever brings its own music, as long as time isn't running out.
        if (hasStarted && stage is { End.ClearState: EClearState.Playing, Rush.IsRushTime: false } && stage.Clock.RemainingTime > stage.View.Clock.AlertThresh)
            PlayBgm(stage.Fever.IsFollowUpTime ? SoundId.BGM_07_BattleOverKill : UsualMusic);
    }

    private IEnumerator<Wait?> CoBattle()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Battle"]);
        plan = World.SceneArgument as BattlePlan ?? BattlePlan.ForDevelopers();
        Player.LastBattleResult = null;
        stage.Setup(BattleCast.Make(plan));
        stage.SetBossInfo(new StageInfo(plan));
        foreach (var picture in stage.Node.GetAllInChildren<LeaderPicture>(true)) picture.Find();
        signs?.Setup(stage);
        yield return Wait.Until(stage.IsGameReady);
        PlayBgm(UsualMusic);
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, FadeController.DEFAULT_SPEED);
        stage.View.PlayCharaFlyin();
        yield return Wait.Until(stage.View.IsFlyinDone);
        stage.View.ShowModels(true);
        stage.BossPortrait.Grumble();
        stage.StartFirstSpawn();
        yield return Wait.While(() => stage.IsSettingUpGame);
        yield return StartRoutine(CoCallStart());
        stage.StartGame();
        hasStarted = true;
        // Frame by frame: a wait as long as a battle would be logged as one that hangs.
        while (!IsOver) yield return null;
        yield return StartRoutine(CoLeave());
    }

    private bool IsOver => PauseWindow is { RequestQuit: true } || IsPracticeOver
        || stage.End.ClearState is EClearState.ClearWait or EClearState.LostWait;

    private bool IsPracticeOver => stage is { Matcher.BlockMatching: true, Practice.FreeBattleUI.IsFreeBattleOver: true };

    private IEnumerator<Wait?> CoCallStart()
    {
        PlaySound(SoundId.SE_0520_Ready);
        // Some villains need larger groups than others.
        signs?.Call(stage.Rules.RuleMinBlockCount == UsualGroup ? "よーい" : $"{stage.Rules.RuleMinBlockCount}こ そろえて！");
        yield return Wait.Seconds(SignTime);
        PlaySound(SoundId.SE_0530_Start);
        signs?.Call("はじめ！");
    }

    /// <summary>Practice is neither won nor lost.</summary>
    private IEnumerator<Wait?> CoThank()
    {
        signs?.Call("おつかれさま！");
        yield return Wait.Seconds(2 * SignTime);
    }

    /// <summary>Books the battle, then tells the player how it went.</summary>
    private IEnumerator<Wait?> CoFinish()
    {
        AudioManager.Instance.StopBGM();
        var score = stage.BattleResult.Score;
        Award();
        yield return StartRoutine(EndBattleApi());
        if (isErrorRetire || signs?.Result is not { } page) yield break;
        page.Show(stage, score);
        yield return Wait.Until(() => page.IsDone);
    }

    private IEnumerator<Wait?> CoLeave()
    {
        if (PauseWindow is not { RequestQuit: true }) yield return StartRoutine(IsPracticeOver ? CoThank() : CoFinish());
        if (PauseWindow is { RequestQuit: true } || isErrorRetire) yield return StartRoutine(RetireBattleApi());
        World.TimeScale = 1;
        yield return StartRoutine(CoFadeTo(PrevSceneName.Length > 0 && PrevSceneName != World.SceneName ? PrevSceneName : HomeScene));
    }
}
