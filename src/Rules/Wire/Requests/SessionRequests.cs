namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Announces the client to the server. It is the first request after a start.</summary>
[ApiPath("api/base/start.json")]
public sealed class ApiStart : ApiRequest<ApiResponse>;

/// <summary>Creates the account of this installation.</summary>
[ApiPath("api/base/regist.json")]
public sealed class ApiRegist : ApiRequest<ApiResponse>
{
    public string player_name = "";

    public override bool HasRequiredFields => player_name != "";
}

/// <summary>Logs in the player of this installation.</summary>
[ApiPath("api/base/auth.json")]
public sealed class ApiAuth : ApiRequest<ApiAuth.Response>
{
    public int hkey;

    public sealed class Response : ApiResponse
    {
        public long public_id;
    }
}

/// <summary>Asks for the master tables: for all of them, or for what has changed since the date in the request's header.</summary>
[ApiPath("api/base/master.json")]
public sealed class ApiMaster : ApiRequest<MasterReply>;

/// <summary>Asks for the player's data.</summary>
[ApiPath("api/base/player.json")]
public sealed class ApiPlayer : ApiRequest<PlayerSnapshot>;

/// <summary>Starts the player's new day, if it hasn't begun yet, and asks for the login bonuses.</summary>
[ApiPath("api/base/date.json", HidesErrors = true)]
public sealed class ApiDate : ApiRequest<ApiDate.Response>
{
    public sealed class Response : ResponseWithChallengeCounts
    {
        public int this_month_charge;
        public string? box_hash;
        public int box_count;
        public int like;
        public int add_approach_count;
        public int add_explore_count_num;
        public bool passport_update_flag;
        public U_Player? u_player;
        public U_PrmRoom[]? u_prm_room;
        public U_Login? u_login;
        public M_LoginBonus[]? m_login_bonus;
        public U_ApproachCount[]? u_approach_count;
    }
}

/// <summary>Asks for news, visitors and rewards. The client usually sends it every 15 minutes.</summary>
[ApiPath("api/base/interval.json", HidesErrors = true)]
public sealed class ApiInterval : ApiRequest<ApiInterval.Response>
{
    public sealed class Response : ApiResponse
    {
        public string? box_hash;
        public int box_count;
        public int goods_promotion_reward_count = ResponseWithChallengeCounts.NotSent;
        public int explore_count = ResponseWithChallengeCounts.NotSent;
        public string? photo_ed_date;
        public U_Room[]? u_room;
        public U_PrmRoom[]? u_prm_room;
        public U_VisitPlayer? u_visit_player;
        public M_Banner[]? m_banner;
        public ScoreAttackRankingInfo[]? score_attack_ranking_info;
        public ForceNewsIds[]? force_news_ids;
    }
}

/// <summary>Stores how far the player has come in the tutorial.</summary>
[ApiPath("api/tutorial/progress.json", HidesErrors = true)]
public sealed class ApiTutorialProgress : ApiRequest<ApiResponse>
{
    public int tutorial_progress;
}

/// <summary>Stores which help texts needn't appear by themselves any more, and the state of the beginner's guide.</summary>
[ApiPath("api/tutorial/spot.json", HidesErrors = true)]
public sealed class ApiTutorialSpot : ApiRequest<ApiResponse>
{
    /// <summary>
    /// The flags of <c>SpotTutorial</c>, one bit each. If a damaged request lacks this field, it gets this default, which the server refuses. So
    /// such a request can't clear the stored bits.
    /// </summary>
    public ulong tutorial_spot = ulong.MaxValue;
}
