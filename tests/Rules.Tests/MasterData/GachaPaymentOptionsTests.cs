/*
 * Checks which two ways of paying a draw offers first, given its prices and the tickets owned;
 * each row writes the expected buttons as kind and amount.
 */
namespace Rokkaku.Rules.Tests.MasterData;

public class GachaPaymentOptionsTests
{
    /// <summary>
    /// Three tickets replace the single price of 300, while ten put both ticket buttons first. A
    /// draw without any other price shows both even when no ticket is owned.
    /// </summary>
    [Theory]
    [InlineData("sold for diamonds", 0, 300, 3000, 0, "Dia10 3000, Dia 300")]
    [InlineData("sold for coins", 0, 0, 0, 0, "Coin10 900, Coin 100", 100)]
    [InlineData("paid diamonds come first", 100, 150, 0, 0, "PaidDia 100, Dia 150")]
    [InlineData("tickets for one", 0, 300, 3000, 3, "Dia10 3000, Ticket 1")]
    [InlineData("tickets for one, beside paid diamonds", 100, 0, 0, 3, "Ticket 1, PaidDia 100")]
    [InlineData("tickets for ten", 0, 300, 3000, 10, "Ticket10 10, Ticket 1")]
    [InlineData("only tickets, too few for ten", 0, 0, 0, 1, "Ticket10 10, Ticket 1")]
    [InlineData("only tickets, and none there", 0, 0, 0, 0, "Ticket10 10, Ticket 1")]
    public void ButtonsOfferTenFirstAndTicketsBeforeMoney(string what, int paid, int one, int ten, int owned, string expected, int coins = 0)
    {
        var draw = new GachaInfo { PaidDia = paid, Dia = one, Dia10 = ten, Coin = coins, Coin10 = 9 * coins, Ticket1 = new(1010, 1, 10) };
        var ways = GachaPaymentOptions.Of(draw, id => id == 1010 ? owned : 0);
        Assert.True(expected == string.Join(", ", ways.Take(2).Select(way => $"{way.kind} {way.num}")), what);
    }
}
