/*
 * Names the kinds of box; TreasureBoxInfo casts treasure_box_type to these numbers.
 */
namespace Rokkaku.Rules.MasterData.Items;

public enum TreasureBoxType
{
    Normal = 1,
    Event = 2,
}
