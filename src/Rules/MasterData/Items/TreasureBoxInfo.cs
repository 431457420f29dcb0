/*
 * Gives a treasure box row typed and null-free views of its fields, computed on each read.
 */
namespace Rokkaku.Rules.MasterData.Items;

public class TreasureBoxInfo : M_TreasureBox
{
    /// <summary>
    /// The cast checks nothing: an id outside the enum stays an unnamed value.
    /// </summary>
    public TreasureBoxId Id => (TreasureBoxId)treasure_box_id;

    public TreasureBoxType Type => (TreasureBoxType)treasure_box_type;

    public string Name => treasure_box_name ?? "";

    /// <summary>
    /// Padded to three digits: icon 7 gives ui_icon_treasure_box007.
    /// </summary>
    public string IconName => $"ui_icon_treasure_box{icon_id:000}";

    public DateTime StartTime => DateText.ParseOrDefault(op_date);

    public DateTime EndTime => DateText.ParseOrDefault(ed_date);
}
