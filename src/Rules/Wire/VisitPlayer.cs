/*
 * Shows a visited player's profile, with two independent flags for following and being followed,
 * so both can be true.
 */
namespace Rokkaku.Rules.Wire;

public class VisitPlayer
{
    public long public_id;
    public string? player_name;
    public int mansion_level;
    public ulong equip_badge_id;
    public string? greetings;
    public int like;
    public ulong highest_score;
    public bool is_follow;
    public bool is_follower;
    public ulong unit_id;
}
