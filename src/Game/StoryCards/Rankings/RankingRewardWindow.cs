using System.Globalization;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>Lists the prizes for the places of a contest, or for the total score of the player and the followed players.</summary>
public sealed class RankingRewardWindow : ModalWindow
{
    public RankingInfo Ranking { get; set; } = new();

    public bool IsForFriends { get; set; }

    /// <summary>Returns the prizes of a contest in the order of the window's list. Those for the total score begin with the lowest goal.</summary>
    internal static ScoreAttackRankingBase[] TiersOf(RankingInfo ranking, bool isFollow) => isFollow
        ? [.. (ranking.story_card_info?.m_score_attack_follow_ranking ?? []).Reverse()]
        : ranking.story_card_info?.m_score_attack_ranking ?? [];

    protected override void OnOpening()
    {
        var showsTotal = IsForFriends && Features.IsEnableNewFollowRankingReward;
        Node.ShowPart("Mine", !showsTotal);
        Node.ShowPart("Together", showsTotal);
        Node.SetText("Together/Title", AppText.Common("RankingTogether"));
        Node.SetText("FollowScore", Ranking.TotalFollowScore.ToString("N0", CultureInfo.InvariantCulture));
        if (Ranking.player_ranking is { } own) Node.FindDeep("Mine")?.Get<RankingBanner>()?.ShowOwn(own, IsForFriends);
        new RowList<(int Row, ScoreAttackRankingBase Tier)>(Node.FindDeep("List"), "RankingRewardBanner", FillRow)
            .Show([.. TiersOf(Ranking, IsForFriends).Index()]);
    }

    /// <summary>Fills a row with its prizes. The first three rows are numbered, whatever places or goals they stand for.</summary>
    private static void FillRow(Node row, (int Row, ScoreAttackRankingBase Tier) each)
    {
        row.SetPicture("Medal", each.Row < 3 ? "floor_plate_won" : "floor_plate");
        row.SetText("Number", each.Row < 3 ? (each.Row + 1).ToString(CultureInfo.InvariantCulture) : "");
        row.SetText("Title", each.Tier.Description);
        int[] rewards = [each.Tier.RewardId1, each.Tier.RewardId2, each.Tier.RewardId3];
        foreach (var (i, id) in rewards.Index())
        {
            var reward = id < 1 ? null : ResourceManager.RewardDatabase.GetReward(id);
            var place = row.FindByPath($"Reward{i + 1}");
            place?.SetActive(reward is not null);
            place?.SetRewardIcon("Icon", reward);
            place?.SetText("Count", AppText.Common("ScoreAttackRewardCount", (reward?.Num ?? 0).ToString("N0", CultureInfo.InvariantCulture)));
        }
    }
}
