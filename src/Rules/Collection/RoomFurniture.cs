namespace Rokkaku.Rules.Collection;

/// <summary>The furniture of a room. A new item replaces those that are in its way. Until it is saved, each change is only a preview.</summary>
public sealed class RoomFurniture(ItemDatabase itemDatabase)
{
    private readonly List<int> placed = [];
    private int[] saved = [];

    /// <summary>The ids of the items in the room, in the order in which they were placed.</summary>
    public IReadOnlyList<int> Placed => placed;

    /// <summary>The id of the wallpaper; <see cref="ItemId.BLANK_ROOM_WALLPAPER"/> for the bare wall.</summary>
    public int Wallpaper =>
        placed.Find(id => itemDatabase.GetInfo(id) is { IsWallpaper: true }) is var id and not 0 ? id : ItemId.BLANK_ROOM_WALLPAPER;

    public bool IsChanged => placed.Count != saved.Length || placed.Exists(id => !saved.Contains(id));

    /// <summary>Replaces the furniture by the given items, and marks it as saved. Of items in each other's way, only the last one stays.</summary>
    public void SetSavedItems(IEnumerable<int> ids)
    {
        placed.Clear();
        foreach (var id in ids) Add(id);
        if (placed.TrueForAll(id => itemDatabase.GetInfo(id) is not { IsWallpaper: true })) placed.Add(ItemId.BLANK_ROOM_WALLPAPER);
        saved = [.. placed];
    }

    public void Restore() => SetSavedItems([.. saved]);

    /// <summary>Places an item, or removes it if it is in the room already. A removed wallpaper leaves the bare wall.</summary>
    public void Toggle(int id)
    {
        var isPlaced = placed.Contains(id);
        if (isPlaced && itemDatabase.GetInfo(id) is { IsWallpaper: true }) Add(ItemId.BLANK_ROOM_WALLPAPER);
        else if (isPlaced) placed.Remove(id);
        else Add(id);
    }

    /// <summary>Places an item and removes those in its way. Ignores items that are unknown, already there, or made for halls and cottages.</summary>
    public void Add(int id)
    {
        if (placed.Contains(id) || itemDatabase.GetInfo(id) is not { CategoryType: < ItemCategory.All, IsPremium: false } item) return;
        placed.RemoveAll(other => itemDatabase.GetInfo(other) is { } old && IsInTheWay(item, old));
        placed.Add(id);
    }

    /// <summary>Marks the furniture as saved. Returns the ids to send to the server, without that of the bare wall.</summary>
    public int[] MarkAsSaved()
    {
        saved = [.. placed];
        return Array.FindAll(saved, static id => id != ItemId.BLANK_ROOM_WALLPAPER);
    }

    private static bool IsInTheWay(ItemInfo item, ItemInfo old) => (item.IsWallpaper && old.IsWallpaper) || (item.IsSpecial && old.IsSpecial)
        || (item.IsFurniture && old.IsFurniture && ((item.Place & old.Place) != 0 || (item.IsWall && old.IsWall) || (item.IsFloorS && old.IsFloorS)));
}
