/*
 * Ties a treasure box to a reward_management_id, with a number for sorting.
 */
namespace Rokkaku.Rules.Wire;

public class TreasureBoxReward
{
    public int treasure_box_reward_id;
    public int treasure_box_id;
    public int reward_management_id;
    public int sort_no;
}
