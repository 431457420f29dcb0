using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Collection;

/// <summary>What stands in a room. Whatever needs the place of something else sends it home, until the room is saved only for a try.</summary>
public sealed class RoomFurniture(ItemDatabase items)
{
    private readonly List<int> placed = [];
    private int[] saved = [];

    /// <summary>In the order in which it came in.</summary>
    public IReadOnlyList<int> Placed => placed;

    /// <summary>100000 for the bare wall.</summary>
    public int Wallpaper => placed.Find(id => items.GetInfo(id) is { IsWallpaper: true }) is var id and not 0 ? id : ItemId.BLANK_ROOM_WALLPAPER;

    public bool IsChanged => placed.Count != saved.Length || placed.Exists(id => !saved.Contains(id));

    /// <summary>What was chosen for this room before.</summary>
    public void Restore(IEnumerable<int> ids)
    {
        placed.Clear();
        foreach (var id in ids) Add(id);
        if (placed.TrueForAll(id => items.GetInfo(id) is not { IsWallpaper: true })) placed.Add(ItemId.BLANK_ROOM_WALLPAPER);
        saved = [.. placed];
    }

    public void Restore() => Restore([.. saved]);

    /// <summary>Puts it in, or takes it out again.</summary>
    public void Change(int id)
    {
        var isPlaced = placed.Contains(id);
        if (isPlaced && items.GetInfo(id) is { IsWallpaper: true }) Add(ItemId.BLANK_ROOM_WALLPAPER);
        else if (isPlaced) placed.Remove(id);
        else Add(id);
    }

    /// <summary>Puts it in; what stands there already stays.</summary>
    public void Add(int id)
    {
        if (placed.Contains(id) || items.GetInfo(id) is not { CategoryType: < ItemCategory.All, IsPremium: false } item) return;
        placed.RemoveAll(other => items.GetInfo(other) is { } old && IsInTheWay(item, old));
        placed.Add(id);
    }

    /// <summary>From now on this is how the room is. Returns what the server has to know: nobody owns the bare wall.</summary>
    public int[] Save()
    {
        saved = [.. placed];
        return Array.FindAll(saved, static id => id != ItemId.BLANK_ROOM_WALLPAPER);
    }

    private static bool IsInTheWay(ItemInfo item, ItemInfo old) => (item.IsWallpaper && old.IsWallpaper) || (item.IsSpecial && old.IsSpecial)
        || (item.IsFurniture && old.IsFurniture && ((item.Place & old.Place) != 0 || (item.IsWall && old.IsWall) || (item.IsFloorS && old.IsFloorS)));
}
