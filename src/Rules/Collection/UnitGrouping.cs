/*
 * Builds the catalogue's sections by matching strings: one method lists the heading ids for a sort
 * order, in display order, and another gives the id for a single unit. MakeSections sorts the
 * units, looks them up by id and walks the list. Both methods must therefore spell ids alike, as a
 * unit whose id isn't listed appears in no section.
 */
namespace Rokkaku.Rules.Collection;

/// <summary>Groups the characters of the catalogue, owned or not, below headings that depend on the sort order.</summary>
public static class UnitGrouping
{
    private const string TextKeyPrefix = "charalist_";
    /// <summary>
    /// Integer division leaves the leading digits of the id: 30,100,200 gives 3, so "numbersort_3".
    /// </summary>
    private const ulong UnitIdHeadingDivisor = 10_000_000;
    private const int SkillLevelHeadingCount = 5;

    /// <summary>Groups units below headings, and leaves out enemies. A heading without units is kept, unless it names a colour.</summary>
    public static CatalogSection[] MakeSections(UnitSorter sort, IEnumerable<UnitInfo> units, UnitSortId key)
    {
        var all = units.Where(unit => unit.Rarity != UnitRarityId.Enemy).OrderBy(unit => unit.OrderNo);
        // Orders without a sort of their own, such as RankUp and Bonus, pass units through, so
        // OrderNo decides within their headings. The lookup keeps this order.
        var byHeading = sort.OrderByKey(all, key).ToLookup(unit => HeadingIdOf(sort, unit, key));
        // A lookup returns an empty sequence for a missing heading, so the other orders can keep
        // theirs.
        var headings = GetHeadingIdsForOrder(key).Where(heading => key != UnitSortId.Color || byHeading.Contains(heading));
        return [.. headings.Select(heading => new CatalogSection(TextKeyPrefix + heading, [.. byHeading[heading]]))];
    }

    /// <summary>Returns the key of the text that names a unit's rarity.</summary>
    public static string RarityTextKeyOf(UnitInfo unit) => TextKeyPrefix + RarityHeadingIdOf(unit);

    /// <summary>
    /// Counts down from PR, which gets 0; rarer units get lower numbers.
    /// </summary>
    private static string RarityHeadingIdOf(UnitInfo unit) => $"realitysort_{UnitRarityId.PR - unit.Rarity}";

    private static IEnumerable<string> GetHeadingIdsForOrder(UnitSortId key) => key switch
    {
        UnitSortId.Level => ["levelersort_1", "unowned"],
        UnitSortId.Power => ["powersort_1", "unowned"],
        UnitSortId.Rarity => MakeNumberedHeadingIds("realitysort_", 0, 1, 2, 3, 4, 5),
        UnitSortId.SkillLevel => [.. MakeNumberedHeadingIds("skillsort_", 5, 4, 3, 2, 1), "unowned"],
        UnitSortId.Color => MakeNumberedHeadingIds("colorsort_", 1, 2, 3, 4, 5, 6, 7, 8, 9),
        UnitSortId.RankUp => MakeNumberedHeadingIds("rankupsort_", 1, 3, 2),
        UnitSortId.Bonus => MakeNumberedHeadingIds("bonussort_", 1, 2),
        _ => MakeNumberedHeadingIds("numbersort_", 1, 2, 3, 4, 5),
    };

    /// <summary>
    /// Skill levels above 5 share "skillsort_5"; colour index 0 becomes "colorsort_1".
    /// </summary>
    private static string HeadingIdOf(UnitSorter sort, UnitInfo unit, UnitSortId key) => key switch
    {
        UnitSortId.Level => sort.IsOwned(unit) ? "levelersort_1" : "unowned",
        UnitSortId.Power => sort.IsOwned(unit) ? "powersort_1" : "unowned",
        UnitSortId.Rarity => RarityHeadingIdOf(unit),
        UnitSortId.SkillLevel => sort.IsOwned(unit) ? $"skillsort_{Math.Min(SkillLevelHeadingCount, sort.SkillLevelOf(unit))}" : "unowned",
        UnitSortId.Color => $"colorsort_{unit.UnitPanelColorIndex + 1}",
        UnitSortId.RankUp => $"rankupsort_{RankUpHeadingNumberOf(sort, unit)}",
        UnitSortId.Bonus => $"bonussort_{(sort.HasBonus(unit) ? 1 : 2)}",
        _ => $"numbersort_{unit.UnitId / UnitIdHeadingDivisor}",
    };

    /// <summary>
    /// 1 can rise now, 3 has a next rank but can't rise yet, 2 has none; hence the display order 1,
    /// 3, 2.
    /// </summary>
    private static int RankUpHeadingNumberOf(UnitSorter sort, UnitInfo unit) =>
        !sort.HasNextRank(unit) ? 2 : sort.CanRankUp(unit) ? 1 : 3;

    private static string[] MakeNumberedHeadingIds(string heading, params int[] numbers) =>
        Array.ConvertAll(numbers, number => heading + number);
}
