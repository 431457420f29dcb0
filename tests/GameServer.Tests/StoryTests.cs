using Rokkaku.GameServer.Tests.Support;
using Rokkaku.Rules.MasterData;
using Xunit;
using static Rokkaku.GameServer.Tests.Support.TestClient;

namespace Rokkaku.GameServer.Tests;

/// <summary>The game's own content, played from the first day on.</summary>
public sealed class StoryTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true);
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;

    public StoryTests()
    {
        client = server.Connect("install-a").Register();
        mirror = new ClientMirror(client, server.Clock);
        fighter = new Fighter(server, client, 7);
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void ANewPlayerCanWinTheWholeStoryCardByCard()
    {
        foreach (var card in mirror.Story)
        {
            foreach (var step in card.MissionIds!)
                Win(card, step);
            mirror.AssertEqualsSnapshot();
        }

        // Two to begin with, six who join on the way.
        Assert.Equal(8, mirror.State.player.Units.GetAll().Length);
        Assert.Empty(server.Log);
    }

    [Theory]
    [InlineData(70)]
    [InlineData(101)]
    [InlineData(201)]
    [InlineData(301)]
    public void TheOtherStagesAreOpenFromTheFirstDay(int id)
    {
        var card = mirror.CardOf(id);
        for (var i = 0; i < (card.IsChainBattle ? 1 : 6); i++)
            Win(card, mirror.StepOf(card));
        if (!card.IsScoreAttack)
            mirror.AssertEqualsSnapshot();
        Assert.Empty(server.Log);
    }

    private void Win(StoryCardInfo card, MissionIndex step)
    {
        server.Clock.Time += TimeSpan.FromMinutes(30);
        client.Login();
        mirror.State.player.Stamina = 5;
        var reply = fighter.Start(card, step.MissionId, mirror.LoopOf(card.Id), TestMaster.LineUp, enemy: step.EnemyId);
        Assert.Equal((200, 0), Outcome(reply));
        mirror.Begin(card, reply);
        var result = fighter.MakeUp(isVictory: true);
        result.normal_sum_damage = Math.Max(result.normal_sum_damage, mirror.HealthOf(card, step));
        reply = fighter.End(card, result);
        Assert.Equal((200, 0), Outcome(reply));
        mirror.Finish(card, result.ToRecord(TestMaster.LineUp), reply);
    }
}
