using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Characters;

/// <summary>
/// The front of a house with headings, and below them floors with a character at each window. Only the parts near the view exist;
/// the pictures of the others are released.
/// </summary>
/// <param name="view">The view that the house is scrolled in.</param>
/// <param name="fill">Shows a character at a window.</param>
internal sealed class CharacterHouseList(ScrollView view, Action<Node, UnitInfo> fill)
{
    public const int WindowsAFloor = 4;

    private const float FloorHeight = 170, HeadingHeight = 85;
    private const int LedgeCount = 3;

    /// <summary>The number of floors and headings that have to leave the view before unused pictures are released.</summary>
    private const int PartsUntilRelease = 8;

    private readonly Dictionary<int, Node> shown = [];
    private readonly Stack<Node> headings = [], floors = [];
    private Part[] parts = [];
    private int removedParts;

    /// <param name="Top">The distance from the upper edge of the house.</param>
    /// <param name="Heading">The text of a heading; null for a floor.</param>
    private sealed record Part(float Top, string? Heading, UnitInfo[] Units, bool IsNight, int Number)
    {
        public float Height => Heading is null ? FloorHeight : HeadingHeight;
    }

    /// <summary>Builds the house again, and keeps its scroll position.</summary>
    /// <param name="groups">The text of each heading, and the characters below it.</param>
    /// <param name="isNight">Whether a group is shown by night, because nobody in it has moved in.</param>
    public void Build(IEnumerable<(string Heading, UnitInfo[] Units)> groups, Predicate<UnitInfo[]> isNight)
    {
        foreach (var part in shown.Keys.ToArray()) Recycle(part);
        var all = new List<Part>();
        var height = 0f;
        foreach (var (heading, units) in groups)
        {
            Add(new Part(height, heading, [], isNight(units), all.Count));
            foreach (var floor in units.Chunk(WindowsAFloor)) Add(new Part(height, null, floor, isNight(units), all.Count));
        }
        parts = [.. all];
        var rect = view.Content!.GetOrAddRect();
        rect.Size = rect.Size with { Y = height };
        ShowNearby();

        void Add(Part part)
        {
            all.Add(part);
            height += part.Height;
        }
    }

    /// <summary>Fills the existing floors and headings again, because the characters' data has changed.</summary>
    public void Refresh()
    {
        foreach (var (number, node) in shown) FillPart(node, parts[number]);
    }

    /// <summary>Creates the floors and headings near the view, and puts away the others. To be called whenever the house was scrolled.</summary>
    public void ShowNearby()
    {
        var (top, height) = (view.Content!.GetOrAddRect().AnchoredPosition.Y, view.Node.GetOrAddRect().Size.Y);
        // Parts just outside the view are prepared, too.
        bool IsNear(Part part) => part.Top + part.Height > top - FloorHeight && part.Top < top + height + FloorHeight;
        foreach (var part in shown.Keys.Where(part => !IsNear(parts[part])).ToArray()) Recycle(part);
        var missing = Array.FindAll(parts, part => !shown.ContainsKey(part.Number) && IsNear(part));
        if (missing.Length == 0) return;
        foreach (var part in missing) shown[part.Number] = TakeNode(part);
        // Hats reach over the edge of the floor above, so lower floors are drawn in front of higher ones.
        foreach (var (_, node) in shown.OrderBy(static part => part.Key)) node.SetAsLastSibling();
        if (removedParts < PartsUntilRelease) return;
        removedParts = 0;
        World.Current.Assets.ReleaseUnused();
    }

    private Node TakeNode(Part part)
    {
        var template = part.Heading is null ? "CatalogFloor" : "CatalogHeading";
        var node = (part.Heading is null ? floors : headings).TryPop(out var used)
            ? used
            : ResourceManager.LoadAsset<Template>(template)!.Instantiate(view.Content);
        node.SetActive(true);
        node.GetOrAddRect().AnchoredPosition = new Vector2(0, -part.Top);
        FillPart(node, part);
        return node;
    }

    private void FillPart(Node node, Part part)
    {
        node.Show("Day", !part.IsNight);
        node.Show("Night", part.IsNight);
        for (var ledge = 0; ledge < LedgeCount; ledge++)
            node.Show($"Ledge/{ledge}", part.Number > 0 && parts[part.Number - 1].Heading is null && part.Number % LedgeCount == ledge);
        if (part.Heading is { } heading)
        {
            foreach (var (sign, hangs) in ((string, bool)[])[("DaySign", !part.IsNight), ("NightSign", part.IsNight), ("Owl", part.IsNight)])
                node.Show(sign, hangs);
            node.SetText(part.IsNight ? "NightSign" : "DaySign", heading);
            return;
        }
        node.Show("Cock", part.Number == 1 && part.Units.Length == WindowsAFloor);
        for (var place = 0; place < WindowsAFloor; place++)
        {
            var window = node.Find($"{place}")!;
            window.SetActive(place < part.Units.Length);
            if (place < part.Units.Length) fill(window, part.Units[place]);
        }
    }

    private void Recycle(int part)
    {
        if (!shown.Remove(part, out var node)) return;
        node.SetActive(false);
        (parts[part].Heading is null ? floors : headings).Push(node);
        removedParts++;
    }
}
