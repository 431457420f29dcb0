namespace Rokkaku.Rules.Wire.Rankings;

/// <summary>One player in the ranking of a score attack.</summary>
public class RankingList
{
    public long public_id;
    public string? player_name;
    public int mansion_level;
    public ulong equip_badge_id;
    public ulong unit_id;
    public ulong leader_unit_id;
    public ulong sub_unit_id;
    public ulong highest_score;
    public int ranking;
    public int like;
}
