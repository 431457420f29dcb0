using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Characters;

/// <summary>
/// The front of a house that is as high as it must be: headings, and floors with windows below them. Only what can be seen is there; what was
/// scrolled away gives its memory back.
/// </summary>
/// <param name="view">Where it is seen.</param>
/// <param name="fill">Shows somebody at a window.</param>
internal sealed class HouseFront(ScrollView view, Action<Node, UnitInfo> fill)
{
    public const int WindowsAFloor = 4;

    private const float FloorHeight = 170, HeadingHeight = 85;
    private const int Ledges = 3;

    /// <summary>So many parts leave the view before their pictures are let go.</summary>
    private const int Patience = 8;

    private readonly Dictionary<int, Node> shown = [];
    private readonly Stack<Node> headings = [], floors = [];
    private Part[] parts = [];
    private int left;

    /// <param name="Top">Below the upper edge of the house.</param>
    /// <param name="Heading">None for a floor.</param>
    private sealed record Part(float Top, string? Heading, UnitInfo[] Units, bool IsNight, int Number)
    {
        public float Height => Heading is null ? FloorHeight : HeadingHeight;
    }

    /// <summary>Builds it anew; it stays as far scrolled as it was.</summary>
    /// <param name="groups">With their headings, as texts.</param>
    /// <param name="isNight">For groups of whom nobody has moved in.</param>
    public void Build(IEnumerable<(string Heading, UnitInfo[] Units)> groups, Predicate<UnitInfo[]> isNight)
    {
        foreach (var part in shown.Keys.ToArray()) PutAway(part);
        var all = new List<Part>();
        var height = 0f;
        foreach (var (heading, units) in groups)
        {
            Add(new Part(height, heading, [], isNight(units), all.Count));
            foreach (var floor in units.Chunk(WindowsAFloor)) Add(new Part(height, null, floor, isNight(units), all.Count));
        }
        parts = [.. all];
        var rect = view.Content!.UseRect();
        rect.Size = rect.Size with { Y = height };
        Place();

        void Add(Part part)
        {
            all.Add(part);
            height += part.Height;
        }
    }

    /// <summary>What is known of them has changed.</summary>
    public void Refresh()
    {
        foreach (var (number, node) in shown) Fill(node, parts[number]);
    }

    /// <summary>To be called whenever the house has moved.</summary>
    public void Place()
    {
        var (top, height) = (view.Content!.UseRect().AnchoredPosition.Y, view.Node.UseRect().Size.Y);
        // Those next to the view are prepared.
        bool IsNear(Part part) => part.Top + part.Height > top - FloorHeight && part.Top < top + height + FloorHeight;
        foreach (var part in shown.Keys.Where(part => !IsNear(parts[part])).ToArray()) PutAway(part);
        var missing = Array.FindAll(parts, part => !shown.ContainsKey(part.Number) && IsNear(part));
        if (missing.Length == 0) return;
        foreach (var part in missing) shown[part.Number] = Take(part);
        // Hats reach over the edge of the floor above.
        foreach (var (_, node) in shown.OrderBy(static part => part.Key)) node.SetAsLastSibling();
        if (left < Patience) return;
        left = 0;
        World.Current.Assets.ReleaseUnused();
    }

    private Node Take(Part part)
    {
        var template = part.Heading is null ? "CatalogFloor" : "CatalogHeading";
        var node = (part.Heading is null ? floors : headings).TryPop(out var used)
            ? used
            : ResourceManager.LoadAsset<Template>(template)!.Instantiate(view.Content);
        node.SetActive(true);
        node.UseRect().AnchoredPosition = new Vector2(0, -part.Top);
        Fill(node, part);
        return node;
    }

    private void Fill(Node node, Part part)
    {
        node.Show("Day", !part.IsNight);
        node.Show("Night", part.IsNight);
        for (var ledge = 0; ledge < Ledges; ledge++)
            node.Show($"Ledge/{ledge}", part.Number > 0 && parts[part.Number - 1].Heading is null && part.Number % Ledges == ledge);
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

    private void PutAway(int part)
    {
        if (!shown.Remove(part, out var node)) return;
        node.SetActive(false);
        (parts[part].Heading is null ? floors : headings).Push(node);
        left++;
    }
}
