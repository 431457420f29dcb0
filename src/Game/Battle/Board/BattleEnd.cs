using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Runs the steps that follow a win or loss. After a win, the rush may come first.</summary>
public sealed class BattleEnd(PuzzleStage stage)
{
    private const float WinWait = 0.3f, RushWait = 1;

    /// <summary>Seconds after which the end of a battle is cut short if something has failed.</summary>
    private const float MaxEndingSeconds = 30;

    private float timer, elapsedEndingSeconds;

    public EClearState ClearState { get; private set; }

    public bool CountsAsWon => stage.BossPortrait.Life == 0 || stage.StageInfo.IsEnemyUnbeatable;

    /// <summary>Whether the battle is ending, and the scene hasn't taken over yet. False while the player plays the rush.</summary>
    private bool IsEnding => ClearState == EClearState.Playing
        ? stage.Clock.RemainingTime <= 0 || (stage.BossPortrait.Life == 0 && !stage.Rush.IsRushTime)
        : ClearState is not (EClearState.Prepare or EClearState.ClearWait or EClearState.LostWait);

    public void EnterPlayingState() => ClearState = EClearState.Playing;

    /// <summary>
    /// Skips the rest of a battle's end if it takes too long and there has been an error in this scene: the end may be waiting for something that
    /// never comes. A practice isn't cut short, as the player can leave it.
    /// </summary>
    public void CutShortIfTooLong()
    {
        elapsedEndingSeconds = IsEnding && !stage.StageInfo.IsFreeBattle ? elapsedEndingSeconds + Engine.GameDeltaTime : 0;
        if (elapsedEndingSeconds < MaxEndingSeconds || stage.World.SceneFailureCount == 0) return;
        stage.BattleResult.IsVictory = CountsAsWon;
        ClearState = CountsAsWon ? EClearState.ClearWait : EClearState.LostWait;
    }

    public void TickClearState()
    {
        if (ClearState is EClearState.Prepare or EClearState.Playing or EClearState.ClearWait or EClearState.LostWait) return;
        stage.Board.SetAllDisabled(true);
        ClearState = ClearState switch
        {
            EClearState.RushTimeWait => TickDelayBeforeRush(),
            EClearState.RushTimeStart => TickRushStart(),
            EClearState.RushTimeEnd => TickRushEnd(),
            EClearState.RushTimeEndWait => TickStepTimer() ? EClearState.Clear : ClearState,
            EClearState.ClearPrepare => TickVillainDefeat(),
            EClearState.Clear => EClearState.ClearWait,
            EClearState.Lost => EClearState.LostShow,
            _ => stage.View.ClockView.IsTimeUpShowing ? ClearState : EClearState.LostWait,
        };
    }

    public void StartWin()
    {
        stage.BattleResult.IsVictory = true;
        stage.Skills.CancelAllSkills();
        stage.View.ShowVictory();
        timer = WinWait;
        if (stage.Rush.CanEnterRush()) EnterRush();
        else if (stage.Rush.IsRushTime) LeaveRush();
        else
        {
            stage.BossPortrait.PlayDead();
            ClearState = EClearState.ClearPrepare;
        }
    }

    /// <summary>Ends the battle as lost. Does nothing if something still has to finish first, such as a combo: the caller has to try again.</summary>
    public void StartLost()
    {
        if (ClearState > EClearState.RushTimeEndWait || stage.Skills.IsAnySkillActive
            || stage.Combos.IsProcessingAttacks || !stage.BossPortrait.IsAttackAnimDone)
            return;
        stage.BattleResult.IsVictory = false;
        ClearState = EClearState.Lost;
    }

    private void EnterRush()
    {
        stage.SpawnChooser.SetSpawnList([]);
        stage.Events.ProcOnRushSkills();
        stage.Combos.ResetAllFollowUpCombos();
        stage.Fever.Cancel();
        stage.BossPortrait.ChangeModelAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        stage.View.HideLife();
        stage.View.RushTime?.Preload();
        timer = RushWait;
        ClearState = EClearState.RushTimeWait;
        stage.BattleResult.EnteredRush = true;
    }

    private void LeaveRush()
    {
        stage.View.ClockView.HideTimeUp();
        stage.View.RushTime?.EndRushEffects();
        ClearState = EClearState.RushTimeEnd;
    }

    private EClearState TickDelayBeforeRush()
    {
        if (!TickStepTimer()) return EClearState.RushTimeWait;
        stage.Rush.Start();
        return EClearState.RushTimeStart;
    }

    private EClearState TickRushStart()
    {
        if (stage.View.RushTime is { IsIntroDone: false }) return EClearState.RushTimeStart;
        stage.Rush.RemoveCharaFromBoard();
        stage.View.RushTime?.StartRushTime();
        stage.Spawner.SetStopSpawnTimer(0);
        return EClearState.Playing;
    }

    private EClearState TickRushEnd()
    {
        if (stage.View.ClockView.IsTimeUpShowing) return EClearState.RushTimeEnd;
        timer = stage.View.RushTime?.EndRushTime() ?? 0;
        return EClearState.RushTimeEndWait;
    }

    private EClearState TickVillainDefeat()
    {
        if (timer > 0)
        {
            if (TickStepTimer()) stage.View.HideLife();
            return EClearState.ClearPrepare;
        }
        if (!stage.BossPortrait.IsDefeatAnimDone) return EClearState.ClearPrepare;
        stage.BossPortrait.SetVisible(false);
        return EClearState.Clear;
    }

    private bool TickStepTimer() => (timer -= Engine.GameDeltaTime) <= 0;
}
