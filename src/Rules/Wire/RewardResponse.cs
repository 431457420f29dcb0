namespace Rokkaku.Rules.Wire;

/// <summary>A reply after which the player's challenges may stand differently.</summary>
public class ChallengeResponse : ApiResponse
{
    /// <summary>What a counter holds that the server has not told.</summary>
    public const int Untold = -1;

    public int challenge_count = Untold;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
}

/// <summary>A reply that gives things: the counters, and each table that they can change.</summary>
public class ThingsResponse : ChallengeResponse
{
    /// <summary>Without it the count says nothing.</summary>
    public string? box_hash;
    public int box_count;
    public int goods_promotion_reward_count = Untold;
    public U_Player? u_player;
    public U_PartyPoint? u_party_point;
    public U_UnitOrb[]? u_unit_orb;
    public U_UnitSkillTicket[]? u_unit_skill_ticket;
    public U_GashaTicket[]? u_gasha_ticket;
    public U_TreasureBox[]? u_treasure_box;
    public U_EventPoint[]? u_event_point;
    public U_ApproachItem[]? u_approach_item;
    public U_Badge[]? u_badge;
    public U_Sticker[]? u_sticker;
}

/// <summary>A reply that can give everything that has a place among the player's own.</summary>
public class RewardResponse : ThingsResponse
{
    public U_Unit[]? u_unit;
    public U_Item[]? u_item;
    public U_PrmItem[]? u_prm_item;

    /// <summary>New furniture makes the house grow, and a larger house has more rooms.</summary>
    public U_Room[]? u_room;
    public U_PrmRoom[]? u_prm_room;
}

/// <summary>A reply after which the screen shows how the house grows.</summary>
public class MansionResponse : RewardResponse
{
    /// <summary>The experience that was gained, not the total.</summary>
    public int mansion_exp;
}
