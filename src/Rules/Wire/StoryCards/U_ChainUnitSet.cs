/*
 * Ties a leader and a sub unit to a chain card, without their levels.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_ChainUnitSet
{
    public int chain_card_id;
    public ulong leader_unit_id;
    public ulong sub_unit_id;
}
