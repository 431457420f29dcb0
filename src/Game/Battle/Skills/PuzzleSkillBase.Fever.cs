/*
 * Starts a fever that lasts ParamA times the usual length, and keeps the skill active until it
 * ends. EnterFever pays out a running fever or fills the gauge to start one, sets length and rate,
 * runs ChangeTwice if asked, then copies the fever's clock into effectTimer. Meanwhile
 * PoolMatchData is on, and MatchProcessEnterFever puts ParamB on the combos. Length, rate and flag
 * are set back at the end.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that start a fever of their own length, and stay until it is over.</summary>
public sealed partial class PuzzleSkillBase
{
    private IEnumerator<Wait?> ProcessEnterFever() => EnterFever(null);

    private IEnumerator<Wait?> ProcessEnterFeverChange() => EnterFever(ChangeTwice);

    private IEnumerator<Wait?> EnterFever(Func<IEnumerator<Wait?>>? change)
    {
        // Read before the stage's value is replaced, and put back after the fever. A usual 10 with
        // ParamA 1.5 gives 15.
        var usualLength = Stage.FollowUpActiveTime;
        var length = ParamA * usualLength;
        Hold(false);
        PlayScreenEffect();
        yield return null;
        if (Stage.IsFollowUpTime) yield return StartRoutine(PayRunningFever());
        else
        {
            Stage.CountFollowUpGauge(Stage.FollowUpActiveCount, null, default, 1, false, false);
            Stage.TryStartFollowUp(true);
        }
        Stage.SetFollowUpActiveTime(length);
        Stage.SetFollowUpTime(length);
        Stage.SetSkillAddRate(ParamC);
        Stage.StartSpawnMode();
        yield return Wait.Until(Stage.AllPiecesStable);
        PoolMatchData = true;
        yield return Wait.While(() => Stage.IsFeverStartShowing);
        if (change is not null) yield return StartRoutine(change());
        DisplayTimeMax = length + ShortEnd;
        AllowNormalInput = true;
        while (Stage.IsFollowUpTime || Stage.IsWaitFollowUpEnd)
        {
            // Never below 0.1, or TickActive would end the skill while the fever is still winding
            // up with its timer at zero.
            effectTimer = Math.Max(Stage.FollowUpTimer, ShortEnd);
            yield return null;
        }
        AllowNormalInput = false;
        // Keeps the skill active while the ending plays.
        effectTimer = HoldTime;
        Stage.SetFollowUpActiveTime(usualLength);
        yield return StartRoutine(ShowEnding());
        Stage.SetSkillAddRate(1);
        PoolMatchData = false;
        effectTimer = EraseEnd;
        yield return Wait.Seconds(EraseEnd);
        IsInactive = true;
    }

    // What has grown so far pops first. Nobody else moves combos on while the skill holds the board.
    private IEnumerator<Wait?> PayRunningFever()
    {
        yield return Wait.While(() => Stage.IsProcessingPieceEffects);
        Stage.RegisterCombos(false);
        Stage.AttackAllFollowUp();
        Stage.FinishCurrentCombos();
        for (var combos = Stage.GetActiveComboList(); combos.Count > 0; combos = Stage.GetActiveComboList())
        {
            // FindAll makes a list of its own, so the loop does not depend on the stage's list
            // staying the same while combos tick.
            foreach (var combo in combos.FindAll(static c => c.IsFollowUpCombo)) combo.TickData();
            yield return null;
        }
    }

    private IEnumerator<Wait?> ChangeTwice()
    {
        RefreshTargets();
        var (first, second) = (OwnerOf(changePieceType), OwnerOf(effectPieceType));
        yield return StartRoutine(GetProcessList(shapeDataA, FillVoids));
        List<PieceBase> pieces = [.. processList];
        var delay = PlaySpaceEffectOnOrder(pieces) + ClearLockInterval;
        MarkPieces(pieces);
        // Both changes go to the same pieces, the second 0.1 seconds after the first.
        ReassignPieces(delay - PopEarly, pieces, first, changePieceType);
        ReassignPieces(delay, pieces, second, effectPieceType);
        yield return WaitForSubRoutines();
    }

    private IEnumerator<Wait?>? MatchProcessEnterFever(ComboData combo)
    {
        // Combos marked as special erase keep the factor they have. Null tells Answer that there
        // is nothing to start.
        if (!combo.IsSpecialErase) combo.SetSkillMultiplier(ParamB);
        return null;
    }
}
