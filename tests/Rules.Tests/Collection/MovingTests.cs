using Rokkaku.Rules.Tests.State;

namespace Rokkaku.Rules.Tests.Collection;

/// <summary>Rooms are written as "101=1+2": character 1 owns room 101, and character 2 is her roommate. A "!" marks a room with an event.</summary>
public class MovingTests
{
    private readonly PlayerState player = StateFixture.NewPlayer();

    [Theory]
    // Into a free room, and out of a room.
    [InlineData("101=1", "102=3", "102=3", "", 0)]
    [InlineData("101=1", "101=0", "101=0", "", 0)]
    // Two owners exchange their rooms, and their roommates come along.
    [InlineData("101=1+2 102=3", "101=3", "101=3 102=1+2", "", 1)]
    [InlineData("101=1 102=3+4", "101=3+4", "101=3+4 102=1", "", 1)]
    // A roommate who gets a room of her own leaves the owner with whom she lived.
    [InlineData("101=1 102=3+4", "101=4", "101=4 102=3", "", 0)]
    // An owner who stays in her room gets a roommate.
    [InlineData("101=1", "101=1+2", "101=1+2", "", 0)]
    // Out of a cottage: the owner who has to leave her room gets the free place there.
    [InlineData("101=1", "101=7", "101=7", "1001.2=1", 1)]
    [InlineData("", "101=7", "101=7", "1001.2=0", 0)]
    public void AnOwnerComesWithAllThatThisBrings(string before, string wish, string rooms, string places, ulong leaves)
    {
        Live(before);
        var wanted = Read(wish);
        var moving = ResidentMovePlan.ForNewOwner(player, wanted.room_no, wanted.unit_id, wanted.roommate_unit_id);
        Assert.Equal((rooms, places, leaves), (Write(moving.ChangedRooms), Write(moving.ChangedCottagePlaces), moving.SwappedUnitId));
    }

    [Theory]
    [InlineData("101=1 102=3+4", 4, "101=1+4 102=3", "")]
    [InlineData("101=1 102=3+4", 3, "101=1+3 102=0", "")]
    [InlineData("101=1", 7, "101=1+7", "1001.2=0")]
    [InlineData("101=1+2", 0, "101=1", "")]
    public void WhoeverMovesInWithSomebodyLeavesTheirOwnHome(string before, ulong mate, string rooms, string places)
    {
        Live(before);
        var moving = ResidentMovePlan.ForNewRoommate(player, new CharacterRoom(101, 1), mate);
        Assert.Equal((rooms, places), (Write(moving.ChangedRooms), Write(moving.ChangedCottagePlaces)));
    }

    [Theory]
    [InlineData("101=3", 2, 3, "101=7", "1001.2=3", 7)]
    [InlineData("101=3", 1, 3, "101=0", "1001.1=3", 0)]
    [InlineData("", 1, 7, "", "1001.1=7 1001.2=0", 0)]
    [InlineData("", 2, 7, "", "1001.2=7", 0)]
    public void APlaceInACottageIsTakenAndGivenUp(string before, int place, ulong unit, string rooms, string places, ulong leaves)
    {
        Live(before);
        var moving = ResidentMovePlan.ForCottage(player, 1001, place, unit);
        Assert.Equal((rooms, places, leaves), (Write(moving.ChangedRooms), Write(moving.ChangedCottagePlaces), moving.SwappedUnitId));
    }

    [Fact]
    public void OnlyTheFirstHomeWithAGuestCanEndATalk()
    {
        Live("101=1 102=3+4!");
        Assert.True(ResidentMovePlan.ForNewOwner(player, 101, 3, 0).LosesTalk);
        Assert.False(ResidentMovePlan.ForNewOwner(player, 102, 1, 0).LosesTalk);
    }

    [Fact]
    public void ARoomThatWasLeftIsFree()
    {
        Live("101=1 102=3+4");
        ResidentMovePlan.ForNewRoommate(player, new CharacterRoom(101, 1), 3).Apply();
        Assert.Equal("101=1+3", Write(player.charaRoomTable.GetAll()));
    }

    [Theory]
    [InlineData(1, UnitHomes.HomeStatus.Here)]
    [InlineData(2, UnitHomes.HomeStatus.HereAsRoommate)]
    [InlineData(3, UnitHomes.HomeStatus.ElsewhereShared)]
    [InlineData(4, UnitHomes.HomeStatus.ElsewhereShared)]
    [InlineData(5, UnitHomes.HomeStatus.Elsewhere)]
    [InlineData(7, UnitHomes.HomeStatus.Elsewhere)]
    [InlineData(9, UnitHomes.HomeStatus.None)]
    public void EverybodyWearsTheSignOfTheirHome(ulong unit, UnitHomes.HomeStatus home)
    {
        Live("101=1+2 102=3+4 103=5");
        Assert.Equal(home, new UnitHomes(player, player.charaRoomTable.FindData(101)!, 1, false).FindHomeStatus(unit));
    }

    /// <summary>
    /// 10000, 10001 and 10002 are the same character in three costumes. Checks who of them could own room 101, or be a roommate there.
    /// </summary>
    [Theory]
    [InlineData("102=20000", 0, 10001, "both")]
    [InlineData("102=10000", 0, 10001, "none")]
    [InlineData("102=10000", 0, 10000, "both")]
    // The owner can change her costume, but can't be her own roommate.
    [InlineData("101=10000", 0, 10001, "owner")]
    // Here she is a roommate in another room.
    [InlineData("101=10000 102=20000+10002", 0, 10001, "none")]
    [InlineData("102=20000+10000", 0, 10001, "none")]
    [InlineData("102=20000+10000", 0, 10000, "both")]
    [InlineData("102=20000+10000 103=30000+10001", 0, 10000, "mate")]
    // The same rules apply to a character who lives in a cottage.
    [InlineData("", 10000, 10001, "none")]
    [InlineData("", 10000, 10000, "both")]
    [InlineData("101=10000", 10002, 10001, "none")]
    public void NobodyLivesAtTwoPlacesInOtherClothes(string rooms, ulong cottage, ulong unit, string places)
    {
        Live(rooms, cottage);
        var room = player.charaRoomTable.FindData(101) ?? new CharacterRoom(101, 0);
        var free = new[] { false, true }.Where(isMate => !new UnitHomes(player, room, room.Id, isMate).IsBarred(unit)).ToArray();
        Assert.Equal(places, free switch { [] => "none", [true] => "mate", [false] => "owner", _ => "both" });
    }

    /// <param name="cottage">The character in the second place of a cottage.</param>
    private void Live(string rooms, ulong cottage = 7)
    {
        player.charaRoomTable.Load([.. rooms.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read)]);
        player.prmRoomTable.Load([new() { prm_room_no = 1001, unit_id2 = cottage, is_release = true }]);
    }

    private static U_Room Read(string text)
    {
        var parts = text.TrimEnd('!').Split('=', '+');
        return new()
        {
            room_no = int.Parse(parts[0]),
            unit_id = ulong.Parse(parts[1]),
            roommate_unit_id = parts.Length > 2 ? ulong.Parse(parts[2]) : 0,
            is_release = true,
            bonds_event_id = text.EndsWith('!') ? 1 : 0,
        };
    }

    private static string Write(IEnumerable<CharacterRoom> rooms) =>
        string.Join(' ', rooms.Select(room => $"{room.Room}={room.Id}" + (room.IsFixed ? $"+{room.Guest}" : "")));

    private static string Write(IEnumerable<PrmRoomUnitList> places) =>
        string.Join(' ', places.Select(place => $"{place.prm_room_no}.{place.position_num}={place.unit_id}"));
}
