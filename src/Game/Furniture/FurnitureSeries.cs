namespace Rokkaku.Game.Furniture;

/// <summary>Tells to which series a page of furniture belongs.</summary>
internal static class FurnitureSeries
{
    public static string GetSeriesName(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number of the paper behind the items of a page.</summary>
    public static int GetPaperNumber(ItemInfo?[] page) => GetPaperNumber(Array.Find(page, static item => item is not null));

    public static int GetPaperNumber(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
