/*
 * Sends requests that bend the rules of the game and checks which of them the server turns down.
 * Each test has its own server and one registered player, whom Equip has given tower decks, a
 * roommate and party points. The mirror supplies the content and the client's view of the state,
 * and the fighter starts and wins battles through the same client.
 */
using Rokkaku.GameServer.Players;

namespace Rokkaku.GameServer.Tests;

/// <summary>Requests of players who have modified their game, which the real game would never send.</summary>
public sealed class ModifiedClientTests : IDisposable
{
    private const int FirstRoom = 101;

    /// <summary>
    /// Equip must be in place before the constructor registers the player, because it runs while
    /// that player is made.
    /// </summary>
    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = Equip };
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;

    public ModifiedClientTests()
    {
        client = server.Connect("install-a").Register();
        client.Post(new ApiDate());
        mirror = new ClientMirror(client, server.Clock);
        fighter = new Fighter(server, client, 7);
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void TheTourThroughTheHouseBringsOneVisitOnly()
    {
        var tour = new ApiTutorialProgress { tutorial_progress = 500 };
        client.Ask(tour);
        Assert.Equal(200, client.Ask(new ApiBondsEvent { room_no = FirstRoom }).status_code);
        // Reports the same tour again. If that opened another visit, the next request would
        // succeed.
        client.Ask(tour);
        Assert.NotEqual(200, client.Ask(new ApiBondsEvent { room_no = FirstRoom }).status_code);
    }

    [Theory]
    [InlineData(11)]
    [InlineData(301)]
    public void TheVillainOfALessonStaysInHisLesson(int card)
    {
        // Pairs the first mission of an ordinary card with the enemy that the settings name for
        // the tutorial.
        var (step, lesson) = (mirror.CardOf(card).MissionIds![0].MissionId, mirror.State.Master.GlobalSettings.TutorialEnemy3Id);
        Assert.NotEqual(200, Status(fighter.Start(mirror.CardOf(card), step, loop: 1, enemy: lesson)));
    }

    [Theory]
    [InlineData(301)]
    [InlineData(302)]
    public void ATowerTakesANewDeckForEachFloorAndThereAreEnough(int id)
    {
        var card = mirror.CardOf(id);
        foreach (var step in card.MissionIds!)
        {
            // The pair that has beaten the first floor can't fight on the next ones.
            if (step != card.MissionIds[0])
                Assert.Equal(480, Status(fighter.Start(card, step.MissionId, mirror.LoopOf(id), TestMaster.LineUp, enemy: step.EnemyId)));
            fighter.Win(mirror, card, step);
        }

        mirror.AssertEqualsSnapshot();

        // The reward for the whole tower is paid once, however often the player climbs it.
        foreach (var step in card.MissionIds) fighter.Win(mirror, card, step);
        var box = mirror.State.Master.RewardDatabase.GetReward(card.RewardId1)!;
        // A missing row gives null, so a reward that was never paid fails here just like one that
        // was paid twice.
        Assert.Equal(1, mirror.State.player.TreasureBox.Find((int)box.MiscId)?.treasure_box_num);
    }

    [Fact]
    public void WhoComesToAPartyThatHasBegunNeedsAnInvitation()
    {
        Assert.Equal(200, client.Ask(new ApiPartyStart()).status_code);
        Assert.NotEqual(200, client.Ask(new ApiPartyInvite { Guests = [TestMaster.Leader] }).status_code);
        // This uses up the last of the cards from Equip, which is why the invitations further down
        // must be refused.
        Assert.Equal(0, client.Ask(new ApiPartyReinvite { Guests = [TestMaster.Leader] }).u_party_point!.invite_card);
        // Sending all guests home costs nothing.
        Assert.Equal(200, client.Ask(new ApiPartyReinvite()).status_code);
        client.AssertRefuses(new ApiPartyReinvite { Guests = [TestMaster.Leader] });
        // A guest in the second seat costs a card, too.
        client.AssertRefuses(new ApiPartyReinvite { Guests = [0, TestMaster.Leader] });
    }

    [Fact]
    public void WhatIsAskedManyTimesAtOnceIsDoneOnce()
    {
        var status = new int[24];
        // Each call writes only its own slot of the array, so no lock is needed.
        Parallel.For(0, status.Length, n => status[n] = Status(client.Post(new ApiPartyStart())));
        Assert.Single(status, 200);
    }

    /// <summary>
    /// The rows that are looked up must exist already, or the preparation throws. The invite cards
    /// are set to exactly UseInviteCard, so that there is nothing left for a second invitation.
    /// </summary>
    private static void Equip(PlayerRows rows, MasterDatabase master)
    {
        TestMaster.FillTowerDecks(rows, master);
        rows.Units.Find(unit => unit.unit_id == TestMaster.Leader)!.skill_level = 5;
        rows.Rooms.Find(room => room.room_no == FirstRoom)!.roommate_unit_id = TestMaster.Sub;
        (rows.PartyPoint.party_point, rows.PartyPoint.invite_card) = (1000, master.GlobalSettings.UseInviteCard);
    }
}
