/*
 * Describes a category that belongs to one stamp of a draw, and carries both a whole-number weight
 * and a fractional category_rate.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStampFixedCategory
{
    public int gasha_stamp_fixed_category_id;
    public int gasha_id;
    public int gasha_stamp_id;
    public string? category_name;
    public int weight;
    public float category_rate;
    public bool pickup_flag;
    public int sort_no;
}
