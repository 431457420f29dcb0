using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Growth;

/// <summary>What a unit's orbs are good for now.</summary>
public enum RankBreakStatus
{
    Possible,
    Short,

    /// <summary>There is no higher rank: orbs can be traded in.</summary>
    Complete,

    /// <summary>This unit has no ranks.</summary>
    None,
}

/// <summary>The next second rank of a unit, which costs its orbs.</summary>
public sealed class RankBreak(PlayerState state, UnitInfo unit)
{
    private readonly CharacterDatabase characters = state.Master.CharacterDatabase;

    public int Owned => state.player.UnitOrbs.Find(unit.UnitId)?.orb_count ?? 0;

    public int Needed => characters.Levels.GetSecondrankTypeNextOrbCount(unit, Rank);

    /// <summary>What will be left; below 0 what is missing.</summary>
    public int Remaining => Owned - Needed;

    public RankBreakStatus Status =>
        characters.Levels.GetSecondrankOpenTable(unit.UnitId) is not { } ranks ? RankBreakStatus.None
        : Rank >= ranks.SecondRankMaxParam ? RankBreakStatus.Complete
        : Remaining < 0 ? RankBreakStatus.Short
        : RankBreakStatus.Possible;

    /// <summary>What one orb brings once the ranks are complete.</summary>
    public int TradedForOrb =>
        state.Master.RewardDatabase.GetReward(state.Master.GlobalSettings.GetSurplusJewelReward(unit.Rarity))?.Num ?? 0;

    private int Rank => state.Progress.Units.Of(unit).SecondRank;

    /// <summary>How many orbs are traded in.</summary>
    public CountChoice ChooseOrbs() => new(Owned, CountChoice.UsualHaste);
}
