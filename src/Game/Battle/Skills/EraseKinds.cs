using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillRangeType;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that erase pieces. In each round the pieces pop as a group, whose damage is multiplied by a factor of the skill.</summary>
internal sealed class EraseKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const int BlankPriority = 6;
    private const float PoolTime = 5, BlankPause = 0.7f, RestorePause = 0.5f, BlankStep = 0.01f;

    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        Erase => Erases(Pop(ParamA, ShapeDataA, ParamB)),
        Erase_And_Boost_Enemy => Erases(Pop(ParamA, ShapeDataA, ParamB, struck: ChargeFor(Aim.Find(Piece_Enemy)))),
        Erase_And_Boost_Piece => Erases(Pop(ParamA, ShapeDataA, ParamB, struck: ChargeFor(Aim.OfType(ChangePieceType)))),
        Erase_Piece_ExtraErase => Erases(
            Pop(1, ShapeDataA, ParamA, struck: Note(Aim.Find(TypeOf(ParamC), TargetPieceType)), options: Waits),
            Then(() => Pop(Noted.Count > 0 ? 1 : 0, ShapeDataB, ParamB, effect: Effects.SpecialEffect, options: Waits))),

        // Skills that pop several times: as one group, on the same spaces, or with new pieces in between.
        Erase_Repeat => Erases(PopSame()),
        Erase_Repeat_Singular_Overlap => PopAndLeave(),
        Erase_Restore => Erases(PopTogether(1, false), PutBack()),
        Erase_With_Drop => Act([PopAndDrop()], false, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd),
        Erase_Repeat_Spawn => Erases(PopAndRefill(ParamA, ShapeDataA, ParamB)),
        Erase_Repeat_Spawn_Combo => Erases(PopAndRefill(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, ParamB)),
        Erase_PriorityArea_Spawn => Erases(PopAt(TypeOf(ParamD), ParamA, ParamC, ParamB, refills: true)),

        // Skills that pop more, larger or stronger areas depending on the state of the battle.
        PoolEnemyPiece_Erase => ErasesOpenly(Collect(PoolTime, found => Pop((int)ParamA + RoundUp(ParamB * found), ShapeDataA, ParamC)), Breath()),
        AddEnemyPiece_Erase => ErasesOpenly(
            Pop(Math.Min(ParamC, (int)ParamA + RoundUp(0.5f * Count(Enemy_And_Blank))), ShapeDataA, ParamB, basis: (int)ParamA), Breath()),
        Erase_Add_From_OtherPieces => ErasesOpenly(Pop(RoundsByFreeSpaces(), ShapeDataA, ParamB, basis: (int)ParamA), Breath()),
        Erase_Add_From_Combo => ErasesOpenly(
            Pop(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, ParamB, basis: (int)ParamA, pause: 0), Breath()),
        Erase_Time_Increment => ErasesOpenly(Pop(1, ShapeDataA, ParamB * MathF.Pow(ParamC, SkillGrowth.TimeStep(Skill, ParamA)))),
        Erase_Count_Increment => ErasesOpenly(
            Pop((int)ParamA + Math.Clamp(UsesBefore, 0, SkillGrowth.ErasingUses) * (int)ParamC, ShapeDataA, ParamB)),
        Erase_Area_Increment => ErasesOpenly(Pop(1, GrownShape(), ParamB)),
        Erase_Area_Increment_Loop => Act([Pop(1, NextShape(), ParamB)], false, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd),
        Erase_BasedOn_SkillGauge => IsPartnerCharged()
            ? ErasesOpenly(ShowDuring(), Pop(ParamA, ShapeDataA, ParamB), Breath())
            : ErasesOpenly(ShowEnding(), Pop(ParamC, ShapeDataB, ParamD), Breath()),

        // Skills that pop single pieces, those of one type first.
        Erase_Priority_Piece => Erases(LineUp(ShapeDataA, false, null, Piece_All), PopSingles(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Priority_AllPiece => Erases(LineUp(ShapeDataA, false, null, Standard_Erase), PopSingles(ParamA, Effects.PlayOnArea, ParamC, ParamB)),
        Erase_Than_Change_Priorities => Erases(
            KeepOrder(), LineUp(ShapeDataA, false, TypeOf(ParamD), null), PopSingles(ParamA, Effects.PlayOnSpaces, ParamB, ParamB), Settle(),
            LineUp(ShapeDataB, FillVoids, TypeOf(ParamE), null), TurnSingles(ParamC, Changed)),

        // Skills that pop some pieces and change others.
        Erase_And_Change_Area => Erases(PopAndTurnAreas()),
        Erase_And_Populate => Erases(
            Pop(1, ShapeDataA, ParamB, 2, options: Waits), Popped(), Pause(), Turn(1, ShapeDataB, Changed, Together | Settles), Grey()),
        Transfer_And_Erase => Erases(
            Turn(1, ShapeDataA, Changed, Together | Settles), AimAnew(), Pop(1, ShapeDataB, ParamB, 2, options: Waits | Settles), Grey()),
        Erase_And_Change_Diff_Area => Erases(
            AimAt(TypeOf(ParamC)), Turn(1, ShapeDataA, Changed, Together | Settles), AimAnew(),
            Pop(1, ShapeDataB, ParamB, 2, options: Waits | Settles), Grey()),
        Erase_And_Spawn_From_PieceType => Erases(
            Pop(ParamA, ShapeDataA, ParamB, struck: Note(Aim.Find(TypeOf(ParamC)))), Breath(), Popped(),
            AimAt(TypeOf(ParamE)), Then(() => TurnPlaces(ParamD <= 0 ? 0 : Noted.Count / ParamD))),
        Erase_Than_RandomTransfer_Count => Act([PopAndTurnByCount()], true, LongEnd, LongEnd),
        Erase_MultiTime_Change => Act([PopWhileItHits()], true, LongEnd, LongEnd),
        Erase_AroundPiece_ChangePice => Erases(
            LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]), Around(ParamA, ShapeDataA, (area, _, _) => Burst(area, ParamB)),
            Breath(), Popped(), AimAt(TypeOf(ParamC), fits: false), TurnPlaces(ParamE), Breath()),

        // Skills that bring popped pieces back, mostly as others.
        Transfer_Erase_BringBack => Erases(
            AimAt(TypeOf(ParamD), TargetPieceType), Turn(ParamA, ShapeDataA, Changed), LongBreath(), AimAnew(),
            Pop(ParamC, ShapeDataB, ParamB, struck: Remember, options: Waits | Settles), LongBreath(),
            BringBack(FormerLook, effect: Effects.SpecialEffect), Pause()),
        Erase_And_Change_Same_Area => Erases(Pop(ParamA, ShapeDataA, ParamB, struck: Remember, options: Waits | Settles), BringBack(_ => Changed)),
        Erase_Change_BasedOnType => Act(
            [Pop(ParamA, ShapeDataA, ParamB, struck: Remember, options: Waits), BringBackByType(Aim.Find(TypeOf(ParamD), TargetPieceType))],
            true, LongEnd, LongEnd),

        // Skills that pop the longest groups.
        Erase_Long_Chains => ErasesOpenly(Turn(ParamA, ShapeDataA, Changed), PopLongest()),
        Erase_LongChain_Recover => ErasesOpenly(Turn(ParamA, ShapeDataA, Changed), PopLongest(), Popped(), Pause(), BringBack(_ => Effected, ParamD)),

        // Skills that also change for some seconds which new pieces fall.
        Erase_Stop_Spawn => ErasesFor(ParamA, true, Ban(Changed.Chara), Pop(1, ShapeDataA, ParamB, 2, struck: OrderByRows, options: Waits)),
        Erase_Stop_Spawn_AllOthers => ErasesFor(ParamA, true, PopCrowds()),
        Erase_AddSpawnType => ErasesFor(ParamC, false, Favour(Changed, ParamD), Pop(ParamA, ShapeDataA, ParamB)),

        // Skills that also move pieces, or let the player choose them by taps.
        Erase_And_Blank_Left => Act([PopToBlanks(new Vector2(1, 0))], true, AtOnce, AtOnce),
        Erase_And_Blank_Up => Act([PopToBlanks(new Vector2(0, 1))], true, AtOnce, Stage.Skills.PostSkillSpawnPause + AtOnce),
        Erase_Then_Left => Erases(
            Calm(), Pop(ParamA, ShapeDataA, ParamB, options: Waits | Settles), BoardCalm(), Gather(new Vector2(-1, 0), Changed)),

        Erase_Touch_Area => Changes(TapPieces(), Now(PopChosen), Pause()),

        // Skills that only change pieces. They stand here because their numbers are below those of the skills in TransferKinds.
        Become_Target_Piece => Changes(Turn(ParamA, ShapeDataA, Changed)),
        Transfer_Pass_Time => Changes(Now(Effects.PlayOnScreen), Turn(ParamA, ShapeDataA, Changed), Now(() => Stage.Clock.AddAttackTime(-ParamC))),
        Transfer_Around_Chain => Changes(Turn(ParamA, ShapeDataA, Changed), AimAnew(), TurnAroundLongest()),
        _ => null,
    };

    private IEnumerator<Wait?> BoardCalm()
    {
        yield return Settled;
        yield return Wait.Until(() => Stage.Combos.GetAllActiveCombos().Count == 0);
    }

    private Action<List<PieceBase>> ChargeFor(List<PieceBase> paid) => struck =>
    {
        var gain = ParamC * struck.Count(paid.Contains);
        if (Skill.Owner.IsPlayerSkill && gain > 0) Stage.Gauges.AddSkillGauge((ECharaRank)Skill.CharaRank, gain, true);
    };

    /// <summary>Returns the number of rounds. It is lower the more spaces hold no piece of another character.</summary>
    private int RoundsByFreeSpaces()
    {
        var free = Stage.Board.HexList.Length - Count(Piece_Excluding_Me) + Count(Enemy_And_Blank);
        if (free < 1 && (int)ParamE != 0) return (int)ParamE;
        return (int)ParamA + (int)((int)ParamC / MathF.Pow(2, RoundUp(ParamD * free)));
    }

    private bool IsPartnerCharged()
    {
        var slot = Stage.IsMainChara(Me) ? 1 : 0;
        return Stage.Skills.GetPlayerSkill(slot) is { SkillActivateCount: > 0 and var cost } && Stage.Gauges.SkillCount[slot] / cost >= ParamE;
    }

    private IEnumerator<Wait?> ShowDuring()
    {
        Skill.Owner.PlayCharaSound(SoundId.SE_Skill_during);
        yield return Wait.Until(() => Skill.During.IsDone);
        Skill.During.Hide();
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
            yield return Do(Aim.Pick(ShapeDataA));
            if (Aim.Picked.Count == 0) continue;
            combos.Add(Burst(Aim.Picked, ParamB));
            combos[^1].SetSpecialErase(true);
            Beside(FillUp(combos[^1].Pulse.PulseTimer - PulseAdd + Stage.Skills.MidSkillDropDelay));
            yield return LockOn;
        }
        foreach (var combo in combos) combo.SetSpecialErase(false);
    }

    private IEnumerator<Wait?> FillUp(float delay)
    {
        yield return Wait.Seconds(delay);
        Stage.Board.RePopulateBlocks();
    }

    /// <summary>Pops the same spaces in each round. Between the rounds they get new pieces.</summary>
    private IEnumerator<Wait?> PopSame()
    {
        yield return Do(Aim.Pick(ShapeDataA));
        var spaces = Aim.Picked.ConvertAll(static p => (Space: p.AssignedSpace!, Order: p.ShapeOrder));
        for (var i = (int)ParamA; i > 0; i--)
        {
            var pieces = new List<PieceBase>();
            foreach (var (space, order) in spaces)
            {
                if (space.AssignedPiece is not { } piece) continue;
                piece.SetShapeOrder(order);
                pieces.Add(piece);
            }
            yield return Wait.Seconds(Burst(pieces, ParamB).Pulse.PulseTimer - PulseAdd + BlankStep);
            if (i > 1)
                foreach (var (space, _) in spaces) Stage.Board.ReAssignPieceChara(space.AssignedPiece, null, null, false);
            yield return LockOn;
        }
    }

    /// <summary>Pops several areas as one group. The skill ends before the group has popped.</summary>
    private IEnumerator<Wait?> PopAndLeave()
    {
        Skill.SetEffectTime(HoldTime);
        StopSpawn();
        yield return Do(PopTogether(ParamB, true));
        Skill.SetEffectTime(LongEnd);
        LetSpawn(Stage.Skills.PostSkillSpawnPause + LongEnd);
    }

    /// <summary>Restores the popped pieces as they were.</summary>
    private IEnumerator<Wait?> PutBack()
    {
        yield return Wait.Seconds(RestorePause);
        foreach (var piece in FindGone())
        {
            piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
            Stage.Board.ReAssignPieceChara(piece, FormerLook(piece).Chara, FormerLook(piece).Type, false);
        }
    }

    /// <summary>Pops several areas as one group.</summary>
    /// <param name="mustAdd">Whether each area has to add new pieces to the group, as long as there are any.</param>
    private IEnumerator<Wait?> PopTogether(float factor, bool mustAdd)
    {
        var combo = HoldCombo();
        for (var i = 0; i < (int)ParamA; i++)
        {
            if (mustAdd) Aim.Left.RemoveAll(Stage.Combos.IsInNormalComboList);
            yield return Do(Aim.Pick(ShapeDataA, insists: mustAdd));
            if (mustAdd && Aim.Picked.Count == 0) continue;
            Remember(Aim.Picked);
            Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), Effects.PlayOnPieces(Aim.Picked));
            Gather(combo, Aim.Picked, HoldTime);
            yield return LockOn;
        }
        yield return ClearLock;
        if (mustAdd) yield return Settled;
        combo.Timing.SetAllPiecePulseTime(PopEarly);
        Release(combo, 2 * PopEarly, factor, 2);
        combo.Pulse.SetPulseTimer(PopEarly + PulseAdd);
    }

    /// <summary>Pops one area and changes the pieces of another. Both are picked before the first pops, and may overlap.</summary>
    private IEnumerator<Wait?> PopAndTurnAreas()
    {
        yield return Do(Aim.Pick(ShapeDataA));
        var erased = Aim.Picked;
        yield return Do(Aim.Pick(ShapeDataB, FillVoids));
        var changed = Aim.Picked;
        Burst(erased, ParamB, 2);
        yield return Do(Popped());
        yield return LockOn;
        changed.RemoveAll(p => IsThere(p) && erased.Contains(p));
        Change(changed, Changed, null, Together);
        yield return Settled;
        yield return LockOn;
        Dim(changed);
    }

    /// <summary>Changes random places one after the other. If the piece type allows several characters, one is drawn for each place.</summary>
    private IEnumerator<Wait?> TurnPlaces(float rounds)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            yield return Do(Aim.Pick(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            if (Aim.Picked.Count == 0) yield return Do(Aim.Pick(ShapeDataB, FillVoids, Random_In_Range_NoOverLap));
            Change(Aim.Picked, LookOf(ChangePieceType), null, Together);
            yield return Settled;
            yield return LockOn;
        }
    }

    /// <summary>
    /// Pops an area, and then changes areas around pieces that were targets before it popped. The more pieces of certain kinds have popped,
    /// the more areas change.
    /// </summary>
    private IEnumerator<Wait?> PopAndTurnByCount()
    {
        var places = Aim.Find(TypeOf(ParamA));
        Aim.FitToBoard(places, ShapeDataB);
        yield return Do(Pop(
            1, ShapeDataA, ParamB, struck: Note([.. Aim.Find(TypeOf(ParamC)), .. Aim.OfType(EffectPieceType)]), options: Waits | Settles));
        yield return Do(Popped());
        (Aim.All, Aim.Left) = (places, [.. places]);
        yield return Do(Turn(
            Math.Min(ParamE, RoundUp(ParamD * Noted.Count) + 2), ShapeDataB, Changed,
            basis: 2, extra: Effects.SpecialEffect, range: Range_Random));
    }

    /// <summary>Pops the areas around all chosen pieces as one group. Pieces there that aren't targets only show the effect.</summary>
    private void PopChosen()
    {
        var area = Chosen.SelectMany(AreaOf).Distinct().ToList();
        Burst(area.FindAll(Aim.All.Contains), ParamB, show: _ => Effects.PlayOnPieces(area));
    }

    /// <summary>
    /// Pops areas until one has no piece of a certain type. Then changes pieces of other characters. The more areas have popped, the more pieces
    /// change.
    /// </summary>
    private IEnumerator<Wait?> PopWhileItHits()
    {
        var (hits, count) = (true, 0);
        for (; hits && count < (int)ParamD; count++)
        {
            var wanted = Aim.Find(TypeOf(ParamC), TargetPieceType);
            yield return Do(Aim.Pick(ShapeDataA));
            hits = Aim.Picked.Exists(wanted.Contains);
            Burst(Aim.Picked, hits ? ParamE : ParamB, effect: hits ? Effects.SpecialEffect : null);
            yield return LockOn;
            yield return Do(Refill());
        }
        Aim.At(Piece_Me_Exclude_Enemy, TargetPieceType, false);
        yield return Do(Turn(RoundUp(ParamA * (count - 1)), null, Both, range: Anywhere));
    }

    /// <summary>
    /// Pops pieces of those helpers who have the most on the board, and keeps new pieces of these helpers from falling for a while.
    /// </summary>
    private IEnumerator<Wait?> PopCrowds()
    {
        var crowds = Stage.CharaList.Where(Stage.IsOtherChara).Reverse()
            .OrderByDescending(Stage.Board.GetCharaPieceCount).Take((int)ParamC).Reverse().ToList();
        foreach (var chara in crowds) yield return Do(Ban(chara));
        Aim.At(Piece_Them);
        foreach (var chara in crowds)
        {
            yield return Do(Aim.Pick(ShapeDataA));
            Aim.Picked.RemoveAll(p => p.CharaInfo != chara);
            if (Aim.Picked.Count == 0) continue;
            Burst(Aim.Picked, ParamB);
            yield return LockOn;
        }
    }

    /// <summary>Finds all groups on the board and pops the longest. The others are cancelled, unless they were matched before.</summary>
    private IEnumerator<Wait?> PopLongest()
    {
        yield return Do(WaitAfterSteps(2 * Effects.LockOnInterval));
        foreach (var piece in Stage.Board.PieceList) piece.Look.SetTotemSoundDisable(true);
        AtEnd(() => Unmute(Stage.Board.PieceList));
        var before = Stage.Combos.GetActiveComboList();
        StopSpawn();
        Stage.Matcher.RegisterCombos(true);
        var combos = Stage.Combos.GetActiveComboList().OrderByDescending(static c => c.BlockList.Count).ToList();
        foreach (var combo in combos.Take((int)ParamC))
        {
            var pieces = new List<PieceBase>();
            Stage.Board.HexToPieceList(pieces, combo.BlockList);
            Remember(pieces);
            foreach (var piece in pieces)
                if (Stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } fever) Stage.Combos.ResetFollowUpCombo(fever);
            Burst(pieces, ParamB, into: combo);
            yield return LockOn;
        }
        foreach (var combo in combos.Skip((int)ParamC).Except(before)) combo.CancelCombo();
    }

    private static void Unmute(IReadOnlyList<PieceBase> pieces)
    {
        foreach (var piece in pieces) piece.Look.SetTotemSoundDisable(false);
    }

    private IEnumerator<Wait?> BringBackByType(List<PieceBase> special)
    {
        yield return Do(Popped());
        var gone = FindGone();
        Change(gone.FindAll(p => !special.Contains(p)), Changed);
        Change(gone.FindAll(special.Contains), Both, Effects.SpecialEffect);
        yield return LockOn;
    }

    private IEnumerator<Wait?> TurnAroundLongest()
    {
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest) yield break;
        var around = longest.list.SelectMany(space => Aim.Around(space, ShapeDataB, FillVoids, Aim.Left)).Distinct().ToList();
        Aim.KeepOffCombos(around);
        Change(around, Effected);
    }

    /// <summary>Pops an area, and turns its pieces into blank ones for a while. These move to an edge, past the other pieces.</summary>
    private IEnumerator<Wait?> PopToBlanks(Vector2 direction)
    {
        yield return Do(Aim.Pick(ShapeDataA));
        var blanks = Aim.Picked;
        yield return Wait.Seconds(Burst(blanks, ParamB, 2, hitsLate: true).Pulse.PulseTimer - PulseAdd + BlankStep);
        foreach (var piece in blanks) piece.StartHide();
        yield return Wait.Seconds(BlankPause);
        var look = Changed;
        foreach (var piece in blanks) piece.SetPanel(look.Chara, look.Type, true);
        yield return Do(Shift(direction, blanks, static space => space.AssignedPiece is { IsBlankType: true }));
        foreach (var piece in blanks)
        {
            piece.StartShow();
            piece.SetPanelTimer(ParamA);
            piece.Layout.SetCanvasPriority(piece.BaseCanvasPriority + BlankPriority);
        }
    }
}
