/*
 * Adds ScoreAttackFollowRankingId to the mission and rewards in this namespace's
 * ScoreAttackRankingBase.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class M_ScoreAttackFollowRanking : ScoreAttackRankingBase
{
    public int ScoreAttackFollowRankingId;
}
