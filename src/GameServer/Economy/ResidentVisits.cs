using Rokkaku.Rules.Collection;

namespace Rokkaku.GameServer.Economy;

/// <summary>
/// Starts events in the player's rooms every few hours, such as visits by other characters. Each event offers the player a reward.
/// </summary>
internal static class ResidentVisits
{
    private const int TalkEventId = 1;

    public static void StartVisits(Call call)
    {
        var (time, level) = (call.Player.GetSingleRow<LastGuestVisitTime>("guest_time"), FindMansionLevelRow(call));
        var hours = Math.Max(1, call.Server.Master.Data.GlobalSettings.GuestResetTime);
        // If the last visit seems to lie in the future, it was stored while the clock was ahead. Then it doesn't delay the next one.
        var last = DateText.ParseOrDefault(time.last);
        if (level is null || (last <= call.JapanNow && last.AddHours(hours) > call.JapanNow)) return;
        time.last = DateText.FormatDate(call.JapanNow);
        var waiting = call.Player.Rooms.All.Count(room => room.bonds_event_id > 0);
        for (var guest = 0; guest < level.EventCount && waiting + guest < level.EventCountMax; guest++)
        {
            var rooms = call.Player.Rooms.All.Where(static room => room is { is_release: true, bonds_event_id: 0, unit_id: > 0 }).ToArray();
            call.Random.Shuffle(rooms);
            // If neither a visit nor a talk can start in a room, the next room is tried.
            foreach (var room in rooms)
                if (StartVisitOrTalk(call, room)) break;
        }

        foreach (var room in call.Player.PremiumRooms.All
            .Where(room => room is { is_release: true, IsUnitActive: true, prm_bonds_event_id: 0 }).ToArray())
            call.Player.PremiumRooms.FindToChange(row => row == room)!.prm_bonds_event_id = TalkEventId;
    }

    /// <summary>Starts a talk in a room, even without a visitor. Does nothing if the room isn't open or already has an event.</summary>
    public static void StartTalk(Call call, int room_no)
    {
        if (call.Player.Rooms.Find(room => room.room_no == room_no && room is { is_release: true, bonds_event_id: 0 }) is not null)
            call.Player.Rooms.FindToChange(room => room.room_no == room_no)!.bonds_event_id = TalkEventId;
    }

    public static MansionExp? FindMansionLevelRow(Call call) =>
        call.Server.Master.Data.MansionDatabase.GetMansionExpDataByLevel(call.Player.Player.mansion_level);

    /// <summary>Ends the visits of characters who have just moved into a room. Others visit instead, if anyone can.</summary>
    public static void ReplaceMovedInVisitors(Call call, params ulong[] moved)
    {
        foreach (var room in call.Player.Rooms.All.Where(static room => room.visit_unit_id != 0))
            if (VisitorFinder.ExcludeCharactersOf(call.Server.Master.Data.CharacterDatabase, moved, [room.visit_unit_id]).Length == 0)
                StartVisitOrTalk(call, room);
    }

    /// <summary>Starts an event in a room: a talk with the roommate or, if there is none, a visit by another character.</summary>
    /// <returns>False if there is neither a roommate nor a possible visitor.</returns>
    private static bool StartVisitOrTalk(Call call, U_Room room)
    {
        var characters = call.Server.Master.Data.CharacterDatabase;
        (int, ulong)[] seen = [.. call.Player.Rooms.All.SelectMany(
            static home => new[] { home.unit_id, home.roommate_unit_id, home.visit_unit_id }, static (home, unit) => (home.room_no, unit))];
        // In a small house, all of the player's characters may be in nearby rooms already. Then the visitor is one of the characters who can join
        // battles even if the player doesn't own them.
        IEnumerable<ulong>[] groups =
        [
            call.Player.Units.All.Select(static unit => unit.unit_id),
            characters.GetJoinableUnitList().Select(static unit => unit.UnitId),
        ];
        var others = groups.Select(units => VisitorFinder.FindPossibleVisitors(characters, room.room_no, seen, units))
            .FirstOrDefault(static free => free.Length > 0) ?? [];
        var visitor = room.roommate_unit_id == 0 && others.Length > 0 ? others[call.Random.Next(others.Length)] : 0;
        room = call.Player.Rooms.FindToChange(row => row == room)!;
        (room.visit_unit_id, room.bonds_event_id) = (visitor, room.roommate_unit_id + visitor > 0 ? TalkEventId : 0);
        return room.bonds_event_id > 0;
    }

    private sealed class LastGuestVisitTime
    {
        public string? last;
    }
}
