/*
 * Puts a unit into a stamp's fixed category. Its lottery_rate can be fractional.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStampLottery
{
    public int gasha_stamp_lottery_id;
    public int gasha_stamp_id;
    public int gasha_id;
    public int gasha_stamp_fixed_category_id;
    public ulong unit_id;
    public float lottery_rate;
}
