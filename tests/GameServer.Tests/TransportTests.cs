/*
 * Sends requests to a server on a local port and checks what its clients rely on: who is asking,
 * what is refused, and that a request sent twice is done once. xUnit creates a new instance for
 * each test, so each has a server and data folder of its own. The host starts when its Address is
 * first needed; after that the tests move the clock, restart the server or spoil its files, and
 * look at the next reply. Status gives a single number for a reply, Outcome a pair whose second
 * number tells the cases of 432 apart.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Tests;

public sealed class TransportTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void ANewPlayerRegistersLogsInAndSeesWhatIsHers()
    {
        using var client = server.Connect("install-a");
        Assert.Equal(200, Status(client.Post("api/base/start.json")));
        // Until a player is registered, auth answers (432, 1). Other tests use the same pair to
        // show that no player exists.
        Assert.Equal((432, 1), Outcome(client.Post("api/base/auth.json")));
        client.Register("ひなた");

        var player = client.Post("api/base/player.json");
        Assert.Equal("ひなた", (string?)player["u_player"]!["player_name"]);
        Assert.Equal(5, (int)player["u_player"]!["stamina"]!);
        Assert.Equal(2, player["u_unit"]!.AsArray().Count);
        Assert.Empty(player["u_badge"]!.AsArray());
        Assert.Equal("2026-04-01 12:00:00", (string?)player["date"]);
    }

    /// <summary>
    /// Each name fails in its own way: nothing at all, only spaces, 19 characters, markup that
    /// would change the text size, three accents stacked on one letter, and a single character that
    /// is drawn very wide. Counting characters alone would let the last one through.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("   ")]
    [InlineData("なまえが とても とても ながい ひと")]
    [InlineData("<size=900%>A")]
    [InlineData("か\u0302\u0302\u0302")]
    [InlineData("\uFDFD")]
    public void ANameThatDoesNotFitIsAskedForAgain(string name)
    {
        using var client = server.Connect("install-a");
        Assert.Equal((432, 2), Outcome(client.Post("api/base/regist.json", new JsonObject { ["player_name"] = name }.ToJsonString())));
        // Still 1 and not a login, so the refused name left no player behind.
        Assert.Equal((432, 1), Outcome(client.Post("api/base/auth.json")));
    }

    [Fact]
    public void OnlyTheCookieTellsWhoAsks()
    {
        using var client = server.Connect("install-a").Register();
        using var thief = server.Connect("install-b");
        Assert.Equal((432, 1), Outcome(thief.Post("api/base/player.json")));
        thief.Register("どろぼう");
        Assert.Equal("どろぼう", (string?)thief.Post("api/base/player.json")["u_player"]!["player_name"]);

        // A session that the server does not know gives reason 4, unlike the 1 for a client that
        // has not registered.
        client.Cookie = "ssid=0000; Path=/";
        Assert.Equal((432, 4), Outcome(client.Post("api/base/player.json")));
    }

    /// <summary>
    /// The header may hold several cookies joined by commas, with their attributes still in it. A
    /// name has to match as a whole: "webview_ssid" ends in "ssid", yet its value "page" must not
    /// be taken for the session.
    /// </summary>
    [Theory]
    [InlineData("ssid=abc; Path=/; HttpOnly", "abc")]
    [InlineData("webview_ssid=page; Path=/, ssid=abc; Path=/", "abc")]
    [InlineData("webview_ssid=page; Path=/", null)]
    [InlineData("", null)]
    public void TheClientSendsCookiesBackWithTheirAttributes(string text, string? session) =>
        Assert.Equal(session, RequestHeaders.FindCookie(text, "ssid"));

    [Fact]
    public void ARequestSentAgainGetsItsFirstReplyAlsoWhenTheLoginHasRunOutAndAfterARestart()
    {
        using var client = server.Connect("install-a").Register();
        server.Clock.Time += TimeSpan.FromHours(10);
        var first = client.Post(Date, requestId: "77");
        Assert.Equal(1, (int)first["u_login"]!["login_cnt"]!);

        // Now 26 hours after registering, the login has run out, but the reply to request 77 is
        // only 16 hours old and still kept. Restart keeps the data folder, so the reply must come
        // from the disk.
        server.Clock.Time += TimeSpan.FromHours(16);
        server.Restart();
        using var other = server.Connect("install-b").Register();
        other.Post(Date);
        Assert.Equal(first.ToJsonString(), client.Post(Date, requestId: "77").ToJsonString());
        // The same session with a new id is refused, which proves that 77 was answered from the
        // store and not worked out again. After a new login the count goes from 1 to 2, so the
        // repeat was not counted as a day.
        Assert.Equal((432, 4), Outcome(client.Post(Date, requestId: "78")));
        Assert.Equal(2, (int)client.Login().Post(Date, requestId: "79")["u_login"]!["login_cnt"]!);
    }

    [Fact]
    public void RepliesAreKeptForADay()
    {
        using var client = server.Connect("install-a").Register();
        using var other = server.Connect("install-b").Register();
        client.Post(Date);
        other.Post(Date);
        // One hour more than a day makes both earlier replies too old. The next Date request
        // leaves a single row, its own, so the old reply of the other player goes too, although
        // she sent nothing.
        server.Clock.Time += TimeSpan.FromHours(25);
        client.Login().Post(Date);
        using var store = new SqliteConnection($"Data Source={Path.Combine(server.Data, "game.db")};Pooling=False");
        store.Open();
        using var count = new SqliteCommand("SELECT count(*) FROM answered", store);
        Assert.Equal(1L, count.ExecuteScalar());
    }

    [Fact]
    public void ANewDayIsAnnouncedUntilItHasBegun()
    {
        using var client = server.Connect("install-a").Register();
        Assert.True((bool)client.Post("api/base/player.json")["date_changed_flag"]!);
        Assert.False((bool)client.Post(Date)["date_changed_flag"]!);
        Assert.False((bool)client.Post("api/base/player.json")["date_changed_flag"]!);

        // 15:00 UTC is midnight at UTC+9, so the second of April begins here. The new login keeps
        // the test independent of whether the old session outlasts the jump.
        server.Clock.Time = new DateTimeOffset(2026, 4, 1, 15, 0, 0, TimeSpan.Zero);
        client.Login();
        Assert.True((bool)client.Post("api/base/player.json")["date_changed_flag"]!);
    }

    [Fact]
    public void WhatCannotBeReadIsRefusedAndChangesNothing()
    {
        using var client = server.Connect("install-a").Register();
        var before = client.Post("api/base/player.json").ToJsonString();
        string[] plain = ["", "[]", "null", "{", "{\"player_name\": 3}"];
        // Post takes plain JSON, so these bodies arrive readable but with the wrong content. Send
        // passes its text on as it is, so the raw ones below already fail before there is any
        // JSON.
        foreach (var body in plain) Assert.Equal(400, Status(client.Post("api/base/regist.json", body)));
        string[] raw = ["", "????", "AAAA", new string('A', 400_000)];
        foreach (var body in raw) Assert.Equal(400, Status(client.Open(client.Send(Date, body))));
        Assert.Equal(400, Status(client.Post("api/nowhere.json")));
        // The reply also contains the date, so the comparison needs a clock that stands still
        // between the two requests.
        Assert.Equal(before, client.Post("api/base/player.json").ToJsonString());
        Assert.Empty(server.Log);
    }

    [Fact]
    public void WhatCantBeStoredIsSentAgainAndDoneOnce()
    {
        using var client = server.Connect("install-a").Register();
        // The trigger is put on a table in the server's database, so a client must have registered
        // before this, which starts the server and creates the file.
        server.SetDiskFull(true);
        using var body = server.Ciphers.CreateTransportCipher();
        using (var lost = client.Send(Date, body.Encrypt("{}"), requestId: "5")) Assert.Equal(HttpStatusCode.InsufficientStorage, lost.StatusCode);
        server.SetDiskFull(false);

        // The same id as the lost request. A count of 1 shows that the failed attempt was undone
        // completely; had its login stayed, this would be 2 or an empty repeat.
        Assert.Equal(1, (int)client.Post(Date, requestId: "5")["u_login"]!["login_cnt"]!);
    }

    [Fact]
    public void APlayerWhoseRowsAreDamagedIsToldSo()
    {
        using var client = server.Connect("install-a").Register();
        // DamageTable writes into the database file and needs the server stopped. Login then
        // starts it again on the damaged file and still succeeds, so the damage shows first when
        // the player's rows are read.
        server.Restart();
        server.DamageTable("player_table");
        client.Login();

        var reply = client.Post("api/base/player.json");
        Assert.Equal(500, Status(reply));
        Assert.Contains("こわれています", (string)reply["dialog_message"]!["body"]!, StringComparison.Ordinal);
    }

    [Fact]
    public void ATableThatAnotherProgramHoldsIsReadForTheNextRequest()
    {
        using var client = server.Connect("install-a");
        // FileShare.None keeps the server from opening the table while the stream lives. The
        // failure must not be remembered: once the stream is closed, the same server has to read
        // the file and answer.
        using (new FileStream(Path.Combine(server.Content, "master", "m_unit.json"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.NotEqual(200, TestClient.Status(client.Post(new ApiMaster())));
        client.Register();
        Assert.NotEmpty(client.AskTables()["m_unit"]!.AsArray());
    }

    [Fact]
    public void ARequestWithoutFlagsKeepsTheSeenHelp()
    {
        using var client = server.Connect("install-a").Register();
        client.Post(new ApiTutorialSpot { tutorial_spot = 6 });
        // No flags are sent here. Taking the missing value as 0 would wipe out the 6 stored
        // before.
        Assert.Equal(400, Status(client.Post("api/tutorial/spot.json")));
        Assert.Equal(6, (int)client.Post("api/base/player.json")["u_player"]!["tutorial_spot"]!);
    }

    [Theory]
    [InlineData("ZZ")]
    [InlineData("")]
    [InlineData("-1")]
    [InlineData("7FFFFFFFF")]
    [InlineData("FFFFFFFFFFFFFFFFFF")]
    public void ABrokenChunkIsRefusedWithoutAWord(string size)
    {
        // A plain socket is used because an HTTP client would not send such chunk sizes. They are
        // no hex number, empty, negative, too big for 32 bits and too big for 64 bits. Any status
        // line will do as the reply, but nothing may be logged.
        using var line = new TcpClient("127.0.0.1", new Uri(server.Address).Port);
        line.GetStream().Write(Encoding.ASCII.GetBytes($"POST /{Date} HTTP/1.1\r\nHost: a\r\nTransfer-Encoding: chunked\r\n\r\n{size}\r\nabc\r\n"));
        using var reply = new StreamReader(line.GetStream());
        Assert.StartsWith("HTTP/1.1 ", reply.ReadLine());
        Assert.Empty(server.Log);
    }

    /// <summary>A request without an answering method is always refused. Only variants without a path need none.</summary>
    [Fact]
    public void EveryRequestHasAnAnswer()
    {
        var requests = typeof(ApiRequest).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ApiRequest)) && !type.IsAbstract);
        // A type without any path is listed under its own name, which matches no route, so it
        // fails the test by name. A path that is empty after trimming is let through by the ""
        // appended to the routes.
        var paths = requests.SelectMany(static request => ApiPathAttribute.PathsOf(request).DefaultIfEmpty(request.Name))
            .Select(static path => path.TrimStart('/'));
        Assert.Empty(paths.Except(Route.All.Select(static route => route.Path).Append("")));
    }

    /// <summary>
    /// This request begins the player's day: it counts the login and ends the announcement of a new
    /// date. It has no leading slash, because the raw request above adds one.
    /// </summary>
    private const string Date = "api/base/date.json";
}
