using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>
/// Opens the pages of the house, presses whatever lies there, and names the buttons on the way that no finger gets to
/// or that do nothing, and words that lead elsewhere.
/// </summary>
/// <param name="world">The house.</param>
/// <param name="step">Makes a frame.</param>
/// <param name="tell">Hears what lies in the way of which button, and which page doesn't come.</param>
/// <param name="wanted">Only these pages; all when there is none.</param>
internal sealed class ReachWalk(World world, Action step, Action<string> tell, params string[] wanted)
{
    private const int Settling = 100, Patience = 3000;

    /// <summary>Frames between the two clicks of a double click, and that a slow finger stays down.</summary>
    private const int DoubleClick = 9, LongPress = 50;

    private static readonly PageId[] Pages =
    [
        PageId.Mansion, PageId.StoryCard, PageId.DeckSelect, PageId.StickerSelect, PageId.CharacterSelect,
        PageId.CharacterCatalog, PageId.CharacterGacha, PageId.FurnitureGacha, PageId.ShopMenu,
        PageId.FurnitureShop, PageId.TreasureBox, PageId.PremiumRoomList, PageId.PremiumShop, PageId.CottageList,
        PageId.Explore, PageId.FriendList, PageId.FriendApply, PageId.PhotoMenu,
        PageId.Ranking, PageId.Other, PageId.Help, PageId.Rooftop,
    ];

    /// <summary>Seconds after which a click is the first one.</summary>
    private const double LongestPause = 0.5;

    private readonly HashSet<string> told = [], pressed = [];
    private Touch last;

    /// <summary>Hears of each page and window as soon as it lies still, and which button has led there.</summary>
    public Action<string> Seen { get; init; } = static _ => { };

    private static (PageId?, string?, string?) Place =>
        (HomeScene.Instance?.Pages.CurrentId, HomeScene.Instance?.Pages.Current?.Above?.GetType().Name, Window?.GetType().Name);

    private static ModalWindow? Window => Game.Framework.Ui.Windows.Find<ModalWindow>();

    public void Take()
    {
        var pages = Pages.Where(page => wanted.Length == 0 || wanted.Contains(page.ToString())).ToArray();
        foreach (var page in pages) Open(page);
        foreach (var page in pages)
            while (Open(page) && FindNew() is { } button) Try(page, button);
    }

    /// <summary>What leads somewhere also does so for a finger that stays down for a while, as that of children.</summary>
    private void Try(PageId page, Selectable button)
    {
        var (name, start) = (NameOf(button), Place);
        Press(button);
        if (Place is var goal && goal == start || !Open(page) || Find(other => NameOf(other) == name) is not { } again) return;
        // Frames go by faster than the clock of clicks: this isn't the third one of a row.
        Waits(() => world.Input.AgeOf(last) > LongestPause);
        Tap(Reach.MiddleOf(again), LongPress);
        Settle();
        if (Place == start) tell($"a long press on {name} doesn't lead to {goal}");
    }

    /// <summary>Whether it has come.</summary>
    private bool Open(PageId page)
    {
        var hasCome = Waits(() => Approaches(page));
        if (!hasCome) tell($"{page} doesn't come");
        return hasCome;
    }

    /// <summary>Whether it is there, with nothing before it. First visits are explained, and what a button has opened goes.</summary>
    private bool Approaches(PageId page)
    {
        if (world.SceneName != nameof(HomeScene) || HomeScene.Instance is not { Pages.IsStill: true } home) return false;
        if (Window is not null) CloseWindow(page);
        // What the house still has to tell would come between the next page and the finger.
        else if (home.IsShowingNews) return false;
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

    /// <summary>Rows of a list are all alike: one of them is enough.</summary>
    private Selectable? FindNew() => Find(button => pressed.Add(NameOf(button)));

    private Selectable? Find(Predicate<Selectable> isWanted) =>
        world.FindAll<Selectable>().Find(button => button.IsInteractable() && Reach.FindObstacle(button) is null && isWanted(button));

    private static string NameOf(Selectable button) => $"{HomeScene.Instance?.Pages.CurrentId} > {button.Node.Parent?.Name}/{button.Node.Name}";

    /// <summary>With a double click, as many do who have a mouse: what has come under it meanwhile isn't meant.</summary>
    private void Press(Selectable button)
    {
        var (name, place) = (NameOf(button), Reach.MiddleOf(button));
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

    /// <summary>A touch that comes between two frames is never seen to begin.</summary>
    private void Tap(Vector2 place, int frames = 1)
    {
        var frame = 0;
        world.ReadingInput += Touch;
        while (frame <= frames) step();
        world.ReadingInput -= Touch;

        void Touch()
        {
            if (frame == 0) world.Input.Touch(1, TouchPhase.Began, place);
            else if (frame == 1) last = world.Input.GetTouch(0);
            if (frame++ == frames) world.Input.Touch(1, TouchPhase.Ended, place);
        }
    }

    private void ReportObstacles(string where)
    {
        Seen(where);
        foreach (var obstacle in Reach.FindObstacles(world).Where(told.Add)) tell($"{where}: {obstacle}");
    }

    private void Settle()
    {
        // What waits for the server goes on after the answer.
        do
            for (var i = 0; i < Settling; i++) step();
        while (UIManager.ConnectingIcon is { IsActive: true });
        // Between two pages lies the dark, header and footer slide, and so does a window that has come late.
        Waits(static () =>
            HomeScene.Instance is not ({ Pages.IsStill: false } or { HeaderFooter.IsIdle: false }) && Window is not { IsReady: false });
    }

    /// <summary>Frames go by faster than the server answers: it also gets some time.</summary>
    private bool Waits(Func<bool> hasCome)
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
