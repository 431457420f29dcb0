using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Stops the battle while the <see cref="PauseWindow"/> is open. If a score attack is paused too often, the clock starts again a moment before the
/// board can be touched.
/// </summary>
public sealed class BattlePause : EngineBehaviour
{
    /// <summary>A sign that takes the villain's place during a pause, except in a practice.</summary>
    public Node? VillainStandIn;

    /// <summary>Covers the board if it stays locked for a moment after a pause, while the clock already runs.</summary>
    public OneShotEffect? BoardCoverAfterPause;

    public float PauseDelaySeconds = 1;

    /// <summary>From this number of pauses on, the clock of a score attack runs again before the board can be touched. 0 for never.</summary>
    public int PauseDelayStartCount = 3;

    private PauseWindow? window;
    private Routine? pauseRoutine;
    private int delayCounter;
    private float timeScale = 1;

    public bool IsShowing { get; private set; }

    public bool BlocksControls => IsShowing || pauseRoutine is { IsGone: false };

    /// <summary>Whether the player has given up the battle, or left a practice that is over.</summary>
    public bool RequestQuit => window is { IsGivenUp: true };

    private bool LocksBoardAfterPause => PauseDelayStartCount > 0 && delayCounter >= PauseDelayStartCount;

    public void Show(PuzzleStage stage, bool immediate)
    {
        if (window is { IsGone: false, IsClosing: false }) return;
        if (stage.StageInfo.StoryCard is { IsScoreAttack: true } && !BlocksControls) delayCounter++;
        IsShowing = true;
        if (World.TimeScale != 0) timeScale = World.TimeScale;
        World.TimeScale = 0;
        // The previous pause may not have ended yet.
        StopRoutine(pauseRoutine);
        pauseRoutine = StartRoutine(CoPause(stage, immediate));
    }

    private IEnumerator<Wait?> CoPause(PuzzleStage stage, bool immediate)
    {
        yield return StartRoutine(CoShow(stage, immediate));
        World.TimeScale = timeScale;
        IsShowing = false;
        SetVillainAway(stage, false);
        stage.View.RushTime?.ResumeLoopingSounds();
        if (!LocksBoardAfterPause) yield break;
        stage.PuzzleScene?.ReshowBattleIntro();
        yield return Wait.Seconds(PauseDelaySeconds);
    }

    private IEnumerator<Wait?> CoShow(PuzzleStage stage, bool immediate)
    {
        SetVillainAway(stage, true);
        stage.View.RushTime?.PauseLoopingSounds();
        var asked = Windows.Open<PauseWindow>(
            made => (made.Stage, made.SkipsOpeningAnimation) = (stage, immediate), stage.StageInfo.IsFreeBattle ? "PauseWindowFree" : null);
        window = asked.Window;
        yield return asked;
        if (LocksBoardAfterPause) BoardCoverAfterPause?.PlayEffect();
        // Waits until the window is gone, as it still covers the board while it closes.
        while (window is { IsGone: false }) yield return null;
    }

    private void SetVillainAway(PuzzleStage stage, bool isAway)
    {
        // In a practice, the sign stays hidden, as the taller pause window would cover it.
        VillainStandIn?.SetActive(isAway && !stage.StageInfo.IsFreeBattle);
        stage.BossPortrait.Model1?.SetHidden(isAway);
        stage.BossPortrait.Model2?.SetHidden(isAway);
    }
}
