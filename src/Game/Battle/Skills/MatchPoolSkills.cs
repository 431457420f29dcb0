/*
 * Runs skills that hold battle time still while the player goes on matching, and joins the matches
 * into the combo in pool. Two paths use it: StopTime is given StartPool for the beginning and
 * ReleasePool for the end of a single pool, while RepeatPool loops through OpenPool, a timer,
 * ClosePool and, if enough of the owner's pieces were gathered, ReplaceAllPieces. While a pool is
 * open, the OnMatch hook passes combos on to AddToPool, which empties them and takes over their
 * spaces. The limit for another round depends on poolRepeats.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time and collect everything that is matched meanwhile in a pool: one group, which pops at the end.</summary>
internal sealed class MatchPoolSkills(PuzzleSkillBase skill) : TimeStop(skill)
{
    private const float SpawnStopSeconds = 0.01f;

    private ComboData? pool;

    /// <summary>Number of times that the skill has started over.</summary>
    private int poolRepeats;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Stop_Time_Pool => StopTime(() => StartPool(1), ReleasePool),
        Stop_Time_Pool_2 => Stage.Fever.IsFollowUpTime
            ? StopTime(() => Skill.Hooks.OnMatch = ClearSpecialCombo)
            : StopTime(() => StartPool(ParamB, false), ReleasePool),
        Pooled_Encore => RepeatPool(),
        Pooled_Encore_Change => RepeatPool(),
        _ => null,
    };

    /// <param name="keepsSpecial">Whether the pool also takes what bombs and similar pieces erase.</param>
    private void StartPool(float factor, bool keepsSpecial = true)
    {
        pool = StartSkillCombo();
        pool.Score.SetSkillMultiplier(factor);
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        Skill.Hooks.OnMatch = (combo, state) =>
        {
            if (combo.IsSpecialUse && combo != pool && !keepsSpecial) ClearSpecialCombo(combo, state);
            else AddToPool(combo, true);
        };
        if (!Stage.Fever.IsFollowUpTime) return;
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool.SetFollowUpCombo(true);
        pool.Pop.SetPulseTimer(ParamA + LongestSkillTime);
        foreach (var combo in running) AddToPool(combo, false);
    }

    private void AddToPool(ComboData combo, bool countsForChain)
    {
        // The lines below empty the combo that they are given, so the pool must not be merged into
        // itself.
        if (combo == pool || pool is null) return;
        Stage.Spawner.SetStopSpawnTimer(SpawnStopSeconds);
        var before = pool.BlockList.Count;
        List<HexSpace> spaces = [.. combo.BlockList];
        combo.ClearCombo();
        combo.Reset();
        pool.AddToBlockList(spaces);
        // Goes over the whole board, so that pieces outside the pool also lose a pulse that they
        // may still have from an earlier combo.
        foreach (var piece in Stage.Board.PieceList)
            if (pool.ContainsBlock(piece.AssignedSpace)) piece.Pop.ShowPulse(true, LongestSkillTime, false, false);
            else piece.Pop.ShowPulse(false, 0, false, false);
        if (!pool.IsFollowUpCombo) return;
        pool.Totems.MergeVisualPieces();
        if (countsForChain && pool.BlockList.Count > before) Stage.ComboChain.AddComboCount(1, pool.GetCenterPos());
    }

    private IEnumerator<Wait?> ReleasePool()
    {
        pool!.SetSpecialChange(false);
        pool.SetCheckMatching(false);
        // Pieces may bring along bomb reservations from the combos they came from, so all are
        // cleared before at most one, on the first space, is set again. A follow-up pool gets
        // none.
        foreach (var space in pool.BlockList)
        {
            space.AssignedPiece?.Pop.OverridePulseTime(0);
            space.AssignedPiece?.SetBombReserve(false);
        }
        if (!pool.IsFollowUpCombo && pool.BombChooser.CanCreateBomb()) pool.BlockList[0].AssignedPiece?.SetBombReserve(true);
        // Looks at the fever as it is now, not at how the pool was opened. During one, the pool
        // loses its skill mark before all follow-up combos attack. Outside one, it adds 1 to the
        // chain if it holds anything.
        if (Stage.Fever.IsFollowUpTime)
        {
            pool.SetSkillCombo(false);
            Stage.Combos.AttackAllFollowUp();
        }
        else if (pool.BlockList.Count > 0) Stage.ComboChain.AddComboCount(1, pool.GetCenterPos());
        pool = null;
        // There is nothing to wait for: the statement only makes the method an iterator, so the
        // lines above run when the routine is first advanced, not when it is called.
        yield break;
    }

    /// <summary>Collects matches until the time is up. If enough of them are the owner's pieces, clears the board and starts over.</summary>
    private IEnumerator<Wait?> RepeatPool()
    {
        var still = StopBattleTime(blocksMatching: false);
        SetGaugeRates(ParamE, ParamE);
        for (var goesOn = true; goesOn;)
        {
            AllowMatching();
            OpenPool();
            yield return StartStep(RunTimer(ParamA));
            var pieces = pool!.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
            goesOn = RequiredPieceCount >= 1 && CountOwnPoolPieces() >= RequiredPieceCount && !Skill.IsCancelSkill;
            ClosePool(pieces);
            yield return StartStep(WaitForPops());
            if (!goesOn) break;
            // Reached only when another round follows, so a skill that ends after its first round
            // passes 0 to Convert.
            poolRepeats++;
            Stage.View.Hud?.Announce("アンコール！");
            Effects.PlayOnScreen();
            yield return StartStep(ReplaceAllPieces());
        }
        Stage.Spawner.StartSpawnMode();
        yield return Wait.Until(Stage.Board.AllPiecesStable);
        yield return StartStep(ShowEnding());
        Picker.SetSkillTargets();
        if (Skill.Owner.SkillSet!.SkillType == Pooled_Encore_Change) yield return StartStep(Convert(poolRepeats, ShapeDataA, ChangedPieceLook));
        yield return UntilAllFinished;
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetEffectTime(ShortEndSeconds);
        // The stop is counted from now and so includes the end delay. That leaves
        // PostSkillSpawnPause over once the wait below has ended.
        Stage.Spawner.SetStopSpawnTimer(Stage.Skills.PostSkillSpawnPause + ShortEndSeconds);
        yield return Wait.Seconds(ShortEndSeconds);
    }

    private int RequiredPieceCount => (int)ParamC + poolRepeats * (int)ParamD;

    private int CountOwnPoolPieces() => pool!.BlockList.Count(s => s.AssignedPiece?.PieceType.IsSameAs(OwnerChara, null) == true);

    private void OpenPool()
    {
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool = StartSkillCombo();
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        Skill.Hooks.OnMatch = (combo, state) =>
        {
            var before = CountOwnPoolPieces();
            if (combo.IsSpecialUse && combo != pool) ClearSpecialCombo(combo, state);
            else MoveFeverToPool(combo);
            // Plays only as the limit is crossed: with a limit of 10, a match that takes the count
            // from 8 to 11 shows the effect, and one from 11 to 14 doesn't.
            if (before < RequiredPieceCount && CountOwnPoolPieces() >= RequiredPieceCount) Effects.PlayOnPlayer(CharaPosition(Skill.CharaRank));
        };
        // These groups don't pass through the hook, so the effect stays away even if they reach
        // the limit.
        foreach (var combo in running) MoveFeverToPool(combo);
    }

    private void MoveFeverToPool(ComboData combo)
    {
        if (combo == pool) return;
        // Done while the combo still has its spaces, as AddToPool empties it.
        foreach (var space in combo.BlockList) space.SetPieceToFollowUpCombo(false);
        AddToPool(combo, false);
    }

    private void ClosePool(List<PieceBase> pieces)
    {
        Skill.Hooks.OnMatch = null;
        BlockMatching();
        Unmark(pieces);
        pool!.SetCheckMatching(false);
        PopAsCombo(pieces, ParamB, 2, into: pool);
        Stage.BoardInput.CancelDrag();
    }

    private IEnumerator<Wait?> ReplaceAllPieces()
    {
        Picker.SetTargets(ESkillTargetType.Piece_All);
        Picker.RemoveUnavailable(Picker.RemainingTargets);
        foreach (var piece in Picker.RemainingTargets)
        {
            piece.SetPanel(null, null, true);
            piece.ResetForReuse();
        }
        // Ends a stop that may still be running, for instance from AddToPool, so that the refill
        // can begin at once.
        Stage.Spawner.SetStopSpawnTimer(0);
        Stage.Spawner.StartSpawnMode();
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
    }
}
