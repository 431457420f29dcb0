using Rokkaku.Game.Decks;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.StoryCards;
using static Rokkaku.Game.Home.HomeScene;

namespace Rokkaku.Game.Home;

/// <summary>
/// Handles the buttons of header and footer. The topmost page reacts first. If it isn't busy after that, and the player isn't leaving for another
/// page, the button has its usual effect.
/// </summary>
public sealed class HeaderFooterButtonHandler(HomeScene home)
{
    private static readonly Dictionary<ButtonId, PageId> PagesOfButtons = new()
    {
        [ButtonId.StoryCard] = PageId.StoryCard,
        [ButtonId.Battle] = PageId.StoryCard,
        [ButtonId.TreasureBox] = PageId.TreasureBox,
        [ButtonId.ExploreButton] = PageId.Explore,
        [ButtonId.RankingButton] = PageId.Ranking,
        [ButtonId.PartyButton] = PageId.Rooftop,
        [ButtonId.PhotoButton] = PageId.PhotoMenu,
        [ButtonId.FurnitureShop] = PageId.ShopMenu,
        [ButtonId.Gacha] = PageId.CharacterGacha,
        [ButtonId.CharaCatalog] = PageId.CharacterCatalog,
    };

    private static readonly Dictionary<ButtonId, string> WindowNames = new()
    {
        [ButtonId.MenuWindow] = "MenuWindow",
        [ButtonId.PresentBox] = "PresentBoxWindow",
        [ButtonId.Challenge] = "ChallengeWindow",
    };

    public bool AcceptsPresses =>
        InputManager.AcceptsClicks
        && home.Pages is { IsIdle: true, Current: { Topmost.HasBlockingRoutine: false } and not Mansion { IsCameraZooming: true } }
        && !home.IsLeaving && !home.HasBlockingRoutine && !Windows.IsOpen<ModalWindow>();

    /// <summary>Handles a press of a button, or of the back key.</summary>
    public void OnClicked(ButtonId id)
    {
        if (!AcceptsPresses || home.Pages.Current is not { Topmost.AcceptsHeaderFooterButtons: true } page) return;
        // Going back leads to the title only from the whole house. Checked first, as the page's OnClicked can leave a room or close a covering page.
        var isInRoom = page is Mansion { Current: not null } || page.CoveringPage is not null;
        page.Topmost.OnClicked(id);
        if (page.HasSelectedNextPage || page.Topmost.IsBusy) return;
        if (PagesOfButtons.TryGetValue(id, out var way)) page.Selected = way == home.Pages.CurrentId ? PageId.None : way;
        else if (id == ButtonId.Team) page.Selected = DeckContext.PairChoicePage;
        else if (HallAndCottageEntryButtons.TryHandleButton(page, id)) return;
        else if (WindowNames.TryGetValue(id, out var window)) OpenWindow(window);
        else if (id == ButtonId.QuestionButton && home.HeaderFooter?.ShownContent.HelpId is { } help) AppClient.AppSettings.SpotTutorial.Open(help);
        else if (id is ButtonId.SpecificCommercialTransactions or ButtonId.Plus && !page.AllowsDiamondPurchase) return;
        else if (id == ButtonId.SpecificCommercialTransactions && !page.IsBusy)
            FreezeHouseBehind(WebViewWindow.Show(Menu.Other.SpecifiedCommercialTransactionsActURL, AppText.Common("OptionalMenuButtonSCTLaw")));
        else if (id == ButtonId.Plus) home.StartBlockingRoutine(RefillDialogs.CoOpenDiamondPurchase());
        else if (id == ButtonId.HeartPlus) home.StartBlockingRoutine(RefillDialogs.CoOfferStaminaUnlessFull());
        else if (id == ButtonId.Back && home.Pages.CurrentId == PageId.Mansion && !isInRoom) home.StartBlockingRoutine(CoReturnToTitle());
    }

    /// <summary>Opens the window with the challenges at one of its tabs.</summary>
    public void OpenChallenge(ChallengeWindow.Tab leaf)
    {
        if (AcceptsPresses) FreezeHouseBehind(Windows.Open<ChallengeWindow>(window => window.ShownTab = leaf));
    }

    private IEnumerator<Wait?> CoReturnToTitle()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.BuiltIn("GoTitleConfirm")));
        yield return sure;
        if (sure.Answer == 1) home.GobackTitle();
    }
}
