/*
 * Puts a unit into a step's category, with a whole-number lottery_rate.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStepLottery
{
    public int gasha_step_lottery_id;
    public int gasha_id;
    public int gasha_step_category_id;
    public ulong unit_id;
    public int lottery_rate;
}
