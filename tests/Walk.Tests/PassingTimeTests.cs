/*
 * Moves time forward by hours or days and checks that the open page, the session and the server
 * follow without help from the player. The constructor brings a new player into the house and
 * closes the news. Pass then moves the server's clock and the game's time together without running
 * a frame, so a test has to step the world or wait before it looks at the screen. Most waits are
 * for a reply or a redrawn page, and the checks just before a deadline make sure that nothing
 * happens too early.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop.Diamonds;
using Rokkaku.Game.Shop.Points;
using Rokkaku.Game.StoryCards;
using Rokkaku.Game.StoryCards.Expeditions;
using Rokkaku.Game.StoryCards.Rankings;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.State;

namespace Rokkaku.Walk.Tests;

/// <summary>What changes with time while the player does nothing.</summary>
public sealed class PassingTimeTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = TestServer.SkipLessons };
    private readonly GameClient game;

    public PassingTimeTests()
    {
        game = GameClient.StartAsKnownPlayer(server);
        game.WaitUntil(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        game.CloseNews();
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void AnExpeditionComesHomeWhileOneLooks()
    {
        game.Send(WebApiManager.Post(new ApiExploreList()));
        game.Send(WebApiManager.Post(new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = PlayerState.DefaultUnit.Leader }));
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.Explore);
        game.WaitUntil(static () => FindCard() is not null, "the postcard");
        // Remembers the text itself, because the card is looked up anew each time and may have
        // been rebuilt.
        var time = FindCard()!.FindDeep("Time")!.GetInChildren<Label>()!.Text;
        // Long enough to change the time on the card, but not to bring the expedition home.
        Pass(TimeSpan.FromMinutes(10));
        game.WaitUntil(() => FindCard()!.FindDeep("Time")!.GetInChildren<Label>()!.Text != time, "less time");
        Assert.False(IsBack());
        Assert.Equal(0, WebApiManager.Session.ExploreCount);

        Pass(TimeSpan.FromHours(1));
        // No frame has run since the time was moved, so the count must follow from the clock
        // alone.
        Assert.Equal(1, WebApiManager.Session.ExploreCount);
        game.WaitUntil(IsBack, "a parcel");

        // Null while another page is current or the card isn't there yet.
        static Node? FindCard() => (HomeScene.Instance!.Pages.Current as Explore)?.CardParent?.FindByPath("JourneyCard");
        static bool IsBack() => FindCard()?.FindDeep("Action") is { IsActive: true };
    }

    [Fact]
    public void ANewDayBeginsWithoutAnyInput()
    {
        var day = WebApiManager.Session.LoadedDay;
        // Goes to one minute before midnight: at 15:00, this lets 8 hours and 59 minutes pass.
        Pass(day.AddDays(1) - AppClient.CurrentDateTime - TimeSpan.FromMinutes(1));
        game.World.Step(60, 1 / 60f);
        // Nothing may be asked for in advance. After a second of frames the day's request is still
        // the one that was done before.
        Assert.Equal(ServerPoller.ReqWebApiDateState.Done, AppClient.ServerPoller.ReqWebApiDate);
        // Now it is one minute past midnight, and the poller has to notice this by itself.
        Pass(TimeSpan.FromMinutes(2));
        game.WaitUntil(static () => GameClient.FindWindow<LoginBonusWindow>() is not null, "the gift of the new day");
        Assert.Equal(day.AddDays(1), WebApiManager.Session.LoadedDay);
    }

    /// <summary>An open window hides the line that tells how many new likes the player has got.</summary>
    [Fact]
    public void LikesAddUpWhileAWindowStaysOpenForDays()
    {
        using var friend = server.Connect("friend").Register();
        Game.Framework.Ui.Windows.ShowNotice("やあ");
        // The likes that the session doesn't count as new. This number must stay the same while
        // both counters grow.
        var before = AppClient.Player.Like - WebApiManager.Session.LikeCount;
        for (var day = 0; day < 2; day++)
        {
            // The friend logs in again each time, because a whole day has passed since the last
            // login.
            friend.Login().Ask(new ApiFriendLike { public_id = WebApiManager.Session.PublicId });
            var known = WebApiManager.Session.LoadedDay;
            Pass(TimeSpan.FromDays(1));
            // The next like may be sent only after the game has loaded the new day, so that each
            // day brings its own reply.
            game.WaitUntil(() => WebApiManager.Session.LoadedDay > known, "the next day");
        }

        // If the likes go from 10 to 12 and none was new before, the session must count 2, so the
        // second day has to add to the first.
        Assert.Equal(AppClient.Player.Like - before, WebApiManager.Session.LikeCount);
    }

    /// <summary>
    /// The player reads the message about the lost reply an hour later. Then the server sends the reply that it has stored. At midnight, this is the
    /// reply with the news of the day.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStoredReplyDoesNotPutTheClockBack(bool isMidnight)
    {
        if (isMidnight) Pass(WebApiManager.Session.LoadedDay.AddDays(1) - AppClient.CurrentDateTime - TimeSpan.FromMinutes(1));
        // Without a new login, the old one would have expired by midnight.
        game.Send(WebApiManager.Post(new ApiAuth()));
        // Takes the place of the server for the game, and loses the reply after the server has
        // done its work.
        using var line = new BreakingProxy(server.Address);
        WebApiManager.BaseURL = line.Address;
        // At midnight the game sends its request by itself. Otherwise the test has to send one
        // that can get lost.
        if (isMidnight) Pass(TimeSpan.FromMinutes(2));
        else WebApiManager.Post(new ApiPlayerGreetings { greetings = "やあ" });
        game.WaitUntil(static () => GameClient.FindWindow<CommonDialog>() is not null, "the message");
        Pass(TimeSpan.FromHours(1));
        var now = AppClient.CurrentDateTime;
        // The line has to work again before the message is answered, because the answer makes the
        // game repeat its request.
        WebApiManager.BaseURL = server.Address;
        game.Answer(0);
        // The stored reply carries a time from an hour ago. Taking that as the present would leave
        // the server time far below this limit.
        game.WaitUntil(() => WebApiManager.ServerInfo.LastServerTime > now.AddMinutes(-1), "the right time");
    }

    [Fact]
    public void AQuestionStaysTheSameWhenStaminaRecoversMeanwhile()
    {
        var player = ResourceManager.PlayerData;
        player.SetStamina(0);
        // Recovery is counted from this moment, so the stamina stays at 0 until the timer is
        // moved.
        player.StaminaTimer = DateTime.UtcNow;
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.BattlePrepare);
        game.WaitUntil(static () => HomeScene.Instance.Pages.Current is BattlePrepare { IsReady: true }, "the battle's page");
        game.Press<HeaderFooter>("BattleOk", static _ =>
        {
            // Help may open over the page and would hide the button. The question itself is a
            // CommonDialog and stays.
            if (GameClient.FindWindow<ModalWindow>() is { } help and not CommonDialog) help.Close();
            return GameClient.FindWindow<CommonDialog>() is not null;
        });
        var words = GameClient.FindWindow<CommonDialog>()!.Node.FindDeep("Text")!.GetInChildren<Label>()!;
        var hungry = words.Text;
        // Puts the start back by exactly one recovery time, so that one point of stamina is due.
        player.StaminaTimer = DateTime.UtcNow.AddSeconds(-player.StaminaRecoveryTime);
        game.WaitUntil(() => player.Stamina == 1 && words.Text != hungry, "a rice ball");
        // The window's text has changed, but the answer still belongs to the question that was
        // asked without stamina. So it must not start a battle.
        game.Answer(0);
        // Two seconds of frames, in which a battle would have begun.
        game.World.Step(120, 1 / 60f);
        Assert.Equal((false, PageId.BattlePrepare), (HomeScene.Instance.IsLeaving, HomeScene.Instance.Pages.CurrentId));
    }

    [Fact]
    public void AnEventsSignDisappearsAtItsEnd()
    {
        // Keeps the node around the sign, because the sign within it is replaced.
        var place = game.World.Find<CurrentEventSign>()!.Node;
        var card = place.GetInChildren<UICampaign>()!.StoryCard;
        // Periods are in seconds since 1970, and the one that contains the present is needed.
        var end = DateTime.UnixEpoch.AddSeconds(card.PeriodAt(UnixTime.SecondsOf(AppClient.CurrentDateTime)).End);
        Pass(end - AppClient.CurrentDateTime - TimeSpan.FromMinutes(1));
        game.World.Step(60, 1 / 60f);
        Assert.Same(card, place.GetInChildren<UICampaign>()?.StoryCard);
        Pass(TimeSpan.FromMinutes(2));
        // Having no sign at all counts as well, because null differs from the card.
        game.WaitUntil(() => place.GetInChildren<UICampaign>()?.StoryCard != card, "another sign");
    }

    [Fact]
    public void AnEventLeavesTheOpenContentsAtItsEnd()
    {
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.StoryCard);
        game.WaitUntil(static () => HomeScene.Instance.Pages is { IsIdle: true, Current: StoryCardWindow { IsReady: true } }, "the picture book");
        // The book may open at another part, and then the button for the cards leads to the list.
        if (game.World.Find<StoryCardList>() is null) HomeScene.Instance.Pages.Current!.OnClicked(HomeScene.ButtonId.StoryCard);
        // A card that comes back every few days has a period, and so an end that the test can wait
        // for.
        var card = ResourceManager.StoryCardDatabase.GetCardForSelect(true).Find(static card => card.EveryDays > 0)!;
        game.WaitUntil(IsListed, "the event");
        // One second past the end, so that the outcome doesn't depend on whether the last second
        // still belongs to the event.
        Pass(DateTime.UnixEpoch.AddSeconds(card.PeriodAt(UnixTime.SecondsOf(AppClient.CurrentDateTime)).End + 1) - AppClient.CurrentDateTime);
        game.WaitUntil(() => !IsListed(), "its end");

        bool IsListed() => game.World.Find<StoryCardList>()!.Node.GetAllInChildren<Label>().Any(label => label.Text == card.Text);
    }

    [Fact]
    public void ANoticeTellsThatAnEventsShopHasClosedWhileOthersAreOpen()
    {
        // A number without an open shop.
        const int ClosedShop = 999;
        HomeScene.Instance!.StartBlockingRoutine(PointListWindow.CoOpenShop(ClosedShop));
        game.WaitUntil(static () => GameClient.FindWindow<CommonDialog>() is not null, "the notice");
        Assert.Equal("この お店は もう しまりました", GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());
    }

    [Fact]
    public void ContestsCloseAndBeginWhileOneLooks()
    {
        var contest = ResourceManager.StoryCardDatabase.GetCardAllByType(StoryCardType.ScoreAttack).Single();
        // Within the very first contest there is none before it.
        var (start, end) = contest.PeriodAt(0);
        PassUntil(start);
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.Ranking);
        game.WaitUntil(static () => Shows(RankingStatus.Open), "the contest");
        PassUntil(end);
        game.WaitUntil(static () => Shows(RankingStatus.Closed), "its end");
        // The next contest starts a full cycle after the first, and a day has 86400 seconds. The
        // result of the first one is then still shown.
        PassUntil(start + contest.EveryDays * 86400);
        game.WaitUntil(static () => Shows(RankingStatus.Open, RankingStatus.Result), "the next contest beside it");
        // Turns to the second sheet, which lies to the right, so the parent of the sheets has
        // moved left.
        game.Press<RankingWindow>("After", static page => page.SheetParent!.Rect!.AnchoredPosition.X < -700);
        // Somebody corrects the server's clock, which was ahead.
        server.Clock.Time -= TimeSpan.FromDays(contest.EveryDays);
        // The game's own time isn't put back, so it learns of the correction from the server.
        Pass(TimeSpan.FromMinutes(1));
        game.WaitUntil(static () => Shows(RankingStatus.Open), "the first contest alone");
        // The second sheet is gone, so the page must return to the first one and not stay at an
        // empty place.
        game.WaitUntil(() => game.World.Find<RankingWindow>()!.SheetParent!.Rect!.AnchoredPosition.X == 0, "its page");
        // The player leaves while the page learns that this contest is gone, too.
        server.Clock.Time -= TimeSpan.FromDays(contest.EveryDays);
        Pass(TimeSpan.FromMinutes(1));
        // A single frame lets the page start its request but hardly leaves time for the reply,
        // which then arrives after the player has left.
        game.World.Step(1, 1 / 60f);
        HomeScene.Instance.Pages.Current!.OnClicked(HomeScene.ButtonId.Back);
        game.WaitUntil(static () => HomeScene.Instance!.Pages.CurrentId == PageId.Mansion, "the house");
        // The reply that comes too late must not show a message over the house.
        Assert.Null(GameClient.FindWindow<CommonDialog>());

        // Goes a minute past the given time, to be clearly within the new period.
        void PassUntil(long time) => Pass(DateTime.UnixEpoch.AddSeconds(time) - AppClient.CurrentDateTime + TimeSpan.FromMinutes(1));
        // Compares the number and the order of the cards, so an extra card fails, too.
        static bool Shows(params RankingStatus[] expected) =>
            HomeScene.Instance!.Pages.Current!.Node.GetAllInChildren<RankingCard>().Select(static card => card.ShownRanking.ranking_status).SequenceEqual(expected);
    }

    /// <summary>The shop stays open for 30 days. Then the player buys the daily delivery again, and presses its card once more.</summary>
    [Fact]
    public void ADailyDeliveryEndsAndBeginsAgainWhileTheShopIsOpen()
    {
        const int daily = 12, days = 30;
        // The birthday is registered before the purchase, as the shop wants to know the buyer's
        // age.
        game.Send(WebApiManager.Post(new ApiPlayerBirthday { birthday = "19900401" }));
        game.Send(WebApiManager.Post(new ApiProductPurchase { product_id = daily, receipt = "receipt-1" }));
        Game.Framework.Ui.Windows.Open<PurchaseWindow>(null, "DiaPurchaseWindow");
        game.WaitUntil(static () => FindLines()?.Text.Contains("あと 30日", StringComparison.Ordinal) == true, "the running delivery");
        // Goes day by day and waits for each reply, because the delivery is counted by the days
        // that the game has loaded.
        for (var day = 0; day < days; day++)
        {
            var before = WebApiManager.Session.LoadedDay;
            Pass(TimeSpan.FromDays(1));
            game.WaitUntil(() => WebApiManager.Session.LoadedDay > before, "the next day");
        }

        // Compares with false, so a window without this label doesn't pass as the end of the
        // delivery.
        game.WaitUntil(static () => FindLines()?.Text.Contains("あと", StringComparison.Ordinal) == false, "the end of the delivery");
        Assert.True(WebApiManager.Session.PassportUpdateFlag);
        game.Send(WebApiManager.Post(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }));
        // The purchase must clear the flag in the session and also the saved one, which would
        // otherwise bring it back.
        Assert.Equal((false, false), (WebApiManager.Session.PassportUpdateFlag, LoginBonuses.LoadPassportUpdateFlag()));
        game.WaitUntil(static () =>
        {
            // Presses the card directly, and again at each check until a dialog answers.
            FindLines()!.Node.GetInParents<Selectable>()!.OnPointerDown(new PointerEvent());
            FindLines()!.Node.GetInParents<Selectable>()!.OnPointerUp(new PointerEvent());
            return GameClient.FindWindow<CommonDialog>() is not null;
        }, "an answer");
        // The answer names the full 30 days, so the second purchase has started a new delivery.
        Assert.Equal("あと 30日で また 買えます", GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());

        static Label? FindLines() => GameClient.FindWindow<PurchaseWindow>()?.Node.FindDeepIfPresent("Lines")?.GetInChildren<Label>();
    }

    /// <summary>The daily delivery allows a third expedition, and goes on after the shop has stopped selling it.</summary>
    [Fact]
    public void APlaceThatWasPaidForStaysWhenItIsNoLongerSold()
    {
        const int Daily = 12;
        game.Send(WebApiManager.Post(new ApiPlayerBirthday { birthday = "19900401" }));
        game.Send(WebApiManager.Post(new ApiProductPurchase { product_id = Daily, receipt = "receipt-1" }));
        // Ends the sale a day ago, after the purchase. The delivery itself still runs.
        ResourceManager.ProductDatabase.GetProduct(Daily)!.EndTime = AppClient.CurrentDateTime.AddDays(-1);
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.Explore);
        game.WaitUntil(static () => HomeScene.Instance.Pages.Current is Explore { IsReady: true }, "the postcards");
        // Counts the postcards that can be used. The third one depends on the delivery.
        Assert.Equal(3, ((Explore)HomeScene.Instance.Pages.Current!).CardParent!.Children.Count(static card => card.FindDeep("Action")!.IsActive));
    }

    /// <summary>Lets time pass without any frame, as when the computer sleeps.</summary>
    private void Pass(TimeSpan time)
    {
        // Both must move by the same amount, or the game and the server would disagree about the
        // present.
        server.Clock.Time += time;
        game.World.AddElapsedWallTime(time.TotalSeconds);
    }
}
