using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop the battle's time while the player goes on: matches pay at once, or are kept and pop together, or taps make them.</summary>
internal sealed class TimeStopKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float CutTime = 0.5f, ResumeTime = 0.5f, MatchTime = 0.2f, SpawnPause = 0.01f, TapPopTime = 0.01f, ChargeStep = 0.3f;
    private const int MostAreas = 5;

    /// <summary>Seconds for which time still stands.</summary>
    private float left;

    /// <summary>Matches, pieces or windows so far, as the kind counts.</summary>
    private int counter;
    private float charge;

    /// <summary>Collects the matches of a stop.</summary>
    private ComboData? pool;
    private IDisposable? matchingBlock;

    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        Stop_Time_ActiveMatch => StopTime(() => OnMatch(PayAtOnce)),
        Stop_Time_ActiveMatch_NoSkill => StopTime(() => OnMatch(PayAtOnce, Stage.Loans.SkillChargeBlocked)),
        Stop_Time_ActiveMatch_NoTotem => StopTime(() => OnMatch(PayAtOnce, Stage.Loans.FeverGaugeBlocked)),
        Stop_Time_ActiveMatch_AddTime => StopTime(() =>
        {
            SetRates(ParamE, ParamE);
            Skill.Hooks.Match = StayLonger;
        }),
        Stop_Time_ActiveMatch_AddTime_AddTotem_Transfer => StopTime(
            () => OnPlainMatch(0, ParamE, combo => left += combo.IsSpecialUse ? 0 : MathF.Pow(ParamD, counter++)),
            () => Turn(Math.Min(RoundUp(ParamC * counter), Aim.Left.Count), null, Both, range: ESkillRangeType.Anywhere)),
        Stop_Time_ActiveMatch_Change => StopTime(() => OnPlainMatch(ParamD, ParamC, combo => counter += combo.BlockList.Count), TurnByCount),
        Stop_Time_ActiveMatch_EraseArea => StopTime(() => OnPlainMatch(ParamD, ParamC, Widen)),

        Stop_Time_Pool => StopTime(() => Pool(1), ReleasePool),
        Stop_Time_Pool_2 => Stage.Fever.IsFollowUpTime ? StopTime(() => OnMatch(PaySpecial)) : StopTime(() => Pool(ParamB, false), ReleasePool),
        Pooled_Encore => Encore(),
        Pooled_Encore_Change => Encore(),

        Stop_Time_TapToMatch => StopTime(() => OnTap(static _ => true, ParamC, ParamC)),
        Stop_Time_TapToMatch_Erase => StopTime(() => OnTap(IsSomebodyElses, ParamC, ParamC, veils: true), () => PopLargest(false)),
        Stop_Time_TapToMatch_Erase_Change => StopTime(() => OnTap(IsSomebodyElses, ParamD, ParamC, Charge), PopLargestAndTurn, () => MarkMeant(IsSomebodyElses)),
        Stop_Time_TapToMatch_ExceptPiece => StopTime(() => OnTap(IsMeant, ParamD, ParamC), null, () => MarkMeant(IsMeant)),
        Stop_Time_TapToMatch_ExceptPiece_Spawn => StopTime(() => OnTap(IsMeant, ParamD, ParamC), null, () => MarkMeant(IsMeant), Ban(Changed.Chara), Favour(Effected with { Chara = Changed.Chara }, 1)),
        Stop_Time_TapToMatch_ExceptPiece_SpawnOnErase => StopTime(() => OnTap(IsMeant, ParamD, ParamC, Reserve), null, () => MarkMeant(IsMeant), Ban(Changed.Chara)),
        _ => null,
    };

    // The frame.

    /// <param name="release">What happens while time still stands, when the player is done.</param>
    /// <param name="tick">Every frame until then.</param>
    private IEnumerator<Wait?> StopTime(Action begin, Func<IEnumerator<Wait?>>? release = null, Action? tick = null, params IEnumerator<Wait?>[] before)
    {
        foreach (var step in before) yield return Do(step);
        var still = StandStill(blocksMatching: false);
        begin();
        yield return Do(RunDown(ParamA, tick));
        yield return Do(ShowEnding());
        Skill.Hooks.Clear();
        Skill.ControlDisableState = false;
        BlockMatching();
        Aim.Renew();
        if (release is not null) yield return Do(release());
        yield return Settled;
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetEffectTime(ResumeTime);
        yield return Wait.Seconds(ResumeTime);
    }

    private IEnumerator<Wait?> RunDown(float seconds, Action? tick = null)
    {
        left = Skill.IsCancelSkill ? Math.Min(seconds, CutTime) : seconds;
        Skill.LetPlay(left + ShortEnd);
        for (; left > 0; left -= Engine.GameDeltaTime)
        {
            tick?.Invoke();
            if (Stage.BossPortrait.Life == 0 && !Skill.IsCancelSkill)
            {
                left = Math.Min(left, CutTime);
                Skill.CancelSkill();
            }
            Skill.ShowTimeLeft(left);
            yield return null;
        }
        Skill.AllowNormalInput = false;
        Skill.SetEffectTime(HoldTime);
    }

    private void SetRates(float ofSkills, float ofFever)
    {
        Borrow(Stage.Loans.SkillAddRate.Borrow(ofSkills));
        Borrow(Stage.Loans.FollowUpAddRate.Borrow(ofFever));
    }

    private void BlockMatching()
    {
        matchingBlock?.Dispose();
        matchingBlock = Borrow(Stage.Loans.MatchingBlocked.Borrow(true));
    }

    // Matches that pay at once.

    private void OnMatch(Action<ComboData, EMatchState> act, Borrowed<bool>? blocked = null)
    {
        if (blocked is not null) Borrow(blocked.Borrow(true));
        Skill.Hooks.Match = act;
    }

    /// <summary>No group waits for the end of a fever: all are matches of this stop.</summary>
    private void OnPlainMatch(float skillRate, float feverRate, Action<ComboData> act)
    {
        SetRates(skillRate, feverRate);
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.Hooks.Match = (combo, state) =>
        {
            if (combo.IsFollowUpCombo)
            {
                MakePlain(combo);
                return;
            }
            act(combo);
            PayAtOnce(combo, state);
        };
    }

    private void MakePlain(ComboData combo)
    {
        List<HexSpace> spaces = [.. combo.BlockList];
        Stage.Combos.ResetFollowUpCombo(combo);
        var plain = Stage.Combos.GetAvailableComboData();
        plain.Reset();
        plain.AddToBlockList(spaces);
        Stage.Matcher.RegisterCombo(plain, false);
    }

    private void PayAtOnce(ComboData combo, EMatchState state)
    {
        if (combo.IsFollowUpCombo) return;
        if (!combo.IsSpecialUse) MakeOwn(combo);
        Skill.StartRoutine(ClearSoon(combo));
    }

    private void PaySpecial(ComboData combo, EMatchState state)
    {
        if (combo.IsSpecialUse) Skill.StartRoutine(ClearSoon(combo));
    }

    private void StayLonger(ComboData combo, EMatchState state)
    {
        if (!combo.IsSpecialUse && (!combo.IsFollowUpCombo || state is EMatchState.Partial or EMatchState.None))
            left += ParamC * MathF.Pow(ParamD, counter++);
        PayAtOnce(combo, state);
    }

    // The board starts the pulse, but no combo's time runs while the clock stands.
    private static IEnumerator<Wait?> ClearSoon(ComboData combo)
    {
        yield return Wait.Seconds(MatchTime);
        yield return Wait.Until(() => combo.IsDone || (combo.IsPulsing && combo.IsAllPulsingDone));
        if (!combo.IsDone) combo.ClearCombo();
    }

    private void MakeOwn(ComboData combo)
    {
        combo.SetSkillCombo(true);
        combo.SetSkillChara(Me);
        combo.SetEnemyCombo(!Skill.IsPlayerSkill);
        combo.DisableBomb();
        combo.SetSkillMultiplier(ParamB);
    }

    /// <summary>Each piece of one character brings its surroundings along.</summary>
    private void Widen(ComboData combo)
    {
        if (combo.IsSpecialUse) return;
        var core = LookOf(ChangePieceType);
        var targets = Aim.Find(Skill.SkillSet!.SkillTargetType, TargetPieceType);
        var more = combo.BlockList.Where(s => s.AssignedPiece?.PieceType.IsSameAs(core.Chara, core.Type) == true)
            .SelectMany(s => Aim.Around(s, ShapeDataA, false, targets)).Select(static p => p.AssignedSpace!)
            .Where(s => !combo.ContainsBlock(s) && Stage.Combos.GetAssignedCombo(s) is null).Distinct().ToList();
        combo.AddToBlockList(more);
    }

    /// <summary>The more was matched, the more areas change.</summary>
    private IEnumerator<Wait?> TurnByCount()
    {
        var areas = (int)ParamE < 1 ? 1 : Math.Min(MostAreas, counter / (int)ParamE + 1);
        foreach (var shape in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(areas))
        {
            yield return Do(Turn(1, shape, Changed));
            yield return Settled;
        }
    }

    // Matches that are kept.

    /// <param name="keepsSpecial">Also what bombs and their like erase.</param>
    private void Pool(float factor, bool keepsSpecial = true)
    {
        pool = OpenCombo();
        pool.SetSkillMultiplier(factor);
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        Skill.Hooks.Match = (combo, state) =>
        {
            if (combo.IsSpecialUse && combo != pool && !keepsSpecial) PaySpecial(combo, state);
            else Keep(combo, true);
        };
        if (!Stage.Fever.IsFollowUpTime) return;
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool.SetFollowUpCombo(true);
        pool.SetPulseTimer(ParamA + HoldTime);
        foreach (var combo in running) Keep(combo, false);
    }

    private void Keep(ComboData combo, bool countsForChain)
    {
        if (combo == pool || pool is null) return;
        Stage.Spawner.SetStopSpawnTimer(SpawnPause);
        var before = pool.BlockList.Count;
        List<HexSpace> spaces = [.. combo.BlockList];
        combo.ClearCombo();
        combo.Reset();
        pool.AddToBlockList(spaces);
        foreach (var piece in Stage.Board.PieceList)
            if (pool.ContainsBlock(piece.AssignedSpace)) piece.ShowPulse(true, HoldTime, false, false);
            else piece.ShowPulse(false, 0, false, false);
        if (!pool.IsFollowUpCombo) return;
        pool.MergeVisualPieces();
        if (countsForChain && pool.BlockList.Count > before) Stage.Chain.AddComboCount(1, pool.GetCenterPos());
    }

    private IEnumerator<Wait?> ReleasePool()
    {
        pool!.SetSpecialChange(false);
        pool.SetCheckMatching(false);
        foreach (var space in pool.BlockList)
        {
            space.AssignedPiece?.OverridePulseTime(0);
            space.AssignedPiece?.SetBombReserve(false);
        }
        if (!pool.IsFollowUpCombo && pool.CanCreateBomb()) pool.BlockList[0].AssignedPiece?.SetBombReserve(true);
        if (Stage.Fever.IsFollowUpTime)
        {
            pool.SetSkillCombo(false);
            Stage.Combos.AttackAllFollowUp();
        }
        else if (pool.BlockList.Count > 0) Stage.Chain.AddComboCount(1, pool.GetCenterPos());
        pool = null;
        yield break;
    }

    /// <summary>With enough of the owner's pieces in the pool the board is cleared, and everything begins again.</summary>
    private IEnumerator<Wait?> Encore()
    {
        var still = StandStill(blocksMatching: false);
        SetRates(ParamE, ParamE);
        for (var goesOn = true; goesOn;)
        {
            matchingBlock?.Dispose();
            OpenStage();
            yield return Do(RunDown(ParamA));
            var pieces = pool!.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
            goesOn = Threshold >= 1 && CountOwn() >= Threshold && !Skill.IsCancelSkill;
            CloseStage(pieces);
            yield return Do(Popped());
            if (!goesOn) break;
            counter++;
            Effects.PlayOnScreen();
            yield return Do(ClearBoard());
        }
        Stage.Spawner.StartSpawnMode();
        yield return Wait.Until(Stage.Board.AllPiecesStable);
        yield return Do(ShowEnding());
        Aim.Renew();
        if (Skill.SkillSet!.SkillType == Pooled_Encore_Change) yield return Do(Turn(counter, ShapeDataA, Changed));
        yield return Settled;
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetEffectTime(ShortEnd);
        Stage.Spawner.SetStopSpawnTimer(Stage.Skills.PostSkillSpawnPause + ShortEnd);
        yield return Wait.Seconds(ShortEnd);
    }

    private int Threshold => (int)ParamC + counter * (int)ParamD;

    private int CountOwn() => pool!.BlockList.Count(s => s.AssignedPiece?.PieceType.IsSameAs(Me, null) == true);

    private void OpenStage()
    {
        var running = Stage.Combos.GetAllActiveCombos().FindAll(static c => c.IsFollowUpCombo);
        pool = OpenCombo();
        pool.SetSpecialChange(true);
        pool.SetCheckMatching(true);
        Skill.Hooks.Match = (combo, state) =>
        {
            var before = CountOwn();
            if (combo.IsSpecialUse && combo != pool) PaySpecial(combo, state);
            else KeepPlain(combo);
            if (before < Threshold && CountOwn() >= Threshold) Effects.PlayOnPlayer(PlaceOf(Skill.CharaRank));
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
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
    }

    // Taps that match.

    private bool IsSomebodyElses(PieceBase piece) => piece.CharaInfo != Me;

    private bool IsMeant(PieceBase piece) => piece.CharaInfo != Changed.Chara;

    /// <summary>A tap pops the group of a piece, however small. Nothing can be moved.</summary>
    /// <param name="popped">Hears how large it was.</param>
    /// <param name="veils">Nobody sees whose pieces they are.</param>
    private void OnTap(Predicate<PieceBase> isMeant, float skillRate, float feverRate, Action<int>? popped = null, bool veils = false)
    {
        SetRates(skillRate, feverRate);
        BlockMatching();
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.Hooks.Match = (combo, state) =>
        {
            if (combo.IsSpecialUse) popped?.Invoke(combo.BlockList.Count);
            PaySpecial(combo, state);
        };
        Skill.Hooks.Touch = (piece, isMovable) =>
        {
            Stage.Hand.CancelDrag();
            if (isMovable && InputManager.IsInputBegan(0, true) && isMeant(piece)) Tap(piece, popped);
        };
        if (veils) Veil();
    }

    private void Tap(PieceBase piece, Action<int>? popped)
    {
        if (piece.AssignedSpace?.IsPieceNearSpace() != true || Stage.Combos.IsInComboList(piece)) return;
        if (Stage.Matcher.RegisterComboForPiece(piece, 1) is not { BlockList.Count: > 0 } group) return;
        var size = group.BlockList.Count;
        Stage.Hint.HideHint(true);
        group.SetBaseSkillPopTime(TapPopTime);
        MakeOwn(group);
        group.StartStandardPulse();
        popped?.Invoke(size);
        Skill.StartRoutine(ClearPopped(group));
    }

    private static IEnumerator<Wait?> ClearPopped(ComboData group)
    {
        yield return Wait.Until(() => group.IsAllPulsingDone);
        group.ClearCombo();
    }

    private void Veil()
    {
        Skill.Hooks.NewPiece = static piece => SetVeil(piece, true);
        foreach (var piece in Stage.Board.PieceList) SetVeil(piece, true);
        Borrow(() =>
        {
            foreach (var piece in Stage.Board.PieceList) SetVeil(piece, false);
        });
    }

    private static void SetVeil(PieceBase piece, bool set)
    {
        if (piece.CantMatch) return;
        piece.PieceType.SetBGTextureToFeverBG(set);
        piece.PieceType.SetCharaIconsVisible(!set);
    }

    /// <summary>Shows what a tap pops; all else is greyed out, but for what answers taps by itself.</summary>
    private void MarkMeant(Predicate<PieceBase> isMeant)
    {
        if (!Skill.ControlDisableState)
            Borrow(() =>
            {
                foreach (var piece in Stage.Board.PieceList) piece.PieceType.PlaySpecialPieceEffect(null);
            });
        Skill.ControlDisableState = true;
        Stage.Hint.HideHint(true);
        foreach (var piece in Stage.Board.PieceList)
        {
            var canMove = Stage.Hand.CanMoveSpace(piece.AssignedSpace, true);
            var isOpen = !piece.IsVoid && isMeant(piece) && !piece.CantMatch && canMove;
            piece.SetDisabled(!isOpen && (canMove || !piece.PieceType.HasTapEffect()));
            piece.PieceType.PlaySpecialPieceEffect(isOpen ? Effects.Mark : null);
        }
    }

    /// <summary>When the time is up, the largest group that stands pops; the others go on by themselves, or are let go.</summary>
    private IEnumerator<Wait?> PopLargest(bool onlyThat)
    {
        matchingBlock!.Dispose();
        StopSpawn();
        Stage.Matcher.RegisterCombos(onlyThat);
        BlockMatching();
        var groups = Stage.Combos.GetActiveComboList().OrderByDescending(static c => c.BlockList.Count).ToList();
        if (groups.FirstOrDefault() is { } largest)
        {
            var pieces = new List<PieceBase>();
            Stage.Board.HexToPieceList(pieces, largest.BlockList);
            Stage.Combos.ResetFollowUpCombo(largest);
            Burst(pieces, ParamB, 2, into: largest);
            if (onlyThat) Charge(pieces.Count);
        }
        if (onlyThat)
            foreach (var group in groups.Skip(1)) group.CancelCombo();
        yield return LockOn;
        yield return Settled;
        LetSpawn(Stage.Skills.PostSkillSpawnPause);
    }

    private IEnumerator<Wait?> PopLargestAndTurn()
    {
        yield return Do(PopLargest(true));
        yield return Do(Refill());
        yield return Do(Turn(counter, ShapeDataA, Changed));
        LetSpawn(Stage.Skills.PostSkillSpawnPause);
    }

    /// <summary>Large groups charge far more than small ones. Each whole step is seen.</summary>
    private void Charge(int pieces)
    {
        charge += (2 * pieces - 1) * (pieces <= 3 ? 0.25f : pieces <= 7 ? 0.5f : 1);
        var steps = RoundUp(ParamE * charge);
        for (var i = counter; i < steps; i++) Effects.PlayOnPlayer(PlaceOf(Skill.CharaRank), (i - counter) * ChargeStep);
        counter = Math.Max(counter, steps);
    }

    /// <summary>For every few pieces that popped a special one falls.</summary>
    private void Reserve(int pieces)
    {
        if ((int)ParamE < 1) return;
        for (counter += pieces; counter >= (int)ParamE; counter -= (int)ParamE) Stage.Queue.AddToSpawnList(new SpawnChara(Changed.Chara, EffectPieceType));
    }
}
