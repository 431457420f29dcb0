using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time and let the player keep matching pieces.</summary>
internal sealed class TimeStopSkills(PuzzleSkillBase skill) : TimeStopSkillBase(skill)
{
    private const int MaxConvertedAreas = 5;

    private int matchCount, matchedPieceCount;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Stop_Time_ActiveMatch => RunTimeStop(() => SetMatchAction(FinishMatchedCombo)),
        Stop_Time_ActiveMatch_NoSkill => RunTimeStop(() => SetMatchAction(FinishMatchedCombo, Stage.Modifiers.SkillChargeBlocked)),
        Stop_Time_ActiveMatch_NoTotem => RunTimeStop(() => SetMatchAction(FinishMatchedCombo, Stage.Modifiers.FeverGaugeBlocked)),
        Stop_Time_ActiveMatch_AddTime => RunTimeStop(() =>
        {
            SetGaugeChargeFactors(ParamE, ParamE);
            Skill.BattleHooks.OnMatch = ExtendByMatch;
        }),
        Stop_Time_ActiveMatch_AddTime_AddTotem_Transfer => RunTimeStop(
            () => SetActionPerMatch(0, ParamE, combo => ExtendTimeStop(combo.IsSpecialUse ? 0 : MathF.Pow(ParamD, matchCount++))),
            ConvertPiecesByMatchCount),
        Stop_Time_ActiveMatch_Change => RunTimeStop(() => SetActionPerMatch(ParamD, ParamC, combo => matchedPieceCount += combo.BlockList.Count),
            ConvertAreasByMatchedPieceCount),
        Stop_Time_ActiveMatch_EraseArea => RunTimeStop(() => SetActionPerMatch(ParamD, ParamC, AddSurroundings)),
        _ => null,
    };

    private void SetMatchAction(Action<ComboData, EMatchState> act, ModifiableValue<bool>? blocked = null)
    {
        if (blocked is not null) DisposeAtEnd(blocked.Modify(true));
        Skill.BattleHooks.OnMatch = act;
    }

    /// <summary>
    /// Sets what happens to each new group, even if a bomb pops it. During a fever, groups don't wait for its end, but pop like those outside a
    /// fever.
    /// </summary>
    private void SetActionPerMatch(float skillRate, float feverRate, Action<ComboData> act)
    {
        SetGaugeChargeFactors(skillRate, feverRate);
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.BattleHooks.OnMatch = (combo, state) =>
        {
            if (combo.IsFollowUpCombo)
            {
                MakeFeverComboOrdinary(combo);
                return;
            }
            act(combo);
            FinishMatchedCombo(combo, state);
        };
    }

    private void MakeFeverComboOrdinary(ComboData combo)
    {
        List<HexSpace> spaces = [.. combo.BlockList];
        Stage.Combos.ResetFollowUpCombo(combo);
        var plain = Stage.Combos.GetAvailableComboData();
        plain.Reset();
        plain.AddToBlockList(spaces);
        Stage.Matcher.RegisterCombo(plain, false);
    }

    private void FinishMatchedCombo(ComboData combo, EMatchState state)
    {
        if (combo.IsFollowUpCombo) return;
        if (!combo.IsSpecialUse) MarkAsSkillCombo(combo);
        Skill.StartRoutine(FinishComboAfterPulse(combo));
    }

    private void ExtendByMatch(ComboData combo, EMatchState state)
    {
        if (!combo.IsSpecialUse && (!combo.IsFollowUpCombo || state is EMatchState.Partial or EMatchState.None))
            ExtendTimeStop(ParamC * MathF.Pow(ParamD, matchCount++));
        FinishMatchedCombo(combo, state);
    }

    /// <summary>Extends the stop of battle time, unless the skill was cancelled, as when the enemy is beaten.</summary>
    private void ExtendTimeStop(float seconds) => RemainingTime += Skill.IsCancelSkill ? 0 : seconds;

    /// <summary>
    /// Lets a matched group grow around its pieces of the type <c>ChangePieceType</c>: adds the skill's targets there that are in no group yet,
    /// except the piece that the player holds.
    /// </summary>
    private void AddSurroundings(ComboData combo)
    {
        if (combo.IsSpecialUse) return;
        var core = ChoosePieceKind(ChangePieceType);
        var targets = Picker.FindTargets(Skill.Info.SkillSet!.SkillTargetType, TargetPieceType);
        var more = combo.BlockList.Where(s => s.AssignedPiece?.PieceType.IsSameAs(core.Chara, core.Type) == true)
            .SelectMany(s => Picker.FindPiecesInShape(s, ShapeDataA, false, targets)).Where(p => !Stage.BoardInput.Holds(p))
            .Select(static p => p.AssignedSpace!).Where(s => !combo.ContainsBlock(s) && Stage.Combos.GetAssignedCombo(s) is null).Distinct().ToList();
        combo.AddToBlockList(more);
    }

    private IEnumerator<Wait?> ConvertPiecesByMatchCount()
    {
        Stage.Board.SetAllDisabled(true);
        return ConvertAreas(Math.Min(RoundUp(ParamC * matchCount), Picker.UnpickedTargets.Count), null, TwiceChangedPieceKind,
            range: ESkillRangeType.Anywhere);
    }

    /// <summary>Changes the pieces in up to five areas. The number of areas can grow with <see cref="matchedPieceCount"/>.</summary>
    private IEnumerator<Wait?> ConvertAreasByMatchedPieceCount()
    {
        var areas = (int)ParamE < 1 ? 1 : Math.Min(MaxConvertedAreas, matchedPieceCount / (int)ParamE + 1);
        foreach (var shape in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(areas))
            yield return StartStep(ConvertAreas(1, shape, ChangedPieceKind, StepOptions.WaitsForEffects));
    }
}
