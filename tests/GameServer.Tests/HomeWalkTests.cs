/*
 * Walks four simulated players, seeded 1 to 4, through rounds of random steps against one shared
 * server. Within a round they act in parallel, each doing its own steps in order. Between rounds,
 * when nobody is acting, the clock moves on by 0 to 599 minutes. At the end the server's log must
 * be empty.
 */
using System.Globalization;

namespace Rokkaku.GameServer.Tests;

/// <summary>Several simulated players do random things in the house at once. After each step the client must know what the server knows.</summary>
public sealed class HomeWalkTests : IDisposable
{
    private const int Players = 4;
    private const int StepsARound = 6;

    /// <summary>The number of rounds, unless WALK_ROUNDS sets another one.</summary>
    private const int UsualRounds = 25;

    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhateverPlayersDoAtHomeTheGameKnowsWhatTheServerKnows()
    {
        var rounds = int.Parse(Environment.GetEnvironmentVariable("WALK_ROUNDS") ?? $"{UsualRounds}", CultureInfo.InvariantCulture);
        var walkers = Enumerable.Range(1, Players).Select(seed => new SimulatedPlayer(server, seed)).ToArray();
        // Every walker must exist before this line, because each gets the ids of all of them, its
        // own included.
        foreach (var walker in walkers) walker.Others = [.. walkers.Select(other => other.Id), 10000001];
        var hours = new Random(1);
        for (var round = 0; round < rounds; round++)
        {
            Parallel.ForEach(walkers, walker =>
            {
                walker.ComeBack();
                for (var step = 0; step < StepsARound; step++) walker.Step();
            });
            server.Clock.Time += TimeSpan.FromMinutes(hours.Next(600));
        }

        Assert.Empty(server.Log);
        Type[] expected =
        [
            typeof(ApiBoxGet), typeof(ApiChallengeGet), typeof(ApiGasha), typeof(ApiProductPurchase),
            typeof(ApiExploreStart), typeof(ApiUnitSet), typeof(ApiStickerSet),
            typeof(ApiRoomApproachItem), typeof(ApiVisitEvent), typeof(ApiFriendFollow), typeof(ApiPartyInvite), typeof(ApiPlayerName),
        ];
        // What is left over is a request type that succeeded for none of the players, so a walk in
        // which everything is refused can't pass.
        Assert.Empty(expected.Except(walkers.SelectMany(walker => walker.SucceededRequests)));
    }
}
