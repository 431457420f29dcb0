using Rokkaku.GameServer.Battles;
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Store;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Rankings;

/// <summary>The best scores of all players on the score attacks.</summary>
internal static class ScoreRanking
{
    private const int Top = 100;
    private const int Around = 5;
    private static readonly TimeSpan Announced = TimeSpan.FromDays(30);

    /// <summary>Puts a new best score into the ranking, together with all that the battle changes.</summary>
    public static void Enter(BattleEnd battle)
    {
        var (card, player, score) = (battle.Card.Id, battle.Call.PlayerId, (long)Math.Min(battle.Result.score, long.MaxValue));
        var profile = JsonFields.Write(ProfileOf(battle));
        battle.Call.Store(session => session.Run("INSERT OR REPLACE INTO score VALUES($1, $2, $3, $4)", card, player, score, profile));
    }

    /// <summary>The ranking that runs or, asked for the one before, that ended last.</summary>
    public static RankingInfo Show(Call call, bool isPrevious)
    {
        var now = UnixTime.SecondsOf(call.Now);
        var cards = call.World.Master.Data.StoryCardDatabase.GetCardAllByType(StoryCardType.ScoreAttack);
        var card = isPrevious ? Ended(cards, now).MaxBy(card => card.EndTime) : Array.Find(cards, card => card.IsOffered(now));
        return card is null
            ? new RankingInfo { ranking_status = RankingStatus.None, story_card_info = new RankingCardInfo(), player_ranking = new PlayerRanking() }
            : call.World.Store.Read(session => Show(session, call, card, isPrevious));
    }

    /// <summary>Tells a player once how a score attack has ended, and pays the place.</summary>
    public static ScoreAttackRankingInfo[] Settle(Call call)
    {
        var settled = call.Player.List<U_StoryCardSet>("settled_ranking");
        var results = new List<ScoreAttackRankingInfo>();
        foreach (var card in Ended(call.World.Master.Data.StoryCardDatabase.GetCardAllByType(StoryCardType.ScoreAttack), UnixTime.SecondsOf(call.Now)))
        {
            if (settled.Find(row => row.story_card_id == card.Id) is not null || RankOf(call, card.Id) is not { } rank)
                continue;
            settled.Add(new U_StoryCardSet { story_card_id = card.Id });
            Pay(call, card, rank);
            FollowRanking.Pay(call, card);
            results.Add(new ScoreAttackRankingInfo { ranking = rank, story_card_info = Describe(card) });
        }

        return [.. results];
    }

    private static IEnumerable<StoryCardInfo> Ended(StoryCardInfo[] cards, long now) =>
        cards.Where(card => card.EndTimeLocal < now && now < card.EndTimeLocal + Announced.TotalSeconds);

    /// <summary>The rows of the reward table go from the best place down; the first that reaches as far as the place pays.</summary>
    private static void Pay(Call call, StoryCardInfo card, int rank)
    {
        var tier = Array.Find(RewardsOf(call, card), row => rank <= row.Param1);
        foreach (var reward in tier is null ? [] : new[] { tier.RewardId1, tier.RewardId2, tier.RewardId3 })
            Rewards.Give(call, reward);
    }

    private static M_ScoreAttackRanking[] RewardsOf(Call call, StoryCardInfo card) =>
        Array.FindAll(call.World.Master.RankingRewards, row => card.GetMissionMass(row.MissionId) >= 0);

    private static int? RankOf(Call call, int card) => call.World.Store.Read(session => ScoreOf<RankingList>(session, card, call.PlayerId) is { } own
        ? RankOf(session, card, own.highest_score)
        : (int?)null);

    private static int RankOf(Session session, int card, ulong score) =>
        (int)session.Find<long>("SELECT COUNT(*) FROM score WHERE card = $1 AND score > $2", card, (long)score) + 1;

    internal static TRow? ScoreOf<TRow>(Session session, int card, long player)
        where TRow : RankingList =>
        session.Find<byte[]>("SELECT profile FROM score WHERE card = $1 AND player = $2", card, player) is { } text
            ? JsonFields.Read<TRow>(text)
            : null;

    private static RankingInfo Show(Session session, Call call, StoryCardInfo card, bool isPrevious)
    {
        var own = ScoreOf<RankingList>(session, card.Id, call.PlayerId);
        var rank = own is null ? 0 : RankOf(session, card.Id, own.highest_score);
        var info = JsonFields.Read<RankingCardInfo>(JsonFields.Write(card))!;
        info.m_score_attack_ranking = RewardsOf(call, card);
        info.m_score_attack_follow_ranking = FollowRanking.RewardsOf(call, card);
        var friends = FollowRanking.Show(call, card.Id);
        return new RankingInfo
        {
            ranking_status = isPrevious ? RankingStatus.Result : RankingStatus.Open,
            story_card_info = info,
            player_ranking = new PlayerRanking
            {
                highest_score = own?.highest_score ?? 0,
                ranking = rank,
                follow_ranking = friends.First(row => row.public_id == call.PlayerId).ranking,
                leader_unit_id = own?.leader_unit_id ?? 0,
                sub_unit_id = own?.sub_unit_id ?? 0,
                entry_flag = own is not null,
            },
            follow_ranking_list = friends,
            ranking_list = List<RankingList>(session, card.Id, 0, Top),
            around_ranking_list = List<AroundRankingList>(session, card.Id, Math.Max(0, rank - 1 - Around), (2 * Around) + 1),
        };
    }

    private static TRow[] List<TRow>(Session session, int card, int skipped, int count)
        where TRow : RankingList
    {
        var rows = session.Query(
            "SELECT profile FROM score WHERE card = $1 ORDER BY score DESC, player LIMIT $2 OFFSET $3",
            row => JsonFields.Read<TRow>(row.GetFieldValue<byte[]>(0))!,
            card, count, skipped);
        for (var i = 0; i < rows.Count; i++)
            rows[i].ranking = i > 0 && rows[i].highest_score == rows[i - 1].highest_score ? rows[i - 1].ranking : RankOf(session, card, rows[i].highest_score);
        return [.. rows];
    }

    private static RankingList ProfileOf(BattleEnd battle)
    {
        var player = battle.Rows.Player;
        return new RankingList
        {
            public_id = battle.Call.PlayerId,
            player_name = player.player_name,
            mansion_level = player.mansion_level,
            equip_badge_id = player.equip_badge_id,
            unit_id = battle.Rows.Favorite.unit_id,
            leader_unit_id = battle.Leader,
            sub_unit_id = battle.Sub,
            highest_score = battle.Result.score,
            like = player.like,
        };
    }

    private static ScoreAttackRankingInfo.StoryCardInfo Describe(StoryCardInfo card) => new()
    {
        StoryCardId = card.Id,
        Text = card.Text,
        BannerNameId = card.BannerNameId,
        BackgroundNameId = card.BackgroundNameId,
    };
}
