using Rokkaku.GameServer.Battles;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Rankings;

/// <summary>The ranking of players by their best scores in a score attack.</summary>
internal static class ScoreRanking
{
    private const int TopRowCount = 100;
    private const int AroundRowCount = 5;

    /// <summary>Enters a score into the ranking if it is the player's best, in the same transaction as the battle's other changes.</summary>
    public static void Enter(FinishedBattle battle, Contest contest) =>
        battle.Call.AddDatabaseChange(connection => Scores.Enter(connection, contest, MakeRankingRow(battle)));

    /// <summary>
    /// Returns the contest in which a battle began, or null. A battle that ends after its contest still counts for it, until the places are final.
    /// </summary>
    public static Contest? FindContestOfBattle(FinishedBattle battle)
    {
        var (now, began) = (UnixTime.SecondsOf(battle.Call.JapanNow), UnixTime.SecondsOf(battle.StartTime));
        return Array.Find(FindAllContests(battle.Call), contest =>
            contest.Card.Id == battle.Card.Id && contest.Start <= began && began <= contest.End && contest.StatusAt(now) != RankingStatus.Result);
    }

    /// <summary>Returns the latest ranking and the one before it.</summary>
    public static (RankingInfo Latest, RankingInfo Before) ReadLatestRankings(Call call)
    {
        var contests = FindAllContests(call);
        return (ReadRanking(call, contests.ElementAtOrDefault(0)), ReadRanking(call, contests.ElementAtOrDefault(1)));
    }

    /// <summary>Pays the player's prizes for contests whose places have become final, and returns the player's places in them.</summary>
    public static ScoreAttackRankingInfo[] PayEndedContests(Call call)
    {
        var paidOutContests = call.Player.GetTable<PaidOutContest>("settled_ranking");
        var results = new List<ScoreAttackRankingInfo>();
        var now = UnixTime.SecondsOf(call.JapanNow);
        var contests = FindAllContests(call).ToLookup(contest => contest.StatusAt(now) == RankingStatus.Result);
        // The places of these contests aren't final yet. If a prize was paid already, the clock was ahead at that time. Marks the payment as early,
        // so that the prize is paid again once the places are final. This is done only once for each contest.
        foreach (var contest in contests[false].Where(contest => paidOutContests.Find(row => row.IsFor(contest) && row.was_early) is null))
            paidOutContests.FindToChange(row => row.IsFor(contest))?.was_early = true;
        foreach (var contest in contests[true])
        {
            if (paidOutContests.Find(row => row.IsFor(contest) && !row.was_early) is not null || RankOf(call, contest) is not { } place) continue;
            paidOutContests.Add(new PaidOutContest { story_card_id = contest.Card.Id, start = contest.Start });
            GivePrize(call, contest.Card, place);
            FriendScoreRanking.GiveTotalScoreRewards(call, contest);
            results.Add(new ScoreAttackRankingInfo { ranking = place, story_card_info = DescribeCard(contest.Card) });
        }

        return [.. results];
    }

    private static Contest[] FindAllContests(Call call) =>
        Contest.FindCurrentAndPast(call.Server.Master.Data.StoryCardDatabase, UnixTime.SecondsOf(call.JapanNow));

    /// <summary>
    /// Pays the prize for a place. The rows of the reward table go from the best place down, and the first one that includes the place counts.
    /// </summary>
    private static void GivePrize(Call call, StoryCardInfo card, int place)
    {
        var tier = Array.Find(ListRewardsOfCard(call, card), row => place <= row.Param1);
        foreach (var reward in tier is null ? [] : new[] { tier.RewardId1, tier.RewardId2, tier.RewardId3 }) Rewards.Give(call, reward);
    }

    private static M_ScoreAttackRanking[] ListRewardsOfCard(Call call, StoryCardInfo card) =>
        Array.FindAll(call.Server.Master.RankingRewards, row => card.GetMissionMass(row.MissionId) >= 0);

    private static int? RankOf(Call call, Contest contest) => call.Server.SqlDatabase.Read(connection =>
    {
        var scores = new Scores(connection, contest);
        return scores.Find<RankingList>(call.PlayerId) is { } own ? scores.RankOf(own) : (int?)null;
    });

    private static RankingInfo ReadRanking(Call call, Contest? contest)
    {
        if (contest is null)
            return new RankingInfo
            {
                ranking_status = RankingStatus.None,
                story_card_info = new RankingCardInfo(),
                player_ranking = new PlayerRanking(),
            };
        var info = RecordSerializer.Read<RankingCardInfo>(RecordSerializer.Write(contest.Card))!;
        info.m_score_attack_ranking = ListRewardsOfCard(call, contest.Card);
        info.m_score_attack_follow_ranking = FriendScoreRanking.ListRewardsOfCard(call, contest.Card);
        var ranking = new RankingInfo
        {
            ranking_status = contest.StatusAt(UnixTime.SecondsOf(call.JapanNow)),
            story_card_info = info,
            follow_ranking_list = FriendScoreRanking.ReadRanking(call, contest),
        };
        call.Server.SqlDatabase.Read(connection => ReadPlacesIntoRanking(ranking, new Scores(connection, contest), call.PlayerId));
        return ranking;
    }

    private static RankingInfo ReadPlacesIntoRanking(RankingInfo ranking, Scores scores, long player)
    {
        var own = scores.Find<RankingList>(player);
        ranking.ranking_list = scores.ReadTop(TopRowCount);
        ranking.around_ranking_list = own is null ? null : scores.ReadAround(own, AroundRowCount);
        ranking.player_ranking = new PlayerRanking
        {
            highest_score = own?.highest_score ?? 0,
            ranking = ranking.around_ranking_list?.First(row => row.public_id == player).ranking ?? 0,
            follow_ranking = ranking.follow_ranking_list.First(row => row.public_id == player).ranking,
            leader_unit_id = own?.leader_unit_id ?? 0,
            sub_unit_id = own?.sub_unit_id ?? 0,
            entry_flag = own is not null,
        };
        return ranking;
    }

    private static RankingList MakeRankingRow(FinishedBattle battle)
    {
        var player = battle.Player.Player;
        return new RankingList
        {
            public_id = battle.Call.PlayerId,
            player_name = player.player_name,
            mansion_level = player.mansion_level,
            equip_badge_id = player.equip_badge_id,
            unit_id = battle.Player.FavouriteUnit.unit_id,
            leader_unit_id = battle.LeaderUnitId,
            sub_unit_id = battle.SubUnitId,
            highest_score = battle.ResultRequest.score,
            like = player.like,
        };
    }

    private static ScoreAttackRankingInfo.StoryCardInfo DescribeCard(StoryCardInfo card) => new()
    {
        StoryCardId = card.Id,
        Text = card.Text,
        BannerNameId = card.BannerNameId,
        BackgroundNameId = card.BackgroundNameId,
    };
}
