namespace Rokkaku.GameServer.Tests;

/// <summary>Requests about rooms: which ones are refused, and what else changes when a character moves.</summary>
public sealed class RoomTests : IDisposable
{
    private const ulong Hinoko = 10010000, Don = 10020000, Moegi = 10050000, Nami = 10030000;

    private static readonly (string Request, string Body)[] impossible =
    [
        // These rooms need a larger house.
        ("room/release", """{"room_no": 105}"""),
        ("prmroom/release", """{"prm_room_no": 1004}"""),
        // A character can't be in two places or in a closed room, and the player must own her.
        ("room/unitforce", """{"room_unit_list": [{"room_no": 101, "unit_id": 10050000}, {"room_no": 102, "unit_id": 10050000}]}"""),
        ("room/unitforce", """{"room_unit_list": [{"room_no": 104, "unit_id": 10050000}]}"""),
        ("room/unitforce", """{"room_unit_list": [{"room_no": 101, "unit_id": 50020000}]}"""),
        ("room/roommateforce", """{"room_no": 101, "roommate_unit_id": 10010000}"""),
        ("room/roommateforce", """{"room_no": 101, "roommate_unit_id": 50020000}"""),
        // The skill level of the room's owner is too low for a roommate.
        ("room/roommateforce", """{"room_no": 103, "roommate_unit_id": 10050000}"""),
        // A closed hall, places that a hall doesn't have, and two places for one character.
        ("prmroom/unitreserve", """{"prm_room_unit_list": [{"prm_room_no": 3, "position_num": 1, "unit_id": 10050000}]}"""),
        ("prmroom/unitreserve", """{"prm_room_unit_list": [{"prm_room_no": 1, "position_num": 7, "unit_id": 10050000}]}"""),
        ("prmroom/unitreserve", """{"prm_room_unit_list": [{"prm_room_no": 1, "position_num": -1, "unit_id": 10050000}]}"""),
        ("prmroom/unitreserve", """{"prm_room_unit_list": [{"prm_room_no": 1, "position_num": 1, "unit_id": 10050000}, {"prm_room_no": 1, "position_num": 2, "unit_id": 10050000}]}"""),
        // Furniture that the player doesn't own, and furniture for a character that she doesn't own.
        ("room/item", """{"chara_id": 1001, "item_id_list": [100980]}"""),
        ("room/item", """{"chara_id": 5002, "item_id_list": []}"""),
        ("prmroom/item", """{"prm_room_no": 1, "prm_item_id_list": [200011]}"""),
        // There are no events in rooms without residents.
        ("bonds/event", """{"room_no": 104}"""),
        ("prmbonds/event", """{"prm_room_no": 1}"""),
        // The player doesn't own this character.
        ("unit/favorite", """{"unit_id": 50020000}"""),
    ];

    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = (rows, _) =>
        {
            foreach (var unit in (ulong[])[Hinoko, Don, Moegi, Nami])
                rows.Units.FindToChange(row => row.unit_id == unit,
                    () => new() { unit_id = unit, created_at = "2026-01-01 00:00:00" }).skill_level = unit == Nami ? 1 : 5;
            foreach (var (number, owner) in ((int, ulong)[])[(101, Hinoko), (102, Don), (103, Nami), (104, 0)])
            {
                var room = rows.Rooms.FindToChange(row => row.room_no == number, () => new() { room_no = number });
                (room.is_release, room.unit_id, room.roommate_unit_id) = (number < 104, owner, 0);
            }

            foreach (var number in (int[])[1, 2, 3, 1001]) rows.PremiumRooms.Add(new() { prm_room_no = number, is_release = number != 3 });
        },
    };

    private readonly TestClient client;

    public RoomTests() => client = server.Connect("install-a").Register();

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void NobodyMovesWhereTheyCant()
    {
        client.Ask(new ApiInterval());
        Assert.All(impossible, line => client.AssertRefuses($"api/{line.Request}.json", line.Body));
    }

    [Fact]
    public void WhoeverMovesInWithSomebodyLeavesTheirRoomEmpty()
    {
        var rooms = client.Ask(new ApiRoomRoommate { ChosenPathIndex = 1, room_no = 101, roommate_unit_id = Don }).u_room!;
        Assert.Equal(
            [(101, Hinoko, Don), (102, 0ul, 0ul)],
            rooms.OrderBy(room => room.room_no).Select(room => (room.room_no, room.unit_id, room.roommate_unit_id)));
    }

    [Fact]
    public void InAnotherHallThoseBehindMoveUp()
    {
        client.Ask(ApiPrmRoomUnitReserve.CreateRequest(1, [Hinoko, Don, Moegi]));
        var halls = client.Ask(ApiPrmRoomUnitReserve.CreateRequest(2, [Don])).u_prm_room!;
        Assert.Equal(
            [(1, Hinoko, Moegi, 0ul), (2, Don, 0ul, 0ul)],
            halls.OrderBy(hall => hall.prm_room_no).Select(hall => (hall.prm_room_no, hall.unit_id1, hall.unit_id2, hall.unit_id3)));
        // Cottages are homes, and each place in them is set separately.
        client.Ask(new ApiPrmRoomUnitReserve { prm_room_unit_list = [new(1001, 2, Hinoko), new(1001, 4, Moegi)] });
        var reply = client.Ask(new ApiRoomUnit { ChosenPathIndex = 1, room_unit_list = [new() { room_no = 102, unit_id = Hinoko }] });
        Assert.Equal(Hinoko, reply.u_room!.Single(room => room.room_no == 102).unit_id);
        var cottage = client.Ask(new ApiPlayer()).u_prm_room!.Single(room => room.prm_room_no == 1001);
        Assert.Equal((0ul, Moegi), (cottage.unit_id2, cottage.unit_id4));
    }
}
