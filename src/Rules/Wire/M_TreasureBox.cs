/*
 * Describes one treasure box, with its period as date texts; ApiTreasureBoxOpen refers to a box by
 * treasure_box_id.
 */
namespace Rokkaku.Rules.Wire;

public class M_TreasureBox
{
    public int treasure_box_id;
    public int treasure_box_type;
    public string? treasure_box_name;
    public int icon_id;
    public int sort_no;
    public string? op_date;
    public string? ed_date;
    public TreasureBoxReward[]? reward;
}
