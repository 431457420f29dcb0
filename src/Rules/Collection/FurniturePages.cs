using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Collection;

/// <summary>How furniture is laid out on pages. A page belongs to one series; free places are null.</summary>
public static class FurniturePages
{
    /// <summary>One page a series, with a place for each category; whatever else there is of the series has pages behind it.</summary>
    /// <param name="places">5 for the rooms of friends, 10 for halls.</param>
    public static ItemInfo?[][] Series(IEnumerable<ItemInfo> items, int places) =>
    [
        .. from series in items.GroupBy(static item => item.GroupId)
           let first = Page(series, places)
           let others = series.Except(first).OfType<ItemInfo>().OrderBy(PlaceOf).Chunk(places).Select(page => Fill(page, places))
           from page in Array.Exists(first, static item => item is not null) ? others.Prepend(first) : others
           select page,
    ];

    /// <summary>Pages of a shop. A series that fills one page and is owned whole has gone.</summary>
    public static ItemInfo?[][] Shop(IEnumerable<ItemInfo> items, int places, Predicate<ItemInfo> isOwned) =>
    [
        .. from item in items
           orderby item.GroupId, item.ItemId
           group item by item.GroupId into series
           where series.Count() != places || !series.All(item => isOwned(item))
           from page in series.Chunk(places)
           select Fill(page, places),
    ];

    /// <summary>Whether a thing lies on the counter for points or on the one for silver tickets. Without a price it isn't sold.</summary>
    public static bool IsSold(ItemInfo item, bool forSilver) =>
        item.Price is [var points, var silver, _] && (forSilver ? silver > 0 : points > 0 && silver == 0);

    private static ItemInfo?[] Page(IEnumerable<ItemInfo> series, int places)
    {
        var page = new ItemInfo?[places];
        foreach (var item in series)
            if (PlaceOf(item) is >= 0 and var place && place < places) page[place] ??= item;
        return page;
    }

    private static int PlaceOf(ItemInfo item) => item.IsPremium ? item.PremiumCate : (int)item.CategoryType;

    private static ItemInfo?[] Fill(ItemInfo[] items, int places) => [.. items, .. new ItemInfo?[places - items.Length]];
}
