/*
 * Adds the ranking's own id to the fields of ScoreAttackRankingBase.
 */
namespace Rokkaku.Rules.Wire;

public class M_ScoreAttackRanking : ScoreAttackRankingBase
{
    public int ScoreAttackRankingId;
}
