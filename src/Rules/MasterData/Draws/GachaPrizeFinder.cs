/*
 * Turns a reply's rows into one flat array of prizes: lotteries first, then boxes, steps and
 * stamps. Apart from boxes, each group of rows is joined to its own category table by id, and a
 * row without a category still gives a prize, with default flags. Group therefore holds ids from
 * different tables; GachaOddsCalculator uses the draw's type and IsFixed to pick the table to
 * search.
 */
namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>Lists the units that draws of all kinds can give. Only box draws hold several copies of a unit.</summary>
internal static class GachaPrizeFinder
{
    public static PrizeInfo[] FindPrizes(GachaListResponse rows) =>
        [.. FindLotteryPrizes(rows), .. FindBoxPrizes(rows), .. FindStepPrizes(rows), .. FindStampPrizes(rows)];

    private static IEnumerable<PrizeInfo> FindLotteryPrizes(GachaListResponse rows)
    {
        var categories = IndexRowsByKey(rows.m_gasha_category, row => row.gasha_category_id);
        return (rows.m_gasha_lottery ?? []).Select(row => new PrizeInfo(row.gasha_id, row.unit_id)
        {
            Group = (PrizeGroup)row.gasha_category_id,
            PickupFlag = categories.GetValueOrDefault(row.gasha_category_id)?.pickup_flag ?? false,
        });
    }

    private static IEnumerable<PrizeInfo> FindBoxPrizes(GachaListResponse rows)
    {
        // The player's rows say how many copies are gone: 10 in the box and 3 drawn leave Remain
        // at 7, while no row leaves the full 10. Num keeps the full count.
        var drawn = IndexRowsByKey(rows.u_gasha_box, row => row.gasha_box_id);
        return (rows.m_gasha_box ?? []).Select(row => new PrizeInfo(row.gasha_id, row.unit_id)
        {
            BoxId = row.gasha_box_id,
            PickupFlag = row.pickup_flag,
            Num = row.unit_count,
            Remain = row.unit_count - (drawn.GetValueOrDefault(row.gasha_box_id)?.unit_count ?? 0),
        });
    }

    private static IEnumerable<PrizeInfo> FindStepPrizes(GachaListResponse rows)
    {
        // The step and the fixed flag are known only to the category, so they fall back to 0 and
        // false without one.
        var categories = IndexRowsByKey(rows.m_gasha_step_category, row => row.gasha_step_category_id);
        return (rows.m_gasha_step_lottery ?? []).Select(row => new PrizeInfo(row.gasha_id, row.unit_id)
        {
            Group = (PrizeGroup)row.gasha_step_category_id,
            PickupFlag = categories.GetValueOrDefault(row.gasha_step_category_id)?.pickup_flag ?? false,
            StepId = categories.GetValueOrDefault(row.gasha_step_category_id)?.gasha_step_id ?? 0,
            IsFixed = categories.GetValueOrDefault(row.gasha_step_category_id)?.fixed_flag ?? false,
        });
    }

    private static IEnumerable<PrizeInfo> FindStampPrizes(GachaListResponse rows)
    {
        // IsFixed is set even without a category, because it sends the odds lookup to the stamp
        // table instead of the ordinary one.
        var categories = IndexRowsByKey(rows.m_gasha_stamp_fixed_category, row => row.gasha_stamp_fixed_category_id);
        return (rows.m_gasha_stamp_lottery ?? []).Select(row => new PrizeInfo(row.gasha_id, row.unit_id)
        {
            Group = (PrizeGroup)row.gasha_stamp_fixed_category_id,
            PickupFlag = categories.GetValueOrDefault(row.gasha_stamp_fixed_category_id)?.pickup_flag ?? false,
            StampId = categories.GetValueOrDefault(row.gasha_stamp_fixed_category_id)?.gasha_stamp_id ?? 0,
            IsFixed = true,
        });
    }

    private static Dictionary<int, T> IndexRowsByKey<T>(T[]? rows, Func<T, int> key)
    {
        var found = new Dictionary<int, T>();
        // TryAdd keeps the first row of a repeated id, where Add would throw.
        foreach (var row in rows ?? []) found.TryAdd(key(row), row);

        return found;
    }
}
