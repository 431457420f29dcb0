using Rokkaku.GameServer.Friends;

namespace Rokkaku.GameServer.Rankings;

/// <summary>
/// The ranking of a score attack among friends: the player and everybody whom the player follows. If the player has taken part, the sum of all
/// scores in the ranking earns rewards.
/// </summary>
internal static class FriendScoreRanking
{
    /// <summary>Returns the ranking, the best first. Friends who haven't taken part count with 0 points.</summary>
    public static FollowRankingList[] ReadRanking(Call call, Contest contest)
    {
        var profiles = new Profiles(call);
        var rows = Follows.FollowedPlayersOf(call).Append(call.PlayerId)
            .Select(player => FindRankingRow(call, contest, player) ?? MakeRowWithoutScore(profiles.ReadProfile(player)))
            .OfType<FollowRankingList>().OrderByDescending(row => row.highest_score).ThenBy(row => row.public_id).ToArray();
        foreach (var row in rows) row.ranking = rows.Count(other => other.highest_score > row.highest_score) + 1;
        return rows;
    }

    /// <summary>Returns the rewards, the highest goal first, as the client expects them.</summary>
    public static M_ScoreAttackFollowRanking[] ListRewardsOfCard(Call call, StoryCardInfo card) =>
        [.. call.Server.Master.FriendTotalScoreRewards.Where(row => card.GetMissionMass(row.MissionId) >= 0).Reverse()];

    public static void GiveTotalScoreRewards(Call call, Contest contest)
    {
        var total = (ulong)ReadRanking(call, contest).Sum(row => (decimal)row.highest_score);
        foreach (var goal in ListRewardsOfCard(call, contest.Card).Where(goal => (ulong)goal.Param1 <= total))
        {
            foreach (var reward in new[] { goal.RewardId1, goal.RewardId2, goal.RewardId3 }) Rewards.Give(call, reward);
        }
    }

    private static FollowRankingList? FindRankingRow(Call call, Contest contest, long player)
    {
        var row = call.Server.SqlDatabase.Read(connection => new Scores(connection, contest).Find<FollowRankingList>(player));
        row?.entry_flag = true;
        return row;
    }

    private static FollowRankingList? MakeRowWithoutScore(VisitPlayer? player) => player is null ? null : new()
    {
        public_id = player.public_id,
        player_name = player.player_name,
        mansion_level = player.mansion_level,
        equip_badge_id = player.equip_badge_id,
        unit_id = player.unit_id,
        like = player.like,
    };
}
