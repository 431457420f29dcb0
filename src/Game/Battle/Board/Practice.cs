/*
 * Plays practice rounds one after another as a small state machine. ResetFreeBattle takes at most
 * one step per call, so it has to be called again and again: TimeUp lets the old round finish and
 * records it, End clears the stage for the next, Restart waits for the intro and starts the clock.
 * FreeBattleUI keeps the records and says when the rounds are used up, so CreateUI has to come
 * first.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A practice battle. When its time is over it starts again, until all rounds have been played.</summary>
public sealed class Practice(PuzzleStage stage)
{
    private EEndCheckState state;

    public FreeBattleUI? FreeBattleUI { get; internal set; }

    /// <summary>Whether all rounds have been played.</summary>
    public bool IsOver => FreeBattleUI is { IsFreeBattleOver: true };

    public void CreateUI() =>
        FreeBattleUI = ResourceManager.LoadAsset<Template>("FreeBattleUI")?.Instantiate(stage.View.FreeBattleRoot).GetInChildren<FreeBattleUI>(true);

    /// <summary>
    /// Each call also disables the board again and cuts a longer fever down to
    /// MaxFeverTimeAtTimeUp, so that a round can't be drawn out.
    /// </summary>
    public void ResetFreeBattle()
    {
        stage.Board.SetAllDisabled(true);
        if (stage.Fever.FollowUpTimer > BattleEndCheck.MaxFeverTimeAtTimeUp) stage.Fever.SetFollowUpTime(BattleEndCheck.MaxFeverTimeAtTimeUp);
        switch (state)
        {
            case EEndCheckState.TimeUp: TickRoundEnd(); break;
            case EEndCheckState.End: StartNextRound(); break;
            case EEndCheckState.Restart: StartRoundAfterIntro(); break;
        }
    }

    private void TickRoundEnd()
    {
        // Set anew on each call, which keeps new pieces away until StartNextRound sets it to 0.
        stage.Spawner.SetStopSpawnTimer(1);
        if (stage.Clock.ConsumeTimeUp())
        {
            stage.EndCheck.ShowTimeUp(true);
            stage.Board.AssignAllStandardPieces();
            return;
        }
        // TryFinishCombos stands last because the test stops at the first thing still running:
        // combos are finished only after the display, the fever and the piece effects are done.
        if (stage.View.ClockView.IsTimeUpShowing || stage.FeverEnd.IsWaitFollowUpEnd || stage.Fever.IsFollowUpTime
            || stage.Board.IsProcessingPieceEffects || !stage.EndCheck.TryFinishCombos()) return;
        var result = stage.BattleResult;
        // Must happen before StartNextRound calls ResetResult.
        FreeBattleUI?.AddRecord(result.Score, result.FeverCount, result.MaxCombo);
        state = EEndCheckState.End;
    }

    private void StartNextRound()
    {
        stage.Gauges.SetSkillGauge(ECharaRank.Main, 0);
        stage.Gauges.SetSkillGauge(ECharaRank.Sub, 0);
        // True without a UI as well. The state stays End, so no further round begins.
        if (FreeBattleUI is not { IsFreeBattleOver: false })
        {
            stage.Modifiers.MatchingBlocked.BaseValue = true;
            return;
        }
        stage.ResetResult();
        stage.ComboChain.Reset();
        stage.Skills.ResetAll();
        stage.BossPortrait.Attacks.Restart();
        stage.Damage.ResetBuffs();
        stage.SpawnChooser.ClearBanList();
        stage.SpawnChooser.ClearExtraSpwan();
        stage.SpawnChooser.SetupNoMatchSpawnList();
        stage.Spawner.SetStopSpawnTimer(0);
        stage.StartFirstSpawn();
        stage.PuzzleScene?.ReshowBattleIntro();
        state = EEndCheckState.Restart;
    }

    private void StartRoundAfterIntro()
    {
        stage.Spawner.IsFirstSpawn = true;
        // Without a scene the comparison gives false, and the round starts at once.
        if (stage.PuzzleScene?.CheckBattleIntroDone() == false) return;
        stage.Clock.SetBattleTime(stage.Clock.MaxBattleTime);
        AudioManager.Instance.StopBGM();
        AudioManager.Instance.PlayBGM(SoundId.BGM_09_BattleBoss);
        stage.Spawner.IsFirstSpawn = false;
        state = EEndCheckState.TimeUp;
    }
}
