/*
 * Records a loop of a tower; rows with loops 1 and 2 make loop 3 the next to start.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_TowerCardClear
{
    public int tower_card_id;
    public int loop_count;
}
