/*
 * Checks how FurniturePages lays out items on pages of five places, for the player's own
 * collection and for the shop, and which shop tab an item belongs to. Write turns pages into text,
 * with item numbers for filled places and an underscore for empty ones.
 */
using static Rokkaku.Rules.MasterData.Items.ItemCategory;

namespace Rokkaku.Rules.Tests.Collection;

public class FurniturePagesTests
{
    [Fact]
    public void EachSeriesHasAPlaceForEachCategoryAndWhateverElseThereIsBehindIt()
    {
        ItemInfo[] owned = [Item(1, 3, Wallpaper), Item(2, 3, Wall), Item(3, 5, Ceiling), Item(4, 3, Special), Item(5, 3, Wall)];
        // Items 1 and 2 take their categories' places in series 3. The second Wall and the Special
        // item go to a page behind, and series 5 starts a new one.
        Assert.Equal("1_2__ 54___ _3___", Write(FurniturePages.ArrangeBySeries(owned, 5)));
    }

    /// <summary>
    /// Five of five owned removes the series, but four of five leaves it whole. A series of only
    /// four stays even when all are owned.
    /// </summary>
    [Theory]
    [InlineData(7, 0, "12345 67___")]
    [InlineData(5, 5, "")]
    [InlineData(5, 4, "12345")]
    [InlineData(4, 4, "1234_")]
    public void ASeriesBeginsAPageAndGoesWhenItIsOwnedWhole(int count, int owned, string pages) =>
        Assert.Equal(pages, Write(FurniturePages.ArrangeForShop(
            Enumerable.Range(1, count).Reverse().Select(id => Item(id, 1, FloorL)), 5, item => item.ItemId <= owned)));

    /// <summary>
    /// Prices are points, silver and gold. An item that costs both points and silver lies on the
    /// silver tab only.
    /// </summary>
    [Theory]
    [InlineData(300, 0, 1, true, false)]
    [InlineData(300, 2, 0, false, true)]
    [InlineData(0, 0, 5, false, false)]
    public void WhatCostsOnlyGoldLiesOnNoCounter(int points, int silver, int gold, bool isForPoints, bool isForSilver)
    {
        var item = new ItemInfo { Price = [points, silver, gold] };
        Assert.Equal((isForPoints, isForSilver), (FurniturePages.IsOnShopTab(item, false), FurniturePages.IsOnShopTab(item, true)));
    }

    private static string Write(ItemInfo?[][] pages) =>
        string.Join(' ', pages.Select(static page => string.Concat(page.Select(static item => item?.ItemId.ToString() ?? "_"))));

    private static ItemInfo Item(int id, int series, ItemCategory category) => new() { ItemId = id, GroupId = series, CategoryType = category };
}
