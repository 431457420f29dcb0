using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Collection;

/// <summary>Sorts characters for the catalogue, and for the lists from which the player chooses a pair, an expedition team or party guests.</summary>
/// <param name="state">The state of the player.</param>
/// <param name="bonusUnits">The units with a bonus in a score attack that is open now, see <see cref="FindBonusUnits"/>.</param>
public sealed class UnitSorter(PlayerState state, IReadOnlySet<ulong> bonusUnits)
{
    private PlayerUnitsProgress AllUnitProgress => state.Progress.Units;

    /// <summary>Returns the units that have a bonus in the score attacks open at a given time.</summary>
    public static HashSet<ulong> FindBonusUnits(StoryCardDatabase cards, DateTime now) =>
    [
        .. cards.GetCardAll().Where(card => card.IsScoreAttack && card.IsActiveAt(UnixTime.SecondsOf(now)))
            .SelectMany(card => cards.GetBonusUnit(card.Id)?.UnitId ?? []).Where(unit => unit != 0),
    ];

    /// <summary>
    /// Returns the units with these ids, sorted. Unknown ids are left out. <see cref="UnitSortId.Number"/> keeps the given order.
    /// With <see cref="UnitSortId.RankUp"/>, units that can rise in rank come first; with <see cref="UnitSortId.Bonus"/>, units with a bonus.
    /// </summary>
    public UnitInfo[] Sort(IEnumerable<ulong> ids, UnitSortId key)
    {
        var known = ids.Select(state.Master.CharacterDatabase.GetUnitData).OfType<UnitInfo>();
        return key switch
        {
            UnitSortId.RankUp => [.. known.OrderByDescending(CanRankUp)],
            UnitSortId.Bonus => [.. known.OrderByDescending(HasBonus)],
            _ => [.. OrderByKey(known, key)],
        };
    }

    /// <summary>Whether the player has enough of the unit's orbs for its next rank.</summary>
    public bool CanRankUp(UnitInfo unit) => NextRankAvailabilityOf(unit) == NextRankAvailability.Possible;

    public bool IsOwned(UnitInfo unit) => state.player.Units.Find(unit.UnitId) != 0;

    public bool HasBonus(UnitInfo unit) => bonusUnits.Contains(unit.UnitId);

    internal bool HasNextRank(UnitInfo unit) => NextRankAvailabilityOf(unit) is NextRankAvailability.Possible or NextRankAvailability.LacksOrbs;

    internal IEnumerable<UnitInfo> OrderByKey(IEnumerable<UnitInfo> units, UnitSortId key) => key switch
    {
        UnitSortId.Level => units.OrderByDescending(unit => AllUnitProgress.GetProgress(unit).Level).ThenBy(unit => unit.OrderNo),
        UnitSortId.Rarity => units.OrderByDescending(unit => unit.Rarity)
            .ThenByDescending(unit => AllUnitProgress.GetProgress(unit).SecondRank).ThenBy(unit => unit.OrderNo),
        UnitSortId.SkillLevel => units.OrderByDescending(unit => AllUnitProgress.GetProgress(unit).SkillLevel).ThenBy(unit => unit.OrderNo),
        UnitSortId.Power => units.OrderByDescending(AllUnitProgress.GetAttackPower).ThenBy(unit => unit.OrderNo),
        UnitSortId.Color => units.OrderBy(unit => unit.UnitPanelColorIndex).ThenBy(unit => unit.OrderNo),
        _ => units,
    };

    internal int SkillLevelOf(UnitInfo unit) => AllUnitProgress.GetProgress(unit).SkillLevel;

    private NextRankAvailability NextRankAvailabilityOf(UnitInfo unit) => new NextRank(state, unit).Availability;
}
