/*
 * Carries data only: counters that start at 0, and a player row, challenge counts and table rows
 * that stay null until code that builds a reply fills them.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Economy;

/// <summary>What every reply has that brings rewards: the counters, and each table that a reward can change.</summary>
public class RewardReply : ApiResponse
{
    public string box_hash = "";
    public int box_count;
    public int challenge_count;
    public int goods_promotion_reward_count;
    public U_Player? u_player;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
    /// <summary>
    /// These arrays hold rows of the tables that Rewards changes; a new kind of reward with its own
    /// table needs a field here too.
    /// </summary>
    public U_Unit[]? u_unit;
    public U_UnitOrb[]? u_unit_orb;
    public U_UnitSkillTicket[]? u_unit_skill_ticket;
    public U_Item[]? u_item;
    public U_PrmItem[]? u_prm_item;
    public U_GashaTicket[]? u_gasha_ticket;
    public U_TreasureBox[]? u_treasure_box;
    public U_EventPoint[]? u_event_point;
    public U_ApproachItem[]? u_approach_item;
    public U_Badge[]? u_badge;
    public U_Sticker[]? u_sticker;
}
