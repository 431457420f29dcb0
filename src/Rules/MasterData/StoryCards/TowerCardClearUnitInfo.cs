/*
 * Holds a copy of a row about the units of a tower clear. The constructor with a row and later
 * updates both go through Set, which overwrites field by field, so a field missing there would
 * keep its old value.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class TowerCardClearUnitInfo : U_TowerCardClearUnit
{
    public TowerCardClearUnitInfo()
    {
    }

    public TowerCardClearUnitInfo(U_TowerCardClearUnit row) => Set(row);

    public void Set(U_TowerCardClearUnit row)
    {
        tower_card_id = row.tower_card_id;
        tower_card_mission_id = row.tower_card_mission_id;
        loop_count = row.loop_count;
        deck_id = row.deck_id;
        leader_unit_id = row.leader_unit_id;
        leader_unit_level = row.leader_unit_level;
        leader_skill_level = row.leader_skill_level;
        sub_unit_id = row.sub_unit_id;
        sub_unit_level = row.sub_unit_level;
        sub_skill_level = row.sub_skill_level;
    }
}
