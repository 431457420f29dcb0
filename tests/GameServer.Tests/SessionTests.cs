/*
 * Follows clients over logins, days and server restarts, and checks what the replies then contain:
 * changed tables, refusals after new content, login bonuses, daily challenges and rankings. Tests
 * move server.Clock by hand and, after a jump to another day, log in again before the next
 * request. Where master data changes, a test writes the file first and then restarts the server.
 * Battles go through Fighter, whose End sends the result for the card given to Start.
 */
using System.Text.Json.Nodes;

namespace Rokkaku.GameServer.Tests;

public sealed class SessionTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The client must get the changed rows even if the clock was ahead at the last change.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-9)]
    public void AClientThatHasTheTablesGetsOnlyWhatHasChanged(int hours)
    {
        using var client = server.Connect("install-a");
        var all = client.AskTables();
        Assert.Equal(6, all["m_unit"]!.AsArray().Count);
        Assert.Equal(server.Address, (string?)all["base_url_assetbundle"]);
        // The same client asks again although nothing has changed, so no array in the reply may
        // have rows. Fields that aren't arrays may still have a value.
        Assert.All(client.Post("api/base/master.json"), field => Assert.True(field.Value is not JsonArray { Count: > 0 }, field.Key));

        // With -9 the server restarts at a time before the client got its tables, so comparing
        // times alone would take the changed row for one that the client already has.
        server.Clock.Time += TimeSpan.FromHours(hours);
        var rewards = all["m_reward"]!.AsArray();
        // Just the second row gets a new value, so 77 must be the single number that comes back,
        // not the whole table.
        rewards[1]!["Num"] = 77;
        server.Write("master/m_reward.json", rewards.ToJsonString());
        server.Restart();
        var changed = client.Post("api/base/master.json");
        Assert.Equal([77], changed["m_reward"]!.AsArray().Select(row => (int)row!["Num"]!));
        Assert.Empty(changed["m_unit"]!.AsArray());
        Assert.Null(changed["m_global_setting"]);
    }

    /// <summary>The villain has become stronger, or there is a new parcel.</summary>
    [Theory]
    [InlineData("m_enemy_level", """[{"Hp": 9000000}]""")]
    [InlineData("m_gasha", """[{"gasha_id": 1, "consume_dia": 400}]""")]
    public void AfterNewContentOnlyTheBattleInPlayCounts(string table, string rows)
    {
        using var client = server.Connect("install-a").Register();
        var fighter = new Fighter(server, client, 7);
        var card = new ClientMirror(client, server.Clock).CardOf(TestMaster.Story);
        Assert.Equal((200, 0), Outcome(fighter.Start(card, 11)));
        server.Write($"master/{table}.json", rows);
        server.Restart();
        // This battle began before the new content, so its result is still accepted. Starting the
        // next one is refused with 431 until the client logs in again.
        Assert.Equal((200, 0), Outcome(fighter.End(card, fighter.MakeResult(isVictory: true))));
        Assert.Equal((431, 1), Outcome(fighter.Start(card, 11)));
        // Requests that depend on current prices, parcels or characters.
        Assert.All(
            new ApiRequest[] { new ApiPlayerStamina(), new ApiItemPurchase(), new ApiTutorialGashaDecide(), new ApiUnitFavorite() },
            request => Assert.Equal((431, 1), Outcome(client.Post(request))));

        server.Clock.Time += TimeSpan.FromHours(1);
        client.Login();
        Assert.Equal((200, 0), Outcome(fighter.Start(card, 11)));
        // A restart without new content must not send the client back to the login. The test
        // leaves open how the request ends otherwise; it just must not be 431.
        server.Restart();
        Assert.NotEqual(431, Status(client.Post("api/player/stamina.json")));
    }

    /// <summary>
    /// The first date request of a day sets pop_up_flag, and a repeated one doesn't. The bonus of
    /// the second day shows in free_dia, which goes from 0 to 10.
    /// </summary>
    [Fact]
    public void EachDayPaysItsLoginBonusOnce()
    {
        using var client = server.Connect("install-a").Register();
        var first = client.Post("api/base/date.json");
        Assert.True((bool)first["m_login_bonus"]![0]!["pop_up_flag"]!);
        var again = client.Post("api/base/date.json");
        Assert.False((bool)again["m_login_bonus"]![0]!["pop_up_flag"]!);
        Assert.Equal(0, (int)again["u_player"]!["free_dia"]!);

        server.Clock.Time += TimeSpan.FromDays(1);
        var second = client.Login().Post("api/base/date.json");
        Assert.Equal(10, (int)second["u_player"]!["free_dia"]!);
        Assert.Equal(2, (int)second["u_login"]!["login_cnt"]!);
        // On the third day the login_cnt of the bonus is 1, although u_login had already counted 2
        // the day before: the bonuses have started over.
        server.Clock.Time += TimeSpan.FromDays(1);
        Assert.Equal(1, (int)client.Login().Post("api/base/date.json")["m_login_bonus"]![0]!["login_cnt"]!);
    }

    /// <summary>
    /// The reward can't be collected before a battle (458). After two victories challenge_count is
    /// 1, collecting makes it 0, and a second attempt gets 458 again.
    /// </summary>
    [Fact]
    public void AClearedChallengePaysOnceAndBeginsAnewTheNextDay()
    {
        using var client = server.Connect("install-a").Register();
        client.Post("api/base/date.json");
        var fighter = new Fighter(server, client, 7);
        var card = new ClientMirror(client, server.Clock).CardOf(TestMaster.ScoreAttack);
        Assert.Equal(458, Status(client.Post("api/challenge/dailyget.json", """{"challenge_id": 1}""")));
        for (var battle = 0; battle < 2; battle++)
        {
            fighter.Start(card, 31);
            fighter.End(card, fighter.MakeResult(isVictory: true));
        }

        Assert.Equal(1, (int)client.Post("api/base/date.json")["challenge_count"]!);
        Assert.Equal(0, (int)client.Post("api/challenge/dailyget.json", """{"challenge_id": 1}""")["challenge_count"]!);
        Assert.Equal(458, Status(client.Post("api/challenge/dailyget.json", """{"challenge_id": 1}""")));
        server.Clock.Time += TimeSpan.FromDays(1);
        var daily = client.Login().Post("api/challenge/list.json")["m_challenge"]![0]!;
        // The next day both the progress and the mark for the collected reward are back at their
        // first state.
        Assert.Equal((0, false), ((int)daily["progress"]!, (bool)daily["get_flag"]!));
    }

    [Fact]
    public void TheRankingOrdersPlayersByTheirBestScore()
    {
        string[] names = ["いち", "に", "さん"];
        foreach (var (name, score) in names.Zip(new ulong[] { 3000, 9000, 6000 }))
        {
            using var client = server.Connect($"install-{score}").Register(name);
            var fighter = new Fighter(server, client, 7);
            var card = new ClientMirror(client, server.Clock).CardOf(TestMaster.ScoreAttack);
            // In most battles the second character leads.
            ulong[] team = score == 9000 ? TestMaster.LineUp : [TestMaster.Sub, TestMaster.Leader, .. TestMaster.LineUp[2..]];
            // The second battle brings only 10 points. It must not replace the better first score,
            // or all three players would be equal.
            foreach (var points in new[] { score, 10UL })
            {
                fighter.Start(card, 31, units: team);
                var result = fighter.MakeResult(isVictory: true);
                result.score = points;
                // DigestOf is called on the result after its score has been changed, so that the
                // digest can take the new points into account.
                result.ex_str = result.DigestOf(team);
                Assert.Equal(200, Status(fighter.End(card, result)));
            }
        }

        // The same install name leads back to the player who scored 3000, so her place is third
        // among the three.
        using var last = server.Connect("install-3000").Login();
        var info = last.Post("api/scoreattack/ranking.json")["ranking_info"]!;
        Assert.Equal(["に", "さん", "いち"], info["ranking_list"]!.AsArray().Select(row => (string)row!["player_name"]!));
        Assert.Equal([TestMaster.Leader, TestMaster.Sub, TestMaster.Sub], info["ranking_list"]!.AsArray().Select(row => (ulong)row!["leader_unit_id"]!));
        Assert.Equal(3, (int)info["player_ranking"]!["ranking"]!);
        // She follows the player in first place. The list of followed players contains herself
        // too, so the places in it are 1 and 2, and her own is 2.
        last.Post("api/friend/follow.json", $$"""{"public_id": {{info["ranking_list"]![0]!["public_id"]}}}""");
        info = last.Post("api/scoreattack/ranking.json")["ranking_info"]!;
        Assert.Equal([1, 2], info["follow_ranking_list"]!.AsArray().Select(row => (int)row!["ranking"]!));
        Assert.Equal(2, (int)info["player_ranking"]!["follow_ranking"]!);
        Assert.Equal((int)RankingStatus.None, (int)last.Post("api/scoreattack/ranking.json")["prev_ranking_info"]!["ranking_status"]!);
        // Here the pairs are ordered by use, not by score: two of the three players lead with Sub,
        // so that pair comes first although the 9000 points belong to the pair led by Leader.
        Assert.Equal(
            [TestMaster.Sub, TestMaster.Leader],
            last.Ask(new ApiPuzzleUnitRanking { story_card_id = 300, mission_id = 31 }).unit_ranking_list!.Select(static pair => pair.unit_id1));
    }
}
