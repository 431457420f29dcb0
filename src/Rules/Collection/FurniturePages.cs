namespace Rokkaku.Rules.Collection;

/// <summary>Arranges furniture on pages. All items of a page belong to one series; free places are null.</summary>
public static class FurniturePages
{
    /// <summary>
    /// Arranges each series on pages. On its first page, each place is for one category; items without a place there follow on further pages.
    /// A first page without items is left out.
    /// </summary>
    /// <param name="places">Places on a page: 5 for characters' rooms, 10 for halls and the common rooms of cottages.</param>
    public static ItemInfo?[][] ArrangeBySeries(IEnumerable<ItemInfo> items, int places) =>
    [
        .. from series in items.GroupBy(static item => item.GroupId)
           let first = MakeFirstPage(series, places)
           let others = series.Except(first).OfType<ItemInfo>().OrderBy(CategoryIndexOf).Chunk(places).Select(page => PadPage(page, places))
           from page in Array.Exists(first, static item => item is not null) ? others.Prepend(first) : others
           select page,
    ];

    /// <summary>Returns the pages of a shop. A series that fills exactly one page is left out once the player owns all of it.</summary>
    public static ItemInfo?[][] ArrangeForShop(IEnumerable<ItemInfo> items, int places, Predicate<ItemInfo> isOwned) =>
    [
        .. from item in items
           orderby item.GroupId, item.ItemId
           group item by item.GroupId into series
           where series.Count() != places || !series.All(item => isOwned(item))
           from page in series.Chunk(places)
           select PadPage(page, places),
    ];

    /// <summary>Whether a tab of the shop sells an item. What costs both points and silver tickets is only on the tab for silver tickets.</summary>
    /// <param name="forSilver">Whether it is the tab for silver tickets, instead of the one for points.</param>
    public static bool IsOnShopTab(ItemInfo item, bool forSilver) =>
        item.Price is [var points, var silver, _] && (forSilver ? silver > 0 : points > 0 && silver == 0);

    private static ItemInfo?[] MakeFirstPage(IEnumerable<ItemInfo> series, int places)
    {
        var page = new ItemInfo?[places];
        foreach (var item in series)
            if (CategoryIndexOf(item) is >= 0 and var place && place < places) page[place] ??= item;
        return page;
    }

    /// <summary>Returns the number of an item's category, 0 for wallpaper. Halls and cottages have categories of their own.</summary>
    public static int CategoryIndexOf(ItemInfo item) => item.IsPremium ? item.PremiumCate : (int)item.CategoryType;

    private static ItemInfo?[] PadPage(ItemInfo[] items, int places) => [.. items, .. new ItemInfo?[places - items.Length]];
}
