namespace Rokkaku.Game.Furniture;

/// <summary>Tells to which series a page of furniture belongs.</summary>
internal static class SeriesNames
{
    public static string Of(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>Returns the number of the paper behind the items of a page.</summary>
    public static int PaperOf(ItemInfo?[] page) => PaperOf(Array.Find(page, static item => item is not null));

    public static int PaperOf(ItemInfo? item) => item?.SeriesPictureId ?? 1;
}
