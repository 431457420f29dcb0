namespace Rokkaku.Rules.Wire;

/// <summary>
/// A unit that the player has received. If the player had it already, the new copy adds skill experience, as long as the skill can rise, and may
/// add orbs.
/// </summary>
public class UnitGetInfo
{
    public ulong unit_id;
    public int before_skill_level;
    public int before_skill_exp;
    public int after_skill_level;
    public int after_skill_exp;
    public int orb_count;
    public bool is_first_time;
    public bool is_level_max;
}
