using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>A score attack card with the rewards of its rankings.</summary>
public class RankingCardInfo : StoryCardInfo
{
    public M_ScoreAttackRanking[] m_score_attack_ranking = [];
    public M_ScoreAttackFollowRanking[] m_score_attack_follow_ranking = [];
}
