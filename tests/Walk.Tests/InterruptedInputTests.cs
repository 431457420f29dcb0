/*
 * Drives a whole game client against a test server with raw touches and checks that hurried,
 * cancelled or blocked input leaves the pages in the right state. The constructor brings a known
 * player into the mansion, and the tests start from there. GoTo changes pages, Move plays a
 * written gesture, and both Move and the tests send touches through Touch, which advances the game
 * one frame for each. Results are read from the live nodes: Describe turns a part of the page into
 * text for comparison, and AllMove watches positions until they change.
 */
using System.Numerics;
using Rokkaku.Content;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Rooms;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Walk.Tests;

/// <summary>Players who press before anything has arrived, whose finger slips, or who turn back halfway.</summary>
public sealed class InterruptedInputTests : IDisposable
{
    /// <summary>
    /// Quick, Calm and Stillness are numbers of frames to wait. Speed is the longest distance a
    /// dragged finger covers in one frame.
    /// </summary>
    private const int Quick = 1, Calm = 100, Stillness = 300, Speed = 9;

    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            RichPlayer.Give(rows, master);
        },
    };

    private readonly GameClient game;

    public InterruptedInputTests()
    {
        // xUnit builds a new instance for each test and each theory case, so server, client and
        // player progress are not shared between them.
        game = GameClient.StartAsKnownPlayer(server);
        game.World.Services[typeof(PointerSystem)] = new PointerSystem(game.World);
        game.WaitForHouse();
        GoTo(PageId.Mansion);
    }

    /// <summary>
    /// Read anew on each use, so it follows the current HomeScene instance instead of holding on to
    /// an old one.
    /// </summary>
    private static HomePages Pages => HomeScene.Instance!.Pages;

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Whatever turns or slides must arrive or go back. In the texts, "Tab4" presses a button, "CharacterTile>-60,30" drags something 60 pixels to
    /// the left and 30 up, "Touch>900,0>0,0" drags there and back, and "…" waits.
    /// </summary>
    [Fact]
    public void QuickInputEndsInTheSamePlaceAsSlowInput()
    {
        // Each row gives the page, the node whose layout is compared, the slow gestures and the
        // quick ones. The two may differ as long as they must end alike: for PhotoMenu nothing at
        // all is compared with a drag of 900 and back, 100 steps each way at Speed 9.
        foreach (var (page, part, calm, quick) in ((PageId, string, string, string)[])
        [
            (PageId.DeckSelect, "Cards", "Switch Tab4 Tab3", "Switch Tab4 Tab3"),
            (PageId.StoryCard, "Sheets", "After After Before", "After After Before"),
            (PageId.CharacterSelect, "Pages", "CharacterTile>0,40", "CharacterTile>-60,30"),
            // The list may still be turning its pages while the character is dragged.
            (PageId.CharacterSelect, "Pages", "After CharacterTile>0,40 Before", "After CharacterTile>0,90>0,40 … Before"),
            (PageId.Rooftop, "Above/Line", "Invite … After After", "Invite … After After"),
            (PageId.PhotoMenu, "Model", "", "Touch>900,0>0,0"),
        ])
        {
            // Both runs use the same client, the slow one first, so its result is the measure for
            // the quick one.
            var expected = Try(page, part, calm, Calm);
            Assert.Equal(expected, Try(page, part, quick, Quick));
        }
    }

    /// <summary>A tap is ignored if a window was still there a moment ago. It must not count as a long press either.</summary>
    [Fact]
    public void AnIgnoredTapOnACharacterOpensNothing()
    {
        GoTo(PageId.CharacterSelect);
        Step(Calm);
        InputManager.RestartEarlyClickGuard();
        // Without a goal, Move presses, reports the same spot once more and releases, three frames
        // in all. The guard has to be restarted just before, as it only covers a short time.
        Move(["CharacterTile"]);
        // Gives a long press, had one been started by mistake, time to open its covering page
        // before the check.
        Step(Calm);
        Assert.Null(Pages.Current!.CoveringPage);
    }

    /// <summary>The leader can't also be the partner in other clothes. Trying this leaves the leader's place the next to fill.</summary>
    [Fact]
    public void ACharacterDroppedOnAForbiddenMirrorChangesNothing()
    {
        GoTo(PageId.CharacterSelect);
        Step(Calm);
        var page = (CharacterSelect)Pages.Current!;
        var (leader, sub) = (page.ChosenPairViews[0]!, page.ChosenPairViews[1]!);
        var (leaderBefore, subBefore) = (leader.Unit!.UnitId, sub.Unit!.UnitId);
        var all = AppClient.Player.Units.GetAll();
        var tiles = page.Node.GetAllInChildren<CharacterTile>();
        // The index found among the player's units is used on the tiles, so this relies on both
        // having the same order. The player must own a second unit of the leader's character, or
        // the index is -1 and the lookup throws.
        var inOtherClothes = tiles[Array.FindIndex(all, unit => unit != leaderBefore && CharacterId.Of(unit) == CharacterId.Of(leaderBefore))];
        // A unit of neither chosen character, so that no rule against doubles can keep it out of
        // either place.
        var free = Array.FindIndex(all, unit => CharacterId.Of(unit) != CharacterId.Of(leaderBefore) && CharacterId.Of(unit) != CharacterId.Of(subBefore));

        var (from, to) = (ButtonCheck.MiddleOf(inOtherClothes.Get<Selectable>()!), ButtonCheck.MiddleOf(sub.Get<Selectable>()!));
        Touch(TouchPhase.Began, from);
        Touch(TouchPhase.Moved, from + new Vector2(0, 40));
        Touch(TouchPhase.Moved, to);
        // Checked while the finger is still down, because the cross shows only during the drag and
        // must be gone after the release.
        Assert.Equal((false, true), (HasCross(leader), HasCross(sub)));
        Touch(TouchPhase.Ended, to);
        Step(Calm);
        Assert.False(HasCross(sub));

        // Tapping an allowed character shows which place is next. It must land in the leader's
        // place with the partner unchanged; had the forbidden drop counted, the result would
        // differ.
        tiles[free].Get<Selectable>()!.OnPointerDown(new PointerEvent());
        tiles[free].Get<Selectable>()!.OnPointerUp(new PointerEvent());
        Assert.Equal((all[free], subBefore), (leader.Unit!.UnitId, sub.Unit!.UnitId));

        static bool HasCross(PairMemberView mirror) => mirror.Node.FindDeep("Away")!.IsActive;
    }

    /// <summary>
    /// An open window may be about this room, so the room behind it must stay the same. A player who slips off a button doesn't want to leave either.
    /// </summary>
    [Theory]
    [InlineData(null, false, TouchPhase.Ended, false)]
    [InlineData(null, false, TouchPhase.Cancelled, true)]
    [InlineData(null, true, TouchPhase.Ended, true)]
    [InlineData("Favourite", false, TouchPhase.Ended, true)]
    public void OnlyAnUndisturbedSwipeLeadsToAnotherRoom(string? startButton, bool opensWindow, TouchPhase end, bool stays)
    {
        var (house, room) = ((Mansion)Pages.Current!, MansionScene.Instance!.Rooms.First(static room => room.Room is { OwnerId: not 0, GuestId: 0 }).Room);
        house.Zoom(room);
        Step(Calm);
        // A window left open after zooming in would disturb the swipe by itself, and the case that
        // expects to leave the room would fail.
        GameClient.FindWindow<ModalWindow>()?.Close();
        Step(Calm);
        var start = startButton is null
            ? new Vector2(game.World.Screen.Width, game.World.Screen.Height) / 2
            : ButtonCheck.MiddleOf(house.Node.FindDeep(startButton)!.GetInChildren<Selectable>()!);
        Touch(TouchPhase.Began, start);
        Touch(TouchPhase.Moved, start + new Vector2(60, 0));
        // Opened between the two moves, so the window appears when the drag is already under way.
        // The finger still travels the full 120, so only the window can keep the player in the
        // room.
        if (opensWindow) Game.Framework.Ui.Windows.ShowNotice("?");
        Touch(TouchPhase.Moved, start + new Vector2(120, 0));
        Touch(end, start + new Vector2(120, 0));
        Assert.Equal(stays, house.Current == room);
    }

    /// <summary>Characters who stand still for something must move again when it is over.</summary>
    [Fact]
    public void CharactersMoveAgainAfterStandingStill()
    {
        foreach (var way in (HomeScene.ButtonId[])[HomeScene.ButtonId.BattleOk, HomeScene.ButtonId.Makeover])
        {
            // Going back to the list first means the hall is entered afresh for each button,
            // whereas the mansion room below stays open through all three.
            GoTo(PageId.PremiumRoomList);
            Pages.Current!.SelectNextPage(PageId.PremiumRoom, AppClient.AppSettings.prmRoomTable.GetPremiumRoomAll()
                .First(static hall => hall is { is_release: true, prm_bonds_event_id: 0 }));
            game.WaitUntil(static () => Pages is { IsIdle: true, Current: PremiumRoom }, "the hall");
            // The characters are still talking.
            Step(Calm);
            LookInto(way);
            AllMove(((PremiumRoom)Pages.Current!).HallView!.ResidentSlots.Where(static resident => resident.Node.IsActive)
                .Select(static resident => resident.Node));
        }
        GoTo(PageId.Mansion);
        var house = (Mansion)Pages.Current!;
        house.Zoom(MansionScene.Instance!.Rooms.First(static room => room.Room is { OwnerId: not 0, GuestId: 0 }).Room);
        Step(Calm);
        foreach (var way in (HomeScene.ButtonId[])[HomeScene.ButtonId.BattleOk, HomeScene.ButtonId.Makeover, HomeScene.ButtonId.CharaChange])
        {
            // The panel is opened and closed again before positions are watched, so movement seen
            // afterwards happens with the room uncovered.
            LookInto(way);
            AllMove([house.Get<OwnRoomCloseUp>()!.Pager!.MiddleRoom!.Residents!.Owner!.Node]);
        }
    }

    /// <summary>Opens the panel that rises over the room, and goes back.</summary>
    private void LookInto(HomeScene.ButtonId way)
    {
        // The condition acts as well as checks: each time it runs it closes a window that may be
        // in the way and clicks again only while no page covers the room.
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            if (Pages.Current!.CoveringPage is null) HomeScene.Instance!.Buttons.OnClicked(way);
            return Pages.Current.CoveringPage is not null;
        }, $"{way}");
        Step(Calm);
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            Pages.Current!.CoveringPage?.OnClicked(HomeScene.ButtonId.Back);
            return Pages.Current.CoveringPage is null;
        }, $"the way back from {way}");
    }

    private void AllMove(IEnumerable<Node> people)
    {
        var still = people.ToDictionary(static who => who, static who => who.LocalPosition);
        // With nobody to watch, the wait below would succeed at once and prove nothing.
        Assert.NotEmpty(still);
        game.WaitUntil(() =>
        {
            // Each character has to leave its starting place once, not all at the same moment.
            // Removing entries inside the loop is allowed, since Dictionary.Remove does not
            // invalidate a running enumeration in current .NET.
            foreach (var (who, place) in still) if (who.LocalPosition != place) still.Remove(who);
            return still.Count == 0;
        }, "somebody who moves");
    }

    private string Try(PageId page, string part, string gestures, int pause)
    {
        // GoTo does nothing if the page is already open. The detour through the mansion makes both
        // runs enter the page anew.
        GoTo(PageId.Mansion);
        GoTo(page);
        Step(Calm);
        foreach (var gesture in gestures.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (gesture == "…") Step(Calm);
            else Move(gesture.Split('>'));
            Step(pause);
        }
        // Lets turning and sliding parts come to rest, so that the text describes where they end
        // and not where they pass.
        Step(Stillness);
        return $"{page}\n{Describe(HomeScene.Instance!.Node.FindDeep(part)!, 2)}";
    }

    /// <summary>
    /// Asks for the page only while nothing is turning, and is done when the page is current, idle
    /// and free of announcements. It can therefore be called from any page.
    /// </summary>
    private void GoTo(PageId page) => game.WaitUntil(() =>
    {
        GameClient.FindWindow<ModalWindow>()?.Close();
        if (Pages.IsIdle && Pages.CurrentId != page) Pages.RegisterNextPage(page);
        return Pages.IsIdle && Pages.CurrentId == page && !HomeScene.Instance!.IsShowingAnnouncements;
    }, $"{page}");

    private void Move(string[] way)
    {
        // Several buttons may share a name, as the character tiles do; the first one that nothing
        // covers is pressed. It is looked up for each gesture, so it is found where it is at that
        // moment.
        var start = ButtonCheck.MiddleOf(game.World.FindAll<Selectable>().Find(
            button => button.Node.Name == way[0] && ButtonCheck.FindObstacle(button) is null)!);
        var at = start;
        Touch(TouchPhase.Began, at);
        // Goals are offsets from the first touch, not from the previous goal: "0,90>0,40" goes 90
        // up and then 50 back down. A drag of 40 reports 0, 9, 18, 27 and 36 here, and 40 after
        // the loop.
        foreach (var goal in way[1..].Select(static step => step.Split(','))
            .Select(step => start + new Vector2(float.Parse(step[0]), float.Parse(step[1]))))
            for (var from = at; at != goal; at += Vector2.Normalize(goal - at) * Math.Min(Speed, Vector2.Distance(at, goal)))
                Touch(TouchPhase.Moved, at);
        Touch(TouchPhase.Moved, at);
        Touch(TouchPhase.Ended, at);
    }

    private void Touch(TouchPhase phase, Vector2 place)
    {
        game.World.Input.ReportTouch(1, phase, place);
        // One frame per report, so that the game handles each phase before the next one arrives.
        Step(1);
    }

    private void Step(int frames)
    {
        for (; frames > 0; frames--)
        {
            game.World.Step(Screens.Frame);
            // Input moves on only after the world has stepped, so a touch reported beforehand is
            // still current during that step.
            game.World.Input.NextFrame(game.World.RealTime);
        }
    }

    /// <summary>Describes the place and the size of a node and of its children down to this depth. Deeper ones may move by themselves.</summary>
    private static string Describe(Node node, int depth) =>
        $"{node.Name} {node.LocalPosition:F0} {node.LocalScale:F2}\n" + (depth == 0
            ? ""
            : string.Concat(node.Children.Where(static child => child.IsActive).Select(child => Describe(child, depth - 1)).Order()));
}
