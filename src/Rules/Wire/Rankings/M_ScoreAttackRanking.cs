/*
 * Adds ScoreAttackRankingId to the mission and rewards in this namespace's ScoreAttackRankingBase.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class M_ScoreAttackRanking : ScoreAttackRankingBase
{
    public int ScoreAttackRankingId;
}
