/*
 * Checks the rooms, experience and furniture of a player's mansion. Tests put server rows or
 * direct calls into the tables of a state from StateFixture and read the same tables back, so
 * expected numbers rest on the fixture's small master data. xUnit creates the class anew for each
 * test, so no state carries over.
 */
namespace Rokkaku.Rules.Tests.State;

public class MansionTests
{
    private readonly PlayerState state = StateFixture.NewPlayer();

    /// <summary>
    /// A room number is floor times 100 plus place, with eight places on three floors: 208 gives (2
    /// - 1) * 8 + 8 - 1 = 15. Place 9 and floor 4 do not exist.
    /// </summary>
    [Theory]
    [InlineData(101, 0)]
    [InlineData(208, 15)]
    [InlineData(308, 23)]
    [InlineData(109, -1)]
    [InlineData(401, -1)]
    [InlineData(-5, -1)]
    public void RowsOfRoomsOpenTheirPlaceOrNone(int room, int index)
    {
        state.mansionStatus.Load(null, [new U_Room { room_no = room, is_release = true }]);

        Assert.Equal(index, Array.IndexOf(state.mansionStatus.Rooms ?? [], MansionStatus.RoomStatus.Opened));
    }

    [Fact]
    public void ExperienceUnlocksRoomsAndTheGuideHearsOfLevelFive()
    {
        state.mansionStatus.Setup();
        Assert.Equal((true, false), (state.mansionStatus.IsUnlocked(102), state.mansionStatus.IsUnlocked(103)));

        // Level 1 ends at 100, so 150 is level 2, whose row unlocks 103; room 104 waits for level
        // 5.
        state.mansionStatus.SetExp(150);
        Assert.Equal((2, true, false), (state.mansionStatus.Level, state.mansionStatus.IsUnlocked(103), state.mansionStatus.IsUnlocked(104)));
        Assert.False(state.BeginnersGuide.IsStepMarked(SpotTutorial.Id.BeginnersGuideMansionLevel));

        state.mansionStatus.SetExp(ulong.MaxValue);
        Assert.Equal(MansionStatus.MAX_EXP, state.mansionStatus.Exp);
        Assert.True(state.BeginnersGuide.IsStepMarked(SpotTutorial.Id.BeginnersGuideMansionLevel));
    }

    [Fact]
    public void AFullFloorGivesWayToTheNext()
    {
        for (var room = 101; room <= 108; room++)
        {
            Assert.Equal(1, state.FloorCount[0]);
            state.mansionStatus.Open(room);
        }

        Assert.Equal((2, 2), (state.mansionStatus.Floor, state.FloorCount[0]));
    }

    [Fact]
    public void PremiumRoomsKeepDecorationAndTellOfTalks()
    {
        var rooms = state.prmRoomTable;
        rooms.Load([Room(1, 0), Room(1001, 11)]);
        // Item 200099 has category 3 and so takes the third slot; item 5 is not in the master data
        // and leaves no trace.
        rooms.Load([new U_PrmRoomItem { prm_room_no = 1, prm_item_id = 200099 }, new() { prm_room_no = 1, prm_item_id = 5 }],
            state.Master.ItemDatabase);
        // A later row for the same room brings a new unit and talk but must not reset the items.
        rooms.Load([Room(1, 22, talk: 3)]);

        Assert.Equal(3, rooms.FindData(1)!.prm_bonds_event_id);
        Assert.Equal([200001, 200002, 200099, 200004], rooms.FindData(1)!.items[..4]);
        Assert.Equal((1, 1001), (rooms.GetPremiumRoomAll().Single().prm_room_no, rooms.GetCottageRoom(11)!.prm_room_no));
    }

    [Fact]
    public void FurnitureIsFoundByCharacterAndUnit()
    {
        var table = state.charaItemTable;
        table.Load([new U_CharaItem { chara_id = 1001, item_id = 100100 }], [10010000, 10050000]);

        Assert.Same(table.FindData(1001), table.FindData(10010000));
        Assert.Equal([100100], table.FindData(1001)!.Items);
        // Units share furniture by character, unit id / 10000, so 20010000 is found as 2001. Item
        // 5 is dropped.
        table.SetData(20010000, [5, 100700]);
        table.Fixup();
        Assert.Equal([100700], table.FindData(2001)!.Items);
    }

    private static U_PrmRoom Room(int number, ulong unit, int talk = 0) =>
        new() { prm_room_no = number, unit_id1 = unit, prm_bonds_event_id = talk };
}
