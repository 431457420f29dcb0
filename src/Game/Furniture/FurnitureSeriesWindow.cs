namespace Rokkaku.Game.Furniture;

/// <summary>Lists the pages of a shop, or of the player's own furniture, with a banner for each. Closes with 1 if the player chooses one.</summary>
public sealed class FurnitureSeriesWindow : ModalWindow
{
    private ItemInfo?[][] pages = [];
    private int current;

    /// <summary>The index of the chosen page.</summary>
    public int ChosenPageIndex { get; private set; }

    public void Show(ItemInfo?[][] shown, int page) => (pages, current, ChosenPageIndex) = (shown, page, page);

    protected override void OnOpening()
    {
        var list = Node.FindDeep("List");
        new RowList<int>(list, "SeriesBanner", FillBanner).Show([.. Enumerable.Range(0, pages.Length)]);
        list?.GetInChildren<ScrollView>()?.NormalizedPosition = new Vector2(0, 1 - (float)current / pages.Length);
    }

    private void FillBanner(Node banner, int page)
    {
        banner.SetText("Label", FurniturePageSeries.GetSeriesName(pages[page]).Replace(' ', '\n'));
        banner.ShowPart("Here", page == current);
        banner.SetPicture("Strip", $"series_strip_{FurniturePageSeries.GetSeriesPictureId(pages[page])}");
        for (var place = 0; place < 5; place++) banner.SetPicture($"Thing{place}", pages[page].ElementAtOrDefault(place)?.IconName);
        BindButton(banner, () =>
        {
            ChosenPageIndex = page;
            Close(1);
        });
    }
}
