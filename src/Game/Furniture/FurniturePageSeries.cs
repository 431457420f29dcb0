namespace Rokkaku.Game.Furniture;

/// <summary>Describes the series that a page of furniture shows. It is the series of the page's first item.</summary>
internal static class FurniturePageSeries
{
    public static string GetSeriesName(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number in the names of the series' pictures, such as "series_paper_1".</summary>
    public static int GetSeriesPictureId(ItemInfo?[] page) => GetSeriesPictureId(Array.Find(page, static item => item is not null));

    public static int GetSeriesPictureId(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
