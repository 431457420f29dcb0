/*
 * Adds no fields to RankingList, but gives this list its own type.
 */
namespace Rokkaku.Rules.Wire;

public class AroundRankingList : RankingList
{
}
