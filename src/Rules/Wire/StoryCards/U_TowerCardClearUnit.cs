/*
 * Records the leader and sub unit of a deck, with their levels, for a mission of a tower in a
 * given loop.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_TowerCardClearUnit
{
    public int tower_card_id;
    public int tower_card_mission_id;
    public int loop_count;
    public int deck_id;
    public ulong leader_unit_id;
    public int leader_unit_level;
    public int leader_skill_level;
    public ulong sub_unit_id;
    public int sub_unit_level;
    public int sub_skill_level;
}
