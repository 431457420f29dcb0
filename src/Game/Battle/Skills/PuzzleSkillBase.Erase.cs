/*
 * Clears groups of pieces from the board, each group as a skill combo. A routine holds the skill
 * active, fills processList through GetProcessList, opens a combo and hands both to ErasePieces,
 * which starts the pulses and, for a player's skill, the payment. Payments and refills run beside
 * the main routine and count themselves in subRoutineCounter, so rounds may overlap, and
 * WaitForSubRoutines comes before FinishAndSpawn lets the skill run down. Every pick refills
 * processList, so a routine that needs a pick for longer copies it.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that erase pieces. Each round makes a combo of its own, which pays with the skill's factor.</summary>
public sealed partial class PuzzleSkillBase
{
    /// <summary>
    /// Seconds. PopEarly is taken off the pulse time of the pieces, so that they are due shortly
    /// before the payment routine wakes; the other two are how long a skill lingers after its work.
    /// </summary>
    private const float PopEarly = 0.1f, EraseEnd = 0.2f, ShortEnd = 0.1f;

    /// <summary>From when the pieces have popped until their combo pays.</summary>
    public float basePulseAdd = 0.25f;

    /// <summary>
    /// ParamA is cut to a whole number of rounds, so 2.9 gives two; ParamB is the factor of each
    /// combo.
    /// </summary>
    private IEnumerator<Wait?> ProcessErase() => EraseRounds((int)ParamA, shapeDataA, ParamB, EraseEnd);

    /// <summary>The longer the battle has lasted, the more it counts.</summary>
    private IEnumerator<Wait?> ProcessEraseTimeIncrement() =>
        EraseRounds(1, shapeDataA, ParamB * MathF.Pow(ParamC, GetTimeStep()), ShortEnd);

    /// <summary>The area grows with every use.</summary>
    private IEnumerator<Wait?> ProcessEraseAreaIncrement() => EraseRounds(1, GetGrownShape(), ParamB, ShortEnd);

    private IEnumerator<Wait?> EraseRounds(int rounds, Shape? shape, float multiplier, float end)
    {
        // Stopping the spawn keeps the gaps of one round open while the next one picks.
        Hold(true);
        for (var i = 0; i < rounds; i++)
        {
            yield return StartRoutine(GetProcessList(shape, false));
            // A round without pieces opens no combo and costs no pause; the next may still find
            // some.
            if (processList.Count == 0) continue;
            ErasePieces(OpenCombo(), processList, multiplier, 1);
            // This is only the gap between starts. The pieces of this round may still be pulsing
            // when the next is picked.
            yield return Wait.Seconds(LockOnInterval);
        }
        yield return WaitForSubRoutines();
        FinishAndSpawn(end);
    }

    /// <summary>New pieces fall in while it still erases.</summary>
    private IEnumerator<Wait?> ProcessEraseWithDrop()
    {
        // Here the spawn is not stopped, since every round orders its own refill.
        Hold(false);
        var combos = new List<ComboData>();
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartRoutine(GetProcessList(shapeDataA, false));
            if (processList.Count == 0) continue;
            combos.Add(OpenCombo());
            // The mark stays on every combo until the last round has started, then comes off all
            // of them together.
            combos[^1].SetSpecialErase(true);
            var delay = ErasePieces(combos[^1], processList, ParamB, 1);
            // The refill is timed from the moment this round's pieces are gone, and runs beside
            // the following rounds.
            StartRoutine(RespawnSecCoroutine(delay + Stage.MidSkillDropDelay));
            yield return Wait.Seconds(LockOnInterval);
        }
        foreach (var combo in combos) combo.SetSpecialErase(false);
        yield return WaitForSubRoutines();
        FinishAndSpawn(EraseEnd);
    }

    /// <summary>The same spaces again and again, dealt anew in between.</summary>
    private IEnumerator<Wait?> ProcessEraseRepeat()
    {
        Hold(true);
        yield return StartRoutine(GetProcessList(shapeDataA, false));
        // Spaces are kept and not pieces, because each round erases whatever lies there by then.
        // The order is kept with them to number those pieces alike.
        var spaces = processList.ConvertAll(static p => (Space: p.AssignedSpace!, Order: p.ShapeOrder));
        for (var i = (int)ParamA; i > 0; i--)
        {
            processList.Clear();
            foreach (var (space, order) in spaces)
            {
                // A space that is empty in this round is passed over, but stays in the list for
                // later ones.
                if (space.AssignedPiece is not { } piece) continue;
                piece.SetShapeOrder(order);
                processList.Add(piece);
            }
            // Unlike the other routines this one waits out the whole erasure, so that the new deal
            // does not hit pieces that are still popping.
            yield return Wait.Seconds(ErasePieces(OpenCombo(), processList, ParamB, 1) + 0.01f);
            // The last round is not dealt anew: with ParamA 3 there are three erasures and two
            // deals.
            if (i > 1)
                foreach (var (space, _) in spaces) Stage.ReAssignPieceChara(space.AssignedPiece, null, null, false);
            yield return Wait.Seconds(LockOnInterval);
        }
        yield return WaitForSubRoutines();
        FinishAndSpawn(EraseEnd);
    }

    /// <summary>Erases one area and puts the change type into another; both are picked first, and may overlap.</summary>
    private IEnumerator<Wait?> ProcessEraseAndChangeArea()
    {
        Hold(true);
        yield return StartRoutine(GetProcessList(shapeDataA, false));
        // Copied, because the second pick clears processList.
        List<PieceBase> erased = [.. processList];
        yield return StartRoutine(GetProcessList(shapeDataB, FillVoids));
        List<PieceBase> changed = [.. processList];
        var combo = OpenCombo();
        ErasePieces(combo, erased, ParamB, 2);
        yield return WaitForSubRoutines();
        // An enemy's skill starts no payment routine, so the wait above does not cover its combo;
        // this one does.
        yield return Wait.Until(() => combo.IsDone);
        yield return Wait.Seconds(LockOnInterval);
        // A piece in both areas is changed only if it is void or hidden by now. One that is still
        // in sight is left out.
        changed.RemoveAll(p => p is { IsVoid: false, IsVisible: true } && erased.Contains(p));
        MarkPieces(changed);
        ReassignPieces(ClearLockInterval, changed, OwnerOf(changePieceType), changePieceType);
        yield return WaitForSubRoutines();
        yield return Wait.Seconds(LockOnInterval);
        FinishAndSpawn(EraseEnd);
    }

    /// <summary>
    /// The combo is one that has been used before or may be, so Reset comes first and the marks of
    /// this skill after it.
    /// </summary>
    private ComboData OpenCombo()
    {
        var combo = Stage.GetAvailableComboData();
        combo.Reset();
        combo.SetSkillCombo(true);
        combo.SetSkillChara(CharaInfo);
        combo.SetEnemyCombo(!IsPlayerSkill);
        return combo;
    }

    /// <summary>Lets the pieces pop where they are. Only a player's skill is paid for it.</summary>
    /// <returns>Seconds until they are gone.</returns>
    private float ErasePieces(ComboData combo, List<PieceBase> pieces, float multiplier, float scale)
    {
        // The delay counts from now to the end of the last piece's effect and lock. With a delay
        // of 1, the pieces get a pulse of 0.9, the combo's timer is 1.25, and the payment routine
        // wakes at 1 and waits until the pulsing is done.
        var lastEffect = PlaySpaceEffectOnOrder(pieces);
        var delay = lastEffect + ClearLockInterval;
        foreach (var piece in pieces)
        {
            combo.AddToBlockList(piece.AssignedSpace);
            piece.SetFoldToPos(piece.AssignedSpace);
            piece.ShowPulse(true, delay - PopEarly, false, false);
            piece.SetDisabled(false);
        }
        PlayEnemyEffect(lastEffect, Stage.BossPortrait.GetDisplayPos());
        combo.SetAllPieceDeleteEffect(DeleteEffect);
        combo.SetPulseTimer(delay + basePulseAdd);
        combo.SetPulsing(true);
        // An enemy's combo gets neither factor nor payment, and leaves subRoutineCounter as it is.
        if (!IsPlayerSkill) return delay;
        combo.SetSkillMultiplier(multiplier);
        StartRoutine(ProcessScoreAndCoins(delay, combo, scale));
        return delay;
    }

    private IEnumerator<Wait?> ProcessScoreAndCoins(float delay, ComboData combo, float scale)
    {
        var position = Stage.BossPortrait.GetDisplayPos();
        // Raised before the first wait, so that WaitForSubRoutines already sees this payment.
        subRoutineCounter++;
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => combo.IsAllPulsingDone);
        // A combo that was finished elsewhere in the meantime is not paid here; the counter goes
        // down either way.
        if (!combo.IsDone)
        {
            Stage.AddComboCount(1, combo.GetCenterPos());
            combo.ProcessScoreAndCoins(position, scale);
        }
        subRoutineCounter--;
    }

    /// <summary>
    /// Counted like a payment, so the skill does not finish before its last refill.
    /// </summary>
    private IEnumerator<Wait?> RespawnSecCoroutine(float seconds)
    {
        subRoutineCounter++;
        yield return Wait.Seconds(seconds);
        Stage.RePopulateBlocks();
        subRoutineCounter--;
    }
}
