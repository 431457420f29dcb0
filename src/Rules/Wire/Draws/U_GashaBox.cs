/*
 * Holds a unit_count for one box entry, matched by gasha_box_id.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class U_GashaBox
{
    public int gasha_id;
    public int gasha_box_id;
    public int unit_count;
}
