/*
 * Gives ranking rows a type of their own without adding a field to RankingList.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class AroundRankingList : RankingList
{
}
