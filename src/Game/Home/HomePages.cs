using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>Shows one page of the house at a time. Some pages are kept for the next visit, others are created again each time.</summary>
public sealed class HomePages(HomeScene home)
{
    private const int FooterSortingOrder = 200;

    private readonly Dictionary<PageId, PageBase> pages = [];
    private TransitionCtl? transition;
    private bool reloads, isChanging;

    public PageBase? Current { get; private set; }

    public PageId CurrentId { get; private set; }

    /// <summary>Whether the current page stays: no change to another one is running or asked for.</summary>
    public bool IsIdle => Current is { HasSelectedNextPage: false } && !isChanging;

    public static bool HasTemplate(PageId id) =>
        PageSetup.Find(id) is { } page && ResourceManager.LoadAsset<Template>(page.Template) is not null;

    /// <param name="id">The page to go to.</param>
    /// <param name="reload">Whether the current page is discarded, so that its next visit creates it again.</param>
    public void RegisterNextPage(PageId id, bool reload = false)
    {
        Current?.Selected = id;
        reloads = reload;
    }

    /// <summary>Plays the music of the current page. During a party, the party's music replaces the usual one of the house, but no other.</summary>
    public void PlayCurrentBGM() => home.PlayBgm(MusicOf(CurrentId));

    /// <summary>
    /// Frees the pictures that are no longer drawn, but keeps those of the house: the player soon returns there, and loading them all again would
    /// delay that.
    /// </summary>
    internal void ReleaseUnusedPictures()
    {
        PreloadHousePictures();
        home.World.Assets.ReleaseUnused();
    }

    internal void CreateTransition() =>
        transition = new TransitionCtl(ResourceManager.LoadAsset<Template>("PageFade")?.Instantiate(home.Node).FindByPath("Shade"));

    internal void UpdateTransition() => transition?.Update();

    /// <summary>Changes pages as long as the scene lasts: to the selected one, or to the house if the current page has failed to load.</summary>
    internal IEnumerator<Wait?> CoHandlePageChanges()
    {
        while (true)
        {
            yield return null;
            if (CurrentId != PageId.Mansion && Current is { HasFailedToLoad: true, HasSelectedNextPage: false }) Current.Selected = PageId.Mansion;
            isChanging = Current is { HasSelectedNextPage: true };
            if (!isChanging) continue;
            var left = Current!;
            yield return home.StartRoutine(CoChange(left, left.Selected));
            // If the change has failed before the next page was entered, the house is shown instead.
            if (HasPageChangeFailed(left)) yield return home.StartRoutine(CoEnterAndFadeIn(PageId.Mansion));
            if (HasPageChangeFailed(left)) throw new InvalidOperationException("The house can't be shown.");
        }
    }

    internal IEnumerator<Wait?> CoEnter(PageId id, object? about = null)
    {
        var page = PageSetup.Of(id);
        var entered = pages.GetValueOrDefault(id) ?? MakePage(id, page);
        if (entered is null) yield break;
        entered.Argument = about ?? Current?.NextArgument ?? entered.Argument;
        LeaveCurrent();
        entered.SetActive(true);
        SetAboveFooter(entered, !isChanging);
        (entered.Previous, Current, CurrentId) = (CurrentId, entered, id);
        // Once the player is back on the page Mansion, a battle counts as over, and ServerPoller sends requests again.
        if (id == PageId.Mansion)
        {
            WebApiManager.Session.IsInPuzzle = false;
            ResourceManager.PlayerData.LastBattleResult?.UnshownPrizeMoney?.Dispose();
        }
        if (MusicOf(id) is not SoundId.None and var music) home.PlayBgm(music);
        while (page.ShowsWhenReady && entered is { IsReady: false, HasFailedToLoad: false }) yield return null;
    }

    private IEnumerator<Wait?> CoChange(PageBase left, PageId id)
    {
        if (!HasTemplate(id))
        {
            yield return HomeScene.ShowNotAvailable(id.ToString());
            left.Selected = PageId.None;
            yield break;
        }
        var ahead = PageSetup.Of(id).SendEarlyRequest?.Invoke();
        transition!.Out(true);
        // Keeps the house's pictures, so that the player can return there without a pause. Reloads those of the next page if they have been freed.
        PreloadHousePictures();
        EngineBehaviour.PreloadPictures(pages.GetValueOrDefault(id)?.Node);
        SetAboveFooter(left, false);
        home.Tutorial.HideHighlightAndHeader();
        // Header and footer don't fade: they already become those of the next page. After a page in landscape they wait until the next page is shown.
        if (!Engine.ScreenManager.IsLandscape)
            home.HeaderFooter?.Show(PageSetup.Of(id).HeaderFooter ?? HeaderFooterContent.CreateWithBackButton());
        yield return Wait.Until(() => transition.IsOutCompleted);
        home.World.Assets.ReleaseUnused();
        while (left.IsPending) yield return null;
        if (reloads) Discard(CurrentId);
        reloads = false;
        yield return home.StartRoutine(CoEnterAndFadeIn(id, ahead));
    }

    /// <summary>Whether a change of pages has failed: the page to leave is still the current one, and still has a next page selected.</summary>
    private bool HasPageChangeFailed(PageBase left) => Current == left && left.HasSelectedNextPage;

    private IEnumerator<Wait?> CoEnterAndFadeIn(PageId id, object? about = null)
    {
        var left = Current!;
        yield return home.StartRoutine(CoEnter(id, about));
        if (HasPageChangeFailed(left))
        {
            Discard(id);
            yield break;
        }
        // The house is shown at once, instead of fading in the broken page first.
        if (id != PageId.Mansion && Current!.HasFailedToLoad) yield return home.StartRoutine(CoEnter(PageId.Mansion));
        transition!.In(true);
        SetAboveFooter(Current!, true);
        InputManager.RestartEarlyClickGuard();
        home.ShowHeaderFooter();
        yield return Wait.Until(() => transition.IsInCompleted);
        ReleaseUnusedPictures();
        home.ShowTutorialOrAnnouncements();
    }

    /// <summary>
    /// Sets whether those canvases of a page that belong above the footer are drawn there. While the page fades out they aren't, because they would
    /// shine through the fade.
    /// </summary>
    private static void SetAboveFooter(PageBase page, bool isUp)
    {
        foreach (var canvas in page.Node.GetAllInChildren<Canvas>(true))
            if (canvas.SortingOrder > FooterSortingOrder) canvas.OverridesSorting = isUp;
    }

    private static SoundId MusicOf(PageId id) =>
        id is PageId.BattleResult or PageId.BattleResultUnit && ResourceManager.PlayerData.LastBattleResult is { } battle
            ? battle.IsVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose
            : PageSetup.Of(id).Music is var own && own == SoundId.BGM_02_Main && PartyInfoPanel.IsPartyOn
                ? SoundId.BGM_12_PartyFloor
                : own;

    private PageBase? MakePage(PageId id, PageSetup page)
    {
        var made = ResourceManager.LoadAsset<Template>(page.ChooseTemplate?.Invoke() ?? page.Template)?.Instantiate(home.Node).Get<PageBase>();
        if (made is null) return null;
        pages[id] = made;
        EngineBehaviour.PreloadPictures(made.Node);
        return made;
    }

    private void PreloadHousePictures()
    {
        EngineBehaviour.PreloadPictures(pages.GetValueOrDefault(PageId.Mansion)?.Node);
        EngineBehaviour.PreloadPictures(MansionScene.Instance?.Node);
    }

    private void LeaveCurrent()
    {
        if (Current is not { } left) return;
        for (var above = left.CoveringPage; above is not null; above = above.CoveringPage) above.Node.Destroy();
        if (left.Exists() && !MustRecreate(left))
        {
            left.SetActive(false);
            left.RunSafely(left.Leave);
        }
        if (MustRecreate(left)) Discard(CurrentId);
    }

    /// <summary>Whether the page has to be created again for its next visit: because it asks for that, or has failed before it was ready.</summary>
    private static bool MustRecreate(PageBase page) => page.DiscardCache || page.HasFailedToLoad;

    private void Discard(PageId id)
    {
        if (pages.Remove(id, out var page)) page.Node.Destroy();
    }
}
