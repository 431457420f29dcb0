/*
 * Brings up a session: authorizes or registers the player, fetches the master data and loads the
 * player's rows. The Start methods go through Send, which takes a request by its type and posts
 * it; ApiBase then reads the reply and calls Merge on status 200. Master and player replies are
 * read twice from the same bytes, once for the envelope and once into a record of their own,
 * MasterReply or PlayerSnapshot. Merging the player may itself send a request, since a tutorial
 * step that the server lacks is reported from there.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The requests that bring the game from its start to a running session.</summary>
public sealed partial class WebApiManager
{
    /// <summary>
    /// False also when no auth request is found.
    /// </summary>
    public static bool IsAuthBusy => Find<ApiAuth>() is { IsBusy: true };

    public static ApiStart StartApiStart() => Send<ApiStart>();

    public static ApiAuth StartApiAuth() => Send<ApiAuth>();

    public static ApiRegist StartApiRegist() => Send<ApiRegist>();

    public static ApiPlayer StartApiPlayer() => Send<ApiPlayer>();

    public static ApiMaster StartApiMaster(bool get_all)
    {
        // Going back to the default date makes Merge replace the tables instead of adding to them.
        // It stays so until a good reply brings a new date, so after a failure the next call
        // starts from the default too.
        if (get_all) MasterLastUpdated = DefaultMasterLastUpdated;
        return Send<ApiMaster>();
    }

    private static T Send<T>() where T : ApiCall, IPosts, new()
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

        /// <summary>
        /// IsAuthorized needs this id, together with a cookie.
        /// </summary>
        protected override void Merge(AuthResponse reply) => PublicId = AppClient.AppOptions.PublicId = reply.public_id;

        public sealed class AuthResponse : ResponseBase
        {
            public long public_id;

            // At the title an unknown install is a new player, not an error.
            internal override WebApiReact? React => status_code == 432 && error_code == 1 && IsAtTitle ? WebApiReact.None : WebApiReact.PopupDialog;
        }
    }

    public sealed class ApiRegist : ApiBase<ResponseBase>
    {
        public string player_name = "";

        /// <summary>Sends nothing without a name; the status is 0 then.</summary>
        public override void Post()
        {
            // Has to come before the name is checked: if nothing is sent, an earlier reply would
            // otherwise still show its status.
            Forget();
            player_name = ResourceManager.PlayerData.Name ?? "";
            if (player_name != "") Post("api/base/regist.json");
        }

        protected override void Merge(ResponseBase reply)
        {
            // Registering takes a step beyond 1 back to 1, so 5 becomes 1, while 0 and 1 stay.
            if (AppClient.AppOptions.TutorialStep > 1) AppClient.AppOptions.TutorialStep = 1;
        }
    }

    public sealed class ApiMaster : ApiBase<ApiMaster.MasterTables>
    {
        public override void Post() => Post("api/base/master.json");

        protected override void Merge(MasterTables reply)
        {
            var tables = reply.Tables;
            // Must be decided before MasterLastUpdated is overwritten below, for the old date
            // tells whether the tables are to be replaced as a whole.
            if (MasterLastUpdated == DefaultMasterLastUpdated || MasterResponse is null) MasterResponse = tables;
            else MasterResponse.Merge(tables);
            (MasterLastUpdated, MasterOpDate) = (tables.master_last_updated, tables.master_op_date);
            AssetBundleVersion = long.TryParse(tables.asset_bundle_version, out var version) ? version : 0;
            var options = AppClient.AppOptions;
            // Compared before the options take the new title, or the two would always be equal; a
            // changed title asks for a reboot even if the server does not.
            IsReboot = tables.is_reboot || options.TitleBGAsset != tables.title_template_dn;
            TitleTemplateIdentifier = options.TitleBGAsset = tables.title_template_dn;
            (MansionTemplateIdentifier, IsShopOpen) = (tables.bg_template_dn, tables.is_shop_open);
            options.Save();
        }

        public sealed class MasterTables : ResponseBase
        {
            public MasterReply Tables { get; private set; } = new();

            internal override void Read(byte[] json)
            {
                base.Read(json);
                // After a refusal Tables stays as it was created, and Merge does not run.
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
            // A step known to the server wins over the local one. If the server has 0, the local
            // step is kept and reported: 3 is sent as 3, and 0 first becomes 9999.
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

            internal override void Read(byte[] json)
            {
                base.Read(json);
                JsonFields.ReadInto(Rows, json);
            }
        }
    }
}
