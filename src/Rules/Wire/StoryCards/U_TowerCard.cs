/*
 * Keeps the progress of a tower card's mission in a given loop, with its clear flags.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_TowerCard
{
    public int tower_card_id;
    public int tower_card_mission_id;
    public int loop_count;
    public bool mission_clear_flag;
    public int progress;
    public bool clear_flag;

    public U_TowerCard()
    {
    }

    /// <summary>
    /// Identifies the row but leaves progress at 0 and both flags false, as for a mission not yet
    /// begun.
    /// </summary>
    public U_TowerCard(int tower_card_id, int tower_card_mission_id, int loop_count)
    {
        this.tower_card_id = tower_card_id;
        this.tower_card_mission_id = tower_card_mission_id;
        this.loop_count = loop_count;
    }
}
