using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Characters;

/// <summary>
/// The front of a house with a character at each window. Headings divide its floors into groups. Only the floors and headings near the view
/// are filled. As the player scrolls, pictures that are no longer needed are released from time to time.
/// </summary>
/// <param name="view">The view that the house is scrolled in.</param>
/// <param name="fill">Shows a character at a window.</param>
internal sealed class CharacterCatalogList(ScrollView view, Action<Node, UnitInfo> fill)
{
    public const int WindowsPerFloor = 4;

    private const float FloorHeight = 170, HeadingHeight = 85;
    private const int LedgePictureCount = 3;

    /// <summary>After this many rows have been removed from the view, pictures that are no longer used are released.</summary>
    private const int RowsPerPictureRelease = 8;

    private readonly Dictionary<int, Node> shownRowNodes = [];
    private readonly Stack<Node> unusedHeadings = [], unusedFloors = [];
    private Row[] allRows = [];
    private int rowsSincePictureRelease;

    /// <param name="Top">The distance from the upper edge of the list.</param>
    /// <param name="Heading">The text of a heading; null for a row of characters, which is drawn as a floor.</param>
    private sealed record Row(float Top, string? Heading, UnitInfo[] Units, bool IsNight, int Number)
    {
        public float Height => Heading is null ? FloorHeight : HeadingHeight;
    }

    /// <summary>Builds the list, which is drawn as the front of a house. Doesn't scroll to its top.</summary>
    /// <param name="groups">The text of each heading, and the characters below it.</param>
    /// <param name="isNight">Whether to draw a group as at night, to show that the player owns none of its characters.</param>
    public void Build(IEnumerable<(string Heading, UnitInfo[] Units)> groups, Predicate<UnitInfo[]> isNight)
    {
        foreach (var row in shownRowNodes.Keys.ToArray()) Recycle(row);
        var all = new List<Row>();
        var height = 0f;
        foreach (var (heading, units) in groups)
        {
            Add(new Row(height, heading, [], isNight(units), all.Count));
            foreach (var floor in units.Chunk(WindowsPerFloor)) Add(new Row(height, null, floor, isNight(units), all.Count));
        }
        allRows = [.. all];
        var rect = view.Content!.GetOrAddRect();
        rect.Size = rect.Size with { Y = height };
        UpdateVisibleRows();

        void Add(Row row)
        {
            all.Add(row);
            height += row.Height;
        }
    }

    /// <summary>Fills the floors and headings near the view again, in case the characters' data has changed.</summary>
    public void Refresh()
    {
        foreach (var (number, node) in shownRowNodes) FillRow(node, allRows[number]);
    }

    /// <summary>Shows the rows near the visible area, and puts away the others. Call it whenever the list was scrolled.</summary>
    public void UpdateVisibleRows()
    {
        var (top, height) = (view.Content!.GetOrAddRect().AnchoredPosition.Y, view.Node.GetOrAddRect().Size.Y);
        // Rows just outside the view are prepared, too.
        bool IsNear(Row row) => row.Top + row.Height > top - FloorHeight && row.Top < top + height + FloorHeight;
        foreach (var row in shownRowNodes.Keys.Where(row => !IsNear(allRows[row])).ToArray()) Recycle(row);
        var missing = Array.FindAll(allRows, row => !shownRowNodes.ContainsKey(row.Number) && IsNear(row));
        if (missing.Length == 0) return;
        foreach (var row in missing) shownRowNodes[row.Number] = ShowRow(row);
        // Hats reach over the edge of the floor above, so lower floors are drawn in front of higher ones.
        foreach (var (_, node) in shownRowNodes.OrderBy(static row => row.Key)) node.SetAsLastSibling();
        if (rowsSincePictureRelease < RowsPerPictureRelease) return;
        rowsSincePictureRelease = 0;
        HomeScene.Instance?.Pages.ReleaseUnusedPictures();
    }

    private Node ShowRow(Row row)
    {
        var template = row.Heading is null ? "CatalogFloor" : "CatalogHeading";
        var node = (row.Heading is null ? unusedFloors : unusedHeadings).TryPop(out var used)
            ? used
            : ResourceManager.LoadAsset<Template>(template)!.Instantiate(view.Content);
        node.SetActive(true);
        node.GetOrAddRect().AnchoredPosition = new Vector2(0, -row.Top);
        FillRow(node, row);
        return node;
    }

    private void FillRow(Node node, Row row)
    {
        node.ShowPart("Day", !row.IsNight);
        node.ShowPart("Night", row.IsNight);
        for (var ledge = 0; ledge < LedgePictureCount; ledge++)
            node.ShowPart($"Ledge/{ledge}", row.Number > 0 && allRows[row.Number - 1].Heading is null && row.Number % LedgePictureCount == ledge);
        if (row.Heading is { } heading)
        {
            foreach (var (sign, hangs) in ((string, bool)[])[("DaySign", !row.IsNight), ("NightSign", row.IsNight), ("Owl", row.IsNight)])
                node.ShowPart(sign, hangs);
            node.SetText(row.IsNight ? "NightSign" : "DaySign", heading);
            return;
        }
        node.ShowPart("Cock", row.Number == 1 && row.Units.Length == WindowsPerFloor);
        for (var place = 0; place < WindowsPerFloor; place++)
        {
            var window = node.FindByPath($"{place}")!;
            window.SetActive(place < row.Units.Length);
            if (place < row.Units.Length) fill(window, row.Units[place]);
        }
    }

    private void Recycle(int row)
    {
        if (!shownRowNodes.Remove(row, out var node)) return;
        node.SetActive(false);
        (allRows[row].Heading is null ? unusedFloors : unusedHeadings).Push(node);
        rowsSincePictureRelease++;
    }
}
