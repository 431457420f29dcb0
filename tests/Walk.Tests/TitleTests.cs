/*
 * Drives whole game clients against a test server from the title into the house, and checks
 * sign-up, moves of accounts, restarts after faults and renewed content. Accept, GiveName and
 * NameAtHome are the steps of a new player, and NameAtHome also proves that the house was reached.
 * Failures are arranged with ReplyOnlyWith and end when WebApiManager.BaseURL is set back to the
 * server's address. Client state is reached through statics such as AppClient, WebApiManager and
 * ResourceManager, so values of one client are copied out before the next is made.
 */
using System.IO.Compression;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Title;
using Rokkaku.GameServer.Players;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;
using SkiaSharp;

namespace Rokkaku.Walk.Tests;

/// <summary>The way from the title into the house, button by button.</summary>
public sealed class TitleTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test case, so each has a server and
    /// accounts of its own.
    /// </summary>
    private readonly TestServer server = new()
    {
        PrepareNewPlayer = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            // GiveBelongings names this unit as leader of its decks and puts it into a room, so
            // the player gets it first.
            rows.Units.Add(new() { unit_id = 40010000 });
            // The name decides who owns something: はち gets these rows and ろくすけ does not, so
            // anything left of はち after a move can be told apart.
            if (rows.Player.player_name == "はち") GiveBelongings(rows);
        },
    };


    public void Dispose() => server.Dispose();

    [Fact]
    public void ANewPlayerGetsHomeAndTheNextStartAsksNothing()
    {
        var game = GameClient.PressStart(server);
        Accept(game);
        GiveName(game, "ろくすけ");
        Assert.Equal("ろくすけ", NameAtHome(game));

        // Neither Accept nor GiveName is called for the second start. If the terms or the name
        // window came up again, NameAtHome would wait in vain.
        Assert.Equal("ろくすけ", NameAtHome(GameClient.PressStart(server)));
    }

    [Fact]
    public void PreferencesThatAnotherProgramHoldsCostNoDownload()
    {
        var game = GameClient.PressStart(server);
        Accept(game);
        GiveName(game, "ろく");
        Assert.Equal("ろく", NameAtHome(game));

        // There must be exactly one bundle, and its write time is the witness: a second download
        // would write the file again and change that time.
        var bundle = Assert.Single(Directory.GetFiles(Path.Combine(game.World.DataFolder, "bundles")));
        var fetched = File.GetLastWriteTimeUtc(bundle);
        // FileShare.None keeps others from opening the preferences, and the lock lasts until the
        // second start has reached the house.
        using (new FileStream(Path.Combine(game.World.DataFolder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal("ろく", NameAtHome(GameClient.PressStart(server)));
        Assert.Equal(fetched, File.GetLastWriteTimeUtc(bundle));
    }

    [Fact]
    public void ARefusedNameComesBackToBeMended()
    {
        var game = GameClient.PressStart(server);
        Accept(game);
        // The control character in the middle is what gets the name refused.
        GiveName(game, "ろ\u0001く");
        // GiveName has already confirmed the name with 1. This answers the dialog that tells of
        // the refusal.
        game.Answer(0);
        game.WaitUntil(() => GameClient.FindWindow<PlayerNameInputWindow>() is not null, "the name window");
        // The window must come back with the refused text in it, so that players can correct it
        // and need not type it anew.
        Assert.Equal("ろ\u0001く", game.World.Find<PlayerNameInputWindow>()!.Name);
        GiveName(game, "ろく");
        Assert.Equal("ろく", NameAtHome(game));
    }

    [Fact]
    public void WhoDeclinesTheTermsIsBackAtTheMenu()
    {
        var game = GameClient.PressStart(server);
        game.Press<TermsOfServiceWindow>("No", window => window.IsClosing);
        // The choice of the first start must be gone before the button is pressed again. Otherwise
        // the condition of the next press, that some button is chosen, would already be true.
        game.WaitUntil(() => game.World.Find<TitleMenu>() is { ChosenButton: null }, "the menu");
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        // The terms are shown a second time, so declining them was not remembered as an answer.
        Accept(game);
    }

    /// <summary>The other machine may have an account already, of which nothing must be left.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAccountMovesToAnotherMachineByItsNumberAndPassword(bool hasBegun)
    {
        var old = GameClient.PressStart(server);
        Accept(old);
        GiveName(old, "ろくすけ");
        NameAtHome(old);
        // Each SpotTutorial.Id is a bit position in tutorial_spot: an Id of 3 would give the mask
        // 8.
        const ulong seen = 1ul << (int)SpotTutorial.Id.Shop, counted = 1ul << (int)SpotTutorial.Id.BeginnersGuideUnits;
        // The client sends the steps of the beginner's guide a little later.
        old.WaitUntil(() => (Explained(old) & counted) != 0, "the count of friends");
        // Both bits are sent, so the step counted a moment ago stays set even if the server
        // replaces the whole value.
        old.Send(WebApiManager.Post(new ApiTutorialSpot { tutorial_spot = seen | counted }));
        // Number and password are taken now, because WebApiManager.Session is static and stands
        // for another player once the next client has logged in.
        var (id, code) = (WebApiManager.Session.PublicId, old.Send(WebApiManager.Post(new ApiTransferPublish())).Response.transfer_code!);

        if (hasBegun)
        {
            // This client runs on the same machine as the one that takes the account over below,
            // and leaves three traces there: another player, silent volumes and the reminder flag.
            var begun = new GameClient(server, computer: "other");
            begun.Start();
            begun.Register("はち");
            AppClient.AppOptions.Volume = [0, 0, 0];
            // The next client is a new object, so it meets the silent volumes only if they were
            // saved.
            AppClient.AppOptions.Save();
            LoginBonuses.SavePassportUpdateFlag();
        }

        var other = new GameClient(server, hasScreens: true, "other");
        other.Press<TitleMenu>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        other.Answer(0);
        other.Press<TakeOverDataWindow>("WithPassword", window => window.InputPage!.IsActive);
        // An empty form must not be sent.
        other.Press<TakeOverDataWindow>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        // The dialog that complains about the empty form has to be closed before the fields can be
        // filled.
        other.Answer(0);
        var window = other.World.Find<TakeOverDataWindow>()!;
        // The number is padded to twelve digits, so 12345 is entered as 000000012345. The pairs
        // stand in the order in which the form moves the focus.
        foreach (var (field, text) in new[] { (window.UserID!, $"{id:D12}"), (window.Password!, code) })
        {
            // Nothing here sets the focus. Enter in the first field passes it on to the second,
            // and text is entered only once it has arrived.
            other.WaitUntil(() => field.IsFocused && !window.HasBlockingRoutine, "the field");
            field.Text = text;
            // Enter in the password field also sends the form, which is why no button is pressed
            // before the success page appears.
            other.World.Input.PressKey(Platform.Windowing.Key.Enter);
        }

        other.WaitUntil(() => window.SuccessPage!.IsActive, "the move");
        Assert.Equal("ろくすけ", window.SuccessPage!.FindDeep("Name")!.GetInChildren<Platform.Ui.Label>(true)!.Text);
        other.Press<TakeOverDataWindow>("Start", _ => window.IsClosing);
        Assert.Equal("ろくすけ", NameAtHome(other));
        // This matters when another player had begun here, whose silent volumes must not pass to
        // the account that moved in.
        Assert.NotEqual([0, 0, 0], AppClient.AppOptions.Volume!);
        // A correct setting is not enough: it must also have reached the sound sources that exist
        // already. Entry 1 of Volume belongs to the sources under SERoot.
        Assert.Equal(AppClient.AppOptions.Volume![1], AudioManager.Instance.SERoot!.GetInChildren<SoundSource>(true)!.AudioSource.Volume);
        // If another player was here before, that player's reminder to renew a subscription is gone.
        other.WaitUntil(static () => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done, "the day's news");
        Assert.False(WebApiManager.Session.PassportUpdateFlag);
        // The client on the other machine counts the same steps, and must not forget which help texts were seen.
        Assert.Equal(seen, seen & Explained(other));

        // The old machine has no account any more, so there is nothing to warn of.
        var empty = new GameClient(server, hasScreens: true);
        empty.WaitUntil(() => empty.World.Find<TitleMenu>() is not null, "the menu");
        empty.Frame = 0.0005f;
        empty.Press<TitleMenu>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        // TheHelpOnMovingAnAccountNeedsNoServer checks the opposite case, in which the machine
        // knows an account and the same text must appear.
        Assert.DoesNotContain(AppText.BuiltIn("TitleWindowTransitionFirst"), GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());
    }

    /// <summary>Players who decline the download are back at the title, with their account loaded.</summary>
    [Fact]
    public void AnAccountThatMovesHereKeepsNothingOfALoadedOne()
    {
        // The account that will move starts on the other machine. The one to be replaced, はち, is
        // registered on this machine and owns rows in many tables.
        var old = new GameClient(server, computer: "other");
        old.Start();
        old.Register("ろくすけ");
        var (id, code) = (WebApiManager.Session.PublicId, old.Send(WebApiManager.Post(new ApiTransferPublish())).Response.transfer_code!);
        var begun = new GameClient(server);
        begun.Start();
        begun.Register("はち");

        // 2 << 20 is 2,097,152 bytes, enough new content for the game to ask before it downloads.
        // Answer(0) declines.
        File.WriteAllBytes(Path.Combine(server.Bundles, "large"), new byte[2 << 20]);
        var game = GameClient.PressStart(server);
        game.Answer(0);
        // The other account must really be loaded at this point, or the comparison at the end
        // would prove nothing.
        Assert.Equal("はち", ResourceManager.PlayerData.Name);
        game.Press<TitleMenu>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(0);
        game.Press<TakeOverDataWindow>("WithPassword", window => window.InputPage!.IsActive);
        var window = game.World.Find<TakeOverDataWindow>()!;
        (window.UserID!.Text, window.Password!.Text) = ($"{id:D12}", code);
        // The news is fetched once before the move, so the state seen during the move comes from a
        // new request and not from the first one.
        game.WaitUntil(static () => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done, "the day's news");
        // The condition is checked again and again while Press waits, so the assertion inside
        // watches the whole move. Player data that is not ready while the news is at Start would
        // fail it.
        game.Press<TakeOverDataWindow>("TakeOver", _ =>
        {
            // The news can change the player's rows. If both were requested at once, older rows could arrive last.
            Assert.True(ResourceManager.IsPlayerDataReady || AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.None);
            return window.SuccessPage!.IsActive;
        });
        // The tables are described as the move left them in memory, before a fresh client replaces
        // them.
        var moved = DescribeBelongings();

        var next = new GameClient(server);
        next.Start();
        next.EnterGame();
        // A fresh start loads only what the server has for the account. A row of はち that survived
        // the move would make the two texts differ.
        Assert.Equal(DescribeBelongings(), moved);
    }

    /// <summary>Two games that share their files use the same account, until one of them moves another account here.</summary>
    [Fact]
    public void ANewLoginOfAnotherPlayerLeadsToTheTitle()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        // This player exists only as a connection to the server, without a game client.
        using var old = server.Connect("other").Register("はち");
        var (id, code) = (old.Ask(new ApiAuth()).public_id, old.Ask(new ApiTransferPublish()).transfer_code!);
        // The connection uses the Uuid of the running game, so to the server it is the same
        // machine. The move therefore changes the account behind the game's back.
        using var second = server.Connect(AppClient.AppOptions.Uuid);
        // The order is fixed: confirming yields the token that the execution has to present.
        var token = second.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).token;
        second.Ask(new ApiTransferExecute { public_id = id, transfer_code = code, token = token });

        // The game's login expires, so it has to log in again.
        server.Clock.Time += TimeSpan.FromDays(2);
        // This request meets the expired login. The new login yields another player, so the name
        // must not be written to that player's account.
        game.Send(WebApiManager.Post(new ApiPlayerName { player_name = "ろくすけ" }));
        // The second connection has to log in again as well, because the clock has moved on for it
        // too. The name must still be はち.
        Assert.Equal("はち", second.Login().Ask(new ApiPlayer()).u_player!.player_name);
        game.Press<TitleMenu>("Start", static menu => menu.ChosenButton is not null);
        Assert.Equal("はち", NameAtHome(game));
    }

    [Fact]
    public void OnceTheServiceHasEndedTheStartButtonTellsSo()
    {
        var game = new GameClient(server, hasScreens: true);
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the menu");
        // The flags are set in what the client knows of the server. The server itself goes on
        // running.
        WebApiManager.ServerInfo.ServiceOver = WebApiManager.ServerInfo.ServiceHideBtns = true;
        game.Press<TitleMenu>("Start", pressed => pressed.ChosenButton is not null);
        // The start button now opens a page where it would otherwise lead into the game.
        game.WaitUntil(() => game.World.Find<WebViewWindow>() is not null, "the page about the end");
        var menu = game.World.Find<TitleMenu>()!;
        Assert.False(menu.TopButtonsRoot!.IsActive);
    }

    [Fact]
    public void TheHelpOnMovingAnAccountNeedsNoServer()
    {
        var game = new GameClient(server, hasScreens: true);
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the menu");
        (AppClient.AppOptions.PublicId, WebApiManager.BaseURL) = (1, "http://127.0.0.1:1/");
        // The number makes the machine look as if it had an account, and the base address no
        // longer leads to the test server. The warning must therefore come from what the client
        // has itself.
        game.Press<TitleMenu>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        Assert.Contains(AppText.BuiltIn("TitleWindowTransitionFirst"), GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());
        // The line breaks around the folder check that its path stands on a line of its own.
        Assert.Contains($"\n{game.World.DataFolder}\n", GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());
    }

    [Fact]
    public void AGameThatFailsOnceWhileItStartsIsStartedAgain()
    {
        // This start only creates the account and its files. The client under test is the next
        // one, which uses the same folder.
        var known = GameClient.StartAsKnownPlayer(server).World.DataFolder;
        // With FileShare.None nobody else can open the two files, so the next start must fail as
        // long as they are held.
        var held = Array.ConvertAll(["AppOptions.dat", "preferences.json"],
            name => File.Open(Path.Combine(known, name), FileMode.Open, FileAccess.Read, FileShare.None));
        var (game, failures) = (new GameClient(server, hasScreens: true), 0);
        // The handler only counts, which lets the wait below notice the failure.
        game.World.FailureHandler = (_, _) => failures++;
        game.WaitUntil(() => failures > 0, "the failure");
        // The files are released only after a failure was seen. Any earlier, the first attempt
        // might succeed and nothing would be started again.
        Array.ForEach(held, static file => file.Dispose());
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the menu");
        game.Press<TitleMenu>("Start", static menu => menu.ChosenButton is not null);
        // The old name shows that the failed attempt did not cost the player the account.
        Assert.Equal("ろく", NameAtHome(game));
    }

    [Fact]
    public void AFaultOfTheServerLeadsBackToTheTitleAndInAgain()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        NameAtHome(game);
        // Requests from the way in must be over, so that the two below are the ones that meet the
        // fault.
        game.WaitUntil(() => AppClient.ServerPoller.WebApiIntervalCount > 0, "the last request on the way in");
        game.ReplyOnlyWith("api/base/player.json", 500, 0);
        // The game's time also stands still while a battle is paused.
        game.World.TimeScale = 0;
        // Select is lazy, so ToArray is what posts both requests now. They are under way together
        // and yield two faults.
        var calls = Enumerable.Range(0, 2).Select(static _ => WebApiManager.Post(new ApiPlayer())).ToArray();
        // A StatusCode of 0 means that no reply has come yet.
        game.WaitUntil(() => Array.TrueForAll(calls, static call => call.StatusCode != 0), "both refusals");
        game.Answer(0);
        // The first dialog may still be closing and would be found as well, so the wait asks for
        // one that is not closing.
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is { IsClosing: false }, "the second fault");
        game.Answer(0);
        WebApiManager.BaseURL = server.Address;
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the title");
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        Assert.Equal("ろく", NameAtHome(game));
        // Two faults lead to one restart, not two, and the mark of a running restart is cleared
        // once the player is back in the house.
        Assert.Equal((false, 1), (AppClient.IsRestart, AppClient.RestartCount));
    }

    /// <summary>If the title asked for the day's news again, the house would later not ask for its banners and visitors.</summary>
    [Fact]
    public void AfterFailedNewsTheTitleWaitsAndTheHouseAsksForAll()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        game.ReplyOnlyWith("api/base/date.json", 500, 0);
        // Setting the state back to Start makes the client ask for the news again, this time with
        // the failing reply.
        AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Start;
        game.WaitUntil(() => AppClient.RestartCount == 1 && game.World.Find<TitleMenu>() is not null, "the title");
        // Requests would succeed from here on. If the title sent one, the news would count as done
        // and the house would not ask for its own share.
        WebApiManager.BaseURL = server.Address;
        // Three intervals leave room for two more tries: with an interval of 10, the title would
        // be watched for 30 units of game time.
        var end = game.World.Time + ServerPoller.WEBAPI_DATE_RETRY_INTERVAL * 3;
        game.WaitUntil(() => game.World.Time > end, "the time of two more tries");
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        game.WaitForHouse();
    }

    /// <summary>A battle has delayed the request for the day's news. Then the connection is lost, and the game returns to the title.</summary>
    [Fact]
    public void DelayedRequestsAreNotSentAfterTheLogout()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        // The puzzle flag holds the request back, so it is still waiting when the game returns to
        // the title.
        WebApiManager.Session.IsInPuzzle = true;
        AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Start;
        AppClient.ServerPoller.ReqWebApiInterval = 1;
        // The real requests get no good reply from here on, so one that was sent after all would
        // leave a dialog or raise errorCount.
        game.ReplyOnlyWith("none", 500, 0);
        AppClient.Instance.RestartAtTitle();
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the title");
        Assert.Null(GameClient.FindWindow<CommonDialog>());
        Assert.Equal(0ul, WebApiManager.errorCount);
    }

    /// <summary>The server leads the player to the title before a payment. The player can also go there first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OldContentIsUpdatedAtTheTitle(bool pays)
    {
        var game = GameClient.StartAsKnownPlayer(server);
        NameAtHome(game);
        // Reward 1 is known before the update. The new table below holds only reward 9, so the two
        // lookups at the end tell old content from new.
        Assert.NotNull(ResourceManager.RewardDatabase.GetReward(1));
        var oldSounds = AudioManager.Instance.LoadedSheets!.Find("Common");
        Assert.NotNull(oldSounds);
        server.Write("master/m_reward.json", """[{"RewardId": 9}]""");
        server.Restart();
        // The address is read again after the restart, because the client still holds the one from
        // before.
        WebApiManager.BaseURL = server.Address;
        if (pays)
        {
            // The server refuses this request because the client's content is old. Answering the
            // dialog leads to the title.
            WebApiManager.Post(new ApiPlayerStamina());
            game.Answer(0);
        }
        else AppClient.Instance.RestartAtTitle();
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        NameAtHome(game);
        Assert.Null(ResourceManager.RewardDatabase.GetReward(1));
        Assert.NotNull(ResourceManager.RewardDatabase.GetReward(9));
        // A different object under the same name shows that the sheets were loaded again and not
        // carried over.
        Assert.NotSame(oldSounds, AudioManager.Instance.LoadedSheets.Find("Common"));
    }

    [Fact]
    public void BannersAreFetchedAgainAfterAReturnToTheTitle()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        NameAtHome(game);
        // The width tells the versions apart: a banner one pixel wide is the old one, two pixels
        // the new one.
        WriteBanner(width: 1);
        Assert.Equal(1, FetchBanner(game).PixelSize.X);
        WriteBanner(width: 2);
        // The new picture is already on the server, so only a copy kept by the client could still
        // give a width of 1.
        AppClient.Instance.RestartAtTitle();
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        NameAtHome(game);
        Assert.Equal(2, FetchBanner(game).PixelSize.X);
    }

    private void WriteBanner(int width)
    {
        // ZipArchiveMode.Create does not overwrite an existing archive, so the old one goes first.
        // File.Delete does nothing if there is none.
        File.Delete(server.PagePictures);
        using var pictures = ZipFile.Open(server.PagePictures, ZipArchiveMode.Create);
        // The variables are disposed in reverse order, so the entry is closed before the archive
        // is completed.
        using var file = pictures.CreateEntry("banner.png").Open();
        using var banner = new SKBitmap(width, 1);
        banner.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    private static Sprite FetchBanner(GameClient game)
    {
        Sprite? banner = null;
        AppClient.Instance.StartRoutine(ServerPictures.CoFetch("webview/pictures/banner.png", picture => banner = picture));
        // The picture arrives through a callback of the routine, and the routine only advances
        // while the game runs. WaitUntil keeps it running.
        game.WaitUntil(() => banner is not null, "the banner");
        return banner!;
    }

    [Fact]
    public void AFaultAtTheLoginLeavesPlayersTheirOwnGame()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        // The master data must have arrived, so that the fault strikes the login and no earlier
        // step.
        game.WaitUntil(() => WebApiManager.ServerInfo.MasterResponse is not null, "the master data");
        game.ReplyOnlyWith("api/base/auth.json", 500, 0);
        game.Answer(0);
        WebApiManager.BaseURL = server.Address;
        var left = game.World.Find<TitleMenu>();
        // The old menu can still be found for a while, so the wait compares identities and accepts
        // only a different one.
        game.WaitUntil(() => game.World.Find<TitleMenu>() is { } menu && menu != left, "the new title");
        Assert.False(WebApiManager.DisableConnectingIcon);
        // This button asks whether the machine has an account, and so opens a session.
        game.Press<TitleMenu>("TakeOver", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(0);
        game.Press<TakeOverDataWindow>("No", window => window.IsClosing);
        // TakeOver was the last choice, so it would not be enough here that some button is chosen.
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is TitleMenu.ButtonId.Start);
        Assert.Equal("ろく", NameAtHome(game));
    }

    [Theory]
    [InlineData(500, 0)]
    [InlineData(430, 1)]
    public void TheTitleOpensAlsoWhenTheServerFailsWhileTheCurtainFalls(int status, int error)
    {
        var game = GameClient.StartAsKnownPlayer(server);
        // The fault has to strike while the screen is fading out, so the replies change only once
        // that state is seen.
        game.WaitUntil(() => UIManager.FadeController is { CurrentState: FadeController.EState.FadeOut }, "the curtain");
        game.ReplyOnlyWith("api/base/date.json", status, error);
        AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Start;
        game.WaitUntil(() => AppClient.RestartCount == 1, "the way back");
        WebApiManager.BaseURL = server.Address;
        // The scene alone would not do: it could be the title behind a curtain that never opens.
        // FadeController must be at rest too.
        game.WaitUntil(() => game.World is { SceneName: nameof(TitleScene) }
            && UIManager.FadeController is { CurrentState: FadeController.EState.None }, "the open title");
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        Assert.Equal("ろく", NameAtHome(game));
    }

    [Fact]
    public void ARefusalWithoutAWordIsNotAskedForAgainAtOnce()
    {
        var game = new GameClient(server, hasScreens: true);
        // The first request has to succeed, so that only the master data is refused.
        game.WaitUntil(() => AppClient.IsApiStartDone, "the server's welcome");
        game.ReplyOnlyWith("api/base/master.json", 430, 1);
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        // A second refusal shows that the client does ask again by itself.
        game.WaitUntil(() => WebApiManager.errorCount >= 2, "the second refusal");
        var frames = game.World.Frame + 240;
        game.WaitUntil(() => game.World.Frame >= frames, "some seconds more");
        // A client that asked in each of the 240 frames would count far more than 6. The lower
        // bound is what the wait before has already reached.
        Assert.InRange(WebApiManager.errorCount, 2ul, 6ul);
        WebApiManager.BaseURL = server.Address;
        // Start is not pressed again. The client's next try gets the master data, and the terms
        // appear.
        Accept(game);
    }

    /// <summary>The server refuses the game's first request, and later the master data. Then the game only asks again after the start button.</summary>
    [Fact]
    public void AfterARefusedFirstRequestTheTitleStillWaitsForTheStartButton()
    {
        var game = new GameClient(server, hasScreens: true);
        // The replies can be changed only when the client's WebApiManager exists, and must be
        // changed before its first request is answered.
        game.WaitUntil(static () => WebApiManager.IsInstanced, "the client");
        game.ReplyOnlyWith("api/base/start.json", 500, 0);
        game.Answer(0);
        game.WaitUntil(static () => AppClient.RestartCount == 1, "the restart");
        WebApiManager.BaseURL = server.Address;
        game.WaitUntil(() => AppClient.IsApiStartDone && game.World.Find<TitleMenu>() is not null, "the title");
        game.ReplyOnlyWith("api/base/master.json", 500, 0);
        game.Press<TitleMenu>("Start", static menu => menu.ChosenButton is not null);
        game.Answer(0);
        game.WaitUntil(static () => AppClient.RestartCount == 2, "the second restart");
        // The master data is still refused during this wait. If the title asked for it unbidden,
        // the refusal would bring up a dialog.
        var end = game.World.Time + 5;
        game.WaitUntil(() => game.World.Time > end, "some seconds");
        Assert.Null(GameClient.FindWindow<CommonDialog>());
        WebApiManager.BaseURL = server.Address;
        game.Press<TitleMenu>("Start", static menu => menu.ChosenButton is not null);
        Accept(game);
    }

    [Fact]
    public void ATapEndsTheNoticeAndDoesNotStartTheGame()
    {
        var game = new GameClient(server, hasScreens: true);
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the menu");
        var notice = game.World.Find<RegulationWindow>()!;
        Assert.NotNull(notice.PerformanceStartNotice.OrNull());
        Screens.Press(notice, nameof(RegulationWindow.PerformanceStartNotice));
        // One frame is enough for the notice to go.
        game.World.Step(1 / 60f);
        Assert.Null(notice.PerformanceStartNotice.OrNull());
        // The tap belongs to the notice alone and must not also reach the menu beneath it.
        Assert.Null(game.World.Find<TitleMenu>()!.ChosenButton);
    }

    /// <summary>The server has a title background of its own. Once new players have downloaded it, the game returns to the title and shows it.</summary>
    [Fact]
    public void ADownloadedTitleBackgroundIsShownAtOnce()
    {
        // The setting holds only the last part of the name. The template is looked up as "Title_"
        // followed by it, here Title_Winter.
        server.Write("settings/server.json", """{"title_template_dn": "Winter"}""");
        Directory.CreateDirectory(server.Bundles);
        // The writer is closed before the archive, and both before the client starts, since a zip
        // file is complete only when it is disposed.
        using (var bundle = ZipFile.Open(Path.Combine(server.Bundles, "titles"), ZipArchiveMode.Create))
        using (var template = new StreamWriter(bundle.CreateEntry("Title_Winter.xml").Open()))
            template.Write("<Object />");
        var game = GameClient.PressStart(server);
        Accept(game);
        GiveName(game, "ろく");
        game.WaitUntil(() => AppClient.RestartCount == 1, "the return to the title");
        // The title may load its background in the next frames, so the bundles must still be open.
        Assert.NotNull(ResourceManager.LoadAsset<Template>("Title_Winter"));
        game.WaitUntil(() => game.World.Find<TitleMenu>() is { BGRoot.Children.Count: > 0 }, "the background");
        Assert.Equal("Title_Winter", game.World.Find<TitleMenu>()!.BGRoot!.Children[0].Name);
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        Assert.Equal("ろく", NameAtHome(game));
    }

    /// <summary>
    /// Puts a row into each of several tables, so that a table that is not emptied when another
    /// account moves in shows up in DescribeBelongings.
    /// </summary>
    private static void GiveBelongings(PlayerRows rows)
    {
        rows.Products.Add(new() { product_id = 1, purchase_num = 1 });
        rows.ChainDecks.Add(new() { chain_card_id = 1, leader_unit_id = 40010000, sub_unit_id = 10010000 });
        rows.TowerDecks.Add(new(1, 40010000, 10010000));
        rows.TowerDeckSelection.deck_id = 1;
        rows.PartyStickers.Add(new() { sticker_id = 1 });
        rows.Scores.Add(new() { story_card_id = 1, mission_id = 1, highest_score = 9 });
        rows.PremiumRooms.Add(new() { prm_room_no = 1, is_release = true });
        rows.Rooms.Add(new() { room_no = 102, unit_id = 40010000, is_release = true });
    }

    /// <summary>
    /// Writes the client's tables as text, one after the other, so that two states can be compared
    /// as strings. The stamina timer runs on with time and is set to 0 first, which changes the
    /// loaded player.
    /// </summary>
    private static string DescribeBelongings()
    {
        AppClient.Player.StaminaTimer = 0;
        return string.Join('\n', AppClient.AppSettings.TablesOnceInFiles.Select(static table => RecordSerializer.WriteText<object>(table.Table)));
    }

    /// <summary>
    /// Asks the server and not the client's memory. Each call is a request of its own, so a wait on
    /// it sees new values.
    /// </summary>
    private static ulong Explained(GameClient game) => game.Send(WebApiManager.Post(new ApiPlayer())).Response.u_player!.tutorial_spot;

    private static void Accept(GameClient game) => game.Press<TermsOfServiceWindow>("Ok", window => window.Answer == 1);

    /// <summary>
    /// Returns once the name is confirmed, without waiting for the server's verdict. The caller has
    /// to wait for the house, or for the refusal.
    /// </summary>
    private static void GiveName(GameClient game, string name)
    {
        // After a refusal the earlier window may still be closing, and a name written into that
        // one would be lost.
        game.WaitUntil(() => game.World.Find<PlayerNameInputWindow>() is { IsClosing: false }, "the name window");
        game.World.Find<PlayerNameInputWindow>()!.Name = name;
        game.Press<PlayerNameInputWindow>("Ok", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(1);
    }

    /// <summary>
    /// Waits for the house and for a name in its header. The label can be empty at first, so an
    /// empty text counts as not there yet.
    /// </summary>
    private static string? NameAtHome(GameClient game)
    {
        game.WaitUntil(() => game.World.SceneName == nameof(HomeScene) && game.World.Find<UIHeader>()?.PlayerNameLabel is { Text: not "" },
            "the door of the house");
        return game.World.Find<UIHeader>()!.PlayerNameLabel!.Text;
    }
}
