using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>Choosing level tickets for a unit: what they would make of it.</summary>
public sealed class LevelTickets(PlayerState state, UnitInfo unit)
{
    private readonly GrowthCurve curve = GrowthCurve.OfCharacters(state.Master.CharacterDatabase);
    private readonly UnitInfo.Variant grown = state.Progress.Units.Of(unit);

    public CountChoice Tickets { get; } = new(state.player.LevelTicket, CountChoice.UsualHaste);

    /// <summary>The level with the chosen tickets.</summary>
    public int Level => Math.Min(grown.MaxLevel, curve.LevelOf(Total));

    public float Rate => IsAtCap ? 0 : curve.RateOf(Total);

    public bool IsAtCap => Level >= grown.MaxLevel;

    /// <summary>The cap can be raised for coins.</summary>
    public bool HasNextCap => grown.MaxLevel < unit.GetFinalMaxLevel(grown.SecondRank);

    public bool CanMore => Tickets.CanMore && !IsAtCap;

    private double Total => grown.Exp + ((double)ExpOfTicket * Tickets.Count);

    private int ExpOfTicket => Math.Max(1, state.Master.GlobalSettings.LevelTicketExp);

    /// <summary>Nobody pays for more than the way to the cap.</summary>
    public void More(float heldSeconds)
    {
        Tickets.More(heldSeconds);
        var way = Math.Max(0, curve.StartOf(grown.MaxLevel) - grown.Exp);
        Tickets.Set((int)Math.Min(Tickets.Count, Math.Ceiling(way / ExpOfTicket)));
    }

    /// <summary>The bar that shows it once they are spent.</summary>
    public ExpClimb Climb() => new(curve, grown.Exp, Total, grown.MaxLevel);
}
