using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillRangeType;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that erase pieces. In each round the pieces pop as a group, whose damage is multiplied by a factor of the skill.</summary>
internal sealed class EraseSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const int BlankPriority = 6;
    private const float PoolTime = 5, BlankPause = 0.7f, RestorePause = 0.5f, BlankStep = 0.01f;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Erase => RunErase(Pop(ParamA, ShapeDataA, ParamB)),
        Erase_And_Boost_Enemy => RunErase(Pop(ParamA, ShapeDataA, ParamB, struck: ChargePerPiece(Picker.FindTargets(Piece_Enemy)))),
        Erase_And_Boost_Piece => RunErase(Pop(ParamA, ShapeDataA, ParamB, struck: ChargePerPiece(Picker.FindPiecesOfType(ChangePieceType)))),
        Erase_Piece_ExtraErase => RunErase(
            Pop(1, ShapeDataA, ParamA, struck: NoteErased(Picker.FindTargets(ToTargetType(ParamC), TargetPieceType)), options: WaitsWhenEmpty),
            Defer(() => Pop(NotedPieces.Count > 0 ? 1 : 0, ShapeDataB, ParamB, effect: Effects.SpecialEffect, options: WaitsWhenEmpty))),

        // Skills that pop several times: as one group, on the same spaces, or with new pieces in between.
        Erase_Repeat => RunErase(PopSameSpaces()),
        Erase_Repeat_Singular_Overlap => PopTogetherAfterEnd(),
        Erase_Restore => RunErase(PopTogether(1, false), RestorePopped()),
        Erase_With_Drop => RunSteps([PopAndDrop()], false, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd),
        Erase_Repeat_Spawn => RunErase(PopAndRefill(ParamA, ShapeDataA, ParamB)),
        Erase_Repeat_Spawn_Combo =>
            RunErase(PopAndRefill(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, ParamB)),
        Erase_PriorityArea_Spawn => RunErase(PopAroundType(ToTargetType(ParamD), ParamA, ParamC, ParamB, refills: true)),

        // Skills that pop more, larger or stronger areas depending on the state of the battle.
        PoolEnemyPiece_Erase =>
            RunEraseWithSpawn(CountNewPieces(PoolTime, found => Pop((int)ParamA + RoundUp(ParamB * found), ShapeDataA, ParamC)),
                ShortWaitAfterSteps()),
        AddEnemyPiece_Erase => RunEraseWithSpawn(
            Pop(Math.Min(ParamC, (int)ParamA + RoundUp(0.5f * CountTargets(Enemy_And_Blank))), ShapeDataA, ParamB, basis: (int)ParamA),
            ShortWaitAfterSteps()),
        Erase_Add_From_OtherPieces => RunEraseWithSpawn(Pop(RoundsByFreeSpaces(), ShapeDataA, ParamB, basis: (int)ParamA), ShortWaitAfterSteps()),
        Erase_Add_From_Combo => RunEraseWithSpawn(
            Pop(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, ParamB, basis: (int)ParamA, pause: 0),
            ShortWaitAfterSteps()),
        Erase_Time_Increment => RunEraseWithSpawn(Pop(1, ShapeDataA, ParamB * MathF.Pow(ParamC, SkillGrowth.CountPassedShares(Skill, ParamA)))),
        Erase_Count_Increment => RunEraseWithSpawn(
            Pop((int)ParamA + Math.Clamp(EarlierUseCount, 0, SkillGrowth.MaxErasingGrowth) * (int)ParamC, ShapeDataA, ParamB)),
        Erase_Area_Increment => RunEraseWithSpawn(Pop(1, NextShapeUpToLast(), ParamB)),
        Erase_Area_Increment_Loop => RunSteps([Pop(1, NextShape(), ParamB)], false, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd),
        Erase_BasedOn_SkillGauge => IsPartnerCharged()
            ? RunEraseWithSpawn(ShowDuring(), Pop(ParamA, ShapeDataA, ParamB), ShortWaitAfterSteps())
            : RunEraseWithSpawn(ShowEnding(), Pop(ParamC, ShapeDataB, ParamD), ShortWaitAfterSteps()),

        // Skills that pop single pieces, those of one type first.
        Erase_Priority_Piece => RunErase(Enqueue(ShapeDataA, false, null, Piece_All), PopQueued(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Priority_AllPiece => RunErase(Enqueue(ShapeDataA, false, null, Standard_Erase), PopQueued(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Than_Change_Priorities => RunErase(
            TakeInOrder(), Enqueue(ShapeDataA, false, ToTargetType(ParamD), null),
            PopQueued(ParamA, Effects.PlayOnSpaces, ParamB, ParamB), WhenFinished(),
            Enqueue(ShapeDataB, FillVoids, ToTargetType(ParamE), null), ConvertQueued(ParamC, ChangedPieceLook)),

        // Skills that pop some pieces and change others.
        Erase_And_Change_Area => RunErase(PopAndConvertAreas()),
        Erase_And_Populate => RunErase(
            Pop(1, ShapeDataA, ParamB, 2, options: WaitsWhenEmpty), WaitForPops(), Pause(),
            Convert(1, ShapeDataB, ChangedPieceLook, NoWaves | WaitsForEffects), GreyOutConverted()),
        Transfer_And_Erase => RunErase(
            Convert(1, ShapeDataA, ChangedPieceLook, NoWaves | WaitsForEffects), FindNewTargets(),
            Pop(1, ShapeDataB, ParamB, 2, options: WaitsWhenEmpty | WaitsForEffects), GreyOutConverted()),
        Erase_And_Change_Diff_Area => RunErase(
            SetTargets(ToTargetType(ParamC)), Convert(1, ShapeDataA, ChangedPieceLook, NoWaves | WaitsForEffects), FindNewTargets(),
            Pop(1, ShapeDataB, ParamB, 2, options: WaitsWhenEmpty | WaitsForEffects), GreyOutConverted()),
        Erase_And_Spawn_From_PieceType => RunErase(
            Pop(ParamA, ShapeDataA, ParamB, struck: NoteErased(Picker.FindTargets(ToTargetType(ParamC)))), ShortWaitAfterSteps(), WaitForPops(),
            SetTargets(ToTargetType(ParamE)), Defer(() => ConvertRandomPlaces(ParamD <= 0 ? 0 : NotedPieces.Count / ParamD))),
        Erase_Than_RandomTransfer_Count => RunSteps([PopAndConvertByCount()], true, LongEnd, LongEnd),
        Erase_MultiTime_Change => RunSteps([PopWhileTypeFound()], true, LongEnd, LongEnd),
        Erase_AroundPiece_ChangePice => RunErase(
            Enqueue(() => [Picker.FindTargets(ToTargetType(ParamD), TargetPieceType), Picker.RemainingTargets]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => PopAsCombo(area, ParamB)),
            ShortWaitAfterSteps(), WaitForPops(), SetTargets(ToTargetType(ParamC), fits: false), ConvertRandomPlaces(ParamE), ShortWaitAfterSteps()),

        // Skills that bring popped pieces back, mostly as others.
        Transfer_Erase_BringBack => RunErase(
            SetTargets(ToTargetType(ParamD), TargetPieceType), Convert(ParamA, ShapeDataA, ChangedPieceLook), LongWaitAfterSteps(), FindNewTargets(),
            Pop(ParamC, ShapeDataB, ParamB, struck: RememberLooks, options: WaitsWhenEmpty | WaitsForEffects), LongWaitAfterSteps(),
            BringBack(FormerLook, effect: Effects.SpecialEffect), Pause()),
        Erase_And_Change_Same_Area =>
            RunErase(
                Pop(ParamA, ShapeDataA, ParamB, struck: RememberLooks, options: WaitsWhenEmpty | WaitsForEffects), BringBack(_ => ChangedPieceLook)),
        Erase_Change_BasedOnType => RunSteps(
            [Pop(ParamA, ShapeDataA, ParamB, struck: RememberLooks, options: WaitsWhenEmpty),
                BringBackByType(Picker.FindTargets(ToTargetType(ParamD), TargetPieceType))],
            true, LongEnd, LongEnd),

        // Skills that pop the longest groups.
        Erase_Long_Chains => RunEraseWithSpawn(Convert(ParamA, ShapeDataA, ChangedPieceLook), PopLongest()),
        Erase_LongChain_Recover =>
            RunEraseWithSpawn(Convert(ParamA, ShapeDataA, ChangedPieceLook), PopLongest(), WaitForPops(), Pause(),
                BringBack(_ => EffectPieceLook, ParamD)),

        // Skills that also change for some seconds which new pieces fall.
        Erase_Stop_Spawn =>
            RunEraseThenPlay(ParamA, true, BanSpawn(ChangedPieceLook.Chara),
                Pop(1, ShapeDataA, ParamB, 2, struck: OrderByRows, options: WaitsWhenEmpty)),
        Erase_Stop_Spawn_AllOthers => RunEraseThenPlay(ParamA, true, PopMostCommonHelpers()),
        Erase_AddSpawnType => RunEraseThenPlay(ParamC, false, SpawnMore(ChangedPieceLook, ParamD), Pop(ParamA, ShapeDataA, ParamB)),

        // Skills that also move pieces, or let the player choose them by taps.
        Erase_And_Blank_Left => RunSteps([PopIntoBlankPieces(new Vector2(1, 0))], true, AtOnce, AtOnce),
        Erase_And_Blank_Up => RunSteps([PopIntoBlankPieces(new Vector2(0, 1))], true, AtOnce, Stage.Skills.PostSkillSpawnPause + AtOnce),
        Erase_Then_Left => RunErase(
            DissolveFeverGroups(), Pop(ParamA, ShapeDataA, ParamB, options: WaitsWhenEmpty | WaitsForEffects), WaitForCombos(),
            SlideToEdge(new Vector2(-1, 0), ChangedPieceLook)),

        Erase_Touch_Area => RunChange(ChooseByTaps(), Step(PopChosen), Pause()),

        // Skills that only change pieces. They stand here because their numbers are below those of the skills in ConvertSkills.
        Become_Target_Piece => RunChange(Convert(ParamA, ShapeDataA, ChangedPieceLook)),
        Transfer_Pass_Time =>
            RunChange(Step(Effects.PlayOnScreen), Convert(ParamA, ShapeDataA, ChangedPieceLook), Step(() => Stage.Clock.AddAttackTime(-ParamC))),
        Transfer_Around_Chain => RunChange(Convert(ParamA, ShapeDataA, ChangedPieceLook), FindNewTargets(), ConvertAroundLongest()),
        _ => null,
    };

    private IEnumerator<Wait?> WaitForCombos()
    {
        yield return AllFinished;
        yield return Wait.Until(() => Stage.Combos.GetAllActiveCombos().Count == 0);
    }

    private Action<List<PieceBase>> ChargePerPiece(List<PieceBase> paid) => struck =>
    {
        var gain = ParamC * struck.Count(paid.Contains);
        if (Skill.Owner.IsPlayerSkill && gain > 0) Stage.Gauges.AddSkillGauge((ECharaRank)Skill.CharaRank, gain, true);
    };

    /// <summary>Returns the number of rounds. It is lower the more spaces hold no piece of another character.</summary>
    private int RoundsByFreeSpaces()
    {
        var free = Stage.Board.HexList.Length - CountTargets(Piece_Excluding_Me) + CountTargets(Enemy_And_Blank);
        if (free < 1 && (int)ParamE != 0) return (int)ParamE;
        return (int)ParamA + (int)((int)ParamC / MathF.Pow(2, RoundUp(ParamD * free)));
    }

    private bool IsPartnerCharged()
    {
        var slot = Stage.IsMainChara(OwnerChara) ? 1 : 0;
        return Stage.Skills.GetPlayerSkill(slot) is { SkillActivateCount: > 0 and var cost } && Stage.Gauges.SkillCount[slot] / cost >= ParamE;
    }

    private IEnumerator<Wait?> ShowDuring()
    {
        Skill.Owner.PlayCharaSound(SoundId.SE_Skill_during);
        yield return Wait.Until(() => Skill.DuringAnimation.IsDone);
        Skill.DuringAnimation.Hide();
    }

    private void OrderByRows(List<PieceBase> pieces)
    {
        pieces.Sort((a, b) => RankOf(a).CompareTo(RankOf(b)));
        foreach (var (i, piece) in pieces.Index()) piece.SetShapeOrder(i);

        int RankOf(PieceBase piece) => piece.AssignedSpace is { } space ? space.X + space.Y * Stage.Board.GridWidth : 0;
    }

    /// <summary>Pops areas one after the other, while new pieces already fall.</summary>
    private IEnumerator<Wait?> PopAndDrop()
    {
        var combos = new List<ComboData>();
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return RunStep(Picker.Pick(ShapeDataA));
            if (Picker.PickedPieces.Count == 0) continue;
            combos.Add(PopAsCombo(Picker.PickedPieces, ParamB));
            combos[^1].SetSpecialErase(true);
            RunParallel(FillUp(combos[^1].Pulse.PulseTimer - PulseAdd + Stage.Skills.MidSkillDropDelay));
            yield return LockOnPause;
        }
        foreach (var combo in combos) combo.SetSpecialErase(false);
    }

    private IEnumerator<Wait?> FillUp(float delay)
    {
        yield return Wait.Seconds(delay);
        Stage.Board.RePopulateBlocks();
    }

    /// <summary>Pops the same spaces in each round. Between the rounds they get new pieces.</summary>
    private IEnumerator<Wait?> PopSameSpaces()
    {
        yield return RunStep(Picker.Pick(ShapeDataA));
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
            yield return Wait.Seconds(PopAsCombo(pieces, ParamB).Pulse.PulseTimer - PulseAdd + BlankStep);
            if (i > 1)
                foreach (var (space, _) in spaces) Stage.Board.ReAssignPieceChara(space.AssignedPiece, null, null, false);
            yield return LockOnPause;
        }
    }

    /// <summary>Pops several areas as one group. The skill ends before the group has popped.</summary>
    private IEnumerator<Wait?> PopTogetherAfterEnd()
    {
        Skill.SetEffectTime(LongestSkillTime);
        StopSpawn();
        yield return RunStep(PopTogether(ParamB, true));
        Skill.SetEffectTime(LongEnd);
        ResumeSpawn(Stage.Skills.PostSkillSpawnPause + LongEnd);
    }

    /// <summary>Restores the popped pieces as they were.</summary>
    private IEnumerator<Wait?> RestorePopped()
    {
        yield return Wait.Seconds(RestorePause);
        foreach (var piece in FindPopped())
        {
            piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
            Stage.Board.ReAssignPieceChara(piece, FormerLook(piece).Chara, FormerLook(piece).Type, false);
        }
    }

    /// <summary>Pops several areas as one group.</summary>
    /// <param name="mustAdd">Whether each area has to add new pieces to the group, as long as there are any.</param>
    private IEnumerator<Wait?> PopTogether(float factor, bool mustAdd)
    {
        var combo = OpenHeldCombo();
        for (var i = 0; i < (int)ParamA; i++)
        {
            if (mustAdd) Picker.RemainingTargets.RemoveAll(Stage.Combos.IsInNormalComboList);
            yield return RunStep(Picker.Pick(ShapeDataA, insists: mustAdd));
            if (mustAdd && Picker.PickedPieces.Count == 0) continue;
            RememberLooks(Picker.PickedPieces);
            Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), Effects.PlayOnPieces(Picker.PickedPieces));
            AddToCombo(combo, Picker.PickedPieces, LongestSkillTime);
            yield return LockOnPause;
        }
        yield return ClearLockPause;
        if (mustAdd) yield return AllFinished;
        combo.Timing.SetAllPiecePulseTime(PopToDamageTime);
        ReleaseCombo(combo, 2 * PopToDamageTime, factor, 2);
        combo.Pulse.SetPulseTimer(PopToDamageTime + PulseAdd);
    }

    /// <summary>Pops one area and changes the pieces of another. Both are picked before the first pops, and may overlap.</summary>
    private IEnumerator<Wait?> PopAndConvertAreas()
    {
        yield return RunStep(Picker.Pick(ShapeDataA));
        var erased = Picker.PickedPieces;
        yield return RunStep(Picker.Pick(ShapeDataB, FillVoids));
        var changed = Picker.PickedPieces;
        PopAsCombo(erased, ParamB, 2);
        yield return RunStep(WaitForPops());
        yield return LockOnPause;
        changed.RemoveAll(p => IsOnBoard(p) && erased.Contains(p));
        Change(changed, ChangedPieceLook, null, NoWaves);
        yield return AllFinished;
        yield return LockOnPause;
        GreyOut(changed);
    }

    /// <summary>Changes random places one after the other. If the piece type allows several characters, one is drawn for each place.</summary>
    private IEnumerator<Wait?> ConvertRandomPlaces(float rounds)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            yield return RunStep(Picker.Pick(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            if (Picker.PickedPieces.Count == 0) yield return RunStep(Picker.Pick(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            Change(Picker.PickedPieces, LookOf(ChangePieceType), null, NoWaves);
            yield return AllFinished;
            yield return LockOnPause;
        }
    }

    /// <summary>
    /// Pops an area, and then changes areas around pieces that were targets before it popped. The more pieces of certain kinds have popped,
    /// the more areas change.
    /// </summary>
    private IEnumerator<Wait?> PopAndConvertByCount()
    {
        var places = Picker.FindTargets(ToTargetType(ParamA));
        Picker.FitToBoard(places, ShapeDataB);
        yield return RunStep(Pop(
            1, ShapeDataA, ParamB, struck: NoteErased([.. Picker.FindTargets(ToTargetType(ParamC)), .. Picker.FindPiecesOfType(EffectPieceType)]),
            options: WaitsWhenEmpty | WaitsForEffects));
        yield return RunStep(WaitForPops());
        (Picker.AllTargets, Picker.RemainingTargets) = (places, [.. places]);
        yield return RunStep(Convert(
            Math.Min(ParamE, RoundUp(ParamD * NotedPieces.Count) + 2), ShapeDataB, ChangedPieceLook,
            basis: 2, extra: Effects.SpecialEffect, range: Range_Random));
    }

    /// <summary>Pops the areas around all chosen pieces as one group. Pieces there that aren't targets only show the effect.</summary>
    private void PopChosen()
    {
        var area = TappedPieces.SelectMany(FindSecondArea).Distinct().ToList();
        PopAsCombo(area.FindAll(Picker.AllTargets.Contains), ParamB, show: _ => Effects.PlayOnPieces(area));
    }

    /// <summary>
    /// Pops areas until one has no piece of a certain type. Then changes pieces of other characters. The more areas have popped, the more pieces
    /// change.
    /// </summary>
    private IEnumerator<Wait?> PopWhileTypeFound()
    {
        var (hits, count) = (true, 0);
        for (; hits && count < (int)ParamD; count++)
        {
            var wanted = Picker.FindTargets(ToTargetType(ParamC), TargetPieceType);
            yield return RunStep(Picker.Pick(ShapeDataA));
            hits = Picker.PickedPieces.Exists(wanted.Contains);
            PopAsCombo(Picker.PickedPieces, hits ? ParamE : ParamB, effect: hits ? Effects.SpecialEffect : null);
            yield return LockOnPause;
            yield return RunStep(RefillBoard());
        }
        Picker.SetTargets(Piece_Me_Exclude_Enemy, TargetPieceType, false);
        yield return RunStep(Convert(RoundUp(ParamA * (count - 1)), null, ChangedThenEffectLook, range: Anywhere));
    }

    /// <summary>
    /// Pops pieces of those helpers who have the most on the board, and keeps new pieces of these helpers from falling for a while.
    /// </summary>
    private IEnumerator<Wait?> PopMostCommonHelpers()
    {
        var crowds = Stage.CharaList.Where(Stage.IsOtherChara).Reverse()
            .OrderByDescending(Stage.Board.GetCharaPieceCount).Take((int)ParamC).Reverse().ToList();
        foreach (var chara in crowds) yield return RunStep(BanSpawn(chara));
        Picker.SetTargets(Piece_Them);
        foreach (var chara in crowds)
        {
            yield return RunStep(Picker.Pick(ShapeDataA));
            Picker.PickedPieces.RemoveAll(p => p.CharaInfo != chara);
            if (Picker.PickedPieces.Count == 0) continue;
            PopAsCombo(Picker.PickedPieces, ParamB);
            yield return LockOnPause;
        }
    }

    /// <summary>Finds all groups on the board and pops the longest. The others are cancelled, unless they were matched before.</summary>
    private IEnumerator<Wait?> PopLongest()
    {
        yield return RunStep(WaitAfterSteps(2 * Effects.LockOnInterval));
        foreach (var piece in Stage.Board.PieceList) piece.Look.SetTotemSoundDisable(true);
        UndoAtEnd(() => EnableTotemSounds(Stage.Board.PieceList));
        var before = Stage.Combos.GetActiveComboList();
        StopSpawn();
        Stage.Matcher.RegisterCombos(true);
        var combos = Stage.Combos.GetActiveComboList().OrderByDescending(static c => c.BlockList.Count).ToList();
        foreach (var combo in combos.Take((int)ParamC))
        {
            var pieces = new List<PieceBase>();
            Stage.Board.HexToPieceList(pieces, combo.BlockList);
            RememberLooks(pieces);
            foreach (var piece in pieces)
                if (Stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } fever) Stage.Combos.ResetFollowUpCombo(fever);
            PopAsCombo(pieces, ParamB, into: combo);
            yield return LockOnPause;
        }
        foreach (var combo in combos.Skip((int)ParamC).Except(before)) combo.CancelCombo();
    }

    private static void EnableTotemSounds(IReadOnlyList<PieceBase> pieces)
    {
        foreach (var piece in pieces) piece.Look.SetTotemSoundDisable(false);
    }

    private IEnumerator<Wait?> BringBackByType(List<PieceBase> special)
    {
        yield return RunStep(WaitForPops());
        var gone = FindPopped();
        Change(gone.FindAll(p => !special.Contains(p)), ChangedPieceLook);
        Change(gone.FindAll(special.Contains), ChangedThenEffectLook, Effects.SpecialEffect);
        yield return LockOnPause;
    }

    private IEnumerator<Wait?> ConvertAroundLongest()
    {
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest) yield break;
        var around = longest.list.SelectMany(space => Picker.GetArea(space, ShapeDataB, FillVoids, Picker.RemainingTargets)).Distinct().ToList();
        Picker.RemoveUnavailable(around);
        Change(around, EffectPieceLook);
    }

    /// <summary>Pops an area, and turns its pieces into blank ones for a while. These move to an edge, past the other pieces.</summary>
    private IEnumerator<Wait?> PopIntoBlankPieces(Vector2 direction)
    {
        yield return RunStep(Picker.Pick(ShapeDataA));
        var blanks = Picker.PickedPieces;
        yield return Wait.Seconds(PopAsCombo(blanks, ParamB, 2, hitsLate: true).Pulse.PulseTimer - PulseAdd + BlankStep);
        foreach (var piece in blanks) piece.StartHide();
        yield return Wait.Seconds(BlankPause);
        var look = ChangedPieceLook;
        foreach (var piece in blanks) piece.SetPanel(look.Chara, look.Type, true);
        yield return RunStep(Shift(direction, blanks, static space => space.AssignedPiece is { IsBlankType: true }));
        foreach (var piece in blanks)
        {
            piece.StartShow();
            piece.SetPanelTimer(ParamA);
            piece.Layout.SetCanvasPriority(piece.BaseCanvasPriority + BlankPriority);
        }
    }
}
