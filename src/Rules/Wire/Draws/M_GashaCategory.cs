/*
 * Describes a weighted category of a draw; M_GashaLottery assigns units to it by
 * gasha_category_id.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaCategory
{
    public int gasha_category_id;
    public int gasha_id;
    public string? category_name;
    public int weight;
    public bool pickup_flag;
    public int sort_no;
}
