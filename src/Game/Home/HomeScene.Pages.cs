/*
 * Switches between the pages of the house, hiding the swap behind a transition. RegisterNextPage
 * only notes a wish on the current page; CoServePages looks for it each frame and runs CoChange to
 * its end before it looks again. CoChange plays the transition out, lets CoEnter swap the pages,
 * and plays it in. Pages stay in a dictionary by id, hidden while another is shown, until Discard
 * destroys them.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>One page at a time. Pages are made when they are first wanted and kept.</summary>
public sealed partial class HomeScene
{
    private readonly Dictionary<PageId, PageBase> pages = [];
    private TransitionCtl? transition;
    private HomeFrame? frame;
    private Node? paper;
    private bool reloads, isChanging;

    public HomeFrame? Frame => frame.OrNull();

    public PageBase? Current { get; private set; }

    public PageId CurrentId { get; private set; }

    /// <summary>Another sheet over the whole house: 0 takes it away, and there are two.</summary>
    public void ChangePaper(int n)
    {
        // Other numbers leave the present sheet as it is. For 2, the template is "paper_test02".
        if (n is < 0 or > 2) return;
        paper?.Destroy();
        paper = n > 0 ? InstantiateTemplate(ResourceManager.LoadAsset<Template>($"paper_test0{n}"), Node) : null;
    }

    /// <param name="reload">Makes the current page anew.</param>
    public void RegisterNextPage(PageId id, bool reload = false)
    {
        Current?.Selected = id;
        reloads = reload;
    }

    /// <summary>Follows the wishes of the pages, for as long as the scene lasts.</summary>
    private IEnumerator<Wait?> CoServePages()
    {
        while (true)
        {
            yield return null;
            isChanging = Current is { IsSelected: true };
            if (isChanging) yield return StartRoutine(CoChange(Current!, Current!.Selected));
        }
    }

    private IEnumerator<Wait?> CoChange(PageBase left, PageId id)
    {
        // Checked before the transition starts, so the present page stays in view behind the
        // notice. Clearing Selected keeps CoServePages from taking up the same wish again.
        if (!Exists(id))
        {
            yield return TellNotYet(id.ToString());
            left.Selected = PageId.None;
            yield break;
        }
        HomePage.Of(id).AskAhead?.Invoke();
        transition!.Out(true);
        Tutorial?.Point(null);
        if (Tutorial is not null) frame?.Held = HomeView.None;
        frame?.Show(HomeView.None);
        yield return Wait.Until(() => transition.IsOutCompleted);
        World.Assets.ReleaseUnused();
        while (left.IsPending) yield return null;
        // Has to come before CoEnter, which would otherwise find the old page in the dictionary
        // and show it again.
        if (reloads) Discard(CurrentId);
        reloads = false;
        yield return StartRoutine(CoEnter(id));
        transition.In(true);
        ShowFrame();
        yield return Wait.Until(() => transition.IsInCompleted);
        World.Assets.ReleaseUnused();
        if (Tutorial is { } teacher)
        {
            // Not waited for, so CoServePages goes on and can follow the page changes that the
            // lesson itself registers.
            StartRoutine(CoGoOnTeaching(teacher));
            yield break;
        }
        Current!.OpenSpotTutorial();
        if (id == PageId.Mansion) StartRoutine(homecoming.CoTell(false));
    }

    private void ShowFrame() => frame?.Show(Current!.OwnFrame ?? HomePage.Of(CurrentId).View ?? HomeView.Page());

    /// <summary>Pages that nobody has built yet answer with a notice.</summary>
    internal static bool Exists(PageId id) => ResourceManager.LoadAsset<Template>(HomePage.Of(id).Template) is not null;

    private IEnumerator<Wait?> CoEnter(PageId id)
    {
        var page = HomePage.Of(id);
        // The new page is made before the old one is left. If that fails, Current and CurrentId
        // stay as they were.
        var entered = pages.GetValueOrDefault(id) ?? Make(id, page);
        if (entered is null) yield break;
        entered.About = Current?.SelectedAbout ?? entered.About;
        // Needs the old Current and CurrentId, so it runs before they are replaced below.
        LeaveCurrent();
        entered.SetActive(true);
        (entered.Previous, Current, CurrentId) = (CurrentId, entered, id);
        // Whoever is home has left the battle, and hears of a new day.
        if (id == PageId.Mansion) WebApiManager.Session.IsInPuzzle = false;
        if (MusicOf(id) is not SoundId.None and var music) PlayBgm(music);
        while (page.Waits && !entered.IsReady) yield return null;
    }

    /// <summary>The music of the page; while there is a party it is heard in the whole house.</summary>
    public void PlayCurrentBGM() => PlayBgm(MusicOf(CurrentId));

    /// <summary>
    /// A battle result page plays the music for victory or defeat, if a result is stored. Elsewhere
    /// an open party replaces only BGM_02_Main; a page with other music keeps its own.
    /// </summary>
    private static SoundId MusicOf(PageId id) => id is PageId.BattleResult or PageId.BattleResultUnit && ResourceManager.PlayerData.LastBattleResult is { } battle
        ? battle.IsVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose
        : HomePage.Of(id).Music is var own && own == SoundId.BGM_02_Main && AppClient.AppSettings.CurrentParty.IsOpen ? SoundId.BGM_12_PartyFloor : own;

    private PageBase? Make(PageId id, HomePage page)
    {
        // Look can choose another template for the same page; if it gives null, the usual one is
        // used.
        var made = InstantiateTemplate(ResourceManager.LoadAsset<Template>(page.Look?.Invoke() ?? page.Template), Node)?.Get<PageBase>();
        if (made is null) return null;
        PreparePictures(made.Node);
        return pages[id] = made;
    }

    private void LeaveCurrent()
    {
        if (Current is not { } left) return;
        if (left.DiscardCache) Discard(CurrentId);
        else if (left.Exists())
        {
            left.SetActive(false);
            left.Leave();
        }
    }

    private void Discard(PageId id)
    {
        if (pages.Remove(id, out var page)) page.Node.Destroy();
    }
}
