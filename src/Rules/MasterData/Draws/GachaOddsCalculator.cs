namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>
/// Calculates the odds of a draw. Usually a category is drawn by its weight, then one of its units, all with equal chances. In a box, all
/// copies of units that are left have equal chances.
/// </summary>
public static class GachaOddsCalculator
{
    /// <summary>
    /// Fills in the chances of the prizes, in percent. Returns the prizes sorted by category, rarity (the rarest first) and the unit's OrderNo.
    /// </summary>
    public static PrizeInfo[] CalculateOdds(GachaInfo info, PrizeInfo[] prizes, GachaListResponse rows, Func<ulong, UnitInfo?> unitOf)
    {
        foreach (var group in prizes.GroupBy(prize => (prize.IsFixed, prize.Group)))
        {
            var (weight, order) = GetWeightAndOrder(info.Type, group.Key.IsFixed, (int)group.Key.Group, rows);
            var count = group.Count();
            foreach (var prize in group) (prize.rate, prize.cate_sort_no) = (weight / 100f / count, order);
        }

        if (info.Type is GachaType.Box or GachaType.Tutorial) SetOddsByStock(prizes);

        foreach (var prize in prizes)
        {
            var unit = unitOf(prize.UnitId);
            (prize.unit_rarity, prize.unit_order_no, prize.boxget) = ((int)(unit?.Rarity ?? 0), (ulong)(unit?.OrderNo ?? 0), prize.Remain <= 0);
        }

        return [.. prizes.OrderBy(prize => prize.cate_sort_no).ThenByDescending(prize => prize.unit_rarity).ThenBy(prize => prize.unit_order_no)];
    }

    private static (int Weight, int Order) GetWeightAndOrder(GachaType type, bool isFixed, int id, GachaListResponse rows)
    {
        if (type == GachaType.StepUp)
        {
            return Array.Find(rows.m_gasha_step_category ?? [], row => row.gasha_step_category_id == id) is { } step
                ? (step.weight, step.sort_no)
                : default;
        }

        if (isFixed)
        {
            return Array.Find(rows.m_gasha_stamp_fixed_category ?? [], row => row.gasha_stamp_fixed_category_id == id) is { } stamp
                ? (stamp.weight, stamp.sort_no)
                : default;
        }

        return Array.Find(rows.m_gasha_category ?? [], row => row.gasha_category_id == id) is { } category
            ? (category.weight, category.sort_no)
            : default;
    }

    /// <summary>Sets the chances of a draw from a box, in which each copy of a unit that is left is equally likely.</summary>
    private static void SetOddsByStock(PrizeInfo[] prizes)
    {
        var stock = prizes.Sum(prize => Math.Max(prize.Remain, 0));
        foreach (var prize in prizes) prize.rate = stock > 0 ? Math.Max(prize.Remain, 0) * 100f / stock : 0;
    }
}
