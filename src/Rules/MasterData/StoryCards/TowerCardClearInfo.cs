/*
 * Holds a copy of a tower clear row; the constructor with a row and later updates both go through
 * Set.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class TowerCardClearInfo : U_TowerCardClear
{
    public TowerCardClearInfo()
    {
    }

    public TowerCardClearInfo(U_TowerCardClear row) => Set(row);

    public void Set(U_TowerCardClear row)
    {
        tower_card_id = row.tower_card_id;
        loop_count = row.loop_count;
    }
}
