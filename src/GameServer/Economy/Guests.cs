using Rokkaku.Rules.Collection;

namespace Rokkaku.GameServer.Economy;

/// <summary>Every few hours some of the player's characters visit each other, and something happens when the player looks in.</summary>
internal static class Guests
{
    private const int AnyEvent = 1;

    public static void Come(Call call)
    {
        var (time, level) = (call.Player.Record<GuestTime>("guest_time"), LevelOf(call));
        var hours = Math.Max(1, call.World.Master.Data.GlobalSettings.GuestResetTime);
        // A last time that hasn't come yet is one of a clock that was ahead.
        if (level is null || (DateText.Parse(time.last) is var last && last <= call.Now && last.AddHours(hours) > call.Now)) return;
        time.last = DateText.Write(call.Now);
        var waiting = call.Player.Rooms.All.Count(room => room.bonds_event_id > 0);
        for (var guest = 0; guest < level.EventCount && waiting + guest < level.EventCountMax; guest++)
        {
            var rooms = call.Player.Rooms.All.Where(static room => room is { is_release: true, bonds_event_id: 0, unit_id: > 0 }).ToArray();
            call.Random.Shuffle(rooms);
            // Where nobody can come, somebody comes to another room.
            foreach (var room in rooms)
                if (Visit(call, room)) break;
        }

        foreach (var room in call.Player.PremiumRooms.All
            .Where(room => room is { is_release: true, IsUnitActive: true, prm_bonds_event_id: 0 }).ToArray())
            call.Player.PremiumRooms.Edit(row => row == room)!.prm_bonds_event_id = AnyEvent;
    }

    /// <summary>Something will happen in this room, whoever comes by.</summary>
    public static void PlanEvent(Call call, int room_no)
    {
        if (call.Player.Rooms.Find(room => room.room_no == room_no && room is { is_release: true, bonds_event_id: 0 }) is not null)
            call.Player.Rooms.Edit(room => room.room_no == room_no)!.bonds_event_id = AnyEvent;
    }

    public static MansionExp? LevelOf(Call call) => call.World.Master.Data.MansionDatabase.GetMansionExpDataByLevel(call.Player.Player.mansion_level);

    /// <summary>Whoever has just moved is at home: where they were guests, others come in their place.</summary>
    public static void Relieve(Call call, params ulong[] moved)
    {
        foreach (var room in call.Player.Rooms.All.Where(static room => room.visit_unit_id != 0))
            if (HouseGuests.Without(call.World.Master.Data.CharacterDatabase, moved, [room.visit_unit_id]).Length == 0) Visit(call, room);
    }

    /// <summary>A roommate is there anyway; where somebody lives alone, one of the others comes by.</summary>
    /// <returns>False when nobody can.</returns>
    private static bool Visit(Call call, U_Room room)
    {
        var characters = call.World.Master.Data.CharacterDatabase;
        (int, ulong)[] seen = [.. call.Player.Rooms.All.SelectMany(
            static home => new[] { home.unit_id, home.roommate_unit_id, home.visit_unit_id }, static (home, unit) => (home.room_no, unit))];
        // In a small house all friends can be seen already. Then those come by who help in battles, too, before one knows them.
        IEnumerable<ulong>[] groups =
        [
            call.Player.Units.All.Select(static unit => unit.unit_id),
            characters.GetJoinableUnitList().Select(static unit => unit.UnitId),
        ];
        var others = groups.Select(units => HouseGuests.Of(characters, room.room_no, seen, units))
            .FirstOrDefault(static free => free.Length > 0) ?? [];
        var visitor = room.roommate_unit_id == 0 && others.Length > 0 ? others[call.Random.Next(others.Length)] : 0;
        room = call.Player.Rooms.Edit(row => row == room)!;
        (room.visit_unit_id, room.bonds_event_id) = (visitor, room.roommate_unit_id + visitor > 0 ? AnyEvent : 0);
        return room.bonds_event_id > 0;
    }

    private sealed class GuestTime
    {
        public string? last;
    }
}
