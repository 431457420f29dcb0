/*
 * Describes a category of one step; besides the fields that M_GashaStampFixedCategory also has, it
 * carries a fixed_flag.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStepCategory
{
    public int gasha_step_category_id;
    public int gasha_id;
    public int gasha_step_id;
    public string? category_name;
    public int weight;
    public float category_rate;
    public bool pickup_flag;
    public int sort_no;
    public bool fixed_flag;
}
