using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The requests that bring the game from its start to a running session, and keep that fresh.</summary>
public sealed partial class WebApiManager
{
    public static bool IsAuthBusy => Find<ApiAuth>() is { IsBusy: true };

    public static ApiInterval? GetApiInterval => Find<ApiInterval>();

    public static ApiStart StartApiStart() => Send<ApiStart>();

    public static ApiAuth StartApiAuth() => Send<ApiAuth>();

    public static ApiRegist StartApiRegist() => Send<ApiRegist>();

    public static ApiPlayer StartApiPlayer() => Send<ApiPlayer>();

    public static ApiDate StartApiDate() => Send<ApiDate>();

    public static ApiInterval StartApiInterval() => Send<ApiInterval>();

    public static ApiMaster StartApiMaster(bool get_all)
    {
        if (get_all) MasterLastUpdated = DefaultMasterLastUpdated;
        return Send<ApiMaster>();
    }

    public static ApiTutorialProgress StartApiTutorialProgress(int progress)
    {
        var request = Request<ApiTutorialProgress>();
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

    private static T Send<T>() where T : ApiBase, new()
    {
        var request = Request<T>();
        request.Post();
        return request;
    }

    public sealed class ApiStart : ApiBase<ResponseBase>
    {
        public override void Post() => Post("api/base/start.json");
    }

    public sealed class ApiAuth : ApiBase<ApiAuth.AuthResponse>
    {
        public int hkey;

        public override void Post()
        {
            hkey = 0;
            Post("api/base/auth.json");
        }

        protected override void Merge(AuthResponse reply) => PublicId = AppClient.AppOptions.PublicId = reply.public_id;

        public sealed class AuthResponse : ResponseBase
        {
            public long public_id;

            public override IEnumerator<Wait?> OnError(Action<WebApiReact> react)
            {
                // At the title an unknown install is a new player, not an error.
                react(status_code == 432 && error_code == 1 && IsAtTitle ? WebApiReact.None : WebApiReact.PopupDialog);
                yield break;
            }
        }
    }

    public sealed class ApiRegist : ApiBase<ResponseBase>
    {
        public string player_name = "";

        /// <summary>Sends nothing without a name; the status is 0 then.</summary>
        public override void Post()
        {
            Forget();
            player_name = ResourceManager.PlayerData.Name ?? "";
            if (player_name != "") Post("api/base/regist.json");
        }

        protected override void Merge(ResponseBase reply)
        {
            if (AppClient.AppOptions.TutorialStep > 1) AppClient.AppOptions.TutorialStep = 1;
        }
    }

    public sealed class ApiMaster : ApiBase<ApiMaster.MasterTables>
    {
        public override void Post() => Post("api/base/master.json");

        protected override void Merge(MasterTables reply)
        {
            var tables = reply.Tables;
            if (MasterLastUpdated == DefaultMasterLastUpdated || MasterResponse is null) MasterResponse = tables;
            else MasterResponse.Merge(tables);
            (MasterLastUpdated, MasterOpDate) = (tables.master_last_updated, tables.master_op_date);
            AssetBundleVersion = long.TryParse(tables.asset_bundle_version, out var version) ? version : 0;
            var options = AppClient.AppOptions;
            IsReboot = tables.is_reboot || options.TitleBGAsset != tables.title_template_dn;
            TitleTemplateIdentifier = options.TitleBGAsset = tables.title_template_dn;
            (MansionTemplateIdentifier, IsShopOpen) = (tables.bg_template_dn, tables.is_shop_open);
            options.Save();
        }

        public sealed class MasterTables : ResponseBase
        {
            public MasterReply Tables { get; private set; } = new();

            internal override void Read(byte[] json, string url)
            {
                base.Read(json, url);
                if (status_code == 200) JsonFields.ReadInto(Tables, json);
            }
        }
    }

    public sealed class ApiPlayer : ApiBase<ApiPlayer.PlayerRows>
    {
        public override void Post() => Post("api/base/player.json");

        protected override void Merge(PlayerRows reply)
        {
            var rows = reply.Rows;
            (TransferCode, ChallengeClearCount, GoodsCampaignRewardCount) = (rows.transfer_code, rows.challenge_count, rows.goods_promotion_reward_count);
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (rows.daily_challenge_info, rows.weekly_challenge_info ?? new(), rows.event_challenge_info);
            EventShopLimitFlag = rows.event_shop_limit_flag;
            CurrentParty = new PartyInfo(rows.party_info ?? new PartyInfo());
            TakeTutorial(rows.u_player);
            ExploreInfoTable = rows.explore_info;
        }

        private static void TakeTutorial(U_Player? player)
        {
            var options = AppClient.AppOptions;
            if (player is null) return;
            if (player.tutorial_progress != 0) options.TutorialStep = player.tutorial_progress;
            else
            {
                if (options.TutorialStep == 0) options.TutorialStep = 9999;
                StartApiTutorialProgress(options.TutorialStep);
            }
            AppClient.SpotTutorial.flags = player.tutorial_spot;
        }

        /// <summary>The rows stand in a record of their own, which the server shares.</summary>
        public sealed class PlayerRows : ResponseBase
        {
            public PlayerSnapshot Rows { get; private set; } = new();

            internal override void Read(byte[] json, string url)
            {
                base.Read(json, url);
                JsonFields.ReadInto(Rows, json);
            }
        }
    }

    /// <summary>Failures are silent: whoever asks tries again.</summary>
    public class QuietResponse : ResponseBase
    {
        public override IEnumerator<Wait?> OnError(Action<WebApiReact> react)
        {
            react(WebApiReact.None);
            yield break;
        }
    }

    public sealed class ApiDate : ApiBase<ApiDate.DateResponse>
    {
        public override void Post() => Post("api/base/date.json");

        protected override void Merge(DateResponse reply)
        {
            if (reply.box_hash is { Length: > 0 }) PresentBoxCount = reply.box_count;
            ChallengeClearCount = reply.challenge_count;
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (reply.daily_challenge_info, reply.weekly_challenge_info, reply.event_challenge_info);
            LoginDaysCount = reply.u_login?.login_cnt ?? LoginDaysCount;
            LoadLoginBonus(reply.m_login_bonus, true, false);
            (LikeCount, AddApproachCount, AddExploreCountNum) = (reply.like, reply.add_approach_count, reply.add_explore_count_num);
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
            PhotoLimitDate = DateText.Parse(reply.photo_ed_date, closed) is var limit && limit == closed ? DateTime.MinValue : limit;
            IsPhotoOpen = PhotoLimitDate != DateTime.MinValue;
            GuestPlayer = reply.u_visit_player;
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
