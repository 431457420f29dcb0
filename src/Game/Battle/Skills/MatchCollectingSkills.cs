/*
 * Gathers the matches made while battle time stands still into one ComboData, mergedCombo, and
 * pops it when the time is up. CreateRoutine picks between two ways. The single pool hands
 * StartPool and PopCollectedCombo to RunTimeStop as its beginning and end. The repeating one,
 * CollectMatchesInRounds, opens a pool with StartRound, waits, closes it with PopPooledPieces and
 * may refill the board for another round. In both, the OnMatch hook feeds matched combos to
 * AddToPool, so mergedCombo must be set before the hook is installed.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time. The pieces that are matched meanwhile usually join one group (the pool), which pops later.</summary>
internal sealed class MatchCollectingSkills(PuzzleSkillBase skill) : TimeStopSkillBase(skill)
{
    private const float SpawnStopSeconds = 0.01f;

    /// <summary>
    /// Null until a pool is opened and again after PopCollectedCombo; AddToPool ignores matches in
    /// that state. The skill in rounds puts a new combo here each round and leaves the last one in
    /// place.
    /// </summary>
    private ComboData? mergedCombo;

    /// <summary>Number of times that the skill has started over.</summary>
    private int restartCount;

    /// <summary>
    /// The fever is checked once, when the routine is created: during one, Stop_Time_Pool_2 opens
    /// no pool and only sends matches to FinishComboIfSpecial. Otherwise it gets a pool with ParamB
    /// as the skill multiplier, which special combos of other groups don't join.
    /// </summary>
    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Stop_Time_Pool => RunTimeStop(() => StartPool(1), PopCollectedCombo),
        Stop_Time_Pool_2 => Stage.Fever.IsFollowUpTime
            ? RunTimeStop(() => Skill.BattleHooks.OnMatch = FinishComboIfSpecial)
            : RunTimeStop(() => StartPool(ParamB, false), PopCollectedCombo),
        Pooled_Encore => CollectMatchesInRounds(),
        Pooled_Encore_Change => CollectMatchesInRounds(),
        _ => null,
    };

    /// <param name="keepsSpecial">Whether the skill also collects the pieces that bombs and similar pieces erase.</param>
    private void StartPool(float factor, bool keepsSpecial = true)
    {
        mergedCombo = StartSkillCombo();
        mergedCombo.DamageCalculator.SetSkillMultiplier(factor);
        mergedCombo.SetSpecialChange(true);
        mergedCombo.SetCheckMatching(true);
        Skill.BattleHooks.OnMatch = (combo, state) =>
        {
            if (combo.IsSpecialUse && combo != mergedCombo && !keepsSpecial) FinishComboIfSpecial(combo, state);
            else AddToPool(combo, true);
        };
        if (!Stage.Fever.IsFollowUpTime) return;
        // The list is taken before the pool itself is marked as a follow-up combo, so it holds the
        // groups that were already running. The loop below moves them in without raising the
        // chain.
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        mergedCombo.SetFollowUpCombo(true);
        mergedCombo.Pop.SetPulseTimer(ParamA + IndefiniteSeconds);
        foreach (var combo in running) AddToPool(combo, false);
    }

    private void AddToPool(ComboData combo, bool countsForChain)
    {
        if (combo == mergedCombo || mergedCombo is null) return;
        Stage.Spawner.SetStopSpawnTimer(SpawnStopSeconds);
        var before = mergedCombo.BlockList.Count;
        List<HexSpace> spaces = [.. combo.BlockList];
        combo.ClearCombo();
        combo.Reset();
        // Hidden pieces would do no damage: those that a large piece covers, and those that a bomb has just erased.
        foreach (var space in spaces)
        {
            if (mergedCombo.ContainsBlock(space) || space.AssignedPiece is not { } piece) continue;
            piece.StartShow();
            // A piece that a bomb has erased is back now, so it needs an effect when it pops.
            piece.Pop.SetIgnoreEraseEffect(false);
        }
        // Only now, because the loop above uses ContainsBlock to tell new spaces from those
        // already in the pool. Added earlier, all of them would be skipped and no hidden piece
        // would be shown again.
        mergedCombo.AddToBlockList(spaces);
        foreach (var piece in Stage.Board.PieceList)
            if (mergedCombo.ContainsBlock(piece.AssignedSpace)) piece.Pop.ShowPulse(true, IndefiniteSeconds, false, false);
            else piece.Pop.ShowPulse(false, 0, false, false);
        // Outside a fever the chain is left alone here: three matches raise it by 1 in all, when
        // PopCollectedCombo runs. In a follow-up pool, each match that makes the pool larger
        // counts at once.
        if (!mergedCombo.IsFollowUpCombo) return;
        mergedCombo.LargePieceMaker.MergeVisualPieces();
        if (countsForChain && mergedCombo.BlockList.Count > before) Stage.ComboChain.AddComboCount(1, mergedCombo.GetCenterPos());
    }

    private IEnumerator<Wait?> PopCollectedCombo()
    {
        mergedCombo!.SetSpecialChange(false);
        mergedCombo.SetCheckMatching(false);
        foreach (var space in mergedCombo.BlockList)
        {
            space.AssignedPiece?.Pop.OverridePulseTime(0);
            space.AssignedPiece?.SetBombReserve(false);
        }
        if (!mergedCombo.IsFollowUpCombo && mergedCombo.BombPlacement.CanCreateBomb())
            mergedCombo.BlockList[0].AssignedPiece?.SetBombReserve(true);
        if (Stage.Fever.IsFollowUpTime)
        {
            mergedCombo.SetSkillCombo(false);
            Stage.Combos.AttackAllFollowUp();
        }
        else if (mergedCombo.BlockList.Count > 0) Stage.ComboChain.AddComboCount(1, mergedCombo.GetCenterPos());
        mergedCombo = null;
        yield break;
    }

    /// <summary>
    /// Collects matches until the time is up, and pops them. If enough of their pieces are the owner's, replaces the plain pieces on the board and
    /// starts over, unless the skill was cancelled. At the end, a skill of the kind <c>Pooled_Encore_Change</c> also turns pieces into others: those
    /// of one area for each time it started over.
    /// </summary>
    private IEnumerator<Wait?> CollectMatchesInRounds()
    {
        var still = StopBattleTime(blocksMatching: false);
        SetGaugeChargeFactors(ParamE, ParamE);
        for (var goesOn = true; goesOn;)
        {
            AllowMatching();
            StartRound();
            yield return StartStep(RunTimer(ParamA));
            var pieces = mergedCombo!.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
            // Must be decided before the pop and before restartCount rises, since the count reads
            // the pool and the limit reads restartCount. A limit below 1 rules out another round.
            goesOn = PiecesNeededToRestart >= 1 && CountOwnerPieces() >= PiecesNeededToRestart && !Skill.IsCancelSkill;
            PopPooledPieces(pieces);
            yield return StartStep(WaitForPops());
            if (!goesOn) break;
            restartCount++;
            Stage.View.Hud?.Announce("アンコール！");
            Effects.PlayOnScreen();
            yield return StartStep(ClearAndRefillBoard());
        }
        Stage.Spawner.StartSpawnMode();
        yield return Wait.Until(Stage.Board.AllPiecesStable);
        yield return StartStep(ShowEnding());
        Picker.CollectSkillTargets();
        if (Skill.Info.SkillSet!.SkillType == Pooled_Encore_Change) yield return StartStep(ConvertAreas(restartCount, ShapeDataA, ChangedPieceKind));
        yield return UntilBackgroundWorkEnds;
        // The hold on battle time lasts through all rounds and the conversion, and is released
        // only here, once the background work is over and before a fever may start.
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetActiveSeconds(ShortEndDelay);
        Stage.Spawner.SetStopSpawnTimer(Stage.Skills.PostSkillSpawnPause + ShortEndDelay);
        yield return Wait.Seconds(ShortEndDelay);
    }

    /// <summary>
    /// With ParamC 10 and ParamD 5, the first round needs 10 pieces, the next 15 and the one after
    /// that 20. Fractions are cut off: 2.9 counts as 2.
    /// </summary>
    private int PiecesNeededToRestart => (int)ParamC + restartCount * (int)ParamD;

    private int CountOwnerPieces() => mergedCombo!.BlockList.Count(s => s.AssignedPiece?.PieceType.IsSameAs(OwnerChara, null) == true);

    private void StartRound()
    {
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        mergedCombo = StartSkillCombo();
        mergedCombo.SetSpecialChange(true);
        mergedCombo.SetCheckMatching(true);
        Skill.BattleHooks.OnMatch = (combo, state) =>
        {
            var before = CountOwnerPieces();
            if (combo.IsSpecialUse && combo != mergedCombo) FinishComboIfSpecial(combo, state);
            else MoveComboToPool(combo);
            if (before < PiecesNeededToRestart && CountOwnerPieces() >= PiecesNeededToRestart)
            {
                Effects.PlayOnPlayer(GetTeamMemberWorldPosition(Skill.CharaRank));
            }
        };
        foreach (var combo in running) MoveComboToPool(combo);
    }

    private void MoveComboToPool(ComboData combo)
    {
        if (combo == mergedCombo) return;
        foreach (var space in combo.BlockList) space.SetPieceToFollowUpCombo(false);
        AddToPool(combo, false);
    }

    private void PopPooledPieces(List<PieceBase> pieces)
    {
        // The hook goes first, so that nothing matched from here on is moved into a pool that is
        // closing.
        Skill.BattleHooks.OnMatch = null;
        BlockMatching();
        Unmark(pieces);
        mergedCombo!.SetCheckMatching(false);
        PopAsCombo(pieces, ParamB, 2, into: mergedCombo);
        Stage.BoardInput.CancelDrag();
    }

    private IEnumerator<Wait?> ClearAndRefillBoard()
    {
        Picker.CollectTargets(ESkillTargetType.Piece_All, fits: false);
        Picker.FilterAndDissolveFeverCombos(Picker.UnpickedTargets);
        foreach (var piece in Picker.UnpickedTargets)
        {
            piece.SetPanel(null, null, true);
            piece.ResetForReuse();
        }
        Stage.Spawner.SetStopSpawnTimer(0);
        Stage.Spawner.StartSpawnMode();
        // Gives the spawner a frame to begin. Checked at once, the condition below could still
        // hold from before the refill, and the next round would start on an unfinished board.
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
    }
}
