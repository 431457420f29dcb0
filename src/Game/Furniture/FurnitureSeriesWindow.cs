namespace Rokkaku.Game.Furniture;

/// <summary>All pages of a shelf or shop, a banner each. Closes with 1 when one was chosen.</summary>
public sealed class FurnitureSeriesWindow : ModalWindow
{
    private ItemInfo?[][] pages = [];
    private int current;

    /// <summary>The number of its page.</summary>
    public int Chosen { get; private set; }

    public void Show(ItemInfo?[][] shown, int page) => (pages, current, Chosen) = (shown, page, page);

    protected override void Enter()
    {
        var list = Node.FindDeep("List");
        new RowList<int>(list, "SeriesBanner", Fill).Show([.. Enumerable.Range(0, pages.Length)]);
        list?.GetInChildren<ScrollView>()?.NormalizedPosition = new Vector2(0, 1 - (float)current / pages.Length);
    }

    private void Fill(Node banner, int page)
    {
        banner.SetText("Label", SeriesNames.Of(pages[page]).Replace(' ', '\n'));
        banner.Show("Here", page == current);
        banner.SetPicture("Strip", $"series_strip_{SeriesNames.PaperOf(pages[page])}");
        for (var place = 0; place < 5; place++) banner.SetPicture($"Thing{place}", pages[page].ElementAtOrDefault(place)?.IconName);
        Bind(banner, () =>
        {
            Chosen = page;
            Close(1);
        });
    }
}
