using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>Choosing skill tickets for a unit: common ones, and those that are for this unit alone.</summary>
public sealed class SkillTickets(PlayerState state, UnitInfo unit)
{
    private readonly GrowthCurve curve = GrowthCurve.OfSkill(state.Master.CharacterDatabase, unit);
    private readonly UnitInfo.Variant grown = state.Progress.Units.Of(unit);

    public CountChoice Common { get; } = new(state.player.SkillTicket, CountChoice.GreatHaste);

    public CountChoice Own { get; } = new(state.player.UnitSkillTickets.Find(unit.UnitId)?.num ?? 0, CountChoice.GreatHaste);

    /// <summary>The level with the chosen tickets.</summary>
    public int Level => Math.Min(grown.SkillMaxLevel, curve.LevelOf(Total));

    public float Rate => IsAtCap ? 0 : curve.RateOf(Total);

    public bool IsAtCap => Level >= grown.SkillMaxLevel;

    private double Total => grown.SkillExp + Worth(Common, ExpOfCommon) + Worth(Own, ExpOfOwn);

    private int ExpOfCommon => Math.Max(1, state.Master.GlobalSettings.SkillTicketExp);

    private int ExpOfOwn => Math.Max(1, state.Master.GlobalSettings.LimitedSkillTicketExp);

    /// <summary>Takes no more of the chosen sort than the way to the cap needs beside the other one.</summary>
    public void More(CountChoice tickets, float heldSeconds)
    {
        tickets.More(heldSeconds);
        var exp = tickets == Own ? ExpOfOwn : ExpOfCommon;
        var way = Math.Max(0, curve.StartOf(grown.SkillMaxLevel) - (Total - Worth(tickets, exp)));
        tickets.Set((int)Math.Min(tickets.Count, Math.Ceiling(way / exp)));
    }

    /// <summary>The bar that shows it once they are spent.</summary>
    public ExpClimb Climb() => new(curve, grown.SkillExp, Total, grown.SkillMaxLevel);

    private static double Worth(CountChoice tickets, int exp) => (double)tickets.Count * exp;
}
