namespace Rokkaku.Game.Furniture;

/// <summary>The series of a page of furniture: its name, and the number in the names of its pictures. The page's first item decides.</summary>
internal static class FurniturePageStyle
{
    public static string GetSeriesName(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number in the names of the series' pictures, such as "series_paper_1".</summary>
    public static int GetPaperNumber(ItemInfo?[] page) => GetPaperNumber(Array.Find(page, static item => item is not null));

    public static int GetPaperNumber(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
