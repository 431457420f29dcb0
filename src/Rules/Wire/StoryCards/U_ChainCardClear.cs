/*
 * Records a chain_count of a chain card with the leader and sub unit, and their unit and skill
 * levels.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_ChainCardClear
{
    public int chain_card_id;
    public int chain_count;
    public ulong leader_unit_id;
    public int leader_unit_level;
    public int leader_skill_level;
    public ulong sub_unit_id;
    public int sub_unit_level;
    public int sub_skill_level;
}
