/*
 * Holds halls and cottages in one array, with prm_room_no as the key, and separates them by
 * IsCottage when asked. Rooms must be loaded before their decorations, because a decoration for an
 * unknown room is skipped. Loading only changes or appends rooms; Setup and Reset empty the table.
 */
namespace Rokkaku.Rules.State;

/// <summary>The player's halls and cottages.</summary>
public class PrmRoomTable : appSettingBase
{
    public PremiumRoomInfo[]? rooms;
    public int CottageId;

    public override void Setup() => rooms = [];

    public void Load(U_PrmRoom[]? rows)
    {
        foreach (var row in rows ?? [])
        {
            // Set leaves the items of a known room alone, so its decorations survive a new row.
            if (FindData(row.prm_room_no) is { } room) room.Set(row);
            else rooms = [.. rooms ?? [], new PremiumRoomInfo(row)];
        }
    }

    /// <summary>Stores the decorations of halls and cottages. The category of an item decides where in the room it is.</summary>
    public void Load(U_PrmRoomItem[]? rows, ItemDatabase items)
    {
        foreach (var row in rows ?? [])
        {
            // Categories 1 to 10 map to places 0 to 9: an item of category 3 goes to items[2].
            if (FindData(row.prm_room_no) is { } room
                && items.GetInfo(row.prm_item_id) is { } item
                && (int)item.CategoryType is >= 1 and <= PremiumRoomInfo.DecorationCount and var place)
                room.items[place - 1] = row.prm_item_id;
        }
    }

    public PremiumRoomInfo[] GetPremiumRoomAll() => FindAll(room => !room.IsCottage);

    public PremiumRoomInfo[] GetCottageRoomAll() => FindAll(room => room.IsCottage);

    public PremiumRoomInfo? GetCottageRoom(ulong unit_id) => Array.Find(GetCottageRoomAll(), room => room.Find(unit_id));

    public PremiumRoomInfo? FindData(int room) => Array.Find(rooms ?? [], held => held.prm_room_no == room);

    public void Reset() => rooms = [];

    private PremiumRoomInfo[] FindAll(Predicate<PremiumRoomInfo> match) => Array.FindAll(rooms ?? [], match);
}
