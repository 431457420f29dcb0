namespace Rokkaku.Rules.State;

/// <summary>The owners and guests of the rooms of the mansion.</summary>
public class CharaRoomTable : appSettingBase
{
    public CharacterRoom[]? rooms;

    public override void Setup() => rooms = [];

    public CharacterRoom[] GetAll() => rooms ?? [];

    /// <summary>Stores the rows of rooms that are open and have an owner. Other rows are ignored, so no row empties a room.</summary>
    public void Load(U_Room[]? rows)
    {
        foreach (var row in (rows ?? []).Where(row => row.is_release && row.unit_id != 0))
        {
            if (FindData(row.room_no) is { } room) room.Set(row);
            else rooms = [.. GetAll(), new CharacterRoom(row)];
        }
    }

    public CharacterRoom? FindData(int room) => Array.Find(GetAll(), held => held.Room == room);

    public void SetData(int room, ulong id) => SetData(room, id, FindData(room)?.Guest ?? 0);

    /// <summary>Sets the owner and the guest of a room. If the room is already in the table, an owner of 0 removes it.</summary>
    public void SetData(int room, ulong id, ulong guest_id)
    {
        if (room is < 100 or > 999) return;

        if (FindData(room) is not { } held) rooms = [.. GetAll(), new CharacterRoom(room, id, guest_id)];
        else if (id != 0) held.Set(id, guest_id);
        else rooms = Array.FindAll(GetAll(), other => other != held);
    }

    public void SetGuest(int room, ulong guest_id, bool is_fixed) => FindData(room)?.SetGuest(guest_id, is_fixed);

    public void Reset() => rooms = [];
}
