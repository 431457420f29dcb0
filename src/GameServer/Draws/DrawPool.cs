namespace Rokkaku.GameServer.Draws;

/// <summary>
/// Picks the units in parcels at random. Except for boxes, it first picks a category by its weight, then any of its units with equal chance.
/// <c>GachaOddsCalculator</c> works out the odds that players see, by the same rules.
/// </summary>
internal sealed class DrawPool(GachaListResponse rows, Random random)
{
    public ulong[] DrawFromCategories(int gasha, int count) => DrawUnits(
        count,
        rows.m_gasha_category!.Where(row => row.gasha_id == gasha).Select(row => (row.gasha_category_id, row.weight)),
        id => rows.m_gasha_lottery!.Where(row => row.gasha_category_id == id).Select(row => row.unit_id));

    /// <summary>Picks the units for a step of a step-up parcel. A step can guarantee that some of them come from better categories.</summary>
    public ulong[] DrawForStep(M_GashaStep step, int count) =>
        [.. DrawForStep(step, count - step.fixed_num, isFixed: false), .. DrawForStep(step, step.fixed_num, isFixed: true)];

    public ulong[] DrawForStampStep(M_GashaStamp? stamp, int gasha, int count)
    {
        var promised = stamp?.fixed_num ?? 0;
        return
        [
            .. DrawFromCategories(gasha, count - promised),
            .. DrawUnits(
                promised,
                rows.m_gasha_stamp_fixed_category!.Where(row => row.gasha_stamp_id == stamp?.gasha_stamp_id)
                    .Select(row => (row.gasha_stamp_fixed_category_id, row.weight)),
                id => rows.m_gasha_stamp_lottery!.Where(row => row.gasha_stamp_fixed_category_id == id).Select(row => row.unit_id)),
        ];
    }

    /// <summary>
    /// Picks one of the units that are left in a box, or returns null if it is empty. A box can hold several copies of a unit, and each copy has the
    /// same chance.
    /// </summary>
    public M_GashaBox? DrawFromBox(IEnumerable<(M_GashaBox Row, int Left)> box)
    {
        var copies = box.SelectMany(part => Enumerable.Repeat(part.Row, part.Left)).ToArray();
        return copies.Length == 0 ? null : copies[random.Next(copies.Length)];
    }

    private ulong[] DrawForStep(M_GashaStep step, int count, bool isFixed) => DrawUnits(
        count,
        rows.m_gasha_step_category!.Where(row => row.gasha_step_id == step.gasha_step_id && row.fixed_flag == isFixed)
            .Select(row => (row.gasha_step_category_id, row.weight)),
        id => rows.m_gasha_step_lottery!.Where(row => row.gasha_step_category_id == id).Select(row => row.unit_id));

    private ulong[] DrawUnits(int count, IEnumerable<(int Id, int Weight)> categories, Func<int, IEnumerable<ulong>> unitsOf)
    {
        var parts = categories.Select(category => (Units: unitsOf(category.Id).ToArray(), category.Weight))
            .Where(part => part.Units.Length > 0).ToArray();
        return parts.Length == 0 ? [] : [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => DrawOne(parts))];
    }

    private ulong DrawOne((ulong[] Units, int Weight)[] parts)
    {
        var lot = random.Next(parts.Sum(part => part.Weight));
        var drawn = parts.First(part => (lot -= part.Weight) < 0).Units;
        return drawn[random.Next(drawn.Length)];
    }
}
