using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.Title;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>The scene of the house: shows its pages, tells the player what is new, and leads to battles.</summary>
public sealed class HomeScene : SceneBase
{
    private readonly HouseFreezer houseFreezer;
    private readonly HomeAnnouncer homeAnnouncer;
    private Node? paperOverlay;

    public HomeScene()
    {
        (houseFreezer, homeAnnouncer) = (new(this), new(this));
        (Pages, Buttons, Tutorial) = (new(this), new(this), new(this));
    }

    /// <summary>
    /// The buttons that header and footer can have. Their objects have the same names. The game doesn't use all of these buttons.
    /// </summary>
    public enum ButtonId
    {
        Plus, HeartPlus, StoryCard, MenuWindow, PresentBox, Challenge, RankingButton, TreasureBox, ExploreButton, FollowTab, FollowersTab, SearchTab,
        QuestionButton, PartyButton, PhotoButton, Back, FurnitureShop, Makeover, CharaChange, Place, SwitchItem, Buy, Character, Setup, CharDetail,
        CharaCatalog, CharProfile, Gacha, CharacterGacha, FurnitureGacha, SpecificCommercialTransactions,
        Battle, BattleStart, BattleBanner, BattleNext, BattleOk, BattleReturn, FriendList, FriendApply,
        ProfileButton, LikeButton, FavoriteButton, GuestButton, ShareButton, SaveImageButton, SortButton,
        ItemList, VillaButton, PremiumRoomButton, PremiumShop, EnterReservation, LivingTogether, GiftButton, ResetButton, StickerSet, CharaCatalog2,
        StickerCatalog, FilterButton, AutoSetButton, CharaFilterButton, Team,
    }

    public HomePages Pages { get; }

    public HeaderFooterButtonHandler Buttons { get; }

    public TutorialFlow Tutorial { get; }

    public HeaderFooter? HeaderFooter { get => field.OrNull(); private set; }

    /// <summary>Whether the player is leaving for a battle or for the title.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Whether the game is telling the player at home what is new, or is waiting until it can.</summary>
    public bool IsShowingAnnouncements => homeAnnouncer.IsShowingAnnouncements;

    /// <summary>Whether the whole house is shown. False in a room, on any other page, and while the camera zooms to a room or back.</summary>
    internal bool IsWholeHouseShown => Pages.Current is Mansion { Current: null, CoveringPage: null, IsCameraZooming: false };

    /// <summary>
    /// The characters who dance on the party's page while the player has invited nobody. If null, that page chooses some. If empty, nobody dances
    /// there.
    /// </summary>
    public ulong[]? UninvitedDancerIds { get; set; }

    public HallAndCottageResidents HallAndCottageResidents =>
        field ??= new HallAndCottageResidents(AppClient.AppSettings, ResourceManager.UnitAndStoryProgress.Units, World.Random);

    /// <summary>The decks that the deck pages show, and where the player goes back to.</summary>
    public DeckContext DeckPageContext { get; set; } = new();

    public static HomeScene? Instance => World.Current.FindService<HomeScene>();

    /// <summary>Opens the window with this template, and freezes the house behind it. If the template is missing, a notice opens instead.</summary>
    public static WindowWait<ModalWindow> OpenWindow(string window)
    {
        var asked = Windows.Open<ModalWindow>(null, window);
        if (asked.Window is null) ShowNotAvailable(window);
        return FreezeHouseBehind(asked);
    }

    /// <summary>Freezes the house behind an open window.</summary>
    public static WindowWait<T> FreezeHouseBehind<T>(WindowWait<T> asked) where T : ModalWindow
    {
        if (asked.Window is { } window && Instance is { } home) home.StartRoutine(home.houseFreezer.CoPauseMansion(window));
        return asked;
    }

    public static WindowWait<CommonDialog> ShowNotAvailable(string what)
    {
        var own = "NotYet" + what;
        return Windows.ShowNotice(ResourceManager.TextDatabase.HasCommonText(own)
            ? ResourceManager.TextDatabase.GetCommonText(own)
            : AppText.Common("NotYet"));
    }

    /// <summary>Tints the whole screen like one of two kinds of paper; 0 removes the tint.</summary>
    public void ChangePaper(int n)
    {
        if (n is < 0 or > 2) return;
        paperOverlay?.Destroy();
        paperOverlay = n > 0 ? InstantiateTemplate(ResourceManager.LoadAsset<Template>($"paper_test0{n}"), Node) : null;
    }

    /// <summary>Leaves for a battle, if the server allows it to begin.</summary>
    public void StartBattle(BattlePlan plan) => StartRoutine(CoLeaveForBattle(plan));

    /// <param name="plan">The battle.</param>
    /// <param name="opening">The animation that the page plays once the server has agreed.</param>
    public IEnumerator<Wait?> CoLeaveForBattle(BattlePlan plan, IEnumerator<Wait?>? opening = null)
    {
        IsLeaving = true;
        yield return StartRoutine(PuzzleScene.CoRequestAndEnterBattle(this, plan, opening));
        IsLeaving = false;
    }

    /// <summary>Leaves for a battle of the tutorial, without asking the server first.</summary>
    public void LeaveForLesson(BattlePlan plan)
    {
        if (IsLeaving) return;
        IsLeaving = true;
        FadeToScene(nameof(PuzzleScene), plan);
    }

    /// <summary>Returns to the title without asking the player.</summary>
    public void GobackTitle()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        StartRoutine(CoGoTitle());
    }

    internal void ShowHeaderFooter() =>
        HeaderFooter?.Show(
            Pages.Current!.OwnHeaderFooter ?? PageSetup.Of(Pages.CurrentId).HeaderFooter ?? HeaderFooterContent.CreateWithBackButton());

    /// <summary>Continues an unfinished tutorial. Otherwise calls the page's OpenSpotTutorial and, on the page Mansion, tells what is new.</summary>
    internal void ShowTutorialOrAnnouncements()
    {
        if (Tutorial.Teacher is not null)
        {
            StartEssentialRoutine(Tutorial.CoContinueOnPage());
            return;
        }
        Pages.Current!.OpenSpotTutorial();
        if (Pages.CurrentId == PageId.Mansion) homeAnnouncer.ShowAnnouncements(false);
    }

    /// <summary>Tells the player what is new. This includes the news and reminders that usually appear only after the title.</summary>
    internal Routine ShowAnnouncements() => homeAnnouncer.ShowAnnouncements(true);

    protected override void OnStarted()
    {
        World.Services[typeof(HomeScene)] = this;
        base.OnStarted();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) World.Services.Remove(typeof(HomeScene));
    }

    protected override void Update()
    {
        base.Update();
        Pages.UpdateTransition();
        // While the player is in a room or on a page that covers the house, a new day's login bonuses have to wait.
        if (homeAnnouncer.HasUnannouncedDay && Buttons.AcceptsPresses && IsWholeHouseShown) homeAnnouncer.ShowAnnouncements(false);
        // While the whole house is shown and the game tells what is new, or waits until it can, only windows get the back key. Between two windows,
        // the key would ask whether to return to the title.
        if (!(IsShowingAnnouncements && IsWholeHouseShown) && IsBackButtonOn()
            && (Tutorial.Teacher is null || HeaderFooter?.TutorialContent == HeaderFooterContent.BackOnly))
            Buttons.OnClicked(ButtonId.Back);
    }

    protected override void PostInit() => StartEssentialRoutine(CoSetupHouse());

    private IEnumerator<Wait?> CoSetupHouse()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Home"]);
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        Pages.CreateTransition();
        HeaderFooter = InstantiateTemplate(ResourceManager.LoadAsset<Template>("HeaderFooter"), Node)?.Get<HeaderFooter>();
        HeaderFooter?.SetButtonHandler(Buttons.OnClicked);
        ChangePaper(AppClient.AppOptions.Paper);
        if (Tutorial.BringInTeacher())
        {
            yield return StartEssentialRoutine(Tutorial.CoContinue());
            yield break;
        }
        yield return StartRoutine(Pages.CoEnter(FindFirstPage()));
        // If the first page can't be created, for example the one with the battle's result, the player enters the house instead.
        if (Pages.Current is null) yield return StartRoutine(Pages.CoEnter(PageId.Mansion));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        ShowHeaderFooter();
        StartEssentialRoutine(Pages.CoHandlePageChanges());
        if (Pages.CurrentId == PageId.Mansion)
        {
            homeAnnouncer.ShowAnnouncements(PrevSceneName is nameof(TitleScene) or nameof(DownloadScene));
            yield break;
        }
        yield return Wait.Until(() => UIManager.FadeController is null or { CurrentState: FadeController.EState.None });
        Pages.Current!.OpenSpotTutorial();
    }

    /// <summary>Returns the first page: the house, or after a battle the page that follows it, unless the battle counts as given up.</summary>
    private static PageId FindFirstPage()
    {
        if (PrevSceneName != nameof(PuzzleScene) || ResourceManager.PlayerData.LastBattleResult is not { IsRetire: false }) return PageId.Mansion;
        var plan = World.Current.CurrentSceneArgument as BattlePlan ?? new();
        var wanted = plan.Card is { IsFreeBattle: true } ? PageId.BattlePrepare : PageId.BattleResult;
        return HomePages.HasTemplate(wanted) ? wanted : PageId.Mansion;
    }

    private static IEnumerator<Wait?> CoGoTitle()
    {
        UIManager.FadeController?.StartState(FadeController.EState.FadeOut, false, 1);
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.Black });
        AudioManager.Instance.StopBGM();
        AppClient.Instance.SetRestart();
    }
}
