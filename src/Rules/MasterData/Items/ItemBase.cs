/*
 * Holds an item's id, left writable because ItemInfo replaces it for premium items.
 */
namespace Rokkaku.Rules.MasterData.Items;

public class ItemBase
{
    public int ItemId;

    public ItemBase()
    {
    }

    public ItemBase(int id) => ItemId = id;

    public int Id => ItemId;
}
