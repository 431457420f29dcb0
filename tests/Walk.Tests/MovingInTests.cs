/*
 * Plans moves between rooms and a cottage, carries them out through the game's own confirmation
 * dialogs, and compares the result with what the server has stored. Settle writes the first homes
 * into the player's rows, and the constructor then registers that player, so each test begins with
 * the same residents. Finish runs a move and answers its questions. CompareWithServer loads a
 * second PlayerState from a new reply, and Describe turns both states into text that can be
 * compared.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Rooms;
using Rokkaku.GameServer.Players;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;

namespace Rokkaku.Walk.Tests;

/// <summary>After each move the client and the server must agree on who lives where.</summary>
public sealed class MovingInTests : IDisposable
{
    /// <summary>
    /// Ids of characters. Where a plan or a room takes such an id, 0 means nobody.
    /// </summary>
    private const ulong Hinoko = 10010000, Don = 10020000, Nami = 10030000, Buku = 10040000, Moegi = 10050000;

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = (rows, _) => Settle(rows) };
    private readonly GameClient game;

    public MovingInTests()
    {
        game = new GameClient(server);
        game.Start();
        game.Register("ろく");
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void GameAndServerAgreeOnWhoLivesWhere()
    {
        var state = AppClient.AppSettings;
        // Don and Nami leave room 102 for room 101, and its owner Hinoko goes to 102 alone, which
        // the next line checks.
        Move(ResidentMovePlan.ForNewOwner(state, 101, Don, Nami));
        Assert.Equal((Hinoko, 0ul), (state.charaRoomTable.FindData(102)!.Id, state.charaRoomTable.FindData(102)!.Guest));
        Move(ResidentMovePlan.ForNewOwner(state, 102, Buku, 0));
        // Buku was alone in room 102, so the table has no entry for that room once he has become a
        // roommate in 101.
        Move(ResidentMovePlan.ForNewRoommate(state, state.charaRoomTable.FindData(101)!, Buku));
        Assert.Null(state.charaRoomTable.FindData(102));
        Move(ResidentMovePlan.ForCottage(state, 1001, 1, Don));
        Move(ResidentMovePlan.ForNewOwner(state, 101, 0, 0));
    }

    [Fact]
    public void DecliningAMoveChangesNothing()
    {
        var before = Describe(AppClient.AppSettings);
        var mover = new MoveConfirmation(ResidentMovePlan.ForNewOwner(AppClient.AppSettings, 101, Don, Nami));
        Finish(mover, 0);
        Assert.False(mover.HasMoved);
        Assert.Equal(before, Describe(AppClient.AppSettings));
    }

    /// <summary>Buku moves from his cottage into a room, but the server refuses him a roommate. So nobody gets his place in the cottage.</summary>
    [Fact]
    public void WhenTheServerRefusesTheRestOfAMoveItsFirstPartIsShown()
    {
        // Move can't be used here, because it demands that the whole move succeeds.
        var mover = new MoveConfirmation(ResidentMovePlan.ForNewOwner(AppClient.AppSettings, 102, Buku, Nami));
        Finish(mover, 1);
        Assert.Equal((true, false, Buku), (mover.IsConfirmed, mover.HasMoved, AppClient.AppSettings.charaRoomTable.FindData(102)!.Id));
        CompareWithServer();
    }

    private static void Settle(PlayerRows rows)
    {
        TestServer.SkipLessons(rows, null!);
        // Buku's skill level is 1 and the others' is 5. The level is set outside the factory, so
        // it also applies to rows that exist already.
        foreach (var unit in (ulong[])[Hinoko, Don, Nami, Buku, Moegi])
            rows.Units.FindToChange(row => row.unit_id == unit,
                () => new() { unit_id = unit, max_release_level = 20, created_at = "2026-01-01 00:00:00" }).skill_level = unit == Buku ? 1 : 5;
        (int Room, ulong Owner, ulong Mate)[] homes = [(101, Hinoko, 0), (102, Don, Nami)];
        foreach (var (number, owner, mate) in homes)
        {
            var room = rows.Rooms.FindToChange(row => row.room_no == number, () => new() { room_no = number });
            (room.is_release, room.unit_id, room.roommate_unit_id) = (true, owner, mate);
        }
        // The second place stays free, between Buku and Moegi.
        rows.PremiumRooms.Add(new() { prm_room_no = 1001, is_release = true, unit_id1 = Buku, unit_id3 = Moegi });
    }

    private void Move(ResidentMovePlan moving)
    {
        var mover = new MoveConfirmation(moving);
        Finish(mover, 1);
        Assert.True(mover.HasMoved);
        CompareWithServer();
    }

    private void CompareWithServer()
    {
        // Describes the state of the game first, because the server's reply updates it, too.
        var (shown, known) = (Describe(AppClient.AppSettings), new PlayerState(ResourceManager.Master, TimeProvider.System));
        // A fresh PlayerState holds nothing but this reply, so it can't repeat a mistake of the
        // client.
        known.Load(game.Send(WebApiManager.Post(new ApiPlayer())).Response);
        Assert.Equal(Describe(known), shown);
    }

    /// <summary>Runs a move to its end, with the same answer to all its questions.</summary>
    private void Finish(MoveConfirmation mover, int answer)
    {
        var moving = AppClient.Instance.StartRoutine(mover.CoConfirmAndMove());
        game.WaitUntil(() =>
        {
            // Runs at each check, so a move may ask several questions or none.
            GameClient.FindWindow<CommonDialog>()?.Close(answer);
            return moving.IsGone;
        }, "the move");
    }

    /// <summary>
    /// Rooms are sorted by number, so their order in the table doesn't matter. A guest counts only
    /// in a fixed room: with Don and Nami in it, the line is "102: 10020000 10030000", otherwise it
    /// ends in 0.
    /// </summary>
    private static string Describe(PlayerState state) => string.Join('\n',
        [.. state.charaRoomTable.GetAll().OrderBy(static room => room.Room)
            .Select(static room => $"{room.Room}: {room.Id} {(room.IsFixed ? room.Guest : 0)}"),
        .. state.prmRoomTable.GetCottageRoomAll().Select(static cottage => $"{cottage.prm_room_no}: {string.Join(' ', cottage.reserved)}")]);
}
