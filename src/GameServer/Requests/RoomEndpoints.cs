/*
 * Opens rooms, moves units in and out, and places furniture. Normal rooms hold a resident and a
 * roommate, while premium rooms are halls or cottages with numbered places. RoomAssignments knows
 * where a unit lives and takes it out of its old place before a new one is written, which keeps a
 * unit from having two homes. The Require helpers fetch a row for changing and refuse a room that
 * is missing or still closed.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about rooms, their residents and their furniture.</summary>
internal static class RoomEndpoints
{
    private const int SkillLevelForRoommate = 5;
    private const int MaxFurniture = 20;
    /// <summary>
    /// Accepted in a request but never checked for ownership or stored.
    /// </summary>
    private const int BareWallItemId = 100000;
    private const string HouseTooSmallMessage = "やしきの レベルが たりません。";

    /// <summary>Opens a room. The player has no row for it before the house has reached the necessary level.</summary>
    [Answer]
    internal static ChangedRoomsResponse Answer(Call call, ApiRoomRelease request)
    {
        // Looked up first so that a missing row is answered with the message about the house's
        // level.
        MakeRequestCheck(call).Require(call.Player.Rooms.Find(room => room.room_no == request.room_no) is not null, HouseTooSmallMessage);
        RequireRoomRow(call, request.room_no).is_release = true;
        return new();
    }

    [Answer]
    internal static ChangedRoomsResponse Answer(Call call, ApiRoomUnit request)
    {
        var (residents, deal, rows) = (new RoomAssignments(call), MakeRequestCheck(call), request.room_unit_list);
        // Unit 0 stands for an empty room, so it may occur several times and needs no checks.
        ulong[] units = [.. rows.Select(row => row.unit_id).Where(unit => unit != 0)];
        // Neither a unit nor a room may be listed twice. A unit that already has a home is refused
        // unless the request carries path 1.
        deal.Require(units.Distinct().Count() == units.Length && rows.DistinctBy(row => row.room_no).Count() == rows.Length, "おなじ なかまが 二つの 部屋に います。")
            .Require(units.All(unit => UnitRows.Owns(call.Player, unit)), "その なかまは いません。")
            .Require(request.ChosenPathIndex == 1 || !units.Any(residents.LivesInRoomOrCottage), "もう 住んでいる ところが あります。");
        // Clears all listed rooms, then takes the units out of their old homes, and only then
        // fills the rooms. If rooms 1 and 2 swap units A and B, filling earlier would let Leave
        // remove a unit from its new room.
        foreach (var row in rows) RoomAssignments.ClearRoom(RequireOpenRoom(call, row.room_no));
        foreach (var unit in units) residents.Leave(unit);
        foreach (var row in rows) RequireRoomRow(call, row.room_no).unit_id = row.unit_id;
        ResidentVisits.ReplaceMovedInVisitors(call, units);
        return new();
    }

    [Answer]
    internal static ChangedRoomsResponse Answer(Call call, ApiRoomRoommate request)
    {
        var (residents, deal) = (new RoomAssignments(call), MakeRequestCheck(call));
        var (room, mate) = (RequireOpenRoom(call, request.room_no), request.roommate_unit_id);
        // Roommate 0 moves the present one out, which needs no checks.
        if (mate != 0)
        {
            // The roommate can't be the resident. In a room without a resident the skill level is
            // null, the comparison is false and the request is refused.
            deal.Require(mate != room.unit_id && UnitRows.Owns(call.Player, mate), "その なかまは いません。")
                .Require(call.Player.Units.Find(row => row.unit_id == room.unit_id)?.skill_level >= SkillLevelForRoommate, "まだ いっしょに 住めません。")
                .Require(request.ChosenPathIndex == 1 || !residents.LivesInRoomOrCottage(mate), "もう 住んでいる ところが あります。");
            residents.Leave(mate);
        }

        (room.roommate_unit_id, room.visit_unit_id) = (mate, 0);
        // The bonds event is dropped when no roommate is left, and kept otherwise.
        room.bonds_event_id = mate == 0 ? 0 : room.bonds_event_id;
        ResidentVisits.ReplaceMovedInVisitors(call, mate);
        return new();
    }

    [Answer]
    internal static ApiRoomItem.Response Answer(Call call, ApiRoomItem request)
    {
        // The bare wall is filtered out first, since the ownership check would otherwise cover it
        // too.
        CheckFurniture(call, WebApiStatus.RoomException, [.. request.item_id_list.Where(item => item != BareWallItemId)], isPremium: false);
        // Whole division by CARRY turns a unit id into its character id, so any one unit of the
        // character is enough.
        MakeRequestCheck(call).Require(call.Player.Units.Find(row => row.unit_id / CharacterId.CARRY == request.chara_id) is not null,
            "その なかまは いません。");
        // This furniture belongs to the character and not to a room number. The list replaces all
        // that was there.
        call.Player.CharaItems.RemoveAll(row => row.chara_id == request.chara_id);
        foreach (var item in request.item_id_list.Where(item => item != BareWallItemId))
            call.Player.CharaItems.Add(new U_CharaItem { chara_id = (int)request.chara_id, item_id = item });
        return new();
    }

    [Answer]
    internal static ChangedPremiumRoomsResponse Answer(Call call, ApiPrmRoomRelease request)
    {
        new RequestCheck(call, WebApiStatus.PrmRoomException)
            .Require(call.Player.PremiumRooms.Find(room => room.prm_room_no == request.prm_room_no) is not null, HouseTooSmallMessage);
        RequirePremiumRoomRow(call, request.prm_room_no).is_release = true;
        return new();
    }

    [Answer]
    internal static ApiPrmRoomItem.Response Answer(Call call, ApiPrmRoomItem request)
    {
        CheckFurniture(call, WebApiStatus.PrmRoomException, request.prm_item_id_list, isPremium: true);
        // Called only for its refusals: the room must exist and be open before its furniture is
        // replaced.
        RequireOpenPremiumRoom(call, request.prm_room_no);
        call.Player.PremiumRoomItems.RemoveAll(row => row.prm_room_no == request.prm_room_no);
        foreach (var item in request.prm_item_id_list)
            call.Player.PremiumRoomItems.Add(new U_PrmRoomItem { prm_room_no = request.prm_room_no, prm_item_id = item });
        return new();
    }

    /// <summary>
    /// Changes who is in halls and cottages. For a hall, the request lists everybody who is in it afterwards. For a cottage, it only has to list the
    /// places that change.
    /// </summary>
    [Answer]
    internal static ChangedPremiumRoomsResponse Answer(Call call, ApiPrmRoomUnitReserve request)
    {
        var (residents, deal) = (new RoomAssignments(call), new RequestCheck(call, WebApiStatus.PrmRoomException));
        // Each room is checked and stored before the next one, so later groups see the moves of
        // earlier ones.
        foreach (var rows in request.prm_room_unit_list.GroupBy(row => row.prm_room_no))
        {
            ulong[] units = [.. rows.Select(row => row.unit_id).Where(unit => unit != 0)];
            deal.Require(units.Distinct().Count() == units.Length && units.All(unit => UnitRows.Owns(call.Player, unit)), "その なかまは いません。")
                .Require(rows.All(row => row.position_num is >= 1 and <= RoomAssignments.PlacesPerHallOrCottage), "その 場所は ありません。");
            foreach (var unit in units)
            {
                // A cottage is a home, so the unit leaves its old one. For a hall Leave isn't
                // called, and the unit keeps its home.
                if (RoomAssignments.IsCottage(rows.Key)) residents.Leave(unit);
                else residents.RemoveFromHall(unit, rows.Key);
            }

            // Read after the removals above, so that the places already vacated are seen as empty.
            var room = RequireOpenPremiumRoom(call, rows.Key);
            // A cottage starts from its present units, a hall from empty places. If units 5 and 6
            // are inside and the request puts 9 at position 2, a cottage ends with 5 and 9, a hall
            // with only 9.
            var places = RoomAssignments.IsCottage(rows.Key) ? RoomAssignments.UnitsOf(room) : new ulong[RoomAssignments.PlacesPerHallOrCottage];
            // Positions count from 1, the array from 0. Unit 0 empties a place.
            foreach (var row in rows) places[row.position_num - 1] = row.unit_id;
            RoomAssignments.SetUnits(room, places);
        }

        return new();
    }

    private static RequestCheck MakeRequestCheck(Call call) => new(call, WebApiStatus.RoomException);

    /// <summary>
    /// Gets the row through FindToChange because callers write to it, and refuses a number for
    /// which the player has no row.
    /// </summary>
    private static U_Room RequireRoomRow(Call call, int number) =>
        MakeRequestCheck(call).RequireFound(call.Player.Rooms.FindToChange(room => room.room_no == number));

    private static U_Room RequireOpenRoom(Call call, int number)
    {
        var room = RequireRoomRow(call, number);
        MakeRequestCheck(call).Require(room.is_release, "まだ ひらいていません。");
        return room;
    }

    private static U_PrmRoom RequirePremiumRoomRow(Call call, int number) =>
        new RequestCheck(call, WebApiStatus.PrmRoomException)
            .RequireFound(call.Player.PremiumRooms.FindToChange(room => room.prm_room_no == number));

    /// <summary>
    /// Does for halls and cottages what RequireOpenRoom does for normal rooms, but refuses with the
    /// premium room status.
    /// </summary>
    private static U_PrmRoom RequireOpenPremiumRoom(Call call, int number)
    {
        var room = RequirePremiumRoomRow(call, number);
        new RequestCheck(call, WebApiStatus.PrmRoomException).Require(room.is_release, "まだ ひらいていません。");
        return room;
    }

    /// <summary>
    /// Allows up to MaxFurniture different items that the player owns. An empty list passes, which
    /// lets the callers clear a room.
    /// </summary>
    private static void CheckFurniture(Call call, WebApiStatus status, int[] items, bool isPremium) => new RequestCheck(call, status)
        .Require(
            items.Length <= MaxFurniture && items.Distinct().Count() == items.Length
                && items.All(item => Furniture.Owns(call.Player, item, isPremium)),
            "その かぐは もっていません。");
}
