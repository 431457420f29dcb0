using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>One page at a time. Pages are made when they are first wanted and kept.</summary>
public sealed class HomePages(HomeScene home)
{
    private const int FooterOrder = 200;

    private readonly Dictionary<PageId, PageBase> pages = [];
    private TransitionCtl? transition;
    private bool reloads, isChanging;

    public PageBase? Current { get; private set; }

    public PageId CurrentId { get; private set; }

    /// <summary>No other page is wanted.</summary>
    public bool IsStill => Current is { IsSelected: false } && !isChanging;

    /// <summary>Pages that nobody has built yet answer with a notice.</summary>
    public static bool Exists(PageId id) => HomePage.Find(id) is { } page && ResourceManager.LoadAsset<Template>(page.Template) is not null;

    /// <param name="reload">Makes the current page anew.</param>
    public void RegisterNextPage(PageId id, bool reload = false)
    {
        Current?.Selected = id;
        reloads = reload;
    }

    /// <summary>The music of the page; while there is a party it is heard in the whole house.</summary>
    public void PlayCurrentBGM() => home.PlayBgm(MusicOf(CurrentId));

    internal void HangCurtain() =>
        transition = new TransitionCtl(ResourceManager.LoadAsset<Template>("PageFade")?.Instantiate(home.Node).Find("Shade"));

    internal void Update() => transition?.Update();

    /// <summary>Follows the wishes of the pages, for as long as the scene lasts.</summary>
    internal IEnumerator<Wait?> CoServe()
    {
        while (true)
        {
            yield return null;
            if (CurrentId != PageId.Mansion && Current is { IsLost: true, IsSelected: false }) Current.Selected = PageId.Mansion;
            isChanging = Current is { IsSelected: true };
            if (isChanging) yield return home.StartRoutine(CoChange(Current!, Current!.Selected));
        }
    }

    internal IEnumerator<Wait?> CoEnter(PageId id, object? about = null)
    {
        var page = HomePage.Of(id);
        var entered = pages.GetValueOrDefault(id) ?? Make(id, page);
        if (entered is null) yield break;
        entered.About = about ?? Current?.SelectedAbout ?? entered.About;
        LeaveCurrent();
        entered.SetActive(true);
        Lift(entered, !isChanging);
        (entered.Previous, Current, CurrentId) = (CurrentId, entered, id);
        // Whoever is home has left the battle, and hears of a new day.
        if (id == PageId.Mansion)
        {
            WebApiManager.Session.IsInPuzzle = false;
            ResourceManager.PlayerData.LastBattleResult?.PrizeMoney?.Dispose();
        }
        if (MusicOf(id) is not SoundId.None and var music) home.PlayBgm(music);
        while (page.Waits && entered is { IsReady: false, IsLost: false }) yield return null;
    }

    private IEnumerator<Wait?> CoChange(PageBase left, PageId id)
    {
        if (!Exists(id))
        {
            yield return HomeScene.TellNotYet(id.ToString());
            left.Selected = PageId.None;
            yield break;
        }
        var ahead = HomePage.Of(id).AskAhead?.Invoke();
        transition!.Out(true);
        // What it shows was given back when it was left.
        EngineBehaviour.PreparePictures(pages.GetValueOrDefault(id)?.Node);
        if (id == PageId.Mansion) EngineBehaviour.PreparePictures(MansionScene.Instance?.Node);
        Lift(left, false);
        home.Lessons.FallSilent();
        // Header and footer stay lit, and are those of the next page already. Those of the house come once the screen is upright again.
        if (!Engine.ScreenManager.IsOnSide) home.HeaderFooter?.Show(HomePage.Of(id).View ?? HomeView.Page());
        yield return Wait.Until(() => transition.IsOutCompleted);
        home.World.Assets.ReleaseUnused();
        while (left.IsPending) yield return null;
        if (reloads) Discard(CurrentId);
        reloads = false;
        yield return home.StartRoutine(CoEnter(id, ahead));
        transition.In(true);
        Lift(Current!, true);
        InputManager.RestartClickGuard();
        home.ShowFrame();
        yield return Wait.Until(() => transition.IsInCompleted);
        home.World.Assets.ReleaseUnused();
        home.Arrive();
    }

    /// <summary>What a page lays on the footer would shine through the dark between two pages.</summary>
    private static void Lift(PageBase page, bool isUp)
    {
        foreach (var canvas in page.Node.GetAllInChildren<Canvas>(true))
            if (canvas.SortingOrder > FooterOrder) canvas.OverridesSorting = isUp;
    }

    private static SoundId MusicOf(PageId id) =>
        id is PageId.BattleResult or PageId.BattleResultUnit && ResourceManager.PlayerData.LastBattleResult is { } battle
            ? battle.IsVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose
            : HomePage.Of(id).Music is var own && own == SoundId.BGM_02_Main && RooftopSummary.IsPartyOn
                ? SoundId.BGM_12_PartyFloor
                : own;

    private PageBase? Make(PageId id, HomePage page)
    {
        var made = ResourceManager.LoadAsset<Template>(page.Look?.Invoke() ?? page.Template)?.Instantiate(home.Node).Get<PageBase>();
        if (made is null) return null;
        EngineBehaviour.PreparePictures(made.Node);
        return pages[id] = made;
    }

    private void LeaveCurrent()
    {
        if (Current is not { } left) return;
        for (var above = left.Above; above is not null; above = above.Above) above.Node.Destroy();
        if (left.Exists() && !IsSpent(left))
        {
            left.SetActive(false);
            left.Try(left.Leave);
        }
        if (IsSpent(left)) Discard(CurrentId);
    }

    /// <summary>Made anew at the next visit; also a page that fails on its way out.</summary>
    private static bool IsSpent(PageBase page) => page.DiscardCache || page.IsLost;

    private void Discard(PageId id)
    {
        if (pages.Remove(id, out var page)) page.Node.Destroy();
    }
}
