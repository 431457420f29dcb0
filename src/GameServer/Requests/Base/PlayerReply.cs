using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>The part of a player's snapshot that time changes too; the stored tables go before it as they are.</summary>
public class PlayerReply : ApiResponse
{
    public string transfer_code = "";
    public int this_month_charge;
    public int challenge_count;
    public int goods_promotion_reward_count;
    public bool event_shop_limit_flag;
    public U_Player? u_player;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
    public PartyInfo? party_info;
}
