/*
 * Extends RankingList by an entry_flag, which is false until it is set.
 */
namespace Rokkaku.Rules.Wire;

public class FollowRankingList : RankingList
{
    public bool entry_flag;
}
