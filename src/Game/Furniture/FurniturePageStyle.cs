namespace Rokkaku.Game.Furniture;

/// <summary>The name and the paper of a page of furniture, which come from the series of its items.</summary>
internal static class FurniturePageStyle
{
    public static string GetSeriesName(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number of the paper behind the items of a page.</summary>
    public static int GetPaperNumber(ItemInfo?[] page) => GetPaperNumber(Array.Find(page, static item => item is not null));

    public static int GetPaperNumber(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
