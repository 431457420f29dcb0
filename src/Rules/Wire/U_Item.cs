/*
 * Names an item by its id alone, so a row carries no count.
 */
namespace Rokkaku.Rules.Wire;

public class U_Item
{
    public int item_id;
}
