/*
 * Holds the battle clock still while the player goes on matching, and gives each combo made
 * meanwhile a treatment of its own. The three Process routines all run through StopTime and differ
 * only in the gauge rates they set and in what they hand over to release at the end. Combos become
 * the skill's own one by one, or are merged into pooledComboData, which OpenPool must have made
 * before ReleasePool runs. StopTime counts specialDuration down frame by frame, while combos of
 * the time-adding skill raise it.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using static Rokkaku.Game.Battle.Board.PuzzleStage;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop the battle's time while the player goes on matching.</summary>
public sealed partial class PuzzleSkillBase
{
    private const float CutTime = 0.5f, ResumeTime = 0.5f, MatchTime = 0.2f, SpawnPause = 0.01f;

    /// <summary>Seconds for which time still stands.</summary>
    private float specialDuration;

    /// <summary>Collects the matches of a stop.</summary>
    private ComboData? pooledComboData;

    /// <summary>Every match counts as the skill's, at once.</summary>
    private IEnumerator<Wait?> ProcessStopTimeActiveMatch() => StopTime(null);

    /// <summary>Every match makes the stop longer. The gauges gain at a rate of their own meanwhile.</summary>
    private IEnumerator<Wait?> ProcessStopTimeActiveMatchAddTime()
    {
        // No iterator itself, so the rates apply as soon as this is called, before the first step
        // of StopTime. StopTime sets them back to 1.
        Stage.SetSkillAddRate(ParamE);
        Stage.SetFolloUpAddRate(ParamE);
        return StopTime(null);
    }

    /// <summary>All matches are kept and pop together when time goes on.</summary>
    private IEnumerator<Wait?> ProcessStopTimePool()
    {
        OpenPool();
        return StopTime(ReleasePool);
    }

    private IEnumerator<Wait?> StopTime(Action? release)
    {
        // A skill that is cancelled already gets only the short stop.
        specialDuration = IsCancelSkill ? CutTime : ParamA;
        DisplayTimeMax = ParamA + ShortEnd;
        AllowNormalInput = PoolMatchData = true;
        HoldTimeStill(true);
        for (; specialDuration > 0; specialDuration -= Engine.GameDeltaTime)
        {
            // A beaten boss shortens the stop: 3 seconds left become 0.5, but 0.2 stay 0.2.
            // Cancelling also keeps this branch from running twice.
            if (Stage.BossPortrait.Life == 0 && !IsCancelSkill)
            {
                specialDuration = Math.Min(specialDuration, CutTime);
                CancelSkill();
            }
            // Refreshed each frame, so the skill's own timer can't run out before the stop does,
            // even when matches add time.
            effectTimer = DisplayTime = specialDuration;
            yield return null;
        }
        AllowNormalInput = false;
        effectTimer = HoldTime;
        yield return StartRoutine(ShowEnding());
        PoolMatchData = false;
        // Matching stays blocked from before the release until the pause after the restart is
        // over, so no new combo mixes with the released ones.
        Stage.SetBlockMatching(true);
        release?.Invoke();
        yield return WaitForSubRoutines();
        HoldTimeStill(false);
        Stage.SetSkillAddRate(1);
        Stage.SetFolloUpAddRate(1);
        Stage.TryStartFollowUp(false);
        effectTimer = ResumeTime;
        yield return Wait.Seconds(ResumeTime);
        Stage.SetBlockMatching(false);
        IsInactive = true;
    }

    private void HoldTimeStill(bool set)
    {
        Stage.StopTimeEffect(set, CharaInfo);
        Stage.SetGameTimePause(set);
        Stage.SetBlockOtherSkills(set);
    }

    private IEnumerator<Wait?> MatchProcessStopTimeActiveMatch(ComboData combo)
    {
        if (combo.IsFollowUpCombo) yield break;
        if (!combo.IsSpecialUse) MakeOwn(combo);
        yield return Wait.Seconds(MatchTime);
        // The board starts the pulse, but no combo's time runs while the clock stands.
        yield return Wait.Until(() => combo.IsDone || (combo.IsPulsing && combo.IsAllPulsingDone));
        if (!combo.IsDone) combo.ClearCombo();
    }

    /// <summary>
    /// The bonus is ParamC * ParamD^n, with n going up by one each time: ParamC 2 and ParamD 0.5
    /// give 2, 1, then 0.5 seconds from a counter of 0. Special combos add nothing, follow-up
    /// combos only in the states Partial and None.
    /// </summary>
    private IEnumerator<Wait?>? MatchProcessStopTimeActiveMatchAddTime(ComboData combo, EMatchState state)
    {
        if (!combo.IsSpecialUse && (!combo.IsFollowUpCombo || state is EMatchState.Partial or EMatchState.None))
            specialDuration += ParamC * MathF.Pow(ParamD, skillCounter++);
        return MatchProcessStopTimeActiveMatch(combo);
    }

    private void MakeOwn(ComboData combo)
    {
        combo.SetSkillCombo(true);
        combo.SetSkillChara(CharaInfo);
        combo.SetEnemyCombo(!IsPlayerSkill);
        combo.DisableBomb();
        combo.SetSkillMultiplier(ParamB);
    }

    private void OpenPool()
    {
        pooledComboData = OpenCombo();
        pooledComboData.SetSpecialChange(true);
        pooledComboData.SetCheckMatching(true);
        if (!Stage.IsFollowUpTime) return;
        // FindAll makes a list of its own, so combos can be cleared while the loop below runs.
        // They were there before the stop and therefore don't raise the combo count.
        var running = Stage.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pooledComboData.SetFollowUpCombo(true);
        pooledComboData.SetPulseTimer(ParamA + HoldTime);
        foreach (var combo in running) Answer(MatchProcessStopTimePool(combo, false));
    }

    /// <summary>
    /// Does all its work at once and returns null, as no routine has to follow. The pool itself is
    /// left alone, or it would be cleared into itself.
    /// </summary>
    private IEnumerator<Wait?>? MatchProcessStopTimePool(ComboData combo, bool countCombo)
    {
        if (pooledComboData is not { } pool || combo == pool) return null;
        Stage.SetStopSpawnTimer(SpawnPause);
        var before = pool.BlockList.Count;
        // Copied before the combo is cleared and reset, as the pool takes over these spaces
        // afterwards.
        List<HexSpace> spaces = [.. combo.BlockList];
        combo.ClearCombo();
        combo.Reset();
        pool.AddToBlockList(spaces);
        foreach (var piece in Stage.PieceList)
            if (pool.ContainsBlock(piece.AssignedSpace)) piece.ShowPulse(true, HoldTime, false, false);
            else piece.ShowPulse(false, 0, false, false);
        if (!pool.IsFollowUpCombo) return null;
        pool.MergeVisualPieces();
        // Counts only when the pool has grown: from 6 spaces to 7 is one more combo, 6 to 6 is
        // none. Outside follow-up time ReleasePool counts the whole pool once.
        if (countCombo && pool.BlockList.Count > before) Stage.AddComboCount(1, pool.GetCenterPos());
        return null;
    }

    private void ReleasePool()
    {
        var pool = pooledComboData!;
        pool.SetSpecialChange(false);
        pool.SetCheckMatching(false);
        // Ends the long pulse and drops every bomb reserve, so that at most the first space gets
        // one back below.
        foreach (var space in pool.BlockList)
        {
            space.AssignedPiece?.OverridePulseTime(0);
            space.AssignedPiece?.SetBombReserve(false);
        }
        if (!pool.IsFollowUpCombo && pool.CanCreateBomb()) pool.BlockList[0].AssignedPiece?.SetBombReserve(true);
        // Asks the stage anew: the pool's own follow-up flag tells only how things stood when it
        // was opened.
        if (Stage.IsFollowUpTime)
        {
            pool.SetSkillCombo(false);
            Stage.AttackAllFollowUp();
        }
        else if (pool.BlockList.Count > 0) Stage.AddComboCount(1, pool.GetCenterPos());
        pooledComboData = null;
    }
}
