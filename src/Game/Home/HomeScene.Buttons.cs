/*
 * Turns a press on a shared button into a change of page, a window or the return to the title.
 * OnClicked lets the page react first, and only if that leaves it free does it try Ways,
 * WindowNames and the special cases. A change of page is merely noted in the page's Selected,
 * while windows pass through Hold, which pauses the house behind them. HearsAnything keeps presses
 * out while a change, a modal window or the way to the title is running.
 */
using Rokkaku.Game.Decks;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.Server;
using Rokkaku.Game.StoryCards;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Home;

/// <summary>What the buttons of header and footer do. The page is asked first.</summary>
public sealed partial class HomeScene
{
    /// <summary>
    /// The names needn't match: FurnitureShop leads to ShopMenu, and Battle opens the story cards
    /// just as StoryCard does.
    /// </summary>
    private static readonly Dictionary<ButtonId, PageId> Ways = new()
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
    };

    /// <summary>
    /// Each value is a template's name and also part of a text key: if MenuWindow has no template,
    /// TellNotYet looks for NotYetMenuWindow and falls back to NotYet.
    /// </summary>
    private static readonly Dictionary<ButtonId, string> WindowNames = new()
    {
        [ButtonId.MenuWindow] = "MenuWindow",
        [ButtonId.PresentBox] = "PresentBoxWindow",
        [ButtonId.Challenge] = "ChallengeWindow",
    };

    /// <summary>The buttons, each named so in its template. What a page or the scene doesn't know does nothing.</summary>
    public enum ButtonId
    {
        Plus, HeartPlus, StoryCard, MenuWindow, PresentBox, Challenge, RankingButton, TreasureBox, ExploreButton, FollowTab, FollowersTab, SearchTab,
        QuestionButton, PartyButton, PhotoButton, Back, FurnitureShop, Makeover, CharaChange, Place, SwitchItem, Buy, Character, Setup, CharDetail,
        CharaCatalog, CharProfile, Gacha, CharacterGacha, FurnitureGacha, SpecificCommercialTransactions, Battle, BattleStart, BattleBanner, BattleNext,
        BattleOk, BattleReturn, FriendList, FriendApply, ProfileButton, LikeButton, FavoriteButton, GuestButton, ShareButton, SaveImageButton, SortButton,
        ItemList, VillaButton, PremiumRoomButton, PremiumShop, EnterReservation, LivingTogether, GiftButton, ResetButton, StickerSet, CharaCatalog2,
        StickerCatalog, FilterButton, AutoSetButton, CharaFilterButton, Team,
    }

    /// <summary>
    /// Also false before there is a current page, since null doesn't match the pattern.
    /// </summary>
    internal bool HearsAnything => Current is { IsSelected: false } && !isChanging && !isLeaving && !Windows.IsOpen<ModalWindow>();

    /// <summary>Also for the back key, and for pages that press a button themselves.</summary>
    public void OnClicked(ButtonId id)
    {
        if (!HearsAnything || Current is not { } page) return;
        // Back leads out of a room, also a friend's, before it leads out of the house.
        var isInRoom = page is Mansion { Current: not null } || page.Above is not null;
        // The page may leave a room during this call, so isInRoom has to be read before it.
        // Otherwise one press of Back could leave the room and also ask about the title. If the
        // page has then selected a next page or is busy, the press is used up.
        page.Front.OnClicked(id);
        if (page.IsSelected || page.Front.IsBusy) return;
        // The first match wins. A button that leads to the page already shown selects None, so
        // TreasureBox pressed on the page TreasureBox starts no change. Plus and
        // SpecificCommercialTransactions do nothing on a page that doesn't sell diamonds.
        if (Ways.TryGetValue(id, out var way)) page.Selected = way == CurrentId ? PageId.None : way;
        else if (id == ButtonId.Team) page.Selected = DeckVisit.Door;
        else if (HouseDoors.Enter(page, id)) return;
        else if (WindowNames.TryGetValue(id, out var window)) Open(window);
        else if (id == ButtonId.QuestionButton && frame?.View.Help is { } help) AppClient.AppSettings.SpotTutorial.Open(help);
        else if (id is ButtonId.SpecificCommercialTransactions or ButtonId.Plus && !page.SellsDiamonds) return;
        else if (id == ButtonId.SpecificCommercialTransactions && !page.IsBusy)
            Hold(WebViewWindow.Show(Menu.Other.SpecifiedCommercialTransactionsActURL, AppText.Common("OptionalMenuButtonSCTLaw")));
        else if (id == ButtonId.Plus) StartRoutine(CoOpenPurchase());
        else if (id == ButtonId.HeartPlus) StartRoutine(CoRecoverStamina());
        else if (id == ButtonId.Back && CurrentId == PageId.Mansion && !isInRoom) StartRoutine(CoReturnToTitle());
    }

    /// <summary>The wishes, open at one of their leaves.</summary>
    public void OpenChallenge(ChallengeWindow.Tab leaf)
    {
        // A call at a moment when buttons aren't heard is dropped, not kept for later.
        if (HearsAnything) Hold(Windows.Ask<ChallengeWindow>(window => window.Chosen = leaf));
    }

    /// <summary>A window by its template. One that isn't there yet says so itself.</summary>
    public static Asked<ModalWindow> Open(string window)
    {
        // Without a window Hold has nothing to pause, but the caller still gets an Asked back.
        var asked = Windows.Ask<ModalWindow>(null, window);
        if (asked.Window is null) TellNotYet(window);
        return Hold(asked);
    }

    /// <summary>Keeps the house still behind a window for as long as that is open.</summary>
    public static Asked<T> Hold<T>(Asked<T> asked) where T : ModalWindow
    {
        // The pause runs as a routine of the scene, so Hold returns at once and the caller can
        // wait for the answer itself.
        if (asked.Window is { } window && Instance is { } home) home.StartRoutine(home.still.CoPauseMansion(window));
        return asked;
    }

    public static Asked<CommonDialog> TellNotYet(string what)
    {
        var own = "NotYet" + what;
        return Windows.Tell(ResourceManager.TextDatabase.HasCommonText(own) ? ResourceManager.TextDatabase.GetCommonText(own) : AppText.Common("NotYet"));
    }

    private IEnumerator<Wait?> CoReturnToTitle()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.BuiltIn("GoTitleConfirm")));
        yield return sure;
        if (sure.Answer == 1) GobackTitle();
    }

    /// <summary>Leaves for the title at once.</summary>
    public void GobackTitle()
    {
        // Set before the routine starts, so that a second call can't start another one, and
        // buttons go unheard from here on.
        if (isLeaving) return;
        isLeaving = true;
        StartRoutine(CoGoTitle());
    }

    private static IEnumerator<Wait?> CoGoTitle()
    {
        // Music and game stop only once the screen is black. Without a FadeController the wait
        // ends at once.
        Framework.UIManager.FadeController?.StartState(Framework.FadeController.EState.FadeOut, false, 1);
        yield return Wait.While(() => Framework.UIManager.FadeController is { CurrentState: not Framework.FadeController.EState.Black });
        AudioManager.Instance.StopBGM();
        AppClient.Instance.SetRestart();
    }
}
