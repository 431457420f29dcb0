using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>The door of the house: who has come in, what they own, and the way into the battle.</summary>
public sealed class HomeScene : SceneBase
{
    internal const string BattleScene = "PuzzleScene";

    private readonly HouseSnapshot snapshot;
    private readonly Homecoming homecoming;
    private Node? paper;

    public HomeScene()
    {
        (snapshot, homecoming) = (new(this), new(this));
        (Pages, Buttons, Lessons) = (new(this), new(this), new(this));
    }

    /// <summary>The buttons of header and footer, each named so in its template. What a page or the house doesn't know does nothing.</summary>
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

    public HomeButtons Buttons { get; }

    public FirstHour Lessons { get; }

    public HeaderFooter? HeaderFooter { get => field.OrNull(); private set; }

    /// <summary>A battle or the title is about to begin.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Whoever has come home still hears something, also while a reply about it is on its way.</summary>
    public bool IsShowingNews => homecoming.IsShowingNews;

    /// <summary>Who dances on the roof when nobody is invited; none until they are wanted.</summary>
    public ulong[]? PassersBy { get; set; }

    /// <summary>Who is in the halls, until the player leaves the house.</summary>
    public HallMemory Halls => field ??= new HallMemory(AppClient.AppSettings, ResourceManager.Progress.Units, World.Random);

    /// <summary>What the pages of decks are about.</summary>
    public DeckVisit Decks { get; set; } = new();

    public static HomeScene? Instance => World.Current.Service<HomeScene>();

    /// <summary>A window by its template. One that isn't there yet says so itself.</summary>
    public static Asked<ModalWindow> Open(string window)
    {
        var asked = Windows.Ask<ModalWindow>(null, window);
        if (asked.Window is null) TellNotYet(window);
        return Hold(asked);
    }

    /// <summary>Keeps the house still behind a window for as long as that is open.</summary>
    public static Asked<T> Hold<T>(Asked<T> asked) where T : ModalWindow
    {
        if (asked.Window is { } window && Instance is { } home) home.StartRoutine(home.snapshot.CoPauseMansion(window));
        return asked;
    }

    public static Asked<CommonDialog> TellNotYet(string what)
    {
        var own = "NotYet" + what;
        return Windows.ShowNotice(ResourceManager.TextDatabase.HasCommonText(own)
            ? ResourceManager.TextDatabase.GetCommonText(own)
            : AppText.Common("NotYet"));
    }

    /// <summary>Another sheet over the whole house: 0 takes it away, and there are two.</summary>
    public void ChangePaper(int n)
    {
        if (n is < 0 or > 2) return;
        paper?.Destroy();
        paper = n > 0 ? InstantiateTemplate(ResourceManager.LoadAsset<Template>($"paper_test0{n}"), Node) : null;
    }

    /// <summary>Leaves for a battle. The server says whether it may begin.</summary>
    public void StartBattle(BattlePlan plan) => StartRoutine(CoBattle(plan));

    /// <param name="plan">The battle.</param>
    /// <param name="opening">What the page shows once the server has agreed.</param>
    public IEnumerator<Wait?> CoBattle(BattlePlan plan, IEnumerator<Wait?>? opening = null)
    {
        IsLeaving = true;
        yield return StartRoutine(PuzzleScene.CoEnter(this, plan, opening));
        IsLeaving = false;
    }

    /// <summary>Leaves for a battle that needs nobody's leave.</summary>
    public void LeaveForLesson(BattlePlan plan)
    {
        if (IsLeaving) return;
        IsLeaving = true;
        StartRoutine(CoFadeTo(BattleScene, plan));
    }

    /// <summary>Leaves for the title at once.</summary>
    public void GobackTitle()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        StartRoutine(CoGoTitle());
    }

    internal void ShowFrame() => HeaderFooter?.Show(Pages.Current!.OwnFrame ?? HomePage.Of(Pages.CurrentId).View ?? HomeView.Page());

    /// <summary>Another page has come in.</summary>
    internal void Arrive()
    {
        if (Lessons.Teacher is not null)
        {
            StartRoutine(Lessons.CoGoOn());
            return;
        }
        Pages.Current!.OpenSpotTutorial();
        if (Pages.CurrentId == PageId.Mansion) homecoming.ShowNews(false);
    }

    /// <summary>As to somebody who comes from outside.</summary>
    internal Routine TellNews() => homecoming.ShowNews(true);

    protected override void Started()
    {
        World.Services[typeof(HomeScene)] = this;
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Instance == this) World.Services.Remove(typeof(HomeScene));
    }

    protected override void Update()
    {
        base.Update();
        Pages.Update();
        // Whoever looks into a room, or talks with somebody, comes first.
        if (homecoming.HasNewDay && Buttons.HearsAnything && Pages.Current is Mansion { Current: null, Above: null }) homecoming.ShowNews(false);
        // Between two things that are told, the key would ask for the title.
        if (!(IsShowingNews && Pages.CurrentId == PageId.Mansion) && IsBackButtonOn()
            && (Lessons.Teacher is null || HeaderFooter?.Held == HomeView.Return))
            Buttons.OnClicked(ButtonId.Back);
    }

    protected override void PostInit() => StartRoutine(CoWelcome());

    private IEnumerator<Wait?> CoWelcome()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Home"]);
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        Pages.HangCurtain();
        HeaderFooter = InstantiateTemplate(ResourceManager.LoadAsset<Template>("HeaderFooter"), Node)?.Get<HeaderFooter>();
        HeaderFooter?.Setup(Buttons.OnClicked);
        ChangePaper(AppClient.AppOptions.Paper);
        if (Lessons.Begin())
        {
            yield return StartRoutine(Lessons.CoTeach());
            yield break;
        }
        yield return StartRoutine(Pages.CoEnter(FindFirstPage()));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        ShowFrame();
        StartRoutine(Pages.CoServe());
        if (Pages.CurrentId == PageId.Mansion)
        {
            homecoming.ShowNews(PrevSceneName is "TitleScene" or "DownloadScene");
            yield break;
        }
        yield return Wait.Until(() => UIManager.FadeController is null or { CurrentState: FadeController.EState.None });
        Pages.Current!.OpenSpotTutorial();
    }

    /// <summary>After a battle the player goes on where it has led; the house is for who gave up, and for those who come from outside.</summary>
    private static PageId FindFirstPage()
    {
        // The first lessons bring nothing.
        if (PrevSceneName != BattleScene || ResourceManager.PlayerData.LastBattleResult is not { IsRetire: false }) return PageId.Mansion;
        var plan = World.Current.SceneArgument as BattlePlan ?? new();
        var wanted = plan.Card is { IsFreeBattle: true } ? PageId.BattlePrepare : PageId.BattleResult;
        return HomePages.Exists(wanted) ? wanted : PageId.Mansion;
    }

    private static IEnumerator<Wait?> CoGoTitle()
    {
        UIManager.FadeController?.StartState(FadeController.EState.FadeOut, false, 1);
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.Black });
        AudioManager.Instance.StopBGM();
        AppClient.Instance.SetRestart();
    }
}
