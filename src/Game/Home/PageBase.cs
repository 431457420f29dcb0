using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// A page of the house. It never changes pages itself: it sets Selected, and the home scene carries that out. Enabled runs at each visit,
/// Started only before the first.
/// </summary>
public abstract class PageBase : EngineBehaviour
{
    private HomeView? viewBelow;

    /// <summary>Its lists and pictures are there. Pages that the table marks are not shown before.</summary>
    public bool IsReady { get; protected set; }

    /// <summary>It has failed before there was anything to do on it: whoever sees it is led home.</summary>
    internal bool IsLost => HasFailed && !IsReady;

    /// <summary>The page that is wanted next.</summary>
    public PageId Selected { get; set; }

    /// <summary>Something is under way that nothing may cross: the doors of header and footer do nothing.</summary>
    public virtual bool IsBusy => false;

    /// <summary>Diamonds can be bought from here.</summary>
    public virtual bool SellsDiamonds => true;

    public bool IsSelected => Selected != PageId.None;

    /// <summary>The page from which the player came.</summary>
    public PageId Previous { get; internal set; }

    /// <summary>What it is about, as the page before it said: a hall, for example. Known from Started on.</summary>
    public object? About { get; internal set; }

    /// <summary>What the wanted page shall be about.</summary>
    internal object? SelectedAbout { get; private set; }

    /// <summary>What of header and footer it shows; none leaves that to the table of pages.</summary>
    public virtual HomeView? OwnFrame => null;

    /// <summary>Made anew at each visit.</summary>
    public bool DiscardCache { get; protected set; }

    /// <summary>Holds the change to another page, behind the fade.</summary>
    public bool IsPending { get; protected set; }

    /// <summary>A page that lies on this one for a while and hears the buttons in its place.</summary>
    public PageBase? Above { get => field.OrNull(); set; }

    /// <summary>The one in front of which nothing lies.</summary>
    internal PageBase Front => Above?.Front ?? this;

    /// <summary>Neither at work nor on its way out: it also hears header and footer.</summary>
    internal bool IsListening => HearsButtons;

    protected override bool HearsButtons => base.HearsButtons && !IsSelected;

    public virtual void SetActive(bool active)
    {
        Node.SetActive(active);
        if (active) (Selected, SelectedAbout) = (PageId.None, null);
    }

    /// <summary>Asks for another page.</summary>
    public void Select(PageId id, object about) => (Selected, SelectedAbout) = (id, about);

    /// <summary>Lays a page on this one. None when there is one already, or no such template.</summary>
    internal T? LayAbove<T>(string template) where T : PageBase
    {
        if (Above is not null
            || InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), Node.Parent)?.Get<T>() is not { } page)
            return null;
        (Above, page.viewBelow) = (page, HomeScene.Instance?.HeaderFooter?.View);
        // A finger that is still down has pressed something below it.
        World.Input.Cancel();
        InputManager.RestartClickGuard();
        return page;
    }

    /// <summary>Another page has taken its place.</summary>
    public virtual void Leave() { }

    /// <summary>A button of header or footer, or the back key. A page that wants another page after it hears no more.</summary>
    public virtual void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
    }

    /// <summary>The page has come in: the place for the help of the first visit.</summary>
    public virtual void OpenSpotTutorial() { }

    /// <summary>Header and footer become those of the page on which this one lay.</summary>
    protected void ShowViewBelow()
    {
        if (viewBelow is not null) HomeScene.Instance?.HeaderFooter?.Show(viewBelow);
    }
}
