/*
 * Holds a copy of a tower card row. Set overwrites each listed field in place, for the constructor
 * with a row as for later updates.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class TowerCardInfo : U_TowerCard
{
    public TowerCardInfo()
    {
    }

    public TowerCardInfo(U_TowerCard row) => Set(row);

    public void Set(U_TowerCard row)
    {
        tower_card_id = row.tower_card_id;
        tower_card_mission_id = row.tower_card_mission_id;
        loop_count = row.loop_count;
        mission_clear_flag = row.mission_clear_flag;
        progress = row.progress;
        clear_flag = row.clear_flag;
    }
}
