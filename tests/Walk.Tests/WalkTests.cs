/*
 * Plays the client against a server that runs for one test at a time, and checks what each side
 * knows afterwards. The usual path is `Start`, then `Register`, then requests made with
 * `WebApiManager.Post` and carried on with `game.Send`, or a `WaitUntil` on a condition that the
 * client or the server has to reach. The client keeps its state in statics such as
 * `WebApiManager.Session`, `AppClient` and `ResourceManager`, so a second `GameClient` in the same
 * test meets what the first one left behind. Values needed for a later comparison are therefore
 * copied into locals first.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Pages;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Walk.Tests;

/// <summary>Tests the real client with the real server.</summary>
public sealed class WalkTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so players and clock changes on this
    /// server don't reach the next test.
    /// </summary>
    private readonly TestServer server = new();

    /// <summary>
    /// xUnit calls this after a failed test, too, so the server doesn't outlive it.
    /// </summary>
    public void Dispose() => server.Dispose();

    /// <summary>
    /// The first client registers, moves the tutorial on to 300 and sets one spot flag. The second
    /// start calls no `Register`, so it has to find the same player by what the first start left.
    /// </summary>
    [Fact]
    public void ANewPlayerRegistersAndTheNextStartGoesStraightThrough()
    {
        var game = new GameClient(server);
        game.Start();
        Assert.False(WebApiManager.Session.IsAuthorized);
        game.Register("ろくすけ");
        Assert.True(WebApiManager.Session.IsAuthorized);
        Assert.Equal("ろくすけ", ResourceManager.PlayerData.Name);
        Assert.Contains(TestMaster.Leader, AppClient.Player.Units.GetAll());
        Assert.Equal(WebApiStatus.OK, game.Send(WebApiManager.Post(new ApiTutorialProgress { tutorial_progress = 300 })).StatusCode);
        // Set after the tutorial request and before the next one, so the flag has to survive
        // separately from the step 300.
        AppClient.AppSettings.SpotTutorial.SetFlag(Rules.State.SpotTutorial.Id.Shop);
        game.Send(WebApiManager.Post(new ApiPlayer()));
        // The session is static. Without this copy, the check below would compare the new id with
        // itself.
        var id = WebApiManager.Session.PublicId;

        var again = new GameClient(server);
        again.Start();
        again.EnterGame();
        Assert.Equal((id, "ろくすけ", 300), (WebApiManager.Session.PublicId, ResourceManager.PlayerData.Name, AppClient.AppOptions.TutorialStep));
        Assert.True(AppClient.AppSettings.SpotTutorial.Check(Rules.State.SpotTutorial.Id.Shop));
    }

    [Fact]
    public void AllThatIsLearntAtOnceIsRemembered()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        var seen = AppClient.AppSettings.SpotTutorial;
        // Three flags are set within one frame and the next three a frame later, so new ones can
        // come while earlier ones are still on their way.
        foreach (var three in Enum.GetValues<Rules.State.SpotTutorial.Id>().Chunk(3))
        {
            Array.ForEach(three, seen.SetFlag);
            game.World.Step(1 / 60f);
        }
        // A second connection with the same Uuid reads the server's own record and not the
        // client's copy.
        using var other = server.Connect(AppClient.AppOptions.Uuid).Login();
        // Asks the server afresh at each check. Equality with all flags shows that the last group
        // has arrived as well.
        game.WaitUntil(() => other.Ask(new ApiPlayer()).u_player!.tutorial_spot == seen.flags, "the last word about it");
    }

    [Fact]
    public void AnotherPlayerOfTheSameRunInheritsNothing()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        // A unit that the first player doesn't own, so its experience can only come from the next
        // line and not from the registration.
        var foreign = ResourceManager.CharacterDatabase.GetUnitData().First(unit => !AppClient.Player.Units.GetAll().Contains(unit.UnitId));
        ResourceManager.CharacterDatabase.SetUnitExp(foreign.UnitId, 1000000);
        AppClient.AppSettings.charaRoomTable.SetData(207, foreign.UnitId);
        AppClient.AppSettings.mansionStatus.Open(207);
        // Logging out ends the session, and the new Uuid makes the server see another player. With
        // the old one, `Register` would not stand for a stranger.
        WebApiManager.Logout();
        AppClient.AppOptions.Uuid = Guid.NewGuid().ToString();
        game.Register("はち");
        Assert.Equal("はち", ResourceManager.PlayerData.Name);
        // `foreign` is the object fetched before the change of player, so its values must have
        // gone back to level 1 and 0 experience in place.
        Assert.Equal((1, 0UL), (foreign.variant.Level, foreign.variant.Exp));
        Assert.Null(AppClient.AppSettings.charaRoomTable.FindData(207));
        Assert.True(AppClient.AppSettings.mansionStatus.IsLocked(207));
    }

    [Fact]
    public void ABattleIsPaidAndTheClientKnowsWhatTheServerKnows()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        var coins = ResourceManager.PlayerData.Coins;
        // Posted here and awaited further down, so the assert in between shows that the session
        // counts as in a puzzle before the reply has been waited for.
        var start = WebApiManager.Post(new ApiPuzzleStart
        {
            enemy_id = TestMaster.Enemy,
            story_card_id = TestMaster.Story,
            mission_id = 11,
            unit_id_list = TestMaster.LineUp,
        });
        Assert.True(WebApiManager.Session.IsInPuzzle);
        Assert.Equal(WebApiStatus.OK, game.Send(start).StatusCode);
        // Lets a minute pass on the server between start and result; otherwise the battle would
        // have taken almost no time by its clock.
        server.Clock.Time += TimeSpan.FromSeconds(60);
        var result = new ApiPuzzleResult();
        (result.win_flag, result.score, result.normal_sum_damage, result.reduce_hp, result.delete_count, result.combo) =
            (1, 6000, 10_000, 100, 40, 12);
        (result.delete_piece_leader, result.delete_block) = (50, 50);
        Assert.Equal(WebApiStatus.OK, game.Send(WebApiManager.Post(result)).StatusCode);
        // The client's count after the reward. It must be the same after `EnterGame`, or the
        // client and the server have counted differently.
        var seen = ResourceManager.PlayerData.Coins;
        Assert.True(seen > coins);
        // The house does this after a battle. Before that, the client doesn't ask for a new day.
        WebApiManager.Session.IsInPuzzle = false;
        game.EnterGame();
        Assert.Equal(seen, ResourceManager.PlayerData.Coins);
    }

    [Fact]
    public void WithoutAServerTheDialogWaitsAndThenTheGameGoesOn()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        server.Restart();
        // Still goes to the old address, where nobody answers any more. This same request object
        // has to succeed in the end.
        var date = WebApiManager.Post(new ApiDate());
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is not null, "the connection dialog");
        Assert.False(date.IsDone);
        // A restarted test server has another port.
        WebApiManager.BaseURL = server.Address;
        // Other requests may have failed, too, and open the same dialog.
        game.WaitUntil(() =>
        {
            // Runs at each check, so dialogs that open later are closed as well; `?.` covers the
            // checks where none is open.
            GameClient.FindWindow<CommonDialog>()?.Close();
            return date.IsDone;
        }, "the day's news");
        Assert.Equal(WebApiStatus.OK, date.StatusCode);
        // The failures stay counted although the request ended with OK.
        Assert.NotEqual(0ul, WebApiManager.errorCount);
    }

    [Fact]
    public void ADayThatChangesInABattleWaitsForItsEnd()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        (WebApiManager.Session.IsInPuzzle, WebApiManager.Session.IsDateChanged) = (true, true);
        // Thirty frames are half a second of game time, in which the poller could have asked. It
        // must stay at `Start` with the change still noted.
        game.World.Step(30, 1 / 60f);
        Assert.Equal((ServerPoller.ReqWebApiDateState.Start, true), (AppClient.ServerPoller.ReqWebApiDate, WebApiManager.Session.IsDateChanged));
        WebApiManager.Session.IsInPuzzle = false;
        game.WaitUntil(() => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done, "the day's news");
        Assert.False(WebApiManager.Session.IsDateChanged);
    }

    [Fact]
    public void AReplyThatTheDaysNewsOvertookAsksForNoOthers()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        // Both envelopes say that the date has changed, so only their date decides: 20 hours after
        // the loaded day is old news, 44 hours after it is a new day. The false case comes first
        // because the other leaves the flag set.
        foreach (var (days, isNew) in ((int, bool)[])[(0, false), (1, true)])
        {
            WebApiManager.Session.ApplyEnvelope(new()
            {
                date = DateText.FormatDate(WebApiManager.Session.LoadedDay.AddDays(days).AddHours(20)),
                date_changed_flag = true,
            });
            Assert.Equal(isNew, WebApiManager.Session.IsDateChanged);
        }
    }

    [Fact]
    public void ALinkInAHelpWindowOpensItsPageAboveItAndADoubleClickOpensOne()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        server.Write("pages/webview/help/detail/1.html", "<h1>あそびかた</h1>");
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin")));
        var popup = TutorialPopup.Show("<link=help://1.html?t=もっと>くわしく</link>").Window!;
        // Gives the popup a second's worth of frames to open before its text is searched for the
        // link.
        game.World.Step(60, Screens.Frame);
        _ = new PointerSystem(game.World);
        // Began and Ended of the same finger at the same place make a tap. Each phase needs a step
        // of its own to be seen before `NextFrame` moves the input on.
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            game.World.Input.ReportTouch(1, phase, Find(popup.Text!));
            game.World.Step(Screens.Frame);
            game.World.Input.NextFrame(game.World.RealTime);
        }
        var page = GameClient.FindWindow<WebViewWindow>()!;
        game.WaitUntil(() => page.IsReady && page.GetInChildren<HtmlPageView>()!.Content!.Children.Count > 0, "the page");
        // The title comes from `t=` in the link, not from the page, whose heading is あそびかた.
        Assert.Equal("もっと", page.Node.FindDeep("Ribbon")!.GetInChildren<Label>()!.Text);

        // The second click comes while the next page is loading or has just appeared. One step must still lead back.
        var view = page.GetInChildren<HtmlPageView>()!;
        // Follows the link again at each check until there is a page to go back to.
        game.WaitUntil(() =>
        {
            view.FollowLink("1.html");
            return view.CanGoBack;
        }, "a link");
        view.FollowLink("1.html");
        var isThere = false;
        // Clicks once more at the very moment when the page appears.
        view.PageShown += _ =>
        {
            isThere = true;
            view.FollowLink("1.html");
        };
        game.WaitUntil(() => isThere, "the next page");
        // If one of the extra clicks had added a page to the history, there would still be a way
        // back after this single step.
        view.GoBack();
        Assert.False(view.CanGoBack);
    }

    /// <summary>Players can close the pages that they have opened even if the server doesn't answer, but not news that open by themselves.</summary>
    [Fact]
    public void OnlyNewsThatOpenByThemselvesHaveToBeSeen()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        server.Write("pages/webview/news/list.html", "<h1>おしらせ</h1>");
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin")));
        var news = WebPages.OpenWebViewNewsTop(mustBeSeen: true).Window!;
        Assert.False(news.Node.FindDeep("Back")!.IsActive);
        // The button is hidden at first and appears with the page; the next line checks that there
        // is content by then.
        game.WaitUntil(() => news.Node.FindDeep("Back")!.IsActive, "the back button");
        Assert.NotEmpty(news.GetInChildren<HtmlPageView>()!.Content!.Children);

        // Port 0 lets the system pick a free one. The listener takes connections but nothing
        // replies, so requests hang instead of failing at once.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        WebApiManager.BaseURL = $"http://{silent.LocalEndpoint}/";
        // The array is built before the loop starts, so both windows are open when the first one
        // is closed.
        foreach (var page in (WebViewWindow[])[WebPages.OpenWebViewNewsTop().Window!, WebPages.OpenWebViewHelp().Window!])
        {
            Screens.WaitForClicks(game.World);
            Assert.True(Screens.Press(page, "Back"));
            Assert.True(page.IsClosing);
        }
    }

    /// <summary>
    /// Tries points 10 apart, row by row from the top left, and returns the first that hits a link.
    /// A link that falls between the points is missed and ends in the exception.
    /// </summary>
    private static Vector2 Find(Label text)
    {
        for (var y = 0; y < 1138; y += 10)
            for (var x = 0; x < 640; x += 10)
                if (text.FindLink(new Vector2(x, y)) is not null) return new Vector2(x, y);
        throw new InvalidOperationException("There is no link to be seen.");
    }

    [Fact]
    public void AnExpiredSessionIsRenewedWithoutAWord()
    {
        var game = new GameClient(server);
        game.Start();
        game.Register("ろく");
        server.Clock.Time += TimeSpan.FromHours(13);
        // Kept before the request. A different cookie afterwards shows that a new login took place
        // on the way, and the missing dialog that the player saw nothing of it.
        var cookie = WebApiManager.Session.Cookie;
        Assert.Equal(WebApiStatus.OK, game.Send(WebApiManager.Post(new ApiPlayer())).StatusCode);
        Assert.NotEqual(cookie, WebApiManager.Session.Cookie);
        Assert.Null(GameClient.FindWindow<CommonDialog>());
    }

    [Fact]
    public void ALoginThatIsRefusedAsExpiredIsNotTriedForEver()
    {
        var game = new GameClient(server);
        game.Start();
        // The login itself is refused with the status 432 and error 4. If the client answered that
        // with another login, `Send` would not come to an end.
        game.ReplyOnlyWith("api/base/auth.json", 432, 4);
        var auth = WebApiManager.Post(new ApiAuth());
        game.Answer(0);
        Assert.Equal(4, game.Send(auth).ErrorCode);
    }

    /// <summary>
    /// `webview_ssid=` ends in `ssid=`, so a plain text search would stop at the wrong cookie. In
    /// the second row, the result starts after the comma.
    /// </summary>
    [Theory]
    [InlineData("webview_ssid=a; path=/", null)]
    [InlineData("webview_ssid=a, ssid=b; path=/", "ssid=b; path=/")]
    [InlineData("ssid=b", "ssid=b")]
    [InlineData(null, null)]
    public void ACookieIsFoundByItsWholeName(string? header, string? found) =>
        Assert.Equal(found, ApiTransport.SkipToCookie(header, "ssid="));

    /// <summary>
    /// The status alone doesn't decide: 470 opens a dialog for error 1 but not for error 2, and 503
    /// with error 3 depends on the address.
    /// </summary>
    [Theory]
    [InlineData(470, 1, "", WebApiReact.PopupDialog)]
    [InlineData(470, 2, "", WebApiReact.None)]
    [InlineData(503, 3, "api/transfer/execute.json", WebApiReact.PopupDialog)]
    [InlineData(503, 3, "api/base/start.json", WebApiReact.None)]
    [InlineData(430, 1, "", WebApiReact.None)]
    [InlineData(404, 0, "", WebApiReact.Default)]
    [InlineData(451, 7, "", WebApiReact.PopupDialog)]
    public void RefusalsAreAnsweredByTheirStatus(int status, int error, string url, WebApiReact reaction) =>
        Assert.Equal(reaction, ApiErrorHandler.ReactionTo(status, error, url));
}
