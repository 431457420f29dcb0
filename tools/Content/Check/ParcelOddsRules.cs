/*
 * Calculates the odds of each draw with GachaDatabase and GachaOddsCalculator, then compares
 * marked prizes with unmarked ones. A draw that marks nothing passes.
 */
namespace Rokkaku.Content.Check;

/// <summary>Checks that the characters that a draw marks with <c>pickup_flag</c> are likelier than the others of their rarity.</summary>
internal sealed class ParcelOddsRules(TableFiles files) : TableRules(files)
{
    /// <summary>The smallest difference, in percent, that players can see in the list of odds.</summary>
    private const float VisibleDifference = 0.001f;

    public override void Check()
    {
        var rows = new GachaListResponse
        {
            m_gasha_box = Tables.m_gasha_box,
            m_gasha_category = Tables.m_gasha_category,
            m_gasha_lottery = Tables.m_gasha_lottery,
            m_gasha_stamp_fixed_category = Tables.m_gasha_stamp_fixed_category,
            m_gasha_stamp_lottery = Tables.m_gasha_stamp_lottery,
            m_gasha_step_category = Tables.m_gasha_step_category,
            m_gasha_step_lottery = Tables.m_gasha_step_lottery,
        };
        // The prizes of all draws are set up once from the rows, before the loop asks for those of
        // each draw.
        var draws = new GachaDatabase();
        draws.SetupPrize(rows);
        foreach (var draw in Tables.m_gasha ?? [])
        {
            var odds = GachaOddsCalculator.CalculateOdds(
                new GachaInfo(draw), draws.GetPrizeAll(draw.gasha_id), rows, id => Array.Find(Tables.m_unit ?? [], unit => unit.UnitId == id));
            // Prizes compete only within the same fixed slot, step, stamp and rarity, so a marked
            // unit isn't measured against odds from another step.
            foreach (var rivals in odds.GroupBy(static prize => (prize.IsFixed, prize.StepId, prize.StampId, prize.unit_rarity)))
                CheckMarks(draw, rivals.ToLookup(static prize => prize.PickupFlag));
        }
    }

    private void CheckMarks(M_Gasha draw, ILookup<bool, PrizeInfo> prizesByMark)
    {
        // If every prize of the group is marked, this is 0.
        var usual = prizesByMark[false].Select(static prize => prize.rate).DefaultIfEmpty().Max();
        foreach (var marked in prizesByMark[true])
        {
            // With others at up to 0.5%, a marked unit at 0.5005% is reported and one at 0.502%
            // passes.
            Expect(marked.rate >= usual + VisibleDifference, draw, nameof(draw.gasha_id),
                $"better odds for unit {marked.UnitId}, which pickup_flag marks: it has {marked.rate:0.###}%, others of its rarity up to {usual:0.###}%");
        }
    }
}
