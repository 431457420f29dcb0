/*
 * Extends the RankingList of this namespace by an entry_flag.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class FollowRankingList : RankingList
{
    public bool entry_flag;
}
