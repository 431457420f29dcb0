using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time and let the player keep playing. Each match does its damage at once.</summary>
internal sealed class TimeStopKinds(PuzzleSkillBase skill) : TimeStop(skill)
{
    private const int MostAreas = 5;

    /// <summary>Number of matches or of matched pieces so far, depending on the kind of skill.</summary>
    private int counter;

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
            () => OnPlainMatch(0, ParamE, combo => Lengthen(combo.IsSpecialUse ? 0 : MathF.Pow(ParamD, counter++))),
            TurnByMatches),
        Stop_Time_ActiveMatch_Change => StopTime(() => OnPlainMatch(ParamD, ParamC, combo => counter += combo.BlockList.Count), TurnByCount),
        Stop_Time_ActiveMatch_EraseArea => StopTime(() => OnPlainMatch(ParamD, ParamC, Widen)),
        _ => null,
    };

    private void OnMatch(Action<ComboData, EMatchState> act, Borrowed<bool>? blocked = null)
    {
        if (blocked is not null) UntilEnd(blocked.Borrow(true));
        Skill.Hooks.Match = act;
    }

    /// <summary>Sets what happens at each match. Groups that would wait for the end of a fever are turned into ordinary ones.</summary>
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

    private void StayLonger(ComboData combo, EMatchState state)
    {
        if (!combo.IsSpecialUse && (!combo.IsFollowUpCombo || state is EMatchState.Partial or EMatchState.None))
            Lengthen(ParamC * MathF.Pow(ParamD, counter++));
        PayAtOnce(combo, state);
    }

    /// <summary>Extends the stop of battle time, unless the skill was cancelled, as when the enemy is beaten.</summary>
    private void Lengthen(float seconds) => Left += Skill.IsCancelSkill ? 0 : seconds;

    /// <summary>Adds the area around each piece of a certain kind to the matched group.</summary>
    private void Widen(ComboData combo)
    {
        if (combo.IsSpecialUse) return;
        var core = LookOf(ChangePieceType);
        var targets = Aim.Find(Skill.Owner.SkillSet!.SkillTargetType, TargetPieceType);
        var more = combo.BlockList.Where(s => s.AssignedPiece?.PieceType.IsSameAs(core.Chara, core.Type) == true)
            .SelectMany(s => Aim.Around(s, ShapeDataA, false, targets)).Select(static p => p.AssignedSpace!)
            .Where(s => !combo.ContainsBlock(s) && Stage.Combos.GetAssignedCombo(s) is null).Distinct().ToList();
        combo.AddToBlockList(more);
    }

    private IEnumerator<Wait?> TurnByMatches()
    {
        Stage.Board.SetAllDisabled(true);
        return Turn(Math.Min(RoundUp(ParamC * counter), Aim.Left.Count), null, Both, range: ESkillRangeType.Anywhere);
    }

    /// <summary>Changes areas: the more pieces were matched, the more areas.</summary>
    private IEnumerator<Wait?> TurnByCount()
    {
        var areas = (int)ParamE < 1 ? 1 : Math.Min(MostAreas, counter / (int)ParamE + 1);
        foreach (var shape in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(areas))
            yield return Do(Turn(1, shape, Changed, StepOptions.Settles));
    }
}
