using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Time stands while the <see cref="PauseWindow"/> shows. Whoever pauses a score attack too often finds the clock running again a moment
/// before the board can be touched.
/// </summary>
public sealed class BattlePause : EngineBehaviour
{
    /// <summary>Hangs where the villain stood.</summary>
    public Node? Sign;

    /// <summary>Hides the board until it can be touched again.</summary>
    public OneShotEffect? Cover;

    public float PauseDelaySeconds = 1;

    /// <summary>From this pause of a score attack on; 0 never.</summary>
    public int PauseDelayStartCount = 3;

    private PauseWindow? window;
    private Routine? pausing;
    private int delayCounter;
    private float timeScale = 1;

    public bool IsShowing { get; private set; }

    public bool BlocksControls { get; private set; }

    /// <summary>The player gives the battle up.</summary>
    public bool RequestQuit => window is { IsGivenUp: true };

    private bool IsDelayed => PauseDelayStartCount > 0 && delayCounter >= PauseDelayStartCount;

    public void Show(PuzzleStage stage, bool immediate)
    {
        if (window is { IsGone: false, IsClosing: false }) return;
        if (stage.StageInfo.StoryCard is { IsScoreAttack: true } && !BlocksControls) delayCounter++;
        (IsShowing, BlocksControls) = (true, true);
        if (World.TimeScale != 0) timeScale = World.TimeScale;
        World.TimeScale = 0;
        SeatVillain(stage, true);
        stage.View.RushTime?.PauseLoops();
        // It may come again while it is on its way out.
        StopRoutine(pausing);
        pausing = StartRoutine(CoPause(stage, immediate));
    }

    private IEnumerator<Wait?> CoPause(PuzzleStage stage, bool immediate)
    {
        var asked = Windows.Ask<PauseWindow>(
            made => (made.Stage, made.IsImmediate) = (stage, immediate), stage.StageInfo.IsFreeBattle ? "PauseWindowFree" : null);
        window = asked.Window;
        yield return asked;
        if (IsDelayed) Cover?.PlayEffect();
        // Until it has gone: the finger that pressed its button would tap the piece behind it.
        while (window is { IsGone: false }) yield return null;
        SeatVillain(stage, false);
        stage.View.RushTime?.ResumeLoops();
        World.TimeScale = timeScale;
        IsShowing = false;
        if (IsDelayed)
        {
            stage.PuzzleScene?.ReshowBattleIntro();
            yield return Wait.Seconds(PauseDelaySeconds);
        }
        BlocksControls = false;
    }

    private void SeatVillain(PuzzleStage stage, bool hasTea)
    {
        // In a practice the window is so high that the two at the table hide it.
        Sign?.SetActive(hasTea && !stage.StageInfo.IsFreeBattle);
        stage.BossPortrait.Model1?.StepOut(hasTea);
        stage.BossPortrait.Model2?.StepOut(hasTea);
    }
}
