/*
 * Pairs a character's id with an item's id, without a count.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class U_CharaItem
{
    public int chara_id;
    public int item_id;
}
