namespace Rokkaku.GameServer.Tests;

/// <summary>Moving accounts between devices, and the friendships between players.</summary>
public sealed class FriendTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    /// <summary>The other device has an account already. It is replaced, and its player can come back with her own code.</summary>
    [Fact]
    public void AnAccountMovesWithItsCodeAndLeavesTheOldDevice()
    {
        using var old = server.Connect("install-old").Register("ろく");
        using var other = server.Connect("install-new").Register("はち");
        var (begun, way) = ((long)other.Post(new ApiAuth())["public_id"]!, other.Ask(new ApiTransferPublish()).transfer_code!);
        var id = (long)old.Post(new ApiAuth())["public_id"]!;
        old.Ask(new ApiTransferPublish());
        var code = old.Ask(new ApiTransferPublish()).transfer_code!;
        Assert.Equal(code, old.Ask(new ApiPlayer()).transfer_code);

        Assert.Equal(433, other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = "wrong" }).status_code);
        var pass = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code });
        var execute = new ApiTransferExecute { public_id = id, transfer_code = code, token = pass.token };
        Assert.Equal(433, server.Connect("install-thief").Ask(execute).status_code);
        pass = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code });
        execute.token = pass.token;
        // The token expires if the player waits for too long.
        server.Clock.Time += TimeSpan.FromMinutes(11);
        Assert.Equal(433, other.Ask(execute).status_code);
        execute.token = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).token;
        Assert.Equal(200, other.Ask(execute).status_code);
        Assert.Equal(200, other.Ask(execute).status_code);

        // The code can be used only once.
        Assert.Equal(433, server.Connect("install-late").Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).status_code);

        Assert.Equal("ろく", other.Login().Ask(new ApiPlayer()).u_player!.player_name);
        Assert.Equal(432, old.Ask(new ApiPlayer()).status_code);
        Assert.Equal((432, 1), old.Ask(new ApiAuth()) is var login ? (login.status_code, login.error_code) : default);

        pass = old.Ask(new ApiTransferConfirm { public_id = begun, transfer_code = way });
        Assert.Equal(200, old.Ask(new ApiTransferExecute { public_id = begun, transfer_code = way, token = pass.token }).status_code);
        Assert.Equal("はち", old.Login().Ask(new ApiPlayer()).u_player!.player_name);
        Assert.Equal("ろく", other.Login().Ask(new ApiPlayer()).u_player!.player_name);
    }

    /// <summary>
    /// Public ids aren't secret, so a stranger's wrong codes must not block an account. If several devices use a code at the same moment, only one
    /// gets the account.
    /// </summary>
    [Fact]
    public void StrangersCloseNobodysTransferAndACodeIsGoodForOne()
    {
        using var old = server.Connect("install-old").Register();
        var id = (long)old.Post(new ApiAuth())["public_id"]!;
        using var thief = server.Connect("install-thief");
        // An account that has never asked for a code has none, and not an empty one.
        Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id }).status_code);
        var code = old.Ask(new ApiTransferPublish()).transfer_code!;
        for (var time = 0; time < 100; time++)
            Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id, transfer_code = "wrong" }).status_code);
        // After too many wrong codes this device can't try again on the same day.
        Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).status_code);

        var machines = Enumerable.Range(0, 8).Select(n => server.Connect($"install-new-{n}")).ToArray();
        string[] passes = [.. machines.Select(machine => machine.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).token!)];
        var told = new int[machines.Length];
        Parallel.For(0, machines.Length, n =>
            told[n] = machines[n].Ask(new ApiTransferExecute { public_id = id, transfer_code = code, token = passes[n] }).status_code);
        Assert.Single(told, status => status == 200);
        Array.ForEach(machines, machine => machine.Dispose());
    }

    /// <summary>The old device must be logged out even if it logs in and sends requests at the very moment of the move.</summary>
    [Fact]
    public void AMovedAccountIsClosedOnTheOldDevice()
    {
        using var small = new TestServer();
        for (var time = 0; time < 8; time++)
        {
            var old = Enumerable.Range(0, 6).Select(_ => small.Connect($"install-old-{time}")).ToArray();
            using var other = small.Connect($"install-new-{time}");
            var id = (long)old[0].Register().Post(new ApiAuth())["public_id"]!;
            var code = old[0].Ask(new ApiTransferPublish()).transfer_code!;
            var pass = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code });
            var execute = new ApiTransferExecute { public_id = id, transfer_code = code, token = pass.token };
            Parallel.Invoke([() => Assert.Equal(200, other.Ask(execute).status_code), .. old.Select<TestClient, Action>(client => () =>
            {
                client.Post(new ApiAuth());
                client.Post(new ApiPlayer());
            })]);
            Assert.All(old, client => Assert.Equal(432, client.Ask(new ApiPlayer()).status_code));
            Array.ForEach(old, client => client.Dispose());
        }
    }

    /// <summary>Two players who like and follow each other at the same moment must not block each other, and nothing may get lost.</summary>
    [Fact]
    public void PlayersMeetWithoutLockingEachOtherOut()
    {
        var players = Enumerable.Range(0, 2).Select(n => server.Connect($"install-{n}").Register()).ToArray();
        long[] ids = [.. players.Select(player => (long)player.Post(new ApiAuth())["public_id"]!)];
        Parallel.For(0, players.Length, n =>
        {
            var (me, friend) = (players[n], ids[1 - n]);
            for (var time = 0; time < 20; time++)
            {
                Assert.Equal(200, me.Ask(new ApiFriendFollow { public_id = friend }).status_code);
                Assert.Equal(200, me.Ask(new ApiFriendLike { public_id = friend }).status_code);
                Assert.Equal(200, me.Ask(new ApiPlayerGreetings { greetings = $"{time}" }).status_code);
            }
        });
        server.Clock.Time += TimeSpan.FromDays(1);
        Assert.All(players, player => Assert.Equal((1, 1), player.Login().Ask(new ApiDate()) is var day ? (day.like, day.u_player!.like) : default));
        Assert.All(players.Zip(ids.Reverse()), pair => Assert.Contains(pair.Second, pair.First.Ask(new ApiFriendFollowerIds()).follower_ids!));
    }

    /// <summary>In this small game a player can follow ten others, and have ten followers.</summary>
    [Fact]
    public void NobodyFollowsNorIsFollowedByMoreThanTheGameAllows()
    {
        using var small = new TestServer();
        var players = Enumerable.Range(0, 12).Select(n => small.Connect($"install-{n}").Register()).ToArray();
        long[] ids = [.. players.Select(player => (long)player.Post(new ApiAuth())["public_id"]!)];
        bool Follow(int player, int friend) => players[player].Ask(new ApiFriendFollow { public_id = ids[friend] }).status_code == 200;
        Assert.Equal(10, Enumerable.Range(1, 11).Count(other => Follow(0, other)));
        Assert.Equal(10, Enumerable.Range(1, 11).Count(other => Follow(other, 0)));
        Assert.True(Follow(0, 1) && Follow(1, 0), "They know each other already.");
        Assert.Equal(ids[1], players[0].Ask(new ApiFriendSearch { public_id = ids[1] }).search_player!.public_id);
        // The player removes a follower whom she still follows. That makes room for another follower.
        players[0].Ask(new ApiFriendUnfollower { public_id = ids[1] });
        Assert.Equal((10, 9), players[0].Ask(new ApiFriendIds()) is var left ? (left.follow_ids!.Length, left.follower_ids!.Length) : default);
        Assert.True(Follow(11, 0));
        // The player follows one of them and is followed by the other. Both can get her as a visitor.
        Assert.All([players[1], players[11]], player => Assert.Equal(ids[0], player.Ask(new ApiInterval()).u_visit_player!.visit_public_id));
        // The list of followers is full again, but she still accepts players whom she follows herself.
        Assert.True(Follow(1, 0));
        Array.ForEach(players, player => player.Dispose());
    }

    [Fact]
    public void ANewPlayerHasFriendsAlready()
    {
        using var client = server.Connect("install-a").Register();
        var friends = client.Ask(new ApiFriendIds());
        Assert.NotEmpty(friends.follow_ids!);
        Assert.Equal(friends.follow_ids!.Order(), friends.follower_ids!.Order());
        Assert.All(client.Ask(new ApiFriendList { follow_ids = friends.follow_ids! }).u_follow!, static friend => Assert.NotEmpty(friend.greetings!));
        // The server's own players follow back.
        const long keeper = 10000003;
        client.Ask(new ApiFriendFollow { public_id = keeper });
        Assert.Contains(keeper, client.Ask(new ApiFriendIds()).follower_ids!);
        var likes = 0;
        for (var day = 0; day < 14; day++, server.Clock.Time += TimeSpan.FromDays(1))
        {
            likes += client.Login().Ask(new ApiDate()).like;
            var contest = client.Ask(new ApiScoreAttackRanking()).ranking_info!;
            Assert.NotEmpty(contest.ranking_list!);
            Assert.NotEmpty(contest.story_card_info!.m_score_attack_ranking!);
        }

        Assert.NotEqual(0, likes);
    }

    /// <summary>A bot's new best score shows in its profile, but doesn't change its score in a running contest.</summary>
    [Fact]
    public void ANeighbourPractisesFromOneReleaseToTheNext()
    {
        using var small = new TestServer();
        foreach (var score in (ulong[])[100, 300])
        {
            small.Write("settings/neighbours.json", $$"""[{"id": 7, "name": "ろく", "likes": 5, "score": {{score}}}]""");
            small.Restart();
            using var client = small.Connect($"install-{score}").Register();
            var neighbour = client.Ask(new ApiFriendSearch { public_id = 7 }).search_player!;
            Assert.Equal((score, 5), (neighbour.highest_score, neighbour.like));
            Assert.InRange(client.Ask(new ApiScoreAttackRanking()).ranking_info!.ranking_list!.Single().highest_score, 75ul, 100ul);
        }
    }

    [Fact]
    public void OneFriendCountsOnceADayHoweverOftenSheIsLiked()
    {
        using var small = new TestServer();
        small.Write("master/m_challenge.json", $$"""
            [{"challenge_id": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 5, "op_date": "2026-01-01 00:00:00", "ed_date": "2199-12-31 23:59:59"}]
            """);
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        for (var time = 0; time < 3; time++) Assert.Equal(200, client.Ask(new ApiFriendLike { public_id = id }).status_code);
        Assert.Equal(1, client.Ask(new ApiChallengeList()).m_challenge!.Single().progress);
        // Other players see the like before and after the liked player has logged in.
        int Likes() => client.Ask(new ApiFriendSearch { public_id = id }).search_player!.like;
        Assert.Equal(1, Likes());
        Assert.Equal(1, friend.Ask(new ApiDate()).like);
        Assert.Equal(1, Likes());
    }
}
