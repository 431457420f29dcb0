namespace Rokkaku.Rules.State;

/// <summary>The player's furniture for characters' rooms.</summary>
public class ItemList : OwnedIdList<U_Item, int>
{
    /// <summary>The id of the bare wall, which is shown where there is no wallpaper. No player owns it.</summary>
    private const int BlankWallpaper = 100000;

    private static readonly int[] FirstItems =
    [
        100100, 100110, 100120, 100130, 100140, 100400, 100410, 100420, 100430, 100440,
        100500, 100510, 100520, 100530, 100540, 100700, 100710, 100720, 100730, 100740,
    ];

    protected override int[] DefaultIds => [.. FirstItems];

    /// <summary>Removes ids that no player can own. If none are left, fills in a new player's furniture, until the server's rows arrive.</summary>
    public void Fixup()
    {
        var owned = GetAll().Where(id => id > BlankWallpaper).ToArray();
        Ids = owned.Length > 0 ? owned : DefaultIds;
    }

    public void Set(int item_id) => Append(item_id);

    public int GetRandomWallpaper(ItemDatabase items, Random random) =>
        PickRandom(items, random, item => item.IsWallpaper, BlankWallpaper);

    public int GetRandomFurniture(ItemDatabase items, Random random) => PickRandom(items, random, item => item.IsFurniture, 0);

    protected override int IdOf(U_Item row) => row.item_id;

    protected override bool AcceptsIdFromSnapshot(int id) => id != BlankWallpaper;

    private int PickRandom(ItemDatabase items, Random random, Predicate<ItemInfo> match, int otherwise)
    {
        var fitting = GetAll().Where(id => items.GetInfo(id) is { } item && match(item)).ToArray();
        return fitting.Length > 0 ? fitting[random.Next(fitting.Length)] : otherwise;
    }
}
