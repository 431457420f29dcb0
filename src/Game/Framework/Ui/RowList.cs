using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Shows data as the rows of a scrolled list (the widget List). It makes only as many rows as the view needs, and fills them with other items
/// while the player scrolls. Several rows stand side by side if there is space.
/// <code>
/// presents = new RowList&lt;Present&gt;(Node.FindDeep("List"), "PresentRow", (row, present) =&gt; row.SetText("Title", present.Name));
/// presents.Show(all);
/// </code>
/// </summary>
public sealed class RowList<T>
{
    private readonly ScrollView? view;
    private readonly LayoutGroup? layout;
    private readonly Template? template;
    private readonly Action<Node, T> fill;
    private readonly List<(Node Node, int Item)> rows = [];
    private readonly Dictionary<Enum, Vector2> scrollPositions = [];
    private Enum? openTab;
    private IReadOnlyList<T> items = [];
    private Vector2 size, step;
    private int columns = 1;

    public RowList(Node? list, string rowTemplate, Action<Node, T> fill)
    {
        this.fill = fill;
        view = list?.GetInChildren<ScrollView>(includeInactive: true);
        layout = view?.Content?.Get<LayoutGroup>();
        template = ResourceManager.LoadAsset<Template>(rowTemplate);
        layout?.IsOn = false;
        view?.Scrolled += PlaceRows;
    }

    public IReadOnlyList<T> Items => items;

    /// <summary>Shows these items. Call it again when they have changed.</summary>
    public void Show(IReadOnlyList<T> shown)
    {
        items = shown;
        if (view?.Content is not { } content || layout is null || template is null) return;
        if (rows.Count == 0) MakeFirstRow(content, layout);
        var lines = (items.Count + columns - 1) / columns;
        var rect = content.GetOrAddRect();
        rect.Size = rect.Size with { Y = Math.Max(0, layout.Padding.Y + layout.Padding.W + lines * step.Y - layout.Spacing.Y) };
        view.ShowBarIfNeeded();
        InvalidateRows();
        PlaceRows();
    }

    /// <summary>Shows the items of a tab, at the scroll position where the player left this tab.</summary>
    public void Show(IReadOnlyList<T> shown, Enum tab)
    {
        var isOpen = tab.Equals(openTab);
        if (openTab is not null && !isOpen) scrollPositions[openTab] = view?.NormalizedPosition ?? Vector2.One;
        openTab = tab;
        Show(shown);
        if (!isOpen) view?.NormalizedPosition = scrollPositions.GetValueOrDefault(tab, Vector2.One);
    }

    public void ScrollToTop()
    {
        scrollPositions.Clear();
        view?.NormalizedPosition = Vector2.One;
    }

    private void MakeFirstRow(Node content, LayoutGroup layout)
    {
        var first = template!.Instantiate(content);
        size = first.GetOrAddRect().Size;
        var room = content.GetOrAddRect().Size.X - layout.Padding.X - layout.Padding.Z;
        columns = Math.Max(1, (int)((room + layout.Spacing.X + 0.5f) / (size.X + layout.Spacing.X)));
        step = size + layout.Spacing;
        rows.Add((first, -1));
    }

    // The view can become higher while the list is shown, as when the player resizes the window.
    private void MakeMissingRows()
    {
        var lines = (int)(view!.Node.GetOrAddRect().Size.Y / step.Y) + 2;
        if (rows.Count >= lines * columns) return;
        while (rows.Count < lines * columns) rows.Add((template!.Instantiate(view.Content), -1));
        // With another number of rows, most items belong in other rows than before.
        InvalidateRows();
    }

    // The width can change when the scroll bar appears or disappears.
    private void UpdateRowWidth()
    {
        var room = view!.Content!.GetOrAddRect().Size.X - layout!.Padding.X - layout.Padding.Z;
        if (!layout.StretchesAcrossFlow || columns > 1 || size.X == room) return;
        size.X = room;
        InvalidateRows();
    }

    private void InvalidateRows()
    {
        for (var i = 0; i < rows.Count; i++) rows[i] = (rows[i].Node, -1);
    }

    private void PlaceRows()
    {
        if (rows.Count == 0) return;
        UpdateRowWidth();
        MakeMissingRows();
        var scrolled = view!.Content!.GetOrAddRect().AnchoredPosition.Y - layout!.Padding.Y;
        var first = Math.Max(0, (int)(scrolled / step.Y)) * columns;
        for (var i = first; i < first + rows.Count; i++) ShowItemInRow(i);
    }

    // An item keeps its row as long as it is in view.
    private void ShowItemInRow(int item)
    {
        var (row, shown) = rows[item % rows.Count];
        row.SetActive(item < items.Count);
        if (item >= items.Count || shown == item) return;
        rows[item % rows.Count] = (row, item);
        var rect = row.GetOrAddRect();
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        rect.SizeDelta = size;
        var at = new Vector2(layout!.Padding.X + item % columns * step.X, layout.Padding.Y + item / columns * step.Y);
        rect.AnchoredPosition = new Vector2(at.X + size.X * rect.Pivot.X, -at.Y - size.Y * (1 - rect.Pivot.Y));
        fill(row, items[item]);
    }
}
