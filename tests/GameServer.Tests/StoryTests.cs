using Rokkaku.GameServer.Tests.Support;
using Xunit;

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
                fighter.Win(mirror, card, step);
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
            fighter.Win(mirror, card, mirror.StepOf(card));
        if (!card.IsScoreAttack)
            mirror.AssertEqualsSnapshot();
        Assert.Empty(server.Log);
    }
}
