/*
 * Adds an id for the ranking among followed players to the fields of ScoreAttackRankingBase.
 */
namespace Rokkaku.Rules.Wire;

public class M_ScoreAttackFollowRanking : ScoreAttackRankingBase
{
    public int ScoreAttackFollowRankingId;
}
