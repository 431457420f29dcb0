/*
 * Sends the recurring calls of a running session, the date and interval checks and the two
 * tutorial reports, and spreads the answers over the static state of WebApiManager and AppClient.
 * A Start method takes a request, fills in its field if it has one, and posts it; ApiBase later
 * reads the reply and calls Merge if the status is 200. The date and interval replies start many
 * counters at the client's present values, so that a field the server leaves out changes nothing.
 * The tutorial calls have no Merge of their own, so their replies change only the envelope values.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The requests that keep a running session fresh and tell how far its player has been guided.</summary>
public sealed partial class WebApiManager
{
    /// <summary>
    /// Looks up the interval request without sending one, and is null when Find has none.
    /// </summary>
    public static ApiInterval? GetApiInterval => Find<ApiInterval>();

    public static ApiDate StartApiDate() => Send<ApiDate>();

    public static ApiInterval StartApiInterval() => Send<ApiInterval>();

    public static ApiTutorialProgress StartApiTutorialProgress(int progress)
    {
        var request = Request<ApiTutorialProgress>();
        // The request object is its own body, so the number has to be in place before Post.
        request.tutorial_progress = progress;
        request.Post();
        return request;
    }

    public static ApiTutorialSpot StartApiTutorialSpot(ulong spot)
    {
        var request = Request<ApiTutorialSpot>();
        request.tutorial_spot = spot;
        request.Post();
        return request;
    }

    /// <summary>Failures are silent: whoever asks tries again.</summary>
    public class QuietResponse : ResponseBase
    {
        /// <summary>
        /// A value here, even None, goes before the reaction that the status would give, so a
        /// refusal opens no dialog and is not sent again.
        /// </summary>
        internal override WebApiReact? React => WebApiReact.None;
    }

    public sealed class ApiDate : ApiBase<ApiDate.DateResponse>
    {
        public override void Post() => Post("api/base/date.json");

        protected override void Merge(DateResponse reply)
        {
            // box_count does not start from the present value, so the hash decides: without this
            // check a reply that leaves both out would set the known count to 0.
            if (reply.box_hash is { Length: > 0 }) PresentBoxCount = reply.box_count;
            ChallengeClearCount = reply.challenge_count;
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (reply.daily_challenge_info, reply.weekly_challenge_info, reply.event_challenge_info);
            LoginDaysCount = reply.u_login?.login_cnt ?? LoginDaysCount;
            LoadLoginBonus(reply.m_login_bonus, true, false);
            (LikeCount, AddApproachCount, AddExploreCountNum) = (reply.like, reply.add_approach_count, reply.add_explore_count_num);
            // The flag is saved when the reply raises it and then read back, so a false in the
            // reply does not lower it here.
            if (reply.passport_update_flag) SavePassportUpdateFlag();
            PassportUpdateFlag = LoadPassportUpdateFlag();
            AppClient.LoadPlayer(reply.u_player, true);
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
            if (reply.u_approach_count is not null) setApproachCount(reply.u_approach_count, true);
        }

        public sealed class DateResponse : QuietResponse
        {
            public int this_month_charge;
            public string? box_hash;
            public int box_count;
            /// <summary>
            /// Read from the client when Receive builds the reply, not when the request goes out,
            /// so a change made while waiting is kept.
            /// </summary>
            public int challenge_count = ChallengeClearCount;
            public int like = LikeCount;
            public int add_approach_count = AddApproachCount;
            public int add_explore_count_num = AddExploreCountNum;
            public bool passport_update_flag;
            public U_Player? u_player;
            public U_Login? u_login;
            public ChallengeCountInfo? daily_challenge_info = DailyChallengeInfo;
            public ChallengeCountInfo? weekly_challenge_info = WeeklyChallengeInfo;
            public ChallengeCountInfo? event_challenge_info = EventChallengeInfo;
            public M_LoginBonus[]? m_login_bonus;
            public U_ApproachCount[]? u_approach_count;
        }
    }

    public sealed class ApiInterval : ApiBase<ApiInterval.IntervalResponse>
    {
        public override void Post() => Post("api/base/interval.json");

        protected override void Merge(IntervalResponse reply)
        {
            if (reply.box_hash is { Length: > 0 }) PresentBoxCount = reply.box_count;
            (GoodsCampaignRewardCount, ExploreCount) = (reply.goods_promotion_reward_count, reply.explore_count);
            var closed = new DateTime(2000, 1, 1);
            // 2000-01-01 is the mark for no photo date: a result equal to it becomes MinValue,
            // which closes photos, while a date such as 2030-01-01 becomes the limit as it is.
            PhotoLimitDate = DateText.Parse(reply.photo_ed_date, closed) is var limit && limit == closed ? DateTime.MinValue : limit;
            IsPhotoOpen = PhotoLimitDate != DateTime.MinValue;
            GuestPlayer = reply.u_visit_player;
            // Type 1 hangs in both places, 2 only at home and 3 only in the shop; a reply without
            // banners empties both lists.
            HomeBanners = [.. (reply.m_banner ?? []).Where(b => b.banner_type is 1 or 2)];
            ShopBanners = [.. (reply.m_banner ?? []).Where(b => b.banner_type is 1 or 3)];
            if (reply.u_room is not null) AppClient.LoadCharacterRoom(reply.u_room);
            (ScoreAttackRankingPopup, ForceNewsIdTable) = (reply.score_attack_ranking_info, reply.force_news_ids);
        }

        public sealed class IntervalResponse : QuietResponse
        {
            public string? box_hash;
            public int box_count;
            public int goods_promotion_reward_count = GoodsCampaignRewardCount;
            public int explore_count = ExploreCount;
            public string? photo_ed_date;
            public U_Room[]? u_room;
            public U_VisitPlayer? u_visit_player;
            public M_Banner[]? m_banner;
            public ScoreAttackRankingInfo[]? score_attack_ranking_info;
            public ForceNewsIds[]? force_news_ids;
        }
    }

    public sealed class ApiTutorialProgress : ApiBase<QuietResponse>
    {
        public int tutorial_progress;

        public override void Post() => Post("api/tutorial/progress.json");
    }

    public sealed class ApiTutorialSpot : ApiBase<QuietResponse>
    {
        public ulong tutorial_spot;

        public override void Post() => Post("api/tutorial/spot.json");
    }
}
