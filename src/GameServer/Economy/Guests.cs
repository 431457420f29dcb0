using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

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
        if (level is null || (DateText.Parse(time.last) is var last && last <= call.Now && last.AddHours(hours) > call.Now))
            return;
        time.last = DateText.Write(call.Now);
        var waiting = call.Player.Rooms.All.Count(room => room.bonds_event_id > 0);
        for (var guest = 0; guest < level.EventCount && waiting + guest < level.EventCountMax; guest++)
            Visit(call);
        foreach (var room in call.Player.PremiumRooms.All.Where(room => room is { is_release: true, IsUnitActive: true, prm_bonds_event_id: 0 }).ToArray())
            call.Player.PremiumRooms.Edit(row => row == room)!.prm_bonds_event_id = AnyEvent;
    }

    /// <summary>Something will happen in this room, whoever comes by.</summary>
    public static void Expect(Call call, int room_no)
    {
        if (call.Player.Rooms.Find(room => room.room_no == room_no && room is { is_release: true, bonds_event_id: 0 }) is not null)
            call.Player.Rooms.Edit(room => room.room_no == room_no)!.bonds_event_id = AnyEvent;
    }

    public static MansionExp? LevelOf(Call call) => call.World.Master.Data.MansionDatabase.GetMansionExpDataByLevel(call.Player.Player.mansion_level);

    /// <summary>A roommate is there anyway; where somebody lives alone, one of the others comes by.</summary>
    private static void Visit(Call call)
    {
        var rooms = call.Player.Rooms.All.Where(room => room is { is_release: true, bonds_event_id: 0, unit_id: > 0 }).ToArray();
        if (rooms.Length == 0)
            return;
        var room = rooms[call.Random.Next(rooms.Length)];
        var (characters, units) = (call.World.Master.Data.CharacterDatabase, call.Player.Units.All.Select(static unit => unit.unit_id).ToArray());
        (int Room, ulong Unit)[] owner = [(room.room_no, room.unit_id)];
        (int Room, ulong Unit)[] guests = [.. owner, .. call.Player.Rooms.All.SelectMany(static home => new[] { (home.room_no, home.roommate_unit_id), (home.room_no, home.visit_unit_id) })];
        (int Room, ulong Unit)[] everybody = [.. guests, .. call.Player.Rooms.All.Select(static home => (home.room_no, home.unit_id))];
        // In a small house the neighbours have to do, at best one who isn't out already.
        var others = new[] { everybody, guests, owner }.Select(seen => HouseGuests.Of(characters, room.room_no, seen, units)).FirstOrDefault(static free => free.Length > 0) ?? [];
        if (room.roommate_unit_id == 0 && others.Length == 0)
            return;
        room = call.Player.Rooms.Edit(row => row == room)!;
        room.bonds_event_id = AnyEvent;
        room.visit_unit_id = room.roommate_unit_id == 0 ? others[call.Random.Next(others.Length)] : 0;
    }

    private sealed class GuestTime
    {
        public string? last;
    }
}
