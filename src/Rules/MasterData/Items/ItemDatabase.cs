/*
 * Loads furniture and wallpapers from JSON or a server reply and answers lookups by id. Both ways
 * end in PrepareItems, which completes the rows, fills the table and rebuilds the two lists for
 * random picks, so these always match the table. Lookups of an unknown id give null, an empty
 * string or a zero value.
 */
namespace Rokkaku.Rules.MasterData.Items;

/// <summary>The tables of furniture, tickets, gifts, badges, stickers and decorations for the party.</summary>
public sealed partial class ItemDatabase(MasterDatabase master)
{
    private const long FirstVersionWithSeriesNames = 20250517;

    private readonly MasterTable<int, ItemInfo> itemTable = new(item => item.ItemId);
    private ItemInfo[] wallpapers = [];
    private ItemInfo[] furnitures = [];

    public bool IsItemReady => itemTable.IsSet;

    public void SetupItems(string json)
    {
        itemTable.Read(json);
        // The rows go into the table a second time because preparing them can change the ids that
        // key it.
        PrepareItems(itemTable.Rows);
    }

    public bool SetupItems(MasterReply reply)
    {
        // Without ordinary items the reply changes nothing, even if it brings premium ones.
        if (reply.m_item is not { Length: > 0 }) return false;

        PrepareItems([.. reply.m_item, .. reply.m_prm_item ?? []]);
        return true;
    }

    public int GetCount() => itemTable.Rows.Length;

    public ItemInfo? GetInfo(int id) => itemTable.Find(id);

    public ItemInfo[] GetItemAll() => Array.FindAll(itemTable.Rows, item => !item.IsPremium);

    public ItemInfo[] GetPrmItemAll() => Array.FindAll(itemTable.Rows, item => item.IsPremium);

    public string GetName(int id) => GetInfo(id)?.Name ?? "";

    /// <summary>
    /// An unknown id gives Wallpaper, the value 0, just as a real wallpaper does.
    /// </summary>
    public ItemCategory GetCategory(int id) => GetInfo(id)?.CategoryType ?? default;

    public uint GetPlace(int id) => GetInfo(id)?.Place ?? 0;

    public string GetFileName(int id) => GetInfo(id)?.FileName ?? "";

    public string GetIconName(int id) => GetInfo(id)?.IconName ?? "";

    public string GetThumbnailName(int id) => GetInfo(id)?.ThumbnailName ?? "";

    public int GetRandomWallpaper(Random random) => PickRandomId(wallpapers, random);

    public int GetRandomFurniture(Random random) => PickRandomId(furnitures, random);

    public string GetCategoryText(ItemCategory category, bool is_premium) => master.TextDatabase.GetCommonText(
        is_premium ? $"PrmDecoCategory{(int)category}" : ItemInfo.ItemCategoryTextLabel[(int)category]);

    public string GetPlaceSideText(uint place) =>
        master.TextDatabase.GetCommonText(ItemInfo.GetPlaceSideTextKey(place));

    public string GetSeriesText(int group_id) => master.TextDatabase.GetCommonText($"FurnitureSeriesText{group_id:000}");

    public string GetSeriesText(ItemInfo item) => item.IsPremium || master.AssetBundleVersion >= FirstVersionWithSeriesNames
        ? item.Description
        : GetSeriesText(item.GroupId);

    private void PrepareItems(ItemInfo[] rows)
    {
        // Must precede SetRows: a premium row takes its PrmItemId as ItemId here, and the table is
        // keyed by ItemId.
        Array.ForEach(rows, item => item.FillDerivedFields());
        itemTable.SetRows(rows);
        wallpapers = Array.FindAll(rows, item => item.IsWallpaper);
        furnitures = Array.FindAll(rows, item => item.IsFurniture);
    }

    /// <summary>
    /// An empty list gives 0, since indexing it would throw; otherwise Next stays below Length.
    /// </summary>
    private static int PickRandomId(ItemInfo[] items, Random random) =>
        items.Length == 0 ? 0 : items[random.Next(items.Length)].ItemId;
}
