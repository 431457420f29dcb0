using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>The choice of skill tickets to spend on a unit: common ones, and those that only this unit can use.</summary>
public sealed class SkillTicketChoice(PlayerState state, UnitInfo unit)
{
    private readonly LevelCurve curve = LevelCurve.OfSkill(state.Master.CharacterDatabase, unit);
    private readonly UnitInfo.Variant unitProgress = state.Progress.Units.GetProgress(unit);

    public CountChoice CommonTicketChoice { get; } = new(state.player.SkillTicket, CountChoice.FastHoldStepGrowth);

    public CountChoice UnitTicketChoice { get; } = new(state.player.UnitSkillTickets.Find(unit.UnitId)?.num ?? 0, CountChoice.FastHoldStepGrowth);

    /// <summary>The skill level that the unit reaches with the chosen tickets.</summary>
    public int LevelAfterTickets => Math.Min(unitProgress.SkillMaxLevel, curve.LevelOf(ExpAfterTickets));

    public float ProgressToNextLevel => IsAtCap ? 0 : curve.RateOf(ExpAfterTickets);

    public bool IsAtCap => LevelAfterTickets >= unitProgress.SkillMaxLevel;

    private double ExpAfterTickets =>
        unitProgress.SkillExp + ExpOfChosen(CommonTicketChoice, ExpPerCommonTicket) + ExpOfChosen(UnitTicketChoice, ExpPerUnitTicket);

    private int ExpPerCommonTicket => Math.Max(1, state.Master.GlobalSettings.SkillTicketExp);

    private int ExpPerUnitTicket => Math.Max(1, state.Master.GlobalSettings.LimitedSkillTicketExp);

    /// <summary>Chooses more tickets of one kind, but no more than the skill still needs to reach its cap.</summary>
    public void Increase(CountChoice tickets, float heldSeconds)
    {
        tickets.Increase(heldSeconds);
        var exp = tickets == UnitTicketChoice ? ExpPerUnitTicket : ExpPerCommonTicket;
        var way = Math.Max(0, curve.StartOf(unitProgress.SkillMaxLevel) - (ExpAfterTickets - ExpOfChosen(tickets, exp)));
        tickets.Set((int)Math.Min(tickets.Count, Math.Ceiling(way / exp)));
    }

    /// <summary>Creates the animation of the experience bar for the chosen tickets.</summary>
    public ExpBarAnimation CreateExpBarAnimation() => new(curve, unitProgress.SkillExp, ExpAfterTickets, unitProgress.SkillMaxLevel);

    private static double ExpOfChosen(CountChoice tickets, int exp) => (double)tickets.Count * exp;
}
