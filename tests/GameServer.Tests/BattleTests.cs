/*
 * Plays a long random series of battles and compares the client's own bookkeeping with the
 * server's after each one. The mirror applies what the game would work out by itself, through
 * Begin and Finish, and AssertEqualsSnapshot finds the first battle after which the two differ.
 * Cards take turns while the seed decides on victory, so a failure can be repeated.
 */
namespace Rokkaku.GameServer.Tests;

public sealed class BattleTests : IDisposable
{
    private readonly TestServer server = new() { PrepareNewPlayer = TestMaster.FillTowerDecks };
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;

    public BattleTests()
    {
        client = server.Connect("install-a").Register();
        client.Post("api/base/date.json");
        mirror = new ClientMirror(client, server.Clock);
        fighter = new Fighter(server, client, 7);
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AfterFortyBattlesOfAllKindsTheGameStillKnowsWhatTheServerKnows(int seed)
    {
        var random = new Random(seed);
        int[] cards =
        [
            TestMaster.Story, TestMaster.Sequel, TestMaster.ScoreAttack, TestMaster.Bingo,
            TestMaster.Chain, TestMaster.EventChain, TestMaster.Tower,
        ];
        var fought = new HashSet<int>();
        for (var battle = 0; battle < 44; battle++)
        {
            server.Clock.Time += TimeSpan.FromMinutes(30);
            // Restarts after battles 10, 21, 32 and 43 show that nothing was held only in memory.
            if (battle % 11 == 10) server.RestartAsAfterKill();
            client.Login();
            // Half an hour brings back more than the 5 points that a start needs 1500 seconds for.
            mirror.State.player.Stamina = 5;
            var card = mirror.CardOf(cards[battle % cards.Length]);
            if (Fight(card, isVictory: random.Next(4) > 0)) fought.Add(card.Id);
            mirror.AssertEqualsSnapshot();
        }

        Assert.Equal(cards.Order(), fought.Order());
        Assert.Empty(server.Log);
    }

    /// <summary>
    /// Returns false if the start is refused; the mirror then stays untouched and must still match.
    /// </summary>
    private bool Fight(StoryCardInfo card, bool isVictory)
    {
        var units = card.IsChainBattle
            ? [.. mirror.State.player.Units.GetAll().Take(2), .. TestMaster.LineUp.Skip(2)]
            : fighter.LineUpFor(mirror, card);
        var reply = fighter.Start(card, mirror.StepOf(card).MissionId, mirror.LoopOf(card.Id), units);
        if (Status(reply) != 200) return false;
        mirror.Begin(card, reply);
        var result = fighter.MakeResult(isVictory, units);
        reply = fighter.End(card, result);
        Assert.Equal((200, 0), Outcome(reply));
        mirror.Finish(card, result.ToResultData(units), reply);
        return true;
    }
}
