using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// A page of the house. To go to another page it sets Selected, and the home scene carries that out. OnEnabled runs at each visit,
/// OnStarted only at the first after the page was created.
/// </summary>
public abstract class PageBase : EngineBehaviour
{
    private HeaderFooterContent? previousHeaderFooter;

    /// <summary>
    /// Whether the page has reported that it can be shown. If the current page fails before that, the player is led back to the house.
    /// </summary>
    public bool IsReady { get; protected set; }

    /// <summary>Whether the page has failed and isn't ready.</summary>
    internal bool HasFailedToLoad => HasThrown && !IsReady;

    /// <summary>The page to go to next; None to stay.</summary>
    public PageId Selected { get; set; }

    /// <summary>Whether something runs that must not be interrupted. Header and footer then do nothing but call <see cref="OnClicked"/>.</summary>
    public virtual bool IsBusy => false;

    /// <summary>Whether this page lets the player buy diamonds with the header's plus button, and open the legal notice about sales.</summary>
    public virtual bool AllowsDiamondPurchase => true;

    public bool HasSelectedNextPage => Selected != PageId.None;

    /// <summary>The page from which the player came.</summary>
    public PageId Previous { get; internal set; }

    /// <summary>
    /// What the page is about, such as a hall, or the request that <see cref="PageSetup.SendEarlyRequest"/> has sent for it. A page that
    /// is kept for the next visit also keeps this value, unless that visit brings a new one. Not set yet in OnCreated and in the first OnEnabled.
    /// </summary>
    public object? Argument { get; internal set; }

    /// <summary>What <see cref="SelectNextPage"/> has set for the <see cref="Argument"/> of the next page; null for nothing.</summary>
    internal object? NextArgument { get; private set; }

    /// <summary>The header and footer that the page needs now; null for those in <see cref="PageSetup"/>.</summary>
    public virtual HeaderFooterContent? OwnHeaderFooter => null;

    /// <summary>Whether the page asks to be created again for its next visit.</summary>
    public bool DiscardCache { get; protected set; }

    /// <summary>Whether the next page has to wait until this page has finished its work.</summary>
    public bool IsPending { get; protected set; }

    /// <summary>The page that lies on this one at the moment; null for none. Presses of header and footer go to <see cref="Topmost"/>.</summary>
    public PageBase? CoveringPage { get => field.OrNull(); set; }

    /// <summary>The topmost of the pages that lie on this one, or the page itself.</summary>
    internal PageBase Topmost => CoveringPage?.Topmost ?? this;

    /// <summary>Whether the page accepts header and footer buttons: not during a blocking routine, nor once another page is selected.</summary>
    internal bool AcceptsHeaderFooterButtons => AcceptsButtons;

    protected override bool AcceptsButtons => base.AcceptsButtons && !HasSelectedNextPage;

    public virtual void SetActive(bool active)
    {
        Node.SetActive(active);
        if (active) (Selected, NextArgument) = (PageId.None, null);
    }

    /// <summary>Asks to go to another page, and sets the <see cref="Argument"/> of that page.</summary>
    public void SelectNextPage(PageId id, object about) => (Selected, NextArgument) = (id, about);

    /// <summary>Lays a page on this one. Returns null if there is one already, or if the template doesn't exist.</summary>
    internal T? OpenCoveringPage<T>(string template) where T : PageBase
    {
        if (CoveringPage is not null
            || InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), Node.Parent)?.Get<T>() is not { } page)
            return null;
        (CoveringPage, page.previousHeaderFooter) = (page, HomeScene.Instance?.HeaderFooter?.ShownContent);
        // A finger that is still down must not press anything on this page, which is covered now.
        World.Input.CancelAll();
        InputManager.RestartEarlyClickGuard();
        return page;
    }

    /// <summary>
    /// Called by <see cref="HomePages"/> when the player has left the page, if the page is kept for the next visit. Some pages that cover another one
    /// call it to close themselves.
    /// </summary>
    public virtual void Leave() { }

    /// <summary>
    /// Called when the player presses a button of header or footer, or the back key. No longer called once the page has asked to go to another page.
    /// </summary>
    public virtual void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
    }

    /// <summary>
    /// The place for what a page does once it is fully visible, such as opening the help of the first visit. <see cref="HomeScene"/> calls this, but
    /// not during the tutorial, nor for the page Mansion if the scene starts with that page. Pages that cover another one have to call this
    /// themselves; <see cref="RisingSheet"/> does so for all sheets.
    /// </summary>
    public virtual void OpenSpotTutorial() { }

    /// <summary>Shows the header and footer of the page below this one again.</summary>
    protected void RestorePreviousHeaderFooter()
    {
        if (previousHeaderFooter is not null) HomeScene.Instance?.HeaderFooter?.Show(previousHeaderFooter);
    }
}
