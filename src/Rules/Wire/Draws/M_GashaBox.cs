/*
 * Says how many of one unit a draw's box has.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaBox
{
    public int gasha_box_id;
    public int gasha_id;
    public ulong unit_id;
    public int unit_count;
    public bool pickup_flag;
}
