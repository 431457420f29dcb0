/*
 * Runs skills during which matched pieces are moved into one shared combo, the pool, instead of
 * popping at once. Find picks the routine for a skill type, and opening the pool installs
 * Skill.Hooks.Match, through which Keep empties a matched combo and hands its spaces over. The
 * stop-time kinds give Pool and ReleasePool to StopTime, while the encore kinds run their own loop
 * of OpenStage, CloseStage and ClearBoard. The pool must be open before CountOwn, CloseStage or
 * ReleasePool runs, as these use it without a null check.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time and collect everything that is matched meanwhile in a pool: one group, which pops at the end.</summary>
internal sealed class PoolKinds(PuzzleSkillBase skill) : TimeStop(skill)
{
    private const float SpawnPause = 0.01f;

    /// <summary>
    /// ReleasePool sets it back to null, which makes Keep ignore later matches. After an encore
    /// round it still holds the burst combo until OpenStage replaces it.
    /// </summary>
    private ComboData? pool;

    /// <summary>Number of times that the skill has started over.</summary>
    private int encores;

    /// <summary>
    /// In follow-up time the second kind opens no pool: its matches go straight to PaySpecial.
    /// </summary>
    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        Stop_Time_Pool => StopTime(() => Pool(1), ReleasePool),
        Stop_Time_Pool_2 => Stage.Fever.IsFollowUpTime
            ? StopTime(() => Skill.Hooks.Match = PaySpecial)
            : StopTime(() => Pool(ParamB, false), ReleasePool),
        Pooled_Encore => Encore(),
        Pooled_Encore_Change => Encore(),
        _ => null,
    };

    /// <param name="keepsSpecial">Whether the pool also takes what bombs and similar pieces erase.</param>
    private void Pool(float factor, bool keepsSpecial = true)
    {
        pool = OpenCombo();
        pool.Score.SetSkillMultiplier(factor);
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        Skill.Hooks.Match = (combo, state) =>
        {
            if (combo.IsSpecialUse && combo != pool && !keepsSpecial) PaySpecial(combo, state);
            else Keep(combo, true);
        };
        if (!Stage.Fever.IsFollowUpTime) return;
        // Listed before the pool becomes a follow-up combo itself, so that it doesn't turn up
        // among those to be collected.
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool.SetFollowUpCombo(true);
        pool.Pulse.SetPulseTimer(ParamA + HoldTime);
        foreach (var combo in running) Keep(combo, false);
    }

    private void Keep(ComboData combo, bool countsForChain)
    {
        // The pool can be reported as a match, too; without this check it would be cleared into
        // itself.
        if (combo == pool || pool is null) return;
        Stage.Spawner.SetStopSpawnTimer(SpawnPause);
        var before = pool.BlockList.Count;
        // Copied first, because the combo is cleared before its spaces are handed on.
        List<HexSpace> spaces = [.. combo.BlockList];
        combo.ClearCombo();
        combo.Reset();
        pool.AddToBlockList(spaces);
        // The whole board is gone through each time, so pieces in the pool pulse anew and the
        // pulse of those outside it ends.
        foreach (var piece in Stage.Board.PieceList)
            if (pool.ContainsBlock(piece.AssignedSpace)) piece.Pop.ShowPulse(true, HoldTime, false, false);
            else piece.Pop.ShowPulse(false, 0, false, false);
        if (!pool.IsFollowUpCombo) return;
        pool.Totems.MergeVisualPieces();
        // A match counts for the chain only if it made the pool larger: going from 6 spaces to 9
        // adds one, staying at 6 adds none. Outside follow-up time ReleasePool adds a single one
        // for the whole pool.
        if (countsForChain && pool.BlockList.Count > before) Stage.Chain.AddComboCount(1, pool.GetCenterPos());
    }

    private IEnumerator<Wait?> ReleasePool()
    {
        pool!.SetSpecialChange(false);
        pool.SetCheckMatching(false);
        // Reservations are taken from all pieces first, so that afterwards at most the pool's
        // first space holds one.
        foreach (var space in pool.BlockList)
        {
            space.AssignedPiece?.Pop.OverridePulseTime(0);
            space.AssignedPiece?.SetBombReserve(false);
        }
        if (!pool.IsFollowUpCombo && pool.Bomb.CanCreateBomb()) pool.BlockList[0].AssignedPiece?.SetBombReserve(true);
        if (Stage.Fever.IsFollowUpTime)
        {
            pool.SetSkillCombo(false);
            Stage.Combos.AttackAllFollowUp();
        }
        else if (pool.BlockList.Count > 0) Stage.Chain.AddComboCount(1, pool.GetCenterPos());
        pool = null;
        yield break;
    }

    /// <summary>Collects matches until the time is up. If enough of them are the owner's pieces, clears the board and starts over.</summary>
    private IEnumerator<Wait?> Encore()
    {
        var still = StandStill(blocksMatching: false);
        SetRates(ParamE, ParamE);
        for (var goesOn = true; goesOn;)
        {
            LetMatch();
            OpenStage();
            yield return Do(RunDown(ParamA));
            // List and count are taken before CloseStage, because Burst hands the pool to
            // OpenCombo, which resets it. Spaces without a piece drop out.
            var pieces = pool!.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
            goesOn = Threshold >= 1 && CountOwn() >= Threshold && !Skill.IsCancelSkill;
            CloseStage(pieces);
            yield return Do(Popped());
            if (!goesOn) break;
            // Raised after the check, so a round is measured against the encores before it, and
            // the next one needs ParamD more.
            encores++;
            Stage.View.Signs?.Call("アンコール！");
            Effects.PlayOnScreen();
            yield return Do(ClearBoard());
        }
        Stage.Spawner.StartSpawnMode();
        yield return Wait.Until(Stage.Board.AllPiecesStable);
        yield return Do(ShowEnding());
        Aim.Renew();
        if (Skill.Owner.SkillSet!.SkillType == Pooled_Encore_Change) yield return Do(Turn(encores, ShapeDataA, Changed));
        yield return Settled;
        // Time stands still from the first round to here, also while the board is refilled and the
        // ending plays. Leaving earlier without disposing would keep it so.
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetEffectTime(ShortEnd);
        Stage.Spawner.SetStopSpawnTimer(Stage.Skills.PostSkillSpawnPause + ShortEnd);
        yield return Wait.Seconds(ShortEnd);
    }

    /// <summary>
    /// Both parts lose their fraction before they are added: with ParamC 10.5, ParamD 2.5 and two
    /// encores it is 10 + 2 * 2 = 14. Below 1 there is no encore.
    /// </summary>
    private int Threshold => (int)ParamC + encores * (int)ParamD;

    private int CountOwn() => pool!.BlockList.Count(s => s.AssignedPiece?.PieceType.IsSameAs(Me, null) == true);

    private void OpenStage()
    {
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool = OpenCombo();
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        // The count is compared before and after each match, so the effect plays only on crossing
        // the threshold: with 10 needed, going from 8 to 11 plays it, from 11 to 13 doesn't.
        Skill.Hooks.Match = (combo, state) =>
        {
            var before = CountOwn();
            if (combo.IsSpecialUse && combo != pool) PaySpecial(combo, state);
            else KeepPlain(combo);
            if (before < Threshold && CountOwn() >= Threshold) Effects.PlayOnPlayer(CharaPosition(Skill.CharaRank));
        };
        foreach (var combo in running) KeepPlain(combo);
    }

    private void KeepPlain(ComboData combo)
    {
        if (combo == pool) return;
        foreach (var space in combo.BlockList) space.SetPieceToFollowUpCombo(false);
        Keep(combo, false);
    }

    private void CloseStage(List<PieceBase> pieces)
    {
        // The hook goes first, so that no further match is added to a pool that is about to pop.
        Skill.Hooks.Match = null;
        BlockMatching();
        Unmark(pieces);
        pool!.SetCheckMatching(false);
        Burst(pieces, ParamB, 2, into: pool);
        Stage.Hand.CancelDrag();
    }

    private IEnumerator<Wait?> ClearBoard()
    {
        Aim.At(ESkillTargetType.Piece_All);
        Aim.KeepOffCombos(Aim.Left);
        foreach (var piece in Aim.Left)
        {
            piece.SetPanel(null, null, true);
            piece.ResetForReuse();
        }
        Stage.Spawner.SetStopSpawnTimer(0);
        Stage.Spawner.StartSpawnMode();
        // Gives spawning a frame to begin; the condition below could otherwise hold before
        // anything has been refilled.
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
    }
}
