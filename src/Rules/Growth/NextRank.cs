using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>Whether a unit can get its next rank now, and if not, why not.</summary>
public enum NextRankAvailability
{
    Possible,
    LacksOrbs,

    /// <summary>The unit has its highest rank, so its orbs can be traded in.</summary>
    Complete,

    /// <summary>The unit has no ranks.</summary>
    None,
}

/// <summary>The next rank of a unit, which the player pays for with this unit's orbs.</summary>
public sealed class NextRank(PlayerState state, UnitInfo unit)
{
    private readonly CharacterDatabase characterDatabase = state.Master.CharacterDatabase;

    public int OrbsOwned => state.player.UnitOrbs.Find(unit.UnitId)?.orb_count ?? 0;

    public int OrbsNeeded => characterDatabase.Levels.GetSecondrankTypeNextOrbCount(unit, CurrentRankNumber);

    /// <summary>The number of orbs that the player will have left after the next rank. A negative number says how many are missing.</summary>
    public int OrbsLeftAfterwards => OrbsOwned - OrbsNeeded;

    public NextRankAvailability Availability =>
        characterDatabase.Levels.GetSecondrankOpenTable(unit.UnitId) is not { } ranks ? NextRankAvailability.None
        : CurrentRankNumber >= ranks.SecondRankMaxParam ? NextRankAvailability.Complete
        : OrbsLeftAfterwards < 0 ? NextRankAvailability.LacksOrbs
        : NextRankAvailability.Possible;

    /// <summary>The number of level tickets that the player gets for each orb that is traded in.</summary>
    public int LevelTicketsPerTradedOrb =>
        state.Master.RewardDatabase.GetReward(state.Master.GlobalSettings.GetSurplusOrbRewardId(unit.Rarity))?.Num ?? 0;

    private int CurrentRankNumber => state.Progress.Units.GetProgress(unit).SecondRank;

    /// <summary>Creates the choice of how many orbs to trade in.</summary>
    public CountChoice CreateSurplusOrbCountChoice() => new(OrbsOwned, CountChoice.NormalHoldStepGrowth);
}
