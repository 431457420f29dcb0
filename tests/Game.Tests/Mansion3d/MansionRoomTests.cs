/*
 * Tests how a room reacts when the player picks its guest, owner or furniture, and how such a
 * choice is taken back. Open writes a row for room 101 into the player's table and loads a
 * MansionRoom from it. The tests then change the room and compare its state, and in places the
 * table too. The tables come from the game's real master data, so the furniture numbers below must
 * exist there.
 */
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Mansion3d;

public class MansionRoomTests
{
    private const ulong Hinoko = 10010000, Other = 10020000, Third = 10050000;

    private readonly PlayerState player = GameFiles.ReadTables();

    // This opens the first room, which every player has.
    public MansionRoomTests() => player.mansionStatus.Fixup();

    /// <summary>
    /// Each case gives the guest at first and whether she lives there, then the one chosen and
    /// whether she is to stay, then the expected result. Id 0 stands for an empty place.
    /// </summary>
    [Theory]
    // A new character moves in, or comes only for a visit.
    [InlineData(Other, true, Third, true, Third, true)]
    [InlineData(Other, true, Third, false, Third, false)]
    // A roommate who is chosen again leaves; a visitor who is chosen again moves in.
    [InlineData(Other, true, Other, true, 0, false)]
    [InlineData(Other, false, Other, true, Other, true)]
    public void WhoeverIsChosenOnceMoreLeaves(ulong guest, bool lives, ulong chosen, bool stays, ulong then, bool livesThen)
    {
        var room = Open(guest, lives);
        room.ChangeGuest(chosen, stays, false);
        Assert.Equal((then, livesThen), (room.GuestId, room.IsFixedGuest));
        // Restoring must bring back both the guest and her kind of stay, and leave no trace of a
        // change.
        room.RestoreGuest(true);
        Assert.Equal((guest, lives), (room.GuestId, room.IsFixedGuest));
        Assert.False(room.IsGuestChanged || room.IsDisableEvent);
    }

    [Fact]
    public void ChoosingANewRoommateTwiceBringsTheOldOneBack()
    {
        var room = Open(Other, true);
        room.ChangeGuest(Third, true, true);
        // The second choice of the same roommate undoes the first. It doesn't empty the room,
        // because the room still knows whom she replaced.
        room.ChangeGuest(Third, true, true);
        Assert.Equal((Other, true), (room.GuestId, room.IsFixedGuest));
        // The player's table must agree with the room after both calls, not just the room itself.
        Assert.Equal(Other, player.charaRoomTable.FindData(101)!.Guest);
    }

    [Fact]
    public void FurnitureBelongsToWhoeverLivesThere()
    {
        // The furniture is stored under the character and not under the room, so it follows her
        // when the owner changes.
        player.charaItemTable.SetData(Hinoko, [100110, 100500]);
        player.charaItemTable.SetData(Other, [100510]);
        var room = Open(Third, true);
        Assert.Equal([100110, 100500], room.Furniture.Placed);

        room.ChangeOwner(Other, 0, false);
        // The new owner has no wallpaper among her things, so the plain one, 100000, is added. The
        // first owner's set includes a wallpaper, 100110, and gets no addition.
        Assert.Equal([100510, 100000], room.Furniture.Placed);
        Assert.True(room.IsOwnerChanged);
        room.RestoreOwner(false);
        // The change of owner was made with guest 0, yet restoring the owner brings her roommate
        // back as well.
        Assert.Equal((Hinoko, Third, true), (room.OwnerId, room.GuestId, room.IsFixedGuest));

        // If the owner is chosen again, she moves out with all her furniture.
        room.ChangeOwner(Hinoko, 0, true);
        // A room without an owner still has its plain wallpaper, and its row is gone from the
        // table.
        Assert.Equal((0ul, 100000), (room.OwnerId, Assert.Single(room.Furniture.Placed)));
        Assert.Null(player.charaRoomTable.FindData(101));
    }

    [Fact]
    public void TheLampAndTheRugStandWhereNothingElseDoes()
    {
        const int wall = 100000, lamp = 100430, rug = 100740, sofa = 100500;
        var room = Open(Other, false);
        // The steps build on each other. Choosing a piece that is there removes it. Without the
        // lamp the rug stays; when the rug goes too, nothing but the wall is left and both come
        // back, so the room counts as unchanged. isOwn holds the value expected of
        // ShowsDefaultFurniture.
        foreach (var (change, placed, isOwn, isChanged) in ((int, int[], bool, bool)[])
        [
            (sofa, [wall, lamp, rug, sofa], false, true), (sofa, [wall, lamp, rug], true, false),
            (lamp, [wall, rug], true, true), (rug, [wall, lamp, rug], true, false),
        ])
        {
            room.ChangeFurniture(change);
            Assert.Equal(placed, room.Furniture.Placed);
            Assert.Equal((isOwn, isChanged), (room.ShowsDefaultFurniture, room.Furniture.IsChanged));
        }
    }

    /// <summary>
    /// An event needs both a visitor and an event number other than 0; if either is missing, the
    /// state is None.
    /// </summary>
    [Theory]
    [InlineData(true, 1, MansionRoom.RoomState.Event)]
    [InlineData(true, 0, MansionRoom.RoomState.None)]
    [InlineData(false, 1, MansionRoom.RoomState.None)]
    public void AnEventWaitsOnlyWhereSomebodyHasCome(bool comes, int waiting, MansionRoom.RoomState state)
    {
        player.charaRoomTable.Load([new U_Room
        {
            room_no = 101, is_release = true, unit_id = Hinoko,
            visit_unit_id = comes ? Other : 0, bonds_event_id = waiting,
        }]);
        var room = new MansionRoom(101, player);
        room.Load();
        Assert.Equal(state, room.State);
    }

    /// <summary>
    /// The guest goes into the roommate's or the visitor's column and the other one gets 0. The
    /// owner is Hinoko in both cases.
    /// </summary>
    private MansionRoom Open(ulong guest, bool lives)
    {
        player.charaRoomTable.Load([new U_Room
        {
            room_no = 101, is_release = true, unit_id = Hinoko,
            roommate_unit_id = lives ? guest : 0, visit_unit_id = lives ? 0 : guest,
        }]);
        var room = new MansionRoom(101, player);
        // The room is filled from the table here, so the row has to be loaded before.
        room.Load();
        return room;
    }
}
