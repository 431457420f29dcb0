namespace Rokkaku.Game.Furniture;

/// <summary>The name of a page of furniture, and the number of its background picture. Both come from the series of the page's first item.</summary>
internal static class FurniturePageStyle
{
    public static string GetSeriesName(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number of a page's paper, as in the picture "series_paper_1".</summary>
    public static int GetPaperNumber(ItemInfo?[] page) => GetPaperNumber(Array.Find(page, static item => item is not null));

    public static int GetPaperNumber(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
