/*
 * Puts a unit into a category; the weight is on M_GashaCategory.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaLottery
{
    public int gasha_lottery_id;
    public int gasha_id;
    public int gasha_category_id;
    public ulong unit_id;
}
