/*
 * Runs the end of a practice round as a chain of states, one step per tick, and then begins the
 * next round. TickHand calls ResetFreeBattle while the battle time is used up; EndCheckState picks
 * the step, and a step that isn't finished leaves the state alone so that it is tried again on the
 * next tick. WaitForIntro gives the time back, after which TickIdle sets the state to TimeUp for
 * the next end.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Audio;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A practice battle starts again at the end of its time until its rounds are used up.</summary>
public sealed partial class PuzzleStage
{
    public FreeBattleUI? FreeBattleUI { get; private set; }

    public void ResetFreeBattle()
    {
        SetAllDisabled(true);
        if (FollowUpTimer > FeverCutOff) SetFollowUpTime(FeverCutOff);
        switch (EndCheckState)
        {
            case EEndCheckState.TimeUp: EndRound(); break;
            case EEndCheckState.ProcSkills: TickLastSkills(true); break;
            case EEndCheckState.ProcBombs: TickLastBombs(false); break;
            case EEndCheckState.ProcMatching: TickLastMatches(); break;
            case EEndCheckState.End: StartNextRound(); break;
            case EEndCheckState.Restart: WaitForIntro(); break;
        }
    }

    private void EndRound()
    {
        StopSpawnTimer = 1;
        timeOverWait = 0;
        if (showTimeUp)
        {
            ShowTimeUp(true);
            AssignAllStandardPieces();
            return;
        }
        // The record waits until the time-up display, the fever and the piece effects are over and
        // the board is still; an earlier one would miss points still to come.
        if (IsTimeUpShowing || IsWaitFollowUpEnd || IsFollowUpTime || IsProcessingPieceEffects || !IsBoardStill()) return;
        FreeBattleUI?.AddRecord(BattleResult.Score, BattleResult.FeverCount, BattleResult.MaxCombo);
        PuzzleScene?.FreeBattlePause?.AddRecord(BattleResult.Score, BattleResult.FeverCount, BattleResult.MaxCombo);
        updateMission = true;
        EndCheckState = EEndCheckState.End;
    }

    private void StartNextRound()
    {
        SetSkillGauge(ECharaRank.Main, 0);
        SetSkillGauge(ECharaRank.Sub, 0);
        // Also true without a FreeBattleUI. The state stays at End, so no further round starts and
        // matching stays blocked.
        if (FreeBattleUI is not { IsFreeBattleOver: false })
        {
            Loans.MatchingBlocked.Own = true;
            return;
        }
        StartResult();
        (ComboCount, ComboTimer) = (0, 0);
        for (var i = 0; i < 2; i++) GetPlayerSkill(i)?.ResetSkill();
        foreach (var skill in PassiveSkillList) skill.ResetSkill();
        AllBuffDamage = NormalBuffDamage = SkillBuffDamage = TotemBuffDamage = 0;
        ClearBanList();
        ClearExtraSpwan();
        SetupNoMatchSpawnList();
        StopSpawnTimer = 0;
        StartFirstSpawn();
        PuzzleScene?.ReshowBattleIntro();
        EndCheckState = EEndCheckState.Restart;
    }

    private void WaitForIntro()
    {
        isFirstSpawn = true;
        // Without a PuzzleScene this compares null with false, which doesn't match, so the round
        // starts at once.
        if (PuzzleScene?.CheckBattleIntroDone() == false) return;
        SetBattleTime(maxBattleTime);
        AudioManager.Instance.StopBGM();
        AudioManager.Instance.PlayBGM(SoundId.BGM_09_BattleBoss);
        isFirstSpawn = false;
    }
}
