/*
 * Holds the answer that begins a player's day. DateRequest fills in only u_login and
 * m_login_bonus, so the other fields keep the defaults they have here: zero, false, null or an
 * empty string.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

public class DateReply : ApiResponse
{
    public int this_month_charge;
    public string box_hash = "";
    public int box_count;
    public int challenge_count;
    public int like;
    public int add_approach_count;
    public int add_explore_count_num;
    public bool passport_update_flag;
    public U_Player? u_player;
    public U_Login? u_login;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
    public M_LoginBonus[]? m_login_bonus;
    public U_ApproachCount[]? u_approach_count;
}
