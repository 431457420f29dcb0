/*
 * Holds a unit's levels and experience. The tests reach a level through unit_exp alone and leave
 * unit_level at 0.
 */
namespace Rokkaku.Rules.Wire;

public class U_Unit
{
    public ulong unit_id;
    public int max_release_level;
    public int unit_level;
    public ulong unit_exp;
    public int skill_level;
    public int skill_exp;
    public int approach_exp;
    public int overlap_num;
    public int second_rank;
    public string? created_at;
}
