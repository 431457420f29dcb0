/*
 * Checks the rules for exchanging points and reading birthdays, by calling the static methods of
 * the shop with small values and no world.
 */
using Rokkaku.Game.Shop.Points;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Tests.Shop;

public class ExchangeTests
{
    [Fact]
    public void ShopsOfEventsComeFirstAndOddMarblesLast()
    {
        M_EventShop[] shops = [Shop(9, 1), Shop(3, 0), Shop(5, 2), Shop(7, 1), Shop(1, 8)];
        // Category 1 comes first, sorted by id (7, 9), then category 0 and category 2. Shop 1 of
        // category 8 is left out.
        Assert.Equal([7, 9, 3, 5], PointListWindow.SortShops(shops).Select(static shop => shop.event_shop_id));
    }

    [Theory]
    [InlineData(1000, 300, 9999, 3)]
    [InlineData(1000, 300, 1, 1)]
    [InlineData(200, 300, 5, 0)]
    public void NobodyTakesMoreThanThePointsAndTheShopAllow(ulong held, int price, int left, int expected) =>
        Assert.Equal(expected, PointExchangeOffer.MaxPurchases(held, price, left));

    [Theory]
    [InlineData("20240229", true)]
    [InlineData("20230229", false)]
    [InlineData("20151301", false)]
    [InlineData("2015040", false)]
    public void ABirthdayIsADayThatExists(string digits, bool exists) => Assert.Equal(exists, Birthday.Read(digits) is not null);

    /// <summary>
    /// From 1 June 2006 to 1 June 2026 is 20 × 365 days plus 5 leap days, 7305. One day less means
    /// the birthday is tomorrow.
    /// </summary>
    [Theory]
    [InlineData(7305, 20)]
    [InlineData(7304, 19)]
    public void AgeIsCountedInDays(int days, int age)
    {
        var now = new DateTime(2026, 6, 1, 12, 0, 0);
        Assert.Equal(age, Birthday.AgeAt(now, now.Date.AddDays(-days)));
    }

    private static M_EventShop Shop(int id, int category) => new() { event_shop_id = id, event_shop_category_id = category };
}
