using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Mansion3d;

public class VisitorsTests
{
    private readonly PlayerState player = GameFiles.ReadTables();

    [Theory]
    // No character can visit a room that is seen together with her own. So there are no visitors with only one character, or with two in
    // neighbouring rooms.
    [InlineData(0, 101)]
    [InlineData(0, 101, 102)]
    [InlineData(0, 101, 108)]
    [InlineData(2, 101, 105)]
    public void NobodyIsSeenTwiceAtOnce(int most, params int[] homes)
    {
        var rooms = homes.Select(Open).ToArray();
        var seen = 0;
        for (var time = 0; time < 40; time++)
        {
            foreach (var room in rooms) room.Load();
            VisitPlanner.InviteVisitors(player.Master.CharacterDatabase, rooms, [.. rooms.Select(static room => room.OwnerId)], new Random(time));
            Assert.All(rooms, static room => Assert.NotEqual(room.OwnerId, room.GuestId));
            seen = Math.Max(seen, rooms.Count(static room => room.HasGuest));
        }
        Assert.Equal(most, seen);
    }

    private MansionRoom Open(int number, int who)
    {
        player.mansionStatus.Fixup();
        player.mansionStatus.Open(number);
        player.charaRoomTable.Load([new U_Room { room_no = number, is_release = true, unit_id = who == 0 ? 10010000ul : 10020000 }]);
        return new MansionRoom(number, player);
    }
}
