using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillRangeType;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that erase pieces, and a few that only change them.</summary>
internal sealed class EraseSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const int BlankPieceDrawOrderOffset = 6;
    private const float NewPieceCountingSeconds = 5, BlankPieceAppearDelay = 0.7f, RestoreDelay = 0.5f, PauseAfterPop = 0.01f;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Erase => RunEraseSteps(PopAreas(ParamA, ShapeDataA, ParamB)),
        Erase_And_Boost_Enemy => RunEraseSteps(PopAreas(ParamA, ShapeDataA, ParamB, struck: CreateGaugeCharger(Picker.FindTargets(Piece_Enemy)))),
        Erase_And_Boost_Piece => RunEraseSteps(
            PopAreas(ParamA, ShapeDataA, ParamB, struck: CreateGaugeCharger(Picker.FindPiecesOfType(ChangePieceType)))),
        Erase_Piece_ExtraErase => RunEraseSteps(
            PopAreas(
                1, ShapeDataA, ParamA, options: WaitsWhenEmpty,
                struck: CreateErasedPieceCollector(Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType))),
            Defer(() => PopAreas(NotedPieces.Count > 0 ? 1 : 0, ShapeDataB, ParamB, effect: Effects.SpecialEffect, options: WaitsWhenEmpty))),

        // Skills that pop several areas as one group, pop the same spaces again, or let new pieces fall in between.
        Erase_Repeat => RunEraseSteps(PopSameSpaces()),
        Erase_Repeat_Singular_Overlap => PopAreasAndEndEarly(),
        Erase_Restore => RunEraseSteps(PopAreasAsCombo(1, false), RestorePopped()),
        Erase_With_Drop => RunSteps([PopAndDrop()], false, LongEndDelay, Stage.Skills.PostSkillSpawnPause + LongEndDelay),
        Erase_Repeat_Spawn => RunEraseSteps(PopAndRefill(ParamA, ShapeDataA, ParamB)),
        Erase_Repeat_Spawn_Combo =>
            RunEraseSteps(PopAndRefill(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.ComboChain.ComboCount)), ShapeDataA, ParamB)),
        Erase_PriorityArea_Spawn => RunEraseSteps(PopAroundTypeFirst(ReadTargetType(ParamD), ParamA, ParamC, ParamB, refills: true)),

        // Skills that pop more or larger areas, or do more damage, depending on the state of the battle.
        PoolEnemyPiece_Erase =>
            RunEraseWhileSpawning(
                CountNewEnemyPieces(NewPieceCountingSeconds, found => PopAreas((int)ParamA + RoundUp(ParamB * found), ShapeDataA, ParamC)),
                WaitBrieflyAfterSteps()),
        AddEnemyPiece_Erase => RunEraseWhileSpawning(
            PopAreas(Math.Min(ParamC, (int)ParamA + RoundUp(0.5f * CountTargets(Enemy_And_Blank))), ShapeDataA, ParamB, basis: (int)ParamA),
            WaitBrieflyAfterSteps()),
        Erase_Add_From_OtherPieces => RunEraseWhileSpawning(
            PopAreas(GetAreaCount(), ShapeDataA, ParamB, basis: (int)ParamA), WaitBrieflyAfterSteps()),
        Erase_Add_From_Combo => RunEraseWhileSpawning(
            PopAreas(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.ComboChain.ComboCount)), ShapeDataA, ParamB, basis: (int)ParamA, pause: 0),
            WaitBrieflyAfterSteps()),
        Erase_Time_Increment => RunEraseWhileSpawning(
            PopAreas(1, ShapeDataA, ParamB * MathF.Pow(ParamC, InBattleSkillGrowth.CountPassedTimeShares(Skill, ParamA)))),
        Erase_Count_Increment => RunEraseWhileSpawning(
            PopAreas((int)ParamA + Math.Clamp(EarlierUseCount, 0, InBattleSkillGrowth.MaxEraseCountIncrements) * (int)ParamC, ShapeDataA, ParamB)),
        Erase_Area_Increment => RunEraseWhileSpawning(PopAreas(1, GetShapeByUseClamped(), ParamB)),
        Erase_Area_Increment_Loop => RunSteps(
            [PopAreas(1, GetShapeByUseLooped(), ParamB)], false, LongEndDelay, Stage.Skills.PostSkillSpawnPause + LongEndDelay),
        Erase_BasedOn_SkillGauge => IsOtherPairMemberChargedEnough()
            ? RunEraseWhileSpawning(WaitForMainAnimation(), PopAreas(ParamA, ShapeDataA, ParamB), WaitBrieflyAfterSteps())
            : RunEraseWhileSpawning(ShowEnding(), PopAreas(ParamC, ShapeDataB, ParamD), WaitBrieflyAfterSteps()),

        // Skills that pop single pieces, preferred ones first. The last skill also changes pieces.
        Erase_Priority_Piece => RunEraseSteps(
            QueueTargets(ShapeDataA, false, null, Piece_All), PopQueuedTargets(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Priority_AllPiece => RunEraseSteps(
            QueueTargets(ShapeDataA, false, null, Standard_Erase), PopQueuedTargets(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Than_Change_Priorities => RunEraseSteps(
            KeepQueueOrder(), QueueTargets(ShapeDataA, false, ReadTargetType(ParamD), null),
            PopQueuedTargets(ParamA, Effects.PlayOnEachPiece, ParamB, ParamB), RunWhenStepsEnd(),
            QueueTargets(ShapeDataB, FillVoids, ReadTargetType(ParamE), null), ConvertQueuedTargets(ParamC, ChangedPieceKind)),

        // Skills that both pop and change pieces.
        Erase_And_Change_Area => RunEraseSteps(PopAndConvertAreas()),
        Erase_And_Populate => RunEraseSteps(
            PopAreas(1, ShapeDataA, ParamB, 2, options: WaitsWhenEmpty), WaitForPops(), Pause(),
            ConvertAreas(1, ShapeDataB, ChangedPieceKind, NoWaves | WaitsForEffects), GreyOutConverted()),
        Transfer_And_Erase => RunEraseSteps(
            ConvertAreas(1, ShapeDataA, ChangedPieceKind, NoWaves | WaitsForEffects), RefreshTargets(),
            PopAreas(1, ShapeDataB, ParamB, 2, options: WaitsWhenEmpty | WaitsForEffects), GreyOutConverted()),
        Erase_And_Change_Diff_Area => RunEraseSteps(
            CollectTargets(ReadTargetType(ParamC)), ConvertAreas(1, ShapeDataA, ChangedPieceKind, NoWaves | WaitsForEffects), RefreshTargets(),
            PopAreas(1, ShapeDataB, ParamB, 2, options: WaitsWhenEmpty | WaitsForEffects), GreyOutConverted()),
        Erase_And_Spawn_From_PieceType => RunEraseSteps(
            PopAreas(ParamA, ShapeDataA, ParamB, struck: CreateErasedPieceCollector(Picker.FindTargets(ReadTargetType(ParamC)))),
            WaitBrieflyAfterSteps(), WaitForPops(),
            CollectTargets(ReadTargetType(ParamE)), Defer(() => ConvertRandomPlaces(ParamD <= 0 ? 0 : NotedPieces.Count / ParamD))),
        Erase_Than_RandomTransfer_Count => RunSteps([PopAndConvertByCount()], true, LongEndDelay, LongEndDelay),
        Erase_MultiTime_Change => RunSteps([PopRepeatedlyThenConvert()], true, LongEndDelay, LongEndDelay),
        Erase_AroundPiece_ChangePice => RunEraseSteps(
            QueueTargets(() => [Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType), Picker.UnpickedTargets]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => PopAsCombo(area, ParamB)),
            WaitBrieflyAfterSteps(), WaitForPops(),
            CollectTargets(ReadTargetType(ParamC), fits: false), ConvertRandomPlaces(ParamE), WaitBrieflyAfterSteps()),

        // Skills that bring popped pieces back, mostly as pieces of another kind.
        Transfer_Erase_BringBack => RunEraseSteps(
            CollectTargets(ReadTargetType(ParamD), TargetPieceType), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind),
            WaitLongAfterSteps(), RefreshTargets(),
            PopAreas(ParamC, ShapeDataB, ParamB, struck: RememberKinds, options: WaitsWhenEmpty | WaitsForEffects), WaitLongAfterSteps(),
            RestoreErasedPieces(GetRememberedKind, effect: Effects.SpecialEffect), Pause()),
        Erase_And_Change_Same_Area =>
            RunEraseSteps(
                PopAreas(ParamA, ShapeDataA, ParamB, struck: RememberKinds, options: WaitsWhenEmpty | WaitsForEffects),
                RestoreErasedPieces(_ => ChangedPieceKind)),
        Erase_Change_BasedOnType => RunSteps(
            [PopAreas(ParamA, ShapeDataA, ParamB, struck: RememberKinds, options: WaitsWhenEmpty),
                RestoreAsTwoKinds(Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType))],
            true, LongEndDelay, LongEndDelay),

        // Skills that change pieces, and then pop the largest groups.
        Erase_Long_Chains => RunEraseWhileSpawning(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), PopLargestGroups()),
        Erase_LongChain_Recover =>
            RunEraseWhileSpawning(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), PopLargestGroups(), WaitForPops(), Pause(),
                RestoreErasedPieces(_ => SecondPieceKind, ParamD)),

        // Skills that pop pieces, and also influence for some seconds which new pieces fall.
        Erase_Stop_Spawn =>
            EraseThenKeepActive(ParamA, true, BanCharaSpawn(ChangedPieceKind.Chara),
                PopAreas(1, ShapeDataA, ParamB, 2, struck: OrderByRows, options: WaitsWhenEmpty)),
        Erase_Stop_Spawn_AllOthers => EraseThenKeepActive(ParamA, true, PopMostCommonHelpers()),
        Erase_AddSpawnType => EraseThenKeepActive(ParamC, false, BoostSpawn(ChangedPieceKind, ParamD), PopAreas(ParamA, ShapeDataA, ParamB)),

        // Skills that pop pieces and move some, or pop the areas around pieces that the player taps.
        Erase_And_Blank_Left => RunSteps([PopIntoBlankPieces(new Vector2(1, 0))], true, MinEndDelay, MinEndDelay),
        Erase_And_Blank_Up => RunSteps(
            [PopIntoBlankPieces(DownDirection)], true, MinEndDelay, Stage.Skills.PostSkillSpawnPause + MinEndDelay),
        Erase_Then_Left => RunEraseSteps(
            DissolveFeverGroups(), PopAreas(ParamA, ShapeDataA, ParamB, options: WaitsWhenEmpty | WaitsForEffects), WaitForCombos(),
            SlideToEdge(new Vector2(-1, 0), ChangedPieceKind)),

        Erase_Touch_Area => RunChangeSteps(ChooseByTaps(), RunActionAsStep(PopAroundTapped), Pause()),

        // Skills that change pieces, but pop none.
        Become_Target_Piece => RunChangeSteps(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind)),
        Transfer_Pass_Time => RunChangeSteps(
            RunActionAsStep(Effects.PlayOnScreen), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind),
            RunActionAsStep(() => Stage.Clock.AddAttackTime(-ParamC))),
        Transfer_Around_Chain => RunChangeSteps(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), RefreshTargets(), ConvertAroundLargestGroup()),
        _ => null,
    };

    private IEnumerator<Wait?> WaitForCombos()
    {
        yield return UntilBackgroundWorkEnds;
        yield return Wait.Until(() => Stage.Combos.GetAllActiveCombos().Count == 0);
    }

    private Action<List<PieceBase>> CreateGaugeCharger(List<PieceBase> paid) => struck =>
    {
        var gain = ParamC * struck.Count(paid.Contains);
        if (Skill.Info.IsPlayerSkill && gain > 0) Stage.Gauges.AddSkillGauge((ECharaRank)Skill.CharaRank, gain, true);
    };

    /// <summary>Returns how many areas the skill pops: the more pieces belong to characters other than its owner, the more areas.</summary>
    private int GetAreaCount()
    {
        var free = Stage.Board.HexList.Length - CountTargets(Piece_Excluding_Me) + CountTargets(Enemy_And_Blank);
        if (free < 1 && (int)ParamE != 0) return (int)ParamE;
        return (int)ParamA + (int)((int)ParamC / MathF.Pow(2, RoundUp(ParamD * free)));
    }

    private bool IsOtherPairMemberChargedEnough()
    {
        var slot = Stage.IsMainChara(OwnerChara) ? 1 : 0;
        return Stage.Skills.GetPlayerSkill(slot) is { SkillActivateCount: > 0 and var cost } && Stage.Gauges.SkillCount[slot] / cost >= ParamE;
    }

    private IEnumerator<Wait?> WaitForMainAnimation()
    {
        Skill.Info.PlayCharaSoundEffect(SoundId.SE_Skill_during);
        yield return Wait.Until(() => Skill.MainAnimation.IsDone);
        Skill.MainAnimation.Hide();
    }

    private void OrderByRows(List<PieceBase> pieces)
    {
        pieces.Sort((a, b) => RankOf(a).CompareTo(RankOf(b)));
        foreach (var (i, piece) in pieces.Index()) piece.SetShapeOrder(i);

        int RankOf(PieceBase piece) => piece.AssignedSpace is { } space ? space.X + space.Y * Stage.Board.GridWidth : 0;
    }

    /// <summary>Pops areas one after the other. The board begins to fill up soon after the first pop, without waiting for the last.</summary>
    private IEnumerator<Wait?> PopAndDrop()
    {
        var combos = new List<ComboData>();
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            if (Picker.PickedPieces.Count == 0) continue;
            combos.Add(PopAsCombo(Picker.PickedPieces, ParamB));
            combos[^1].SetSpecialErase(true);
            RunInBackground(RefillBoardAfterDelay(combos[^1].Pop.PulseTimer - DamageDelay + Stage.Skills.MidSkillDropDelay));
            yield return WaitBetweenRounds;
        }
        foreach (var combo in combos) combo.SetSpecialErase(false);
    }

    private IEnumerator<Wait?> RefillBoardAfterDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        Stage.Board.RePopulateBlocks();
    }

    /// <summary>Pops the same spaces in each round. Between the rounds they get new pieces.</summary>
    private IEnumerator<Wait?> PopSameSpaces()
    {
        yield return StartStep(Picker.PickNextPieces(ShapeDataA));
        var spaces = Picker.PickedPieces.ConvertAll(static p => (Space: p.AssignedSpace!, Order: p.ShapeOrder));
        for (var i = (int)ParamA; i > 0; i--)
        {
            var pieces = new List<PieceBase>();
            foreach (var (space, order) in spaces)
            {
                if (space.AssignedPiece is not { } piece) continue;
                piece.SetShapeOrder(order);
                pieces.Add(piece);
            }
            yield return Wait.Seconds(PopAsCombo(pieces, ParamB).Pop.PulseTimer - DamageDelay + PauseAfterPop);
            if (i > 1)
                foreach (var (space, _) in spaces) Stage.Board.ReAssignPieceChara(space.AssignedPiece, null, null, false);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Pops several areas as one group. The skill ends before the group's damage is dealt.</summary>
    private IEnumerator<Wait?> PopAreasAndEndEarly()
    {
        Skill.SetActiveSeconds(IndefiniteSeconds);
        PauseSpawning();
        yield return StartStep(PopAreasAsCombo(ParamB, true));
        Skill.SetActiveSeconds(LongEndDelay);
        ResumeSpawningAfter(Stage.Skills.PostSkillSpawnPause + LongEndDelay);
    }

    /// <summary>Restores the popped pieces as they were.</summary>
    private IEnumerator<Wait?> RestorePopped()
    {
        yield return Wait.Seconds(RestoreDelay);
        foreach (var piece in FindRememberedPopped())
        {
            piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
            Stage.Board.ReAssignPieceChara(piece, GetRememberedKind(piece).Chara, GetRememberedKind(piece).Type, false);
        }
    }

    /// <summary>Pops several areas as one group, and remembers the kinds of their pieces.</summary>
    /// <param name="mustAdd">Whether to look for areas that add new pieces to the group.</param>
    private IEnumerator<Wait?> PopAreasAsCombo(float factor, bool mustAdd)
    {
        var combo = StartEmptyCombo();
        for (var i = 0; i < (int)ParamA; i++)
        {
            if (mustAdd) Picker.UnpickedTargets.RemoveAll(Stage.Combos.IsInNormalComboList);
            yield return StartStep(Picker.PickNextPieces(ShapeDataA, insists: mustAdd));
            if (mustAdd && Picker.PickedPieces.Count == 0) continue;
            RememberKinds(Picker.PickedPieces);
            Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), Effects.PlayOnGroup(Picker.PickedPieces));
            AddToCombo(combo, Picker.PickedPieces, IndefiniteSeconds);
            yield return WaitBetweenRounds;
        }
        yield return WaitBetweenSteps;
        if (mustAdd) yield return UntilBackgroundWorkEnds;
        combo.PopScheduler.SetAllPiecePulseTime(PopToDamageTime);
        LetComboPop(combo, 2 * PopToDamageTime, factor, 2);
        combo.Pop.SetPulseTimer(PopToDamageTime + DamageDelay);
    }

    /// <summary>Pops one area and changes the pieces of another. Both are picked before the first pops, and may overlap.</summary>
    private IEnumerator<Wait?> PopAndConvertAreas()
    {
        yield return StartStep(Picker.PickNextPieces(ShapeDataA));
        var erased = Picker.PickedPieces;
        yield return StartStep(Picker.PickNextPieces(ShapeDataB, FillVoids));
        var changed = Picker.PickedPieces;
        PopAsCombo(erased, ParamB, 2);
        yield return StartStep(WaitForPops());
        yield return WaitBetweenRounds;
        changed.RemoveAll(p => IsPieceOnBoard(p) && erased.Contains(p));
        Change(changed, ChangedPieceKind, null, NoWaves);
        yield return UntilBackgroundWorkEnds;
        yield return WaitBetweenRounds;
        GreyOut(changed);
    }

    /// <summary>
    /// Changes random pieces of an area, one after the other. If the new piece type allows several characters, one is drawn for each piece.
    /// </summary>
    private IEnumerator<Wait?> ConvertRandomPlaces(float rounds)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            if (Picker.PickedPieces.Count == 0) yield return StartStep(Picker.PickNextPieces(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            Change(Picker.PickedPieces, ChoosePieceKind(ChangePieceType), null, NoWaves);
            yield return UntilBackgroundWorkEnds;
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>
    /// Pops an area, and then changes areas. The more pieces of certain kinds have popped, the more areas change, up to a limit.
    /// </summary>
    private IEnumerator<Wait?> PopAndConvertByCount()
    {
        var places = Picker.FindTargets(ReadTargetType(ParamA));
        Picker.RemoveTargetsNearEdge(places, ShapeDataB);
        yield return StartStep(PopAreas(
            1, ShapeDataA, ParamB,
            struck: CreateErasedPieceCollector([.. Picker.FindTargets(ReadTargetType(ParamC)), .. Picker.FindPiecesOfType(EffectPieceType)]),
            options: WaitsWhenEmpty | WaitsForEffects));
        yield return StartStep(WaitForPops());
        (Picker.PossibleTargets, Picker.UnpickedTargets) = (places, [.. places]);
        yield return StartStep(ConvertAreas(
            Math.Min(ParamE, RoundUp(ParamD * NotedPieces.Count) + 2), ShapeDataB, ChangedPieceKind,
            basis: 2, extra: Effects.SpecialEffect, range: Range_Random));
    }

    /// <summary>Pops the areas around all tapped pieces as one group. Pieces there that aren't targets of the skill only show the effect.</summary>
    private void PopAroundTapped()
    {
        var area = TappedPieces.SelectMany(FindAndFreeSecondArea).Distinct().ToList();
        PopAsCombo(area.FindAll(Picker.PossibleTargets.Contains), ParamB, show: _ => Effects.PlayOnGroup(area));
    }

    /// <summary>
    /// Pops one area after the other. Stops after an area that had none of the wanted pieces, or after the maximum number of areas. Then changes
    /// random pieces: some for each popped area but the first.
    /// </summary>
    private IEnumerator<Wait?> PopRepeatedlyThenConvert()
    {
        var (hits, count) = (true, 0);
        for (; hits && count < (int)ParamD; count++)
        {
            var wanted = Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType);
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            hits = Picker.PickedPieces.Exists(wanted.Contains);
            PopAsCombo(Picker.PickedPieces, hits ? ParamE : ParamB, effect: hits ? Effects.SpecialEffect : null);
            yield return WaitBetweenRounds;
            yield return StartStep(RefillBoard());
        }
        Picker.CollectTargets(Piece_Me_Exclude_Enemy, TargetPieceType, false);
        yield return StartStep(ConvertAreas(RoundUp(ParamA * (count - 1)), null, TwiceChangedPieceKind, range: Anywhere));
    }

    /// <summary>
    /// Pops pieces of those helpers who have the most on the board, and takes these helpers out of the draw for new pieces for a while.
    /// </summary>
    private IEnumerator<Wait?> PopMostCommonHelpers()
    {
        var crowds = Stage.CharaList.Where(Stage.IsOtherChara).Reverse()
            .OrderByDescending(Stage.Board.GetCharaPieceCount).Take((int)ParamC).Reverse().ToList();
        foreach (var chara in crowds) yield return StartStep(BanCharaSpawn(chara));
        Picker.CollectTargets(Piece_Them);
        foreach (var chara in crowds)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            Picker.PickedPieces.RemoveAll(p => p.CharaInfo != chara);
            if (Picker.PickedPieces.Count == 0) continue;
            PopAsCombo(Picker.PickedPieces, ParamB);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>
    /// Finds the groups on the board, pops the largest ones, and remembers the kinds of their pieces. Cancels the other groups, except for those that
    /// were already combos.
    /// </summary>
    private IEnumerator<Wait?> PopLargestGroups()
    {
        yield return StartStep(WaitAfterSteps(2 * Effects.LockOnInterval));
        foreach (var piece in Stage.Board.PieceList) piece.View.SetTotemSoundDisable(true);
        UndoAtEnd(() => EnableTotemSounds(Stage.Board.PieceList));
        var before = Stage.Combos.GetActiveComboList();
        PauseSpawning();
        Stage.Matcher.RegisterCombos(true);
        var combos = Stage.Combos.GetActiveComboList().OrderByDescending(static c => c.BlockList.Count).ToList();
        foreach (var combo in combos.Take((int)ParamC))
        {
            var pieces = new List<PieceBase>();
            Stage.Board.HexToPieceList(pieces, combo.BlockList);
            RememberKinds(pieces);
            foreach (var piece in pieces)
                if (Stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } fever) Stage.Combos.ResetFollowUpCombo(fever);
            PopAsCombo(pieces, ParamB, into: combo);
            yield return WaitBetweenRounds;
        }
        foreach (var combo in combos.Skip((int)ParamC).Except(before)) combo.CancelCombo();
    }

    private static void EnableTotemSounds(IReadOnlyList<PieceBase> pieces)
    {
        foreach (var piece in pieces) piece.View.SetTotemSoundDisable(false);
    }

    private IEnumerator<Wait?> RestoreAsTwoKinds(List<PieceBase> special)
    {
        yield return StartStep(WaitForPops());
        var gone = FindRememberedPopped();
        Change(gone.FindAll(p => !special.Contains(p)), ChangedPieceKind);
        Change(gone.FindAll(special.Contains), TwiceChangedPieceKind, Effects.SpecialEffect);
        yield return WaitBetweenRounds;
    }

    private IEnumerator<Wait?> ConvertAroundLargestGroup()
    {
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest) yield break;
        var around = longest.list
            .SelectMany(space => Picker.FindPiecesInShape(space, ShapeDataB, FillVoids, Picker.UnpickedTargets))
            .Distinct().ToList();
        Picker.FilterAndDissolveFeverCombos(around);
        Change(around, SecondPieceKind);
    }

    /// <summary>
    /// Pops an area, and turns its pieces into holes for a while. The holes move past other pieces in the given direction, as far as they can.
    /// </summary>
    private IEnumerator<Wait?> PopIntoBlankPieces(Vector2 direction)
    {
        yield return StartStep(Picker.PickNextPieces(ShapeDataA));
        var blanks = Picker.PickedPieces;
        yield return Wait.Seconds(PopAsCombo(blanks, ParamB, 2, hitsLate: true).Pop.PulseTimer - DamageDelay + PauseAfterPop);
        foreach (var piece in blanks) piece.StartHide();
        yield return Wait.Seconds(BlankPieceAppearDelay);
        var kind = ChangedPieceKind;
        foreach (var piece in blanks) piece.SetPanel(kind.Chara, kind.Type, true);
        yield return StartStep(ShiftPiecesUntilBlocked(direction, blanks, static space => space.AssignedPiece is { IsBlankType: true }));
        foreach (var piece in blanks)
        {
            piece.StartShow();
            piece.SetPanelTimer(ParamA);
            piece.PictureLayout.SetCanvasPriority(piece.BaseCanvasPriority + BlankPieceDrawOrderOffset);
        }
    }
}
