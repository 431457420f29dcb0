using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows things on pages that lie side by side and are turned by finger or by arrows. At most two of the pages exist at a time. The component
/// that uses the grid must call Update in each frame.
/// </summary>
public sealed class PagedGrid<T>(Node view, string entryTemplate, int columns, int rows, Vector2 pitch, Action<Node, T> fill)
{
    private readonly Dictionary<int, Node> shownPages = [];
    private IReadOnlyList<T> allItems = [];
    private FlickCtl? flickController;
    private Node? dragArea, pageParent;
    private int pageIndex;

    /// <summary>The buttons for the previous and the next page. Each is hidden when there is no such page.</summary>
    public (ButtonEx? Previous, ButtonEx? Next) Arrows
    {
        get;
        set
        {
            field = value;
            value.Previous?.onLongPress = () => TurnPages(-1);
            value.Next?.onLongPress = () => TurnPages(1);
        }
    }

    public PageDots? Dots { get; set; }

    public float ItemScale { get; init; } = 1;

    /// <summary>Returns whether the pages can't be turned now, for example because the player is dragging something else.</summary>
    public Func<bool> IsLocked { get; set; } = static () => false;

    public bool IsDragged => flickController is { IsMoved: true };

    private int PerPage => columns * rows;

    private int PageCount => (allItems.Count + PerPage - 1) / PerPage;

    private float PageWidth => view.GetOrAddRect().Size.X;

    /// <summary>Replaces all entries, and opens the first page.</summary>
    public void Show(IReadOnlyList<T> all)
    {
        allItems = all;
        dragArea?.Destroy();
        shownPages.Clear();
        dragArea = new Node("Pages", view);
        dragArea.GetOrAddRect().Size = view.GetOrAddRect().Size;
        dragArea.GetOrAddRect().AnchoredPosition = Vector2.Zero;
        dragArea.Add<TouchArea>();
        pageParent = new Node("Row", dragArea);
        pageParent.GetOrAddRect();
        flickController = new FlickCtl(Engine.UiCamera!, Math.Max(PageCount, 1), PageWidth) { DragArea = dragArea };
        pageIndex = 0;
        UpdateVisiblePages();
    }

    /// <summary>Fills the visible entries again, in case what they show has changed.</summary>
    public void Refresh()
    {
        foreach (var (number, sheet) in shownPages)
            foreach (var (place, entry) in sheet.Children.Index()) fill(entry, allItems[(number * PerPage) + place]);
    }

    public void Update()
    {
        if (flickController is null) return;
        if (IsLocked()) flickController.Cancel();
        if (flickController.Update()) ShowCurrentPage();
        // A drag that turns the pages must not click the entry under the finger.
        if (IsDragged)
            foreach (var button in dragArea!.GetAllInChildren<ButtonBase>()) button.ClearClickReserve();
    }

    private void TurnPages(int step)
    {
        if (IsLocked() || pageIndex + step < 0 || pageIndex + step >= PageCount) return;
        flickController!.ChangeCurrentPage(pageIndex + step, false);
        ShowCurrentPage();
    }

    private void ShowCurrentPage()
    {
        if (flickController!.CurrentPage != pageIndex) AudioManager.Instance.PlaySound(SoundId.SE_0090_SlideUI, false, 0, 0);
        pageIndex = flickController.CurrentPage;
        pageParent!.LocalPosition = flickController.Offset;
        UpdateVisiblePages();
    }

    private void UpdateVisiblePages()
    {
        // While the pages slide, parts of two are in view.
        var position = pageIndex - flickController!.CurrentXOdd / PageWidth;
        int[] wanted = [(int)MathF.Floor(position), (int)MathF.Ceiling(position)];
        foreach (var (number, old) in shownPages.Where(pair => !wanted.Contains(pair.Key)).ToArray())
        {
            shownPages.Remove(number);
            old.Destroy();
        }
        foreach (var number in wanted)
            if (number >= 0 && number < PageCount && !shownPages.ContainsKey(number)) shownPages[number] = MakePage(number);
        Dots?.Show(pageIndex, PageCount > 1 ? PageCount : 0);
        Arrows.Previous?.Node.SetActive(pageIndex > 0);
        Arrows.Next?.Node.SetActive(pageIndex < PageCount - 1);
    }

    private Node MakePage(int number)
    {
        var sheet = new Node($"{number}", pageParent) { LocalPosition = new Vector3(number * PageWidth, 0, 0) };
        sheet.GetOrAddRect();
        sheet.LocalScale = new Vector3(ItemScale, ItemScale, 1);
        foreach (var (place, item) in allItems.Skip(number * PerPage).Take(PerPage).Index())
        {
            var entry = ResourceManager.LoadAsset<Template>(entryTemplate)!.Instantiate(sheet);
            entry.LocalPosition = new Vector3(
                (place % columns - ((columns - 1) / 2f)) * pitch.X, (((rows - 1) / 2f) - (place / columns)) * pitch.Y, 0) / ItemScale;
            fill(entry, item);
        }
        return sheet;
    }
}
