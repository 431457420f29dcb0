using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>Opens the pages of the house, presses whatever lies there, and names the buttons on the way that no finger gets to.</summary>
internal sealed class ReachWalk(GameLoop loop, string[] wanted)
{
    private const int Settling = 100, Patience = 3000;

    private static readonly PageId[] Pages =
    [
        PageId.Mansion, PageId.StoryCard, PageId.DeckSelect, PageId.StickerSelect, PageId.CharacterSelect, PageId.CharacterCatalog, PageId.CharacterGacha, PageId.FurnitureGacha, PageId.ShopMenu,
        PageId.FurnitureShop, PageId.TreasureBox, PageId.PremiumRoomList, PageId.PremiumShop, PageId.CottageList, PageId.Explore, PageId.FriendList, PageId.FriendApply, PageId.PhotoMenu,
        PageId.Ranking, PageId.Other, PageId.Help, PageId.Rooftop,
    ];

    private readonly HashSet<string> told = [], pressed = [];

    private World World => loop.World;

    public void Take()
    {
        loop.Renderer.IsOff = true;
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
            if (World.SceneName == "HomeScene" && HomeScene.Instance is { Pages.Current.IsSelected: false } home && TransitionCtl.Instance is not { IsIn: true })
            {
                if (World.Find<ModalWindow>() is { } window)
                {
                    Tell(page.ToString());
                    window.Close();
                    Settle();
                }
                else if (home.Pages.CurrentId == page)
                {
                    Settle();
                    if (World.Find<ModalWindow>() is not null) continue;
                    Tell(page.ToString());
                    return true;
                }
                else home.Pages.RegisterNextPage(page);
            }
            Step();
        }
        Console.WriteLine($"{page} doesn't come");
        return false;
    }

    /// <summary>Rows of a list are all alike: one of them is enough.</summary>
    private Selectable? FindNew() => World.FindAll<Selectable>().Find(button => button.IsInteractable() && Reach.FindObstacle(button) is null && pressed.Add(NameOf(button)));

    private static string NameOf(Selectable button) => $"{HomeScene.Instance?.Pages.CurrentId} > {button.Node.Parent?.Name}/{button.Node.Name}";

    private void Press(Selectable button)
    {
        var (name, place) = (NameOf(button), Reach.MiddleOf(button));
        World.Input.Touch(1, TouchPhase.Began, place);
        World.Input.Touch(1, TouchPhase.Ended, place);
        Settle();
        Console.Error.WriteLine(name);
        Tell(name);
    }

    private void Tell(string where)
    {
        foreach (var obstacle in Reach.FindObstacles(World).Where(told.Add)) Console.WriteLine($"{where}: {obstacle}");
    }

    private void Settle()
    {
        for (var i = 0; i < Settling; i++) Step();
    }

    // The server answers in its own time.
    private void Step()
    {
        loop.Step(1 / 60f);
        Thread.Sleep(1);
    }
}
