/*
 * Holds the mission, parameters and rewards that M_ScoreAttackRanking and
 * M_ScoreAttackFollowRanking share.
 */
namespace Rokkaku.Rules.Wire.Rankings;

public class ScoreAttackRankingBase
{
    public int MissionId;
    public string? Description;
    public long Param1, Param2, Param3, Param4, Param5;
    public int RewardId1, RewardId2, RewardId3;
}
