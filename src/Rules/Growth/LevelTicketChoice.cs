using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>The choice of how many level tickets to spend on a unit, with a preview of the level that they bring.</summary>
public sealed class LevelTicketChoice(PlayerState state, UnitInfo unit)
{
    private readonly LevelCurve curve = LevelCurve.OfCharacters(state.Master.CharacterDatabase);
    private readonly UnitInfo.Variant unitProgress = state.Progress.Units.GetProgress(unit);

    public CountChoice TicketCountChoice { get; } = new(state.player.LevelTicket, CountChoice.NormalHoldStepGrowth);

    /// <summary>The level that the unit reaches with the chosen tickets.</summary>
    public int LevelAfterTickets => Math.Min(unitProgress.MaxLevel, curve.LevelOf(ExpAfterTickets));

    public float ProgressToNextLevel => IsAtCap ? 0 : curve.RateOf(ExpAfterTickets);

    public bool IsAtCap => LevelAfterTickets >= unitProgress.MaxLevel;

    /// <summary>Whether the unit's level cap can be raised further, for coins.</summary>
    public bool HasNextCap => unitProgress.MaxLevel < unit.GetHighestLevelAtRank(unitProgress.SecondRank);

    public bool CanIncrease => TicketCountChoice.CanIncrease && !IsAtCap;

    private double ExpAfterTickets => unitProgress.Exp + ((double)ExpPerTicket * TicketCountChoice.Count);

    private int ExpPerTicket => Math.Max(1, state.Master.GlobalSettings.LevelTicketExp);

    /// <summary>Chooses more tickets, but no more than the unit needs to reach its level cap.</summary>
    public void Increase(float heldSeconds)
    {
        TicketCountChoice.Increase(heldSeconds);
        var way = Math.Max(0, curve.StartOf(unitProgress.MaxLevel) - unitProgress.Exp);
        TicketCountChoice.Set((int)Math.Min(TicketCountChoice.Count, Math.Ceiling(way / ExpPerTicket)));
    }

    /// <summary>Creates the animation of the experience bar for the chosen tickets.</summary>
    public ExpBarAnimation CreateExpBarAnimation() => new(curve, unitProgress.Exp, ExpAfterTickets, unitProgress.MaxLevel);
}
