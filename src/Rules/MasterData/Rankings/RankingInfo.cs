namespace Rokkaku.Rules.MasterData.Rankings;

/// <summary>The ranking of a score attack.</summary>
public class RankingInfo
{
    public RankingStatus ranking_status;
    public RankingCardInfo? story_card_info;
    public PlayerRanking? player_ranking;
    public RankingList[] ranking_list = [];

    /// <summary>The part of the ranking around the player's own place; null until the player has taken part.</summary>
    public AroundRankingList[]? around_ranking_list;
    public FollowRankingList[] follow_ranking_list = [];

    public bool IsActive => ranking_status is RankingStatus.Open or RankingStatus.Closed or RankingStatus.Result;

    public ulong TotalFollowScore =>
        (follow_ranking_list ?? []).Aggregate(0UL, (sum, player) => sum + player.highest_score);
}
