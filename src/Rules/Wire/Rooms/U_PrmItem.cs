/*
 * Holds one item id; inside this namespace the type hides Rokkaku.Rules.Wire.U_PrmItem.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class U_PrmItem
{
    public int prm_item_id;
}
