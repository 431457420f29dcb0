using Rokkaku.Game.Characters;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Furniture;

/// <summary>Shows pages side by side. The player turns them with a finger, the arrows or the bar. Only visible pages exist.</summary>
public sealed class SwipePages : EngineBehaviour
{
    private const float Width = 640;

    public Node? PageParent, PreviousButton, NextButton;
    public Slider? ScrollBar;

    private readonly Dictionary<int, Node> pages = [];
    private FlickCtl? flickController;
    private Template? template;
    private Action<Node, int> fillPage = (_, _) => { };
    private int count;

    /// <summary>Raised when the player turns to another page.</summary>
    public event Action? Turned;

    public int PageIndex { get; private set; }

    /// <summary>Whether the finger has moved the pages, so that lifting it isn't a tap on an item.</summary>
    public bool IsDragged => flickController is { IsMoved: true };

    /// <param name="template">The template of a page.</param>
    /// <param name="count">The number of pages.</param>
    /// <param name="fillPage">Fills a page, given its node and its index. Called when a page becomes visible, and by <see cref="Refresh"/>.</param>
    /// <param name="hasBar">Whether a bar shows the position among several pages.</param>
    public void SetPages(Template? template, int count, Action<Node, int> fillPage, bool hasBar = true)
    {
        (this.template, this.count, this.fillPage, PageIndex) = (template, count, fillPage, 0);
        Clear();
        flickController = new FlickCtl(Engine.UiCamera!, count, Width, [Node]) { DragArea = PageParent!.Parent, DisableFlick = count < 2 };
        ScrollBar?.Node.SetActive(hasBar && count > 1);
        ScrollBar?.HandleLengthFraction = Math.Max(0.04f, 1f / Math.Max(count, 1));
        ShowPagesInView();
    }

    /// <summary>Fills the visible pages again.</summary>
    public void Refresh()
    {
        foreach (var (page, node) in pages) fillPage(node, page);
    }

    public void TurnToPage(int page)
    {
        if (page == PageIndex || page < 0 || page >= count) return;
        flickController?.ChangeCurrentPage(page, false);
        SetCurrentPage(page);
    }

    /// <summary>Lets the player choose a page from a list, and turns to it.</summary>
    /// <param name="items">What lies on each page.</param>
    public IEnumerator<Wait?> CoChooseSeries(ItemInfo?[][] items)
    {
        var window = Windows.Open<FurnitureSeriesWindow>(w => w.Show(items, PageIndex));
        yield return window;
        if (window.Answer == 1) TurnToPage(window.Window!.ChosenPageIndex);
    }

    protected override void OnCreated()
    {
        foreach (var (arrow, step) in ((Node?, int)[])[(PreviousButton, -1), (NextButton, 1)])
            arrow?.GetOrAdd<ButtonEx>().onLongPress = () => TurnToPage(PageIndex + step);
        ScrollBar?.Released += FollowBar;
    }

    protected override void Update()
    {
        if (flickController is null || !flickController.Update()) return;
        if (flickController.CurrentPage != PageIndex) SetCurrentPage(flickController.CurrentPage);
        ShowPagesInView();
    }

    /// <summary>Goes to the page to which the player has moved the bar.</summary>
    private void FollowBar()
    {
        TurnToPage((int)MathF.Round(ScrollBar!.NormalizedValue * (count - 1)));
        ShowPagesInView();
    }

    private void SetCurrentPage(int page)
    {
        PageIndex = page;
        PlaySound(SoundId.SE_0090_SlideUI);
        ShowPagesInView();
        Turned?.Invoke();
    }

    private void ShowPagesInView()
    {
        PageParent?.GetOrAddRect().AnchoredPosition = new Vector2(flickController!.Offset.X, 0);
        PreviousButton?.SetActive(PageIndex > 0);
        NextButton?.SetActive(PageIndex < count - 1);
        if (count > 1) ScrollBar?.NormalizedValue = Math.Clamp(-flickController!.Offset.X / (Width * (count - 1)), 0, 1);
        var seen = -flickController!.Offset.X / Width;
        foreach (var gone in pages.Keys.Where(page => MathF.Abs(page - seen) >= 1).ToArray()) Remove(gone);
        for (var page = (int)MathF.Floor(seen); page <= MathF.Ceiling(seen); page++)
            if (page >= 0 && page < count && !pages.ContainsKey(page)) AddPage(page);
    }

    private void AddPage(int page)
    {
        if (InstantiateTemplate(template, PageParent) is not { } node) return;
        node.GetOrAddRect().AnchoredPosition = new Vector2(Width * page, 0);
        pages[page] = node;
        fillPage(node, page);
    }

    private void Remove(int page)
    {
        if (pages.Remove(page, out var node)) node.DestroyNow();
    }

    private void Clear()
    {
        foreach (var page in pages.Keys.ToArray()) Remove(page);
    }
}
