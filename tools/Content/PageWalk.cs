using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>
/// Opens the pages of the house, presses all buttons there, and reports buttons that no finger can touch or that do nothing,
/// and words on a button that press another one.
/// </summary>
/// <param name="world">The world with the house.</param>
/// <param name="step">Runs one frame.</param>
/// <param name="tell">Called with each problem that is found.</param>
/// <param name="wanted">The names of the pages to check. If there are none, all are checked.</param>
internal sealed class PageWalk(World world, Action step, Action<string> tell, params string[] wanted)
{
    private const int Settling = 100, Patience = 3000;

    /// <summary>Frames between the two clicks of a double click, and frames for which a long press lasts.</summary>
    private const int DoubleClick = 9, LongPress = 50;

    private static readonly PageId[] Pages =
    [
        PageId.Mansion, PageId.StoryCard, PageId.DeckSelect, PageId.StickerSelect, PageId.CharacterSelect,
        PageId.CharacterCatalog, PageId.CharacterGacha, PageId.FurnitureGacha, PageId.ShopMenu,
        PageId.FurnitureShop, PageId.TreasureBox, PageId.PremiumRoomList, PageId.PremiumShop, PageId.CottageList,
        PageId.Explore, PageId.FriendList, PageId.FriendApply, PageId.PhotoMenu,
        PageId.Ranking, PageId.Other, PageId.Help, PageId.Rooftop,
    ];

    /// <summary>Seconds after which the next click doesn't count as part of a double click.</summary>
    private const double LongestPause = 0.5;

    private readonly HashSet<string> told = [], pressed = [];
    private Touch last;

    /// <summary>Called when a page or window is open and still, with the name of the page, or of the button that was pressed.</summary>
    public Action<string> Seen { get; init; } = static _ => { };

    private static (PageId?, string?, string?) Place =>
        (HomeScene.Instance?.Pages.CurrentId, HomeScene.Instance?.Pages.Current?.CoveringPage?.GetType().Name, Window?.GetType().Name);

    private static ModalWindow? Window => Game.Framework.Ui.Windows.Find<ModalWindow>();

    public void Take()
    {
        var pages = Pages.Where(page => wanted.Length == 0 || wanted.Contains(page.ToString())).ToArray();
        foreach (var page in pages) Open(page);
        foreach (var page in pages)
            while (Open(page) && FindNew() is { } button) Try(page, button);
    }

    /// <summary>Presses a button. If that leads somewhere, a long press has to lead somewhere, too, because children press for long.</summary>
    private void Try(PageId page, Selectable button)
    {
        var (name, start) = (NameOf(button), Place);
        Press(button);
        if (Place is var goal && goal == start || !Open(page) || Find(other => NameOf(other) == name) is not { } again) return;
        // Frames run faster than real time here. Without the wait this press would count as the third click in a row.
        WaitUntil(() => world.Input.SecondsSinceTouchChange(last) > LongestPause);
        Tap(ButtonCheck.MiddleOf(again), LongPress);
        Settle();
        if (Place == start) tell($"a long press on {name} doesn't lead to {goal}");
    }

    /// <summary>Opens a page. Returns false, and reports it, if that fails.</summary>
    private bool Open(PageId page)
    {
        var hasCome = WaitUntil(() => Approaches(page));
        if (!hasCome) tell($"{page} doesn't open");
        return hasCome;
    }

    /// <summary>Takes a step towards a page: closes a window or changes the page. Returns true once it is open with no window before it.</summary>
    private bool Approaches(PageId page)
    {
        if (world.SceneName != nameof(HomeScene) || HomeScene.Instance is not { Pages.IsIdle: true } home) return false;
        if (Window is not null) CloseWindow(page);
        // Waits, because the house's news would open above the next page.
        else if (home.IsShowingAnnouncements) return false;
        else if (home.Pages.CurrentId != page) home.Pages.RegisterNextPage(page);
        else
        {
            Settle();
            if (Window is not null) return false;
            ReportObstacles(page.ToString());
            return true;
        }
        return false;
    }

    private void CloseWindow(PageId page)
    {
        Settle();
        ReportObstacles(page.ToString());
        Window?.Close();
        Settle();
    }

    /// <summary>Returns a button that was not pressed yet, or null. Buttons with the same name, as in the rows of a list, count as one.</summary>
    private Selectable? FindNew() => Find(button => pressed.Add(NameOf(button)));

    private Selectable? Find(Predicate<Selectable> isWanted) =>
        world.FindAll<Selectable>().Find(button => button.IsInteractable() && ButtonCheck.FindObstacle(button) is null && isWanted(button));

    private static string NameOf(Selectable button) => $"{HomeScene.Instance?.Pages.CurrentId} > {button.Node.Parent?.Name}/{button.Node.Name}";

    /// <summary>Double-clicks a button, as many players with a mouse do. The second click must not press something that has just opened.</summary>
    private void Press(Selectable button)
    {
        var (name, place) = (NameOf(button), ButtonCheck.MiddleOf(button));
        Tap(place);
        for (var i = 0; i < DoubleClick; i++) step();
        var other = Canvas.Hit(world, place)?.Node.GetInParents<IPointerDownHandler>() as ButtonBase;
        var answer = other?.onReleased;
        if (other != button) other?.onReleased = () => tell($"the second click on {name} presses {other.Node}");
        Tap(place);
        Settle();
        other?.onReleased = answer;
        ReportObstacles(name);
    }

    /// <summary>Touches a place for some frames. The touch is sent while input is read, as it would be missed between two frames.</summary>
    private void Tap(Vector2 place, int frames = 1)
    {
        var frame = 0;
        world.InputReadRequested += Touch;
        while (frame <= frames) step();
        world.InputReadRequested -= Touch;

        void Touch()
        {
            if (frame == 0) world.Input.ReportTouch(1, TouchPhase.Began, place);
            else if (frame == 1) last = world.Input.GetTouch(0);
            if (frame++ == frames) world.Input.ReportTouch(1, TouchPhase.Ended, place);
        }
    }

    private void ReportObstacles(string where)
    {
        Seen(where);
        foreach (var obstacle in ButtonCheck.FindObstacles(world).Where(told.Add)) tell($"{where}: {obstacle}");
    }

    private void Settle()
    {
        // While the connecting icon is shown, the game is waiting for the server. The window that a reply opens comes only after the icon has gone.
        for (var frame = 0; frame < Settling; frame++)
        {
            step();
            if (UIManager.ConnectingIcon is { IsActive: true }) frame = 0;
        }
        // Also waits for the fade between pages, for the sliding header and footer, and for windows that open late. The parcel shop sells neither
        // parcels nor diamonds until its pictures have come, and the icon isn't shown for those.
        WaitUntil(static () => Window is not { IsReady: false }
            && HomeScene.Instance is not { Pages.IsIdle: false }
            && HomeScene.Instance is not ({ Pages.Current.AllowsDiamondPurchase: false } or { HeaderFooter.IsIdle: false }));
    }

    /// <summary>Runs frames until a condition holds. Gives up after 3000 frames and 30 s, as the server needs real time to answer.</summary>
    private bool WaitUntil(Func<bool> hasCome)
    {
        var end = DateTime.Now.AddSeconds(30);
        for (var frame = 0; !hasCome(); frame++)
        {
            if (frame >= Patience && DateTime.Now > end) return false;
            step();
        }
        return true;
    }
}
