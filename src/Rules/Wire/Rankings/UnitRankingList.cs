/*
 * Holds one place in a ranking and the two unit ids that take it. One constructor leaves the
 * numbers at 0, the other sets all three.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class UnitRankingList
{
    public int ranking;
    public ulong unit_id1;
    public ulong unit_id2;

    public UnitRankingList()
    {
    }

    public UnitRankingList(int ranking, ulong unit_id1, ulong unit_id2)
    {
        this.ranking = ranking;
        this.unit_id1 = unit_id1;
        this.unit_id2 = unit_id2;
    }
}
