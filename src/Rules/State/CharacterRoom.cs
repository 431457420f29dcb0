namespace Rokkaku.Rules.State;

/// <summary>The owner of a room of the mansion, and the guest or roommate there.</summary>
public class CharacterRoom
{
    public int Room;
    public ulong Id;
    public ulong Guest;
    public int Event;
    public bool IsFixed;

    public CharacterRoom()
    {
    }

    public CharacterRoom(int room, ulong id, ulong guest_id = 0)
    {
        Room = room;
        Set(id, guest_id);
    }

    public CharacterRoom(U_Room row)
    {
        Room = row.room_no;
        Set(row);
    }

    public void Set(ulong id, ulong guest_id) => (Id, Guest) = (id, guest_id);

    /// <summary>Copies who is in the room and whether a talk waits. A roommate is stored as the guest, with <see cref="IsFixed"/> set.</summary>
    public void Set(U_Room row)
    {
        Set(row.unit_id, row.roommate_unit_id != 0 ? row.roommate_unit_id : row.visit_unit_id);
        Event = row.bonds_event_id;
        IsFixed = row.roommate_unit_id != 0;
    }

    public void SetGuest(ulong guest_id, bool is_fixed) => (Guest, IsFixed) = (guest_id, is_fixed && guest_id != 0);
}
