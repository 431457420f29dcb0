using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content;

/// <summary>Opens the pages of the house, presses whatever lies there, and names the buttons on the way that no finger gets to.</summary>
/// <param name="world">The house.</param>
/// <param name="step">Makes a frame.</param>
/// <param name="tell">Hears what lies in the way of which button, and which page doesn't come.</param>
/// <param name="wanted">Only these pages; all when there is none.</param>
internal sealed class ReachWalk(World world, Action step, Action<string> tell, params string[] wanted)
{
    private const int Settling = 100, Patience = 3000;

    private static readonly PageId[] Pages =
    [
        PageId.Mansion, PageId.StoryCard, PageId.DeckSelect, PageId.StickerSelect, PageId.CharacterSelect, PageId.CharacterCatalog, PageId.CharacterGacha, PageId.FurnitureGacha, PageId.ShopMenu,
        PageId.FurnitureShop, PageId.TreasureBox, PageId.PremiumRoomList, PageId.PremiumShop, PageId.CottageList, PageId.Explore, PageId.FriendList, PageId.FriendApply, PageId.PhotoMenu,
        PageId.Ranking, PageId.Other, PageId.Help, PageId.Rooftop,
    ];

    private readonly HashSet<string> told = [], pressed = [];

    public void Take()
    {
        var pages = Pages.Where(page => wanted.Length == 0 || wanted.Contains(page.ToString())).ToArray();
        foreach (var page in pages) Open(page);
        foreach (var page in pages)
            while (Open(page) && FindNew() is { } button) Press(button);
    }

    /// <summary>Whether it has come. First visits are explained, and what a button has opened goes.</summary>
    private bool Open(PageId page)
    {
        for (var i = 0; i < Patience; i++)
        {
            if (world.SceneName == "HomeScene" && HomeScene.Instance is { Pages.IsStill: true } home)
            {
                if (Game.Framework.Ui.Windows.Find<ModalWindow>() is { } window)
                {
                    Settle();
                    Tell(page.ToString());
                    window.Close();
                    Settle();
                }
                // What the house still has to tell would come between the next page and the finger.
                else if (home.IsTelling) step();
                else if (home.Pages.CurrentId == page)
                {
                    Settle();
                    if (world.Find<ModalWindow>() is not null) continue;
                    Tell(page.ToString());
                    return true;
                }
                else home.Pages.RegisterNextPage(page);
            }
            step();
        }
        tell($"{page} doesn't come");
        return false;
    }

    /// <summary>Rows of a list are all alike: one of them is enough.</summary>
    private Selectable? FindNew() => world.FindAll<Selectable>().Find(button => button.IsInteractable() && Reach.FindObstacle(button) is null && pressed.Add(NameOf(button)));

    private static string NameOf(Selectable button) => $"{HomeScene.Instance?.Pages.CurrentId} > {button.Node.Parent?.Name}/{button.Node.Name}";

    private void Press(Selectable button)
    {
        var name = NameOf(button);
        // A touch that comes between two frames is never seen to begin.
        world.ReadingInput += Touch;
        Settle();
        Tell(name);

        void Touch()
        {
            world.ReadingInput -= Touch;
            Reach.Tap(button);
        }
    }

    private void Tell(string where)
    {
        foreach (var obstacle in Reach.FindObstacles(world).Where(told.Add)) tell($"{where}: {obstacle}");
    }

    private void Settle()
    {
        for (var i = 0; i < Settling; i++) step();
        // Between two pages lies the dark, header and footer slide, and so does a window that has come late.
        for (var i = 0; i < Patience && (HomeScene.Instance is { Pages.IsStill: false } or { Frame.IsIdle: false } || Game.Framework.Ui.Windows.Find<ModalWindow>() is { IsReady: false }); i++) step();
    }
}
