using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Wire.Requests;

/// <summary>A client that has just started asks whether it may go on.</summary>
[ApiPath("api/base/start.json")]
public sealed class ApiStart : ApiRequest<ApiResponse>;

/// <summary>Makes the account of an install.</summary>
[ApiPath("api/base/regist.json")]
public sealed class ApiRegist : ApiRequest<ApiResponse>
{
    public string player_name = "";

    public override bool IsComplete => player_name != "";
}

/// <summary>Logs in the player of an install.</summary>
[ApiPath("api/base/auth.json")]
public sealed class ApiAuth : ApiRequest<ApiAuth.Response>
{
    public int hkey;

    public sealed class Response : ApiResponse
    {
        public long public_id;
    }
}

/// <summary>Asks for the master tables: all, or what has changed since the date in the header.</summary>
[ApiPath("api/base/master.json")]
public sealed class ApiMaster : ApiRequest<MasterReply>;

/// <summary>Asks for all that a player has.</summary>
[ApiPath("api/base/player.json")]
public sealed class ApiPlayer : ApiRequest<PlayerSnapshot>;

/// <summary>Begins a player's day.</summary>
[ApiPath("api/base/date.json", IsQuiet = true)]
public sealed class ApiDate : ApiRequest<ApiDate.Response>
{
    public sealed class Response : ChallengeResponse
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

/// <summary>A player who stays asks what has come up meanwhile.</summary>
[ApiPath("api/base/interval.json", IsQuiet = true)]
public sealed class ApiInterval : ApiRequest<ApiInterval.Response>
{
    public sealed class Response : ApiResponse
    {
        public string? box_hash;
        public int box_count;
        public int goods_promotion_reward_count = ChallengeResponse.Untold;
        public int explore_count = ChallengeResponse.Untold;
        public string? photo_ed_date;
        public U_Room[]? u_room;
        public U_PrmRoom[]? u_prm_room;
        public U_VisitPlayer? u_visit_player;
        public M_Banner[]? m_banner;
        public ScoreAttackRankingInfo[]? score_attack_ranking_info;
        public ForceNewsIds[]? force_news_ids;
    }
}

/// <summary>Notes how far the player has been led.</summary>
[ApiPath("api/tutorial/progress.json", IsQuiet = true)]
public sealed class ApiTutorialProgress : ApiRequest<ApiResponse>
{
    public int tutorial_progress;
}

/// <summary>Notes what help the player has seen, one bit each.</summary>
[ApiPath("api/tutorial/spot.json", IsQuiet = true)]
public sealed class ApiTutorialSpot : ApiRequest<ApiResponse>
{
    /// <summary>More bits than there is help: a body without this field is no good one, and clears nothing.</summary>
    public ulong tutorial_spot = ulong.MaxValue;
}
