namespace Rokkaku.Rules.MasterData.Rankings;

/// <summary>The story card of a score attack, with the rewards for its rankings.</summary>
public class RankingCardInfo : StoryCardInfo
{
    public M_ScoreAttackRanking[] m_score_attack_ranking = [];
    public M_ScoreAttackFollowRanking[] m_score_attack_follow_ranking = [];
}
