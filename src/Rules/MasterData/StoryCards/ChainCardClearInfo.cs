/*
 * Holds the chain card, count, leader and partner values of a chain clear row. Set copies them one
 * by one, so the object doesn't depend on the row afterwards.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class ChainCardClearInfo : U_ChainCardClear
{
    public ChainCardClearInfo()
    {
    }

    public ChainCardClearInfo(U_ChainCardClear row) => Set(row);

    public void Set(U_ChainCardClear row)
    {
        chain_card_id = row.chain_card_id;
        chain_count = row.chain_count;
        leader_unit_id = row.leader_unit_id;
        leader_unit_level = row.leader_unit_level;
        leader_skill_level = row.leader_skill_level;
        sub_unit_id = row.sub_unit_id;
        sub_unit_level = row.sub_unit_level;
        sub_skill_level = row.sub_skill_level;
    }
}
