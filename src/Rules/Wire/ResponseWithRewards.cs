namespace Rokkaku.Rules.Wire;

/// <summary>
/// A reply that can contain counts of the player's challenges. <c>challenge_count</c> is the number of those whose reward is waiting.
/// </summary>
public class ResponseWithChallengeCounts : ApiResponse
{
    /// <summary>Marks a counter as missing from the reply.</summary>
    public const int NotSent = -1;

    public int challenge_count = NotSent;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
}

/// <summary>A reply that can bring rewards other than units and furniture.</summary>
public class ResponseWithMinorRewards : ResponseWithChallengeCounts
{
    /// <summary>A text that changes whenever presents are added or taken. Without it, <see cref="box_count"/> has no meaning.</summary>
    public string? box_hash;
    public int box_count;
    public int goods_promotion_reward_count = NotSent;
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

/// <summary>A reply that can bring rewards of any kind.</summary>
public class ResponseWithRewards : ResponseWithMinorRewards
{
    public U_Unit[]? u_unit;
    public U_Item[]? u_item;
    public U_PrmItem[]? u_prm_item;

    /// <summary>The rooms that have changed, for example because a new level of the mansion has unlocked them.</summary>
    public U_Room[]? u_room;
    public U_PrmRoom[]? u_prm_room;
}

/// <summary>A reply that says how much experience the mansion has gained.</summary>
public class ResponseWithMansionGrowth : ResponseWithRewards
{
    /// <summary>The experience that the mansion has gained, not its total.</summary>
    public int mansion_exp;
}
