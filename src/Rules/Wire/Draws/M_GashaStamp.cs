/*
 * Describes one stamp step of a draw, with its icon, fixed_num and reward.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStamp
{
    public int gasha_stamp_id;
    public int gasha_id;
    public int step;
    public int stamp_icon_id;
    public int fixed_num;
    public int reward_management_id_multi;
}
