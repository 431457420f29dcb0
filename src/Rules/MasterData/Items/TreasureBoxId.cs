/*
 * Names the box ids; TreasureBoxInfo casts treasure_box_id straight to these values.
 */
namespace Rokkaku.Rules.MasterData.Items;

public enum TreasureBoxId
{
    Iron = 1,
    Bronze = 2,
    Silver = 3,
    Gold = 4,
    Platinum = 5,
}
