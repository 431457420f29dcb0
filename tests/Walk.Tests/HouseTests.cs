/*
 * Plays the house as a player would, frame by frame against a server of its own, and checks what
 * pages, windows, rooms and the server then hold. Settle furnishes the player's house on the
 * server; the constructor then logs in, waits for the Mansion page and closes the news. Presses
 * and replies take effect as frames pass, so a test acts, then steps the world or calls
 * game.WaitUntil, whose condition often closes windows or presses again. The client's state is
 * static and shared by the helpers. AskServer loads a separate copy of the player, for tests that
 * must know what was really saved.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Furniture;
using Rokkaku.Game.Gifts;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.Shop;
using Rokkaku.Game.Shop.Diamonds;
using Rokkaku.Game.Stickers;
using Rokkaku.Game.Title;
using Rokkaku.Game.Tutorial;
using Rokkaku.GameServer.Players;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;
using SkiaSharp;

namespace Rokkaku.Walk.Tests;

/// <summary>Tests the house and its pages with the real server.</summary>
public sealed class HouseTests : IDisposable
{
    /// <summary>
    /// The four units that Settle gives the player. Hinoko lives in room 101, Don and Moegi share
    /// 102, and Neighbour lives in 103.
    /// </summary>
    private const ulong Hinoko = 10010000, Don = 10020000, Moegi = 10050000, Neighbour = 20010000;
    /// <summary>
    /// LastRoom is the one room of the first floor that Settle leaves closed. The player owns
    /// KingsWall but hasn't put it up in the hall, and has three of Shell to give away.
    /// </summary>
    private const int LastRoom = 108, KingsWall = 200011, Shell = 3;
    private const long Sticker = 1000001;

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = (rows, _) => Settle(rows) };
    private readonly GameClient game;

    public HouseTests()
    {
        game = GameClient.StartAsKnownPlayer(server);
        game.WaitUntil(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        game.CloseNews();
    }

    /// <summary>
    /// The cast fails once another page has taken the house's place, so tests that go elsewhere ask
    /// Pages.Current themselves. A page that merely covers the house, such as the gifts, is found
    /// in CoveringPage and leaves this one valid.
    /// </summary>
    private static Mansion Page => (Mansion)HomeScene.Instance!.Pages.Current!;

    private static MansionScene House => MansionScene.Instance!;

    public void Dispose() => server.Dispose();

    /// <summary>A test could also press a button that takes no touches, but a player couldn't.</summary>
    [Fact]
    public void WhatIsForSaleCanBeTouched()
    {
        // Looks the card up anew at each call, because the window and its list fill over several
        // frames. Until then the result is null. The price tells a card from the other things in
        // the list that can be pressed.
        static Node? Card() => GameClient.FindWindow<PurchaseWindow>()?.Node.FindDeep("List")?.GetAllInChildren<Selectable>()
            .Find(static card => card.Node.FindDeep("Price") is not null)?.Node;
        Game.Framework.Ui.Windows.Open<PurchaseWindow>(null, "DiaPurchaseWindow");
        game.WaitUntil(() => Card() is not null, "something for sale");
        // It isn't enough that some part takes touches: the nearest Selectable at or above that
        // part must be the card itself, or the touch would press something else.
        Assert.Contains(Card()!.GetAllInChildren<Graphic>(), part => part.IsTouchable && part.Node.GetInParents<Selectable>()?.Node == Card());
    }

    /// <summary>
    /// Marks one step, notes how far the flags are raised, and marks a second step that isn't the
    /// next in line. The flags must rise all the same.
    /// </summary>
    [Fact]
    public void TheGuideRaisesAFlagForATaskDoneOutOfTurn()
    {
        var tasks = AppClient.AppSettings.BeginnersGuide;
        var flags = game.World.Find<UITutorialGuide>()!.Flags!;
        tasks.MarkStep(SpotTutorial.Id.BeginnersGuide);
        game.World.Step(1, 1 / 60f);
        var raised = flags.FillAmount;
        tasks.MarkStep(SpotTutorial.Id.BeginnersGuideScoreAttack);
        game.World.Step(1, 1 / 60f);
        // Each step is worth a ninth of the full width, so the second one must add 1/9, compared
        // to four decimals.
        Assert.Equal(raised + (1 / 9f), flags.FillAmount, 4);
    }

    /// <summary>While the followers are loaded, the footer must not show how many players are followed.</summary>
    [Fact]
    public void EachListOfFriendsCountsItsOwnPlayers()
    {
        var count = HomeScene.Instance!.HeaderFooter!.Node.FindDeep("FriendCount")!.GetInChildren<Label>(true)!;
        HomeScene.Instance.Pages.RegisterNextPage(PageId.FriendList);
        // Waits for a number above zero. Only then does the 0 expected below prove that the footer
        // has changed, and that it isn't just showing a list that hasn't loaded.
        game.WaitUntil(() => count.Text != "" && count.Text[0] > '0', "the followed players");
        game.CloseNews();
        Screens.WaitForClicks(game.World);
        Assert.True(Screens.Press(HomeScene.Instance.Pages.Current!, "FollowersTab"));
        // No frame passes after the press, so the reply about the followers can't have been
        // handled yet.
        Assert.StartsWith("0", count.Text, StringComparison.Ordinal);
    }

    /// <summary>The shop mustn't take the player's money first.</summary>
    [Theory]
    [InlineData(12, "30日")] // Another daily delivery is running.
    [InlineData(5, "今月")] // The player has spent all that a month allows.
    public void ADailyDeliveryThatCannotBeBoughtIsRefusedAtOnce(int bought, string reason)
    {
        // The node "Lines" marks the card of the daily delivery among the cards for sale.
        static Selectable? Card() => GameClient.FindWindow<PurchaseWindow>()?.Node.FindDeep("List")?.GetAllInChildren<Selectable>()
            .Find(static card => card.Node.FindDeepIfPresent("Lines") is not null);
        game.Send(WebApiManager.Post(new ApiPlayerBirthday { birthday = "19900401" }));
        game.Send(WebApiManager.Post(new ApiProductPurchase { product_id = bought, receipt = "receipt-1" }));
        Game.Framework.Ui.Windows.Open<PurchaseWindow>(null, "DiaPurchaseWindow");
        game.WaitUntil(() => Card() is not null, "the offer");
        // Presses with every check until a dialog answers, since a press that comes too early may
        // have no effect. The card is looked up each time because the list may have been rebuilt.
        game.WaitUntil(() =>
        {
            Card()!.OnPointerDown(new PointerEvent());
            Card()!.OnPointerUp(new PointerEvent());
            return GameClient.FindWindow<CommonDialog>() is not null;
        }, "an answer");
        // The dialog must give the reason that belongs to the earlier purchase: after product 12
        // the running delivery, after product 5 the month's limit.
        Assert.Contains(reason, GameClient.FindWindow<CommonDialog>()!.Node.FindDeep("Text")!.Get<Label>()!.Text);
    }

    /// <summary>The text field is invisible, so a player who has left it wouldn't know why she can't type.</summary>
    [Fact]
    public void EnterTellsTheBirthday()
    {
        var window = Game.Framework.Ui.Windows.Open<BirthdayWindow>().Window!;
        // The first entry has month 13 and day 40, the second a year far in the future, and the
        // third is a possible birthday. Enter must bring a dialog for each of them.
        foreach (var digits in (string[])["19901340", "29900401", "19900401"])
        {
            // A dialog takes the focus away. The field must get it back by itself, or the next
            // digits and Enter would go nowhere.
            game.WaitUntil(() => window.Field!.IsFocused, "the cake");
            window.Field!.Text = digits;
            game.World.Input.PressKey(Key.Enter);
            game.Answer(0);
        }

        game.WaitUntil(() => window.Field!.IsFocused, "the cake");
    }

    /// <summary>The player gets three tickets and can hold one more. She has looked at the list of taken presents before.</summary>
    [Fact]
    public void WhatWasTakenInPartIsListedAtOnce()
    {
        // The part must exist and be active, so a missing part counts as not shown.
        static bool Shows(PresentBoxWindow box, string part) => box.Node.FindDeep(part) is { IsActive: true };
        using var dot = new SKBitmap(1, 1);
        var png = dot.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        // Provides a picture of one pixel under the name of the ticket's icon, so that the check
        // below can tell by the sprite's name that the right icon was chosen. It must be there
        // before the window opens.
        game.World.Assets.AddSource(new AssetSource("icons", [new AssetFile("icon_boost1.png", () => png)]));
        Game.Framework.Ui.Windows.Open<PresentBoxWindow>();
        // Opens the list of taken presents while it is still empty. If the window kept that list,
        // the last two steps would still find it empty.
        game.Press<PresentBoxWindow>("Taken", static box => Shows(box, "Empty"));
        game.Press<PresentBoxWindow>("Arrived", static box => Shows(box, "Action"));
        Assert.Equal("icon_boost1", GameClient.FindWindow<PresentBoxWindow>()!.Node.FindDeep("Icon")!.Get<Image>()!.Sprite?.Name);
        // Created before the presents are taken, because it reports what stays in the box from
        // then on. The player holds 98 tickets and has room for one, so two of the three are left.
        var note = new SentToPresentBoxNote();
        game.Press<PresentBoxWindow>("Action", static _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(0);
        Assert.NotEqual("", note.ToString());
        game.Press<PresentBoxWindow>("Taken", static box => !Shows(box, "Action"));
        Assert.False(Shows(GameClient.FindWindow<PresentBoxWindow>()!, "Empty"));
    }

    /// <summary>
    /// A sticker disappears from the album as soon as it is picked up, and the finger must still carry it. The finger is faster than the panel about
    /// the sticker, which is still at the top of the card. Then a tap beside the sticker closes the panel. A board that the card has already leaves
    /// only its outline in the album, which can't be carried.
    /// </summary>
    [Fact]
    public void AFingerCarriesStickersButNotTheirOutlinesToTheCard()
    {
        // The pointer system ties itself to the world when it is created, so no reference is
        // needed. Without it, the touches reported below would reach no sticker.
        _ = new PointerSystem(game.World);
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.StickerSelect);
        game.WaitUntil(() => HomeScene.Instance.Pages is { IsIdle: true, Current: StickerSelect { IsReady: true } }, "the stickers");
        game.CloseNews();
        var page = (StickerSelect)HomeScene.Instance.Pages.Current!;
        // The return value says whether the sticker was in the finger's hold before the release;
        // the next line checks that it has also landed on the card.
        Assert.True(Carry("Icon"));
        Assert.NotNull(page.DecoratedDeckCard!.StickerBoard!.Find(Sticker));
        TapBesideSticker();
        Assert.False(page.InfoPanel!.IsActive);
        // Changes the album to the boards, where the board that is on the card is shown as an
        // outline.
        Assert.True(Screens.Press(page.Album!, nameof(StickerCategory.Board)));
        Assert.False(Carry("Outline"));

        // Drags the first icon whose node has the given name from the album to the top of the
        // card, and tells whether the finger carried it.
        bool Carry(string part)
        {
            var (icon, canvas) = (page.Album!.Node.GetAllInChildren<StickerIcon>().Find(icon => icon.Node.Name == part)!, page.Album.GetInParents<Canvas>()!);
            // Makes sure that the sticker can be touched, although the test has no pictures.
            icon.Node.Add<TouchArea>();
            // Both ends of the way are converted with the album's canvas, since touches are given
            // in screen coordinates. The point lies 170 units above the middle of the board, where
            // the panel still is.
            var topOfCard = page.DecoratedDeckCard!.StickerBoard!.Node.ToWorld(new Vector3(0, 170, 0));
            var (from, to) = (canvas.WorldToScreen(icon.Node.WorldPosition), canvas.WorldToScreen(topOfCard));
            Touch(TouchPhase.Began, from);
            Touch(TouchPhase.Moved, to);
            // Must be read before the finger is lifted, because the release ends the carrying.
            var isCarried = page.Dragger!.IsBusy;
            Touch(TouchPhase.Ended, to);
            return isCarried;
        }

        // Before the tap, the finger turns the sticker together with another one.
        void TapBesideSticker()
        {
            var place = page.GetInParents<Canvas>()!.WorldToScreen(page.DecoratedDeckCard!.StickerBoard!.Node.WorldPosition);
            Screens.WaitForClicks(game.World);
            Touch(TouchPhase.Began, place);
            // The second finger starts 50 to the side of the first and ends 50 further along the
            // other axis, which turns the line between them. The first finger stays where it is.
            Touch(TouchPhase.Began, place + new Vector2(50, 0), 2);
            Touch(TouchPhase.Ended, place + new Vector2(50, 50), 2);
            Touch(TouchPhase.Moved, place);
            Touch(TouchPhase.Ended, place);
            game.World.Step(Screens.Frame);
            Assert.True(page.InfoPanel!.IsActive);
            Touch(TouchPhase.Began, place);
            Touch(TouchPhase.Ended, place);
        }

        // Gives each phase a frame of its own: the touch is reported, the world handles it, and
        // then the input moves on. Two phases in one frame could hide one another from the pointer
        // system.
        void Touch(TouchPhase phase, Vector2 place, int finger = 1)
        {
            game.World.Input.ReportTouch(finger, phase, place);
            game.World.Step(Screens.Frame);
            game.World.Input.NextFrame(game.World.RealTime);
        }
    }

    /// <summary>The page of a hall fails if it isn't told which hall to show.</summary>
    [Fact]
    public void APageThatFailsLeadsHome()
    {
        // The handler's second argument names the place of the failure, which is compared with the
        // name of the page's class below.
        var failures = new List<string>();
        game.World.FailureHandler = (_, place) => failures.Add(place);
        // RegisterNextPage is given the page but no hall. EndTalkInHall shows the proper way,
        // where SelectNextPage also hands over the hall.
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.PremiumRoom);
        game.WaitUntil(() => failures.Count > 0 && HomeScene.Instance.Pages is { IsIdle: true, CurrentId: PageId.Mansion }, "the house");
        Assert.Contains(nameof(PremiumRoom), failures);
        Screens.WaitForClicks(game.World);
        // The way home isn't enough: the scene must also still take presses and lead to other
        // pages.
        HomeScene.Instance.Buttons.OnClicked(HomeScene.ButtonId.FurnitureShop);
        game.WaitUntil(() => HomeScene.Instance.Pages is { IsIdle: true, CurrentId: PageId.ShopMenu }, "the next page");
    }

    /// <summary>When a room is left, the buttons of the house appear under the finger.</summary>
    [Fact]
    public void WhoeverPressesTwiceLeavesTheRoomAndNothingElse()
    {
        game.CloseNews();
        // The first round enters room 101 and the second leaves it; null stands for the house
        // without a chosen room.
        foreach (var room in (MansionRoom?[])[House.FindRoom(101), null])
        {
            if (room is null) HomeScene.Instance!.Buttons.OnClicked(HomeScene.ButtonId.Back);
            else Page.Zoom(room);
            // Presses two buttons in each of the 20 frames after the change. One that got through
            // would select another page, leave the room too early or bring up a dialog.
            for (var frame = 0; frame < 20; frame++)
            {
                HomeScene.Instance!.Buttons.OnClicked(HomeScene.ButtonId.Team);
                HomeScene.Instance.Buttons.OnClicked(HomeScene.ButtonId.Back);
                game.World.Step(Screens.Frame);
            }
            Assert.Equal((room, false, null), (Page.Current, Page.HasSelectedNextPage, GameClient.FindWindow<CommonDialog>()));
            game.CloseNews();
        }
    }

    [Fact]
    public void AHouseWhoseLeadingRoutineFailsReturnsToTheTitle()
    {
        game.World.FailureHandler = static (_, _) => { };
        // The scene depends on this routine, so its failure leads to the title and not merely to a
        // message. The player must then be able to start again and reach the house.
        HomeScene.Instance!.StartEssentialRoutine(Fail());
        game.Press<TitleMenu>("Start", static menu => menu.ChosenButton is not null);
        game.WaitUntil(static () => HomeScene.Instance?.Pages.Current is Mansion, "the house");

        // Yields once, so that it fails in a later frame and not while it is being started.
        static IEnumerator<Wait?> Fail()
        {
            yield return null;
            throw new InvalidOperationException("There is no way on");
        }
    }

    [Fact]
    public void AWindowThatFailsBeforeItOpensIsGone()
    {
        game.CloseNews();
        game.World.FailureHandler = static (_, _) => { };
        // The action that prepares the window throws. By then the house is already frozen behind
        // it, so the failure must also undo the freezing, or the player couldn't press anything.
        var asked = HomeScene.FreezeHouseBehind(
            Game.Framework.Ui.Windows.Open<BirthdayWindow>(static _ => throw new InvalidOperationException("Nobody knows it")));
        game.World.Step(Screens.Frame);
        Assert.Equal((null, null), (asked.Window, GameClient.FindWindow<ModalWindow>()));
        game.WaitUntil(static () => HomeScene.Instance!.Buttons.AcceptsPresses, "the buttons of the house");
    }

    /// <summary>Whatever fails on a page, the player must get back to the house.</summary>
    [Fact]
    public void AFailingPageLeadsHome()
    {
        // From here on the page Help consists of the failing page, and failures collects the
        // message of each exception.
        var failures = ReplaceByFailingPage("Help");
        var pages = HomeScene.Instance!.Pages;
        // Lets each hook fail once in turn, with the same pages and the same scene, so a failure
        // that left traces would spoil the following rounds.
        foreach (var hook in FailingPage.Hooks)
        {
            FailingPage.Fault = hook;
            pages.RegisterNextPage(PageId.Help);
            // A hook that runs while the page loads fails before the page is shown, others later.
            // Either outcome ends the wait.
            game.WaitUntil(() => pages is { IsIdle: true, Current: FailingPage } || failures.Contains(hook), hook);
            game.WaitUntil(() =>
            {
                // Hooks that run when a page is left need someone to leave it, so Back is pressed
                // for as long as the failing page is open.
                if (pages.Current is FailingPage) HomeScene.Instance.Buttons.OnClicked(HomeScene.ButtonId.Back);
                return failures.Contains(hook) && pages is { IsIdle: true, Current: Mansion };
            }, $"the house after {hook}");
            GameClient.FindWindow<ModalWindow>()?.Close();
        }
        // A hook may fail in several frames, hence Distinct. The comparison also demands that the
        // hooks failed in the order of the list and that nothing else failed.
        Assert.Equal(FailingPage.Hooks, failures.Distinct());
    }

    [Fact]
    public void APageThatFailsWhileItLoadsStaysInTheDark()
    {
        // The fault is static and must be set before the page is created.
        FailingPage.Fault = "Update";
        var failures = ReplaceByFailingPage("RankingWindow");
        var pages = HomeScene.Instance!.Pages;
        pages.RegisterNextPage(PageId.Ranking);
        game.WaitUntil(() =>
        {
            // Checked each time the wait looks: the failing page may be the current one, but not
            // while the transition shows the screen.
            Assert.False(pages.Current is FailingPage && TransitionCtl.Instance!.IsIn);
            return failures.Count > 0 && pages is { IsIdle: true, Current: Mansion };
        }, "the house");
    }

    /// <summary>
    /// A failure in answer to a press differs from one in a page's own hooks: it is reported, and
    /// the page stays open.
    /// </summary>
    [Theory]
    [InlineData(PageId.Help)]
    [InlineData(PageId.Other)]
    [InlineData(PageId.FriendApply)]
    [InlineData(PageId.FurnitureGacha)]
    public void APageStaysAfterAFailedPress(PageId page)
    {
        var pages = HomeScene.Instance!.Pages;
        pages.RegisterNextPage(page);
        game.WaitUntil(() => pages.IsIdle && pages.CurrentId == page, $"{page}");
        game.World.FailureHandler = static (_, _) => { };
        // RunSafely hands the exception to the failure handler instead of letting it out to the
        // test.
        pages.Current!.RunSafely(static () => throw new InvalidOperationException("The window can't be opened"));
        // Gives a wrong return to the house a few frames to begin, so that the check below would
        // notice it.
        for (var i = 0; i < 5; i++) game.World.Step(Screens.Frame);
        Assert.Equal((page, true), (pages.CurrentId, pages.IsIdle));
    }

    /// <summary>The picture is removed when its window closes or the screen changes its size.</summary>
    [WindowFact]
    public void TheHouseIsDrawnUnlessAPictureReplacesIt()
    {
        using var window = new Window(new WindowOptions { Width = 90, Height = 160, IsSynchronised = false });
        using var device = new Device(window.Gl);
        // The renderer ties itself to the world. The picture of the house has to be drawn, which
        // is why this test needs a real window and device.
        _ = new WorldRenderer(game.World, device);
        var camera = House.Camera!.Get<Camera>()!;
        // The two ways to lose the picture: the window closes, or the screen becomes one pixel
        // narrower and the picture no longer fits.
        foreach (var removePicture in (Action[])[() => GameClient.FindWindow<ModalWindow>()!.Close(), () => game.World.Screen.Width--])
        {
            game.CloseNews();
            HomeScene.OpenWindow("MenuWindow");
            game.WaitUntil(HasPicture, "the picture");
            // The picture must last as long as the window, not just for the frame in which it was
            // taken.
            for (var frame = 0; frame < 3; frame++) game.World.Step(Screens.Frame);
            // Picture and camera take turns: exactly one of them shows the house. If both were
            // off, the house would vanish; if both were on, it would be drawn for nothing.
            Assert.Equal((true, false), (HasPicture(), camera.IsActive));
            removePicture();
            game.World.Step(Screens.Frame);
            Assert.Equal((false, true), (HasPicture(), camera.IsActive));
        }

        bool HasPicture() => game.World.FindAll<Canvas>().Exists(static canvas => canvas is { IsActive: true, Node.TemplateName: "HouseSnapshot" });
    }

    /// <summary>
    /// At level 29, one point is missing to the next level, so the header says 1. At level 30 just
    /// as much is missing, but no further level exists, so it must say 0.
    /// </summary>
    [Theory]
    [InlineData(29, "つぎまで 1")]
    [InlineData(30, "つぎまで 0")]
    public void TheHeaderCountsDownOnlyToLevelsThatExist(int level, string text)
    {
        // Sets the experience to one point below the end of the level, which keeps the house on
        // that level.
        AppClient.AppSettings.mansionStatus.SetExp(ResourceManager.MansionDatabase.GetMansionExpDataByLevel(level)!.Next - 1);
        game.World.Step(Screens.Frame);
        Assert.Equal(text, game.World.Find<UIHeader>()!.NextRankLabel!.Text);
    }

    [Fact]
    public void TheLastRoomOfAFloorBringsTheNextFloor()
    {
        // The starting point: one floor, and no room 201 to be found.
        Assert.Equal((1, null), (House.FloorCount, House.FindRoom(201)));
        Page.Zoom(House.FindRoom(LastRoom));
        // Pressing twice must open the room only once.
        Page.OnClicked(HomeScene.ButtonId.BattleOk);
        Page.OnClicked(HomeScene.ButtonId.BattleOk);
        game.WaitUntil(() => GameClient.FindWindow<RoomUnlock>() is not null, "the room");
        GameClient.FindWindow<RoomUnlock>()!.Close();
        game.WaitUntil(() => GameClient.FindWindow<RoomUnlock>() is null, "the end of the window");
        Assert.False(House.FindRoom(LastRoom)!.IsUnlock);
        // A press soon after a change of rooms may be ignored, so Back is repeated until the room
        // is left.
        game.WaitUntil(() =>
        {
            Page.OnClicked(HomeScene.ButtonId.Back);
            return Page.Current is null;
        }, "the way back");
        // Word of the new floor comes once the player is back in the house, not while she is still
        // in the room.
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is not null, "word of the floor");
        Assert.Equal((AppText.Common("MansionUpgrade", 2), 2), (GameClient.FindWindow<CommonDialog>()!.Info.GetDescText(), House.FloorCount));
        game.Answer(0);
        // The new floor's rooms exist now, but they must still be closed.
        Assert.True(House.FindRoom(201)!.IsLock);

        // The client shows the room as opened by now; this makes sure that the server has saved it
        // too.
        Assert.True(AskServer().mansionStatus.IsOpened(LastRoom));
    }

    /// <summary>
    /// Makes two moves and compares the client's rooms with the server's after both. The changes
    /// show at once, so the two could drift apart.
    /// </summary>
    [Fact]
    public void WhoeverIsChosenMovesInAtOnceAndTheOthersChangePlaces()
    {
        Page.Zoom(House.FindRoom(101));
        Choose(HomeScene.ButtonId.CharaChange, Don);
        // The new owner's roommate comes along, and the old owner gets the new one's room.
        Assert.Equal((Don, Moegi, Hinoko), (House.FindRoom(101)!.OwnerId, House.FindRoom(101)!.GuestId, House.FindRoom(102)!.OwnerId));
        // Don and Moegi have moved into 101 together. Hinoko lives alone in 102, hence the 0 at
        // the end.
        Assert.Equal((Don, Moegi, Hinoko, 0ul), Homes(AskServer()));

        // Hinoko becomes Don's roommate in 101. Moegi has to leave for her and gets no room, and
        // 102 is empty afterwards.
        Choose(HomeScene.ButtonId.LivingTogether, Hinoko);
        Assert.Equal((Don, Hinoko, 0ul, 0ul), Homes(AskServer()));
        Assert.Equal(Homes(AppClient.AppSettings), Homes(AskServer()));
    }

    /// <summary>The player opens the gifts while the owner and the visitor are talking.</summary>
    [Fact]
    public void GiftsForTheOwnerComeBeforeWhatAVisitorHasBrought()
    {
        var (room, visit) = (House.FindRoom(103)!, Page.Get<OwnRoomCloseUp>()!);
        Page.Zoom(room);
        // The gifts must be opened during the talk, because this is when a visitor's present could
        // come in between.
        game.WaitUntil(() => visit.IsTalking, "the talk");
        Page.OnClicked(HomeScene.ButtonId.BattleOk);
        for (var frame = 0; frame < 120; frame++) game.World.Step(Screens.Frame);
        // The visitor has left the picture, since the guest's place shows nobody, but the room's
        // event remains. What was brought is thus put off and not lost.
        Assert.Equal((0ul, true), (visit.Pager!.MiddleRoom!.Residents!.Guest!.Id, room.IsEvent));
        // Closes whatever opens and goes back from the gifts, until the visitor's present has been
        // handed over.
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            Page.CoveringPage?.OnClicked(HomeScene.ButtonId.Back);
            return !room.IsEvent;
        }, "what the visitor has brought");
    }

    /// <summary>The present of a visitor must not get lost, even if the player leaves the room during the talk and comes back.</summary>
    [Fact]
    public void WhatAVisitorHasBroughtComesBeforeAnybodyMovesOut()
    {
        var (room, visit) = (House.FindRoom(103)!, Page.Get<OwnRoomCloseUp>()!);
        Page.Zoom(room);
        // The numbers are steps along the rooms: 0 stays in 103, 1 goes on to the next room, and
        // -1 returns.
        foreach (var side in (int[])[0, 1, -1])
        {
            // Waits until the rooms have stopped moving. In room 103 the talk must also have
            // begun; the neighbouring room has none to wait for.
            game.WaitUntil(() => visit is { Pager.IsMoving: false } && (visit.Room != room || visit.IsTalking), "the talk");
            Page.GoToNeighbouringRoom(side, 0);
        }
        game.WaitUntil(() => visit is { Pager.IsMoving: false, IsTalking: true }, "the same talk");
        // During the talk, the button first brings the visitor's present, so the list of residents
        // mustn't open yet.
        Page.OnClicked(HomeScene.ButtonId.CharaChange);
        Assert.Null(Page.CoveringPage);
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            return !room.IsEvent && !visit.HasBlockingRoutine;
        }, "what the visitor has brought");
        // The server must also regard the event as over, or the visitor would bring the same
        // present again after the next login.
        Assert.Equal(0, AskServer().charaRoomTable.FindData(103)!.Event);
        // With the event out of the way, the same button opens the list at once.
        Page.OnClicked(HomeScene.ButtonId.CharaChange);
        Assert.IsType<CharacterList>(Page.CoveringPage);
    }

    /// <summary>The player hasn't tapped on the talk, and leaves by the back key or to the next room.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverHearsAVisitorOutAndLeavesGetsWhatTheyHaveBrought(bool byKey)
    {
        var (room, visit, exp) = (House.FindRoom(103)!, Page.Get<OwnRoomCloseUp>()!, ResourceManager.PlayerData.MansionExp);
        Page.Zoom(room);
        // Three seconds' worth of frames or so bring the talk up without any tap. The next line
        // makes sure that it is still going on.
        for (var frame = 0; frame < 180; frame++) game.World.Step(Screens.Frame);
        Assert.True(visit.IsTalking);
        Leave();
        // A quick player presses twice.
        Leave();
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            return !visit.HasBlockingRoutine && HomeScene.Instance!.Buttons.AcceptsPresses;
        }, "what the visitor has brought");
        // Both presses have ended the talk but not left the room, and the house has gained
        // experience from the present.
        Assert.Equal((room, true), (Page.Current, ResourceManager.PlayerData.MansionExp > exp));
        // Now that nothing is left to hand over, one press is enough to leave.
        Leave();
        Assert.NotEqual(room, Page.Current);

        void Leave()
        {
            if (byKey) Screens.PressBack(game.World);
            else Page.GoToNeighbouringRoom(1, 0);
        }
    }

    /// <summary>After the login, the server is slow to reply. Meanwhile, the player looks into a room.</summary>
    [Fact]
    public void ALateLoginBonusWaitsUntilThePlayerHasLeftTheRoom()
    {
        // Puts the poller into the state of waiting for a reply, so that the announcements start
        // without knowing of a bonus.
        AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Wait;
        HomeScene.Instance!.ShowAnnouncements();
        Page.Zoom(House.Rooms.First(static room => room.Room.GuestId == 0).Room);
        Step();
        // Plays the late reply by hand. The flag is set before the state changes to Done, because
        // whoever waits for Done reads the flag next.
        WebApiManager.Session.Bonuses.LoginBonusState[0].pop_up_flag = true;
        AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Done;
        Step();
        // The bonus is due by now, but the player is still in the room.
        Assert.Null(GameClient.FindWindow<LoginBonusWindow>());
        Screens.PressBack(game.World);
        Assert.Null(Page.Current);
        game.WaitUntil(static () => GameClient.FindWindow<LoginBonusWindow>() is not null, "the login bonus");

        // Lets 180 frames pass and closes other windows on the way. A login bonus stays open, so
        // that the check after the call would find it.
        void Step()
        {
            for (var frame = 0; frame < 180; frame++)
            {
                game.World.Step(Screens.Frame);
                if (GameClient.FindWindow<ModalWindow>() is { } help and not LoginBonusWindow) help.Close();
            }
        }
    }

    /// <summary>Guests come although the player never leaves the page. If she is in a room then, they wait outside.</summary>
    [Fact]
    public void GuestsComeWhileThePlayerIsAtHome()
    {
        // The counter others records each change of a room other than 101 after the first guest
        // has gone. It must stay at zero, because the next guest comes to 101.
        var (room, visit, others) = (House.FindRoom(101)!, Page.Get<OwnRoomCloseUp>()!, 0);
        game.WaitUntil(() => room.IsEvent, "the first guest");
        Page.Zoom(room);
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            visit.SkipCutIn();
            return !room.IsEvent && !visit.HasBlockingRoutine;
        }, "what the guest has brought");
        // Subscribed only after the first guest's present has been taken, so that earlier changes
        // don't count.
        foreach (var other in House.Rooms.Where(other => other.Room != room)) other.Room.Changed += () => others++;
        var answers = AppClient.ServerPoller.WebApiIntervalCount;
        // Seven hours later the server has another guest ready. The short interval makes the
        // poller ask soon instead of after its usual time.
        server.Clock.Time += TimeSpan.FromHours(7);
        AppClient.ServerPoller.ReqWebApiInterval = 1;
        game.WaitUntil(() => AppClient.ServerPoller.WebApiIntervalCount > answers, "the server's answer");
        // The answer has arrived, and these frames give the guest the chance to come in too early.
        for (var frame = 0; frame < 10; frame++) game.World.Step(Screens.Frame);
        Assert.False(room.IsEvent);
        Page.Zoom(null);
        // Leaving the room doesn't bring the guest in the same moment; she comes in one of the
        // following frames.
        Assert.False(room.IsEvent);
        game.WaitUntil(() => room.IsEvent, "the next guest");
        // The answer that came while the player was in the room must do: the poller has asked no
        // second time to bring the guest in.
        Assert.Equal((0, answers + 1), (others, AppClient.ServerPoller.WebApiIntervalCount));
    }

    /// <summary>
    /// The server's day changes after the gift has been picked and before it is given. The client
    /// doesn't know this yet and learns it from the replies.
    /// </summary>
    [Fact]
    public void AGiftIsTakenAlsoWhenMidnightComesMeanwhile()
    {
        var failures = new List<string>();
        game.World.FailureHandler = (failure, _) => failures.Add(failure.Message);
        var gifts = OpenGifts();
        Assert.True(Screens.Press(gifts, "GiftCell"));
        // Thirteen hours take the server past midnight. The client's own clock is left alone, so
        // the page still believes in the old day.
        server.Clock.Time += TimeSpan.FromHours(13);
        gifts.OnClicked(HomeScene.ButtonId.BattleOk);
        game.Press<GiftConfirmWindow>("Ok", window => window.IsClosing);
        // A failure ends the wait too, so that the next line can show its message.
        game.WaitUntil(() => !gifts.HasBlockingRoutine || failures.Count > 0, "the thanks");
        Assert.Empty(failures);
        Assert.True(gifts.Handover!.HasGiven);
        game.WaitUntil(static () => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done && !WebApiManager.Session.IsDateChanged,
            "the new day");
        // The gift counts for the new day.
        Assert.Equal(1, WebApiManager.Session.GetApproachCount(Hinoko));

        // The page is still open at the next midnight.
        var prompt = gifts.GiftInfoLabel!.Text;
        // This time both clocks move on by a day, the server's and the one by which the client
        // notices midnight itself.
        server.Clock.Time += TimeSpan.FromDays(1);
        game.World.AddElapsedWallTime(TimeSpan.FromDays(1).TotalSeconds);
        // The prompt depends on the day's gifts, so its change shows that the open page has been
        // refreshed.
        game.WaitUntil(() => gifts.GiftInfoLabel.Text != prompt, "another day's gifts");
    }

    [Fact]
    public void ARoomGetsItsFooterBackWhenMidnightComesWhileTheGiftsClose()
    {
        var gifts = OpenGifts();
        var headerFooter = HomeScene.Instance!.HeaderFooter!;
        gifts.OnClicked(HomeScene.ButtonId.Back);
        game.World.Step(Screens.Frame);
        // Changes the day for the session between the press on Back and the end of the page. A
        // refresh for the new day could then set up the footer of the gifts over that of the room.
        WebApiManager.Session.LoadedDay += TimeSpan.FromDays(1);
        game.WaitUntil(() => !gifts.Exists(), "the room");
        // The room's main button opens the gifts, so its text proves that the footer belongs to
        // the room again.
        Assert.Equal("おくりもの", headerFooter.ShownContent.MainButtonText);
    }

    /// <summary>The gifts stay open while the player buys the pass for daily diamonds, which unlocks another hook.</summary>
    [Fact]
    public void AHookForGiftsOpensAsSoonAsThePassIsBought()
    {
        // The page stays open throughout. The lock must vanish in the frame after the purchase,
        // without the page being opened anew.
        var gifts = OpenGifts();
        Assert.Equal(1, CountLocks());
        game.Send(WebApiManager.Post(new ApiPlayerBirthday { birthday = "19900401" }));
        game.Send(WebApiManager.Post(new ApiProductPurchase { product_id = 12, receipt = "receipt-1" }));
        game.World.Step(Screens.Frame);
        Assert.Equal(0, CountLocks());

        // Looks at the lock's own switch, so the result doesn't depend on whether the nodes above
        // it are shown.
        int CountLocks() => gifts.HookRail!.Node.Children.Count(static hook => hook.FindDeep("Lock") is { IsActiveSelf: true });
    }

    /// <summary>The house still shows the camera, because it asks the server only every 15 minutes whether photographs can be taken.</summary>
    [Fact]
    public void WhoeverComesTooLateToTakePhotographsIsToldSo()
    {
        // The client must have learned that photographs are allowed before the server's clock
        // moves, or the camera page would be refused for another reason.
        game.WaitUntil(static () => WebApiManager.Session.IsPhotoOpen, "the camera");
        server.Clock.Time = new DateTimeOffset(2200, 1, 2, 0, 0, 0, TimeSpan.Zero);
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.PhotoMenu);
        // Expects precisely the notice that the time is over, so another dialog doesn't end the
        // wait.
        game.WaitUntil(static () => GameClient.FindWindow<CommonDialog>()?.Info.GetDescText() == AppText.Common("CameraTimeover"), "the notice");
        game.Answer(0);
        game.WaitUntil(static () => HomeScene.Instance.Pages is { IsIdle: true, Current: Mansion }, "the house");
    }

    /// <summary>
    /// Opens the gifts from room 101, whose owner is Hinoko, and returns the page once its help
    /// window is out of the way.
    /// </summary>
    private GiftSelect OpenGifts()
    {
        Page.Zoom(House.FindRoom(101));
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            // Pressed only while nothing covers the house, so that the press doesn't reach the
            // page of the gifts when it has come up.
            if (Page.CoveringPage is null) Page.OnClicked(HomeScene.ButtonId.BattleOk);
            return Page.CoveringPage is GiftSelect;
        }, "the gifts");
        // Gives the request about the page's help window time to end. Its reply could tell the client of the new day before the gift does.
        for (var frame = 0; frame < 120; frame++)
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            game.World.Step(Screens.Frame);
            // The frames alone take hardly any real time, but the server needs some to reply.
            Thread.Sleep(1);
        }
        return (GiftSelect)Page.CoveringPage!;
    }

    /// <summary>Chooses a character in the list of possible residents, and agrees to all questions.</summary>
    private void Choose(HomeScene.ButtonId way, ulong unit)
    {
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            if (Page.CoveringPage is null) Page.OnClicked(way);
            return Page.CoveringPage is CharacterList;
        }, "the list");
        var list = (CharacterList)Page.CoveringPage!;
        // The list may bring up help windows of its own, which would stand in the way of the press
        // below. Sixty frames let them appear and be closed.
        for (var frame = 0; frame < 60; frame++)
        {
            game.World.Step(Screens.Frame);
            GameClient.FindWindow<ModalWindow>()?.Close();
        }

        // The list fills by and by. Press returns false until the friend's cell can be pressed, so
        // the wait repeats it.
        game.WaitUntil(() => Screens.Press(list, $"Friend{unit}"), "the friend in it");
        list.OnClicked(HomeScene.ButtonId.BattleOk);
        game.WaitUntil(() =>
        {
            // The answer 1 agrees to a question. Several may follow one another, so the loop goes
            // on until the list is gone.
            GameClient.FindWindow<CommonDialog>()?.Close(1);
            return !list.Exists();
        }, "the move");
    }

    /// <summary>
    /// Returns the owner and roommate of room 101, then those of 102, with 0 where nobody lives. A
    /// guest counts only if IsFixed is set, so a mere visitor gives 0. The furnished house yields
    /// Hinoko, 0, Don and Moegi.
    /// </summary>
    private static (ulong, ulong, ulong, ulong) Homes(PlayerState state)
    {
        var (first, second) = (state.charaRoomTable.FindData(101), state.charaRoomTable.FindData(102));
        return (first?.Id ?? 0, first is { IsFixed: true } ? first.Guest : 0, second?.Id ?? 0, second is { IsFixed: true } ? second.Guest : 0);
    }

    /// <summary>
    /// Loads a fresh reply into a state of its own, apart from AppClient.AppSettings. Comparing the
    /// two shows whether what the client displays has been saved.
    /// </summary>
    private PlayerState AskServer()
    {
        var known = new PlayerState(ResourceManager.Master, TimeProvider.System);
        known.Load(game.Send(WebApiManager.Post(new ApiPlayer())).Response);
        return known;
    }

    [Fact]
    public void ATalkInAHallPaysOnceAlsoWhenMidnightComesMeanwhile()
    {
        var coins = ResourceManager.PlayerData.Coins;
        // Takes the server past midnight before the player goes into the hall, so the replies
        // during the talk also tell of a new day and the client reloads its data.
        server.Clock.Time += TimeSpan.FromHours(13);
        // The house starts at level 8, so one celebration of level 9 is due. A second 9 would mean
        // that the gain was counted again after the reload.
        Assert.Equal([9], EndTalkInHall());
        game.WaitUntil(() => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done
            && !WebApiManager.Session.IsDateChanged, "the new day");
        var known = AskServer();
        // If the client had added the gain on top of a state that already contained it, its
        // figures would be higher than the server's.
        Assert.Equal((known.mansionStatus.Exp, known.player.Coins), (ResourceManager.PlayerData.MansionExp, ResourceManager.PlayerData.Coins));
        Assert.True(known.player.Coins > coins);
    }

    /// <summary>A tap on the shelf while it sinks must not change the hall, because nothing would save that.</summary>
    [Fact]
    public void AHallStaysAsItWasSaved()
    {
        EndTalkInHall(byKey: true);
        game.CloseNews();
        HomeScene.Instance!.Buttons.OnClicked(HomeScene.ButtonId.Makeover);
        game.CloseNews();
        // The cell offers the wall that Settle has put among the player's furniture.
        Screens.Press(game.World.Find<FurniturePicker>()!, "ShelfCell");
        HomeScene.Instance.Buttons.OnClicked(HomeScene.ButtonId.BattleOk);
        // The shelf is on its way down now. Whether the press finds the cell doesn't matter, only
        // that it changes nothing.
        Screens.Press(game.World.Find<FurniturePicker>()!, "ShelfCell");
        game.WaitUntil(() => game.World.Find<FurniturePicker>() is null, "the whole hall");
        Assert.Equal(KingsWall, AppClient.AppSettings.prmRoomTable.FindData(1)!.items[0]);
        // The save may still be under way when the shelf is gone, so the server is asked until it
        // has the new wall.
        game.WaitUntil(() => AskServer().prmRoomTable.FindData(1)!.items[0] == KingsWall, "the server's hall");
    }

    /// <summary>The server doesn't answer for a while. If the player could change the hall again meanwhile, the older change might arrive last.</summary>
    [Fact]
    public void AHallCanBeChangedAgainOnlyOnceItIsSaved()
    {
        EndTalkInHall(byKey: true);
        game.CloseNews();
        HomeScene.Instance!.Buttons.OnClicked(HomeScene.ButtonId.Makeover);
        game.CloseNews();
        Screens.Press(game.World.Find<FurniturePicker>()!, "ShelfCell");
        // The listener lets connections in but nobody answers them, so the save hangs until the
        // end of this block closes it.
        using (var silent = new TcpListener(IPAddress.Loopback, 0))
        {
            silent.Start();
            WebApiManager.BaseURL = $"http://{silent.LocalEndpoint}/";
            HomeScene.Instance.Buttons.OnClicked(HomeScene.ButtonId.BattleOk);
            game.World.Step(60, 1 / 60f);
            // After 60 frames without an answer, the shelf must still be there, and a further
            // press on it must change nothing.
            Assert.NotNull(game.World.Find<FurniturePicker>());
            Screens.Press(game.World.Find<FurniturePicker>()!, "ShelfCell");
        }

        // The closed listener has broken the connection, which brings up a dialog. The right
        // address must be back before it is answered, because the answer repeats the save.
        WebApiManager.BaseURL = server.Address;
        game.Answer(0);
        game.WaitUntil(() => game.World.Find<FurniturePicker>() is null, "the whole hall");
        Assert.Equal(KingsWall, AppClient.AppSettings.prmRoomTable.FindData(1)!.items[0]);
        Assert.Equal(KingsWall, AskServer().prmRoomTable.FindData(1)!.items[0]);
    }

    /// <summary>
    /// Goes into the hall, and taps on it or presses the back key until the talk is over. Returns the new levels of the house that were celebrated.
    /// </summary>
    private List<int> EndTalkInHall(bool byKey = false)
    {
        Page.SelectNextPage(PageId.PremiumRoom, AppClient.AppSettings.prmRoomTable.FindData(1)!);
        game.WaitUntil(() => HomeScene.Instance!.Pages.Current is PremiumRoom, "the hall");
        var (hall, isDown, levels) = (HomeScene.Instance!.Pages.Current!, false, new List<int>());
        // The page has no buttons during the talk.
        Assert.Empty(hall.OwnHeaderFooter!.Buttons);
        game.WaitUntil(() =>
        {
            // A closing window can still be found for some frames. Leaving it out keeps a level
            // from being noted twice, and noting comes before closing so that none is missed.
            if (GameClient.FindWindow<MansionLevelUp>() is { IsClosing: false } up) levels.Add(up.Level);
            GameClient.FindWindow<ModalWindow>()?.Close();
            game.World.Input.NextFrame(game.World.RealTime);
            // Alternates between finger down and finger up, so two checks make one tap in the
            // middle of the screen.
            isDown = !isDown;
            if (byKey) Screens.PressBack(game.World);
            else game.World.Input.ReportTouch(
                1, isDown ? TouchPhase.Began : TouchPhase.Ended, new Vector2(game.World.Screen.Width, game.World.Screen.Height) / 2);
            // The buttons come back when the talk is over, which ends the wait.
            return hall.OwnHeaderFooter!.Buttons.Length > 0;
        }, "the end of the talk");
        // While a finger is down, buttons may ignore presses.
        game.World.Input.CancelAll();
        game.World.Input.NextFrame(game.World.RealTime);
        game.World.Input.NextFrame(game.World.RealTime);
        return levels;
    }

    /// <summary>Otherwise the talk in the player's own room and the one in the other player's room would run at the same time.</summary>
    [Fact]
    public void WhileAnInvitationIsBeingAcceptedNoRoomOpens()
    {
        // Tries the heights from -400 to 399 in the middle column and takes the first that lies in
        // a room, plus 50 to be clear of its lower edge.
        var room = new Vector2(0, Enumerable.Range(-400, 800).First(static y => House.RoomAt(new Vector2(0, y)) is not null) + 50);
        game.WaitUntil(() => HomeScene.Instance!.Buttons.AcceptsPresses, "the end of the announcements");
        // From this call until the reply, a tap on a room must have no effect.
        Page.AcceptInvitation();
        House.Camera!.Tapped!(room);
        Assert.Null(Page.Current);
        game.WaitUntil(() => !Page.HasBlockingRoutine, "the reply");
        // The reply may have opened a page over the house, which would catch the second tap.
        Page.CoveringPage?.Node.Destroy();
        game.WaitUntil(() => HomeScene.Instance!.Buttons.AcceptsPresses, "the house");
        // The same tap now opens a room, which shows that the first one was refused and hadn't
        // simply missed.
        House.Camera!.Tapped!(room);
        Assert.NotNull(Page.Current);
    }

    /// <summary>A talk was waiting in a hall or cottage when its last resident moved out. All who could visit the hall live in another one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1001)]
    public void NobodyTalksInAnEmptyHallOrCottage(int number)
    {
        var rooms = AppClient.AppSettings.prmRoomTable;
        // The first entry has a talk but no residents. The second holds all four units, so nobody
        // is free to come to the first for a visit.
        rooms.Load([
            new() { prm_room_no = number, is_release = true, prm_bonds_event_id = 1 },
            new() { prm_room_no = 2, is_release = true, unit_id1 = Hinoko, unit_id2 = Don, unit_id3 = Moegi, unit_id4 = Neighbour },
        ]);
        Page.SelectNextPage(PageId.PremiumRoom, rooms.FindData(number)!);
        game.WaitUntil(() => HomeScene.Instance!.Pages.Current is PremiumRoom { IsReady: true }, "the hall or cottage");
        // A page has no buttons during a talk, so their presence shows that none has begun.
        Assert.NotEmpty(HomeScene.Instance!.Pages.Current!.OwnHeaderFooter!.Buttons);
        // The counterexample: with one resident the same talk must take place, even though she
        // isn't in the first place.
        rooms.Load([new() { prm_room_no = number, is_release = true, prm_bonds_event_id = 1, unit_id2 = Don }]);
        Assert.True(HomeScene.Instance.HallAndCottageResidents.HasTalk(rooms.FindData(number)!));
    }

    /// <summary>The sign of an event that the player first sees in its last minute.</summary>
    [Fact]
    public void TheSignOfAnEventAlwaysTellsItsTime()
    {
        var now = UnixTime.SecondsOf(AppClient.CurrentDateTime);
        var sign = ResourceManager.LoadAsset<Template>("EventHomeUI92")!.Instantiate(Page.Node);
        // The event began an hour ago and ends in 30 seconds. The card gets times from which the
        // offset of Japan has been taken away, to match the current time above.
        sign.Get<UICampaign>()!.StoryCard = new() { StartTime = now - 3600 - UnixTime.JapanOffset, EndTime = now + 30 - UnixTime.JapanOffset };
        game.World.Step(2, 1 / 60f);
        // Thirty seconds make 0 whole minutes. The sign must say so and not stay empty.
        Assert.Equal(AppText.Common("ChallengeRemainMinutes", 0), sign.FindDeep("Time")!.GetInChildren<Label>(true)!.Text);
    }

    /// <summary>
    /// The parameter until is from plus exp, up to a limit: 99,999,900 and 500 would make
    /// 100,000,400, but the count stops at 99,999,999.
    /// </summary>
    [Theory]
    // Enough experience for one level, for two levels, and more than can be counted.
    [InlineData(1000, 2000, 3000, 1)]
    [InlineData(1500, 2000, 3500, 2)]
    [InlineData(500, 99_999_900, 99_999_999, 0)]
    public void EachNewLevelIsCelebrated(int exp, int from, int until, int levels)
    {
        var (status, player, seen) = (AppClient.AppSettings.mansionStatus, ResourceManager.PlayerData, new List<int>());
        status.SetExp((ulong)from);
        var (level, coins) = (status.Level, player.Coins);
        // The server's reply has already added the experience.
        status.AddExp((ulong)exp);
        // The view only shows the gain. It is told of 30 coins, yet the player's coins must be the
        // same at the end.
        var gain = HomeScene.Instance!.StartRoutine(MansionGrowthView.CoShowExpAndCoins(exp, 30));
        game.WaitUntil(() =>
        {
            // A window that is closing has already been noted, so it is passed over. Closing each
            // window lets the count go on to the next level.
            if (GameClient.FindWindow<MansionLevelUp>() is { IsClosing: false } window)
            {
                seen.Add(window.Level);
                window.Close();
            }

            return gain.IsGone;
        }, "the end of the count");
        // The levels must come singly and in order: from level 7, for example, two new levels
        // would be 8 and 9.
        Assert.Equal(Enumerable.Range(level + 1, levels), seen);
        Assert.Equal(((ulong)until, coins), (player.MansionExp, player.Coins));
    }

    /// <summary>Puts the failing page in place of a page of the game. Returns the list of failures, which grows.</summary>
    private List<string> ReplaceByFailingPage(string template)
    {
        var failures = new List<string>();
        // Keeps the innermost message, because the tests compare it with the name of the hook,
        // whatever the exception was wrapped in.
        game.World.FailureHandler = (failure, _) => failures.Add(failure.GetBaseException().Message);
        // The page's template names a component of this test project, so its assembly has to be
        // registered next to the game's.
        AssetReaderRegistration.RegisterAll(game.World.Assets, new ComponentTypes(typeof(PageBase).Assembly, typeof(FailingPage).Assembly));
        // Adds a template under the name of the game's page, which must happen before that page is
        // opened.
        game.World.Assets.AddSource(
            new AssetSource("page", [new AssetFile(template + ".xml", static () => "<Object><FailingPage /></Object>"u8.ToArray())]),
            isFromDownload: true);
        return failures;
    }

    /// <summary>Gives the player a house in which one room of the first floor is still closed.</summary>
    private static void Settle(PlayerRows rows)
    {
        // Without this the new player would be led through the lessons instead of arriving in the
        // house.
        TestServer.SkipLessons(rows, null!);
        foreach (var id in new[] { Sticker, ItemId.DEFAULT_STICKER_BOARD }) rows.Stickers.Add(new U_Sticker { sticker_id = id });
        (rows.Player.mansion_exp, rows.Player.mansion_level) = (2380, 8);
        // FindToChange returns the unit's row, or adds one if the player doesn't have it yet, so
        // units from the start aren't doubled.
        foreach (var unit in (ulong[])[Hinoko, Don, Moegi, Neighbour])
        {
            var row = rows.Units.FindToChange(row => row.unit_id == unit,
                () => new() { unit_id = unit, max_release_level = 20, created_at = "2026-01-01 00:00:00" });
            (row.skill_level, row.skill_exp) = (5, 2000);
        }

        // Holding 98 tickets leaves room for one of the three in the present below, so a present
        // can be taken in part.
        rows.Player.boost_ticket_1 = 98;
        rows.Presents.Add(new() { box_no = 1, expiry_date = "2199-12-31 23:59:59", reward_type = (int)RewardTypeId.BoostTicket1, num = 3 });
        // Hinoko lives alone in hall 1, where a talk is waiting. EndTalkInHall relies on both.
        var hall = rows.PremiumRooms.FindToChange(row => row.prm_room_no == 1, () => new() { prm_room_no = 1 });
        (hall.is_release, hall.unit_id1, hall.prm_bonds_event_id) = (true, Hinoko, 1);
        rows.PremiumFurnitureItems.Add(new() { prm_item_id = KingsWall });
        rows.GiftItems.FindToChange(static row => row.approach_item_id == Shell,
            static () => new() { approach_item_id = Shell }).approach_item_num = 3;
        // Rooms 101 to 107 are open and 108 is closed. The first three have owners, and 104 to 107
        // stand empty.
        for (var number = 101; number <= LastRoom; number++)
        {
            var room = rows.Rooms.FindToChange(row => row.room_no == number, () => new() { room_no = number });
            // Hinoko is on a visit in room 103 and has something to say, although her own room is
            // 101. The tests about visitors start from this talk.
            if (number == 103) (room.visit_unit_id, room.bonds_event_id) = (Hinoko, 1);
            (room.is_release, room.unit_id, room.roommate_unit_id) = (
                number < LastRoom,
                number == 101 ? Hinoko : number == 102 ? Don : number == 103 ? Neighbour : 0,
                number == 102 ? Moegi : 0);
        }
    }
}
