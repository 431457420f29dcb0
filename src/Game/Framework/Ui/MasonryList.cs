using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Shows a few things as cards of several sizes in a scrolled list (the widget List). Cards are packed like bricks: each lies below the earlier
/// ones in its columns, as high up as possible. If the list stretches its cards, they lie one below the other. For many things of one size use
/// RowList.
/// </summary>
/// <param name="list">The object with the widget List.</param>
/// <param name="look">Returns the name of the template for a thing. It also gets the thing's index.</param>
/// <param name="fill">Fills a card with its thing.</param>
public sealed class MasonryList<T>(Node? list, Func<T, int, string> look, Action<Node, T> fill)
{
    /// <summary>With 6 columns, a card can take a third, a half or two thirds of the width, or all of it.</summary>
    private const int ColumnCount = 6;

    private readonly float[] columnHeights = new float[ColumnCount];

    public void Show(IReadOnlyList<T> items)
    {
        if (list?.GetInChildren<ScrollView>(includeInactive: true) is not { Content: { } content } view
            || content.Get<LayoutGroup>() is not { } layout)
            return;
        layout.IsOn = false;
        foreach (var old in content.Children.ToArray()) old.Destroy();
        var cards = items
            .Select((item, i) => (Item: item, Node: ResourceManager.LoadAsset<Template>(look(item, i))?.Instantiate(content)))
            .Where(static card => card.Node is not null).ToArray();
        PlaceCards(content, layout, cards.Select(static card => card.Node!));
        // Places the cards once more, as showing or hiding the scroll bar can change the width of the list.
        view.ShowBarIfNeeded();
        PlaceCards(content, layout, cards.Select(static card => card.Node!));
        foreach (var (item, card) in cards) fill(card!, item);
    }

    private void PlaceCards(Node content, LayoutGroup layout, IEnumerable<Node> cards)
    {
        Array.Fill(columnHeights, layout.Padding.Y);
        foreach (var card in cards) PlaceCard(card.GetOrAddRect(), content.GetOrAddRect().Size.X - layout.Padding.X - layout.Padding.Z, layout);
        content.GetOrAddRect().Size = content.GetOrAddRect().Size with { Y = columnHeights.Max() - layout.Spacing.Y + layout.Padding.W };
    }

    private void PlaceCard(UiRect card, float room, LayoutGroup layout)
    {
        var size = layout.StretchesAcrossFlow ? card.Size with { X = room } : card.Size;
        var step = (room + layout.Spacing.X) / ColumnCount;
        var span = Math.Clamp((int)MathF.Round((size.X + layout.Spacing.X) / step), 1, ColumnCount);
        var place = Enumerable.Range(0, ColumnCount - span + 1).MinBy(at => GetFilledHeight(at, span));
        var at = new Vector2(layout.Padding.X + place * step, GetFilledHeight(place, span));
        card.AnchorMin = card.AnchorMax = new Vector2(0, 1);
        card.SizeDelta = size;
        card.AnchoredPosition = new Vector2(at.X + size.X * card.Pivot.X, -at.Y - size.Y * (1 - card.Pivot.Y));
        columnHeights.AsSpan(place, span).Fill(at.Y + size.Y + layout.Spacing.Y);
    }

    private float GetFilledHeight(int place, int span) => columnHeights.Skip(place).Take(span).Max();
}
