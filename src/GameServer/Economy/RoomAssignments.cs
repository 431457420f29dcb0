using Rokkaku.Rules.State;

namespace Rokkaku.GameServer.Economy;

/// <summary>
/// The characters in the player's rooms. A unit lives in at most one room or cottage. Besides, it can be in one hall.
/// </summary>
internal sealed class RoomAssignments(Call call)
{
    public const int PlacesPerHallOrCottage = 6;

    public static bool IsCottage(int room) => room > PremiumRoomInfo.LastHallRoomNumber;

    public static ulong[] UnitsOf(U_PrmRoom room) => [room.unit_id1, room.unit_id2, room.unit_id3, room.unit_id4, room.unit_id5, room.unit_id6];

    public static void SetUnits(U_PrmRoom room, IReadOnlyList<ulong> units)
    {
        ulong At(int place) => units.ElementAtOrDefault(place);
        (room.unit_id1, room.unit_id2, room.unit_id3) = (At(0), At(1), At(2));
        (room.unit_id4, room.unit_id5, room.unit_id6) = (At(3), At(4), At(5));
    }

    /// <summary>Removes resident, roommate, visitor and event from a room.</summary>
    public static void ClearRoom(U_Room room) => (room.unit_id, room.roommate_unit_id, room.visit_unit_id, room.bonds_event_id) = (0, 0, 0, 0);

    /// <summary>Removes a unit from the room or the cottage where it lives. If the unit owned the room, the room is empty afterwards.</summary>
    public void Leave(ulong unit)
    {
        if (unit == 0) return;
        if (call.Player.Rooms.FindToChange(room => room.unit_id == unit) is { } own) ClearRoom(own);
        if (call.Player.Rooms.FindToChange(room => room.roommate_unit_id == unit) is { } shared)
            (shared.roommate_unit_id, shared.bonds_event_id) = (0, 0);
        if (call.Player.PremiumRooms.FindToChange(room => IsCottage(room.prm_room_no) && UnitsOf(room).Contains(unit)) is { } cottage)
            SetUnits(cottage, [.. UnitsOf(cottage).Select(other => other == unit ? 0 : other)]);
    }

    /// <summary>Removes a unit from its hall, and moves those in later places up.</summary>
    /// <param name="unit">The unit; 0 for none.</param>
    /// <param name="except">The number of a hall in which the unit may stay.</param>
    public void RemoveFromHall(ulong unit, int except)
    {
        if (unit != 0
            && call.Player.PremiumRooms.FindToChange(
                room => !IsCottage(room.prm_room_no) && room.prm_room_no != except && UnitsOf(room).Contains(unit)) is { } room)
            SetUnits(room, [.. UnitsOf(room).Where(other => other != unit)]);
    }

    public bool LivesInRoomOrCottage(ulong unit) => unit != 0
        && (call.Player.Rooms.Find(room => room.unit_id == unit || room.roommate_unit_id == unit) is not null
            || call.Player.PremiumRooms.Find(room => IsCottage(room.prm_room_no) && UnitsOf(room).Contains(unit)) is not null);
}
