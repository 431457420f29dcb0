/*
 * Checks how chosen boosts hold back their price from the balances that the player sees, while
 * replies from the server can replace those balances at any moment. Reply stands for such a reply,
 * and the constructor applies one before it makes the choice. The tests then mix toggles, changes
 * of currency and further replies, and compare the totals.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Client;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Tests.Battle.Pages;

public class ChosenBoostsTests
{
    private readonly PlayerData player;
    private readonly ChosenBoosts boosts;

    public ChosenBoostsTests()
    {
        Screens.Open();
        player = ResourceManager.PlayerData;
        Reply(diamonds: 5);
        boosts = new ChosenBoosts(player, [200, 100, 100, 101, 2, 1, 2, 3]);
    }

    private static void Reply(int diamonds) =>
        AppClient.AppSettings.Apply(new PlayerSnapshot { u_player = new() { coin = 300, free_dia = diamonds, boost_ticket_2 = 3 } });

    [Fact]
    public void TicketsStayUntilTheBattleBegins()
    {
        Assert.Equal(3, boosts.TicketsLeftOrPrice(1));
        Assert.True(boosts.Toggle(1));
        Assert.Equal((2, 3, 300), (boosts.TicketsLeftOrPrice(1), player.BoostTicket2, player.Coins));
    }

    [Fact]
    public void DiamondsThatAreBoughtMeanwhileAreCountedOnce()
    {
        boosts.SetCurrency(diamonds: true);
        Assert.True(boosts.Toggle(0));
        // The reply knows nothing of the chosen boost, so its 2 diamonds must still be held back:
        // 15 - 2 = 13.
        Reply(diamonds: 15);
        Assert.Equal(13, player.TotalDiamonds);
        boosts.Toggle(0);
        Assert.Equal(15, player.TotalDiamonds);
        boosts.Toggle(0);
        // The server has taken the price, and its reply has the new amount.
        Reply(diamonds: 13);
        // Until this call the price is still held back from the new amount, which would show 13 -
        // 2 = 11.
        boosts.StopHoldingBackPrices();
        Assert.Equal(13, player.TotalDiamonds);
    }

    [Fact]
    public void RemovedBoostsAreRefunded()
    {
        Assert.True(boosts.Toggle(0));
        Assert.False(boosts.Toggle(3));
        Assert.Equal([1, 0, 0, 0], boosts.BoostPaymentMethods);
        // The price is exactly what the player has left.
        Assert.True(boosts.Toggle(2));
        // Changing the currency drops the chosen boosts and gives back 200 + 100 coins.
        boosts.SetCurrency(diamonds: true);
        Assert.Equal(300, player.Coins);
        Assert.True(boosts.Toggle(0));
        Assert.Equal((3, 3), (boosts.BoostPaymentMethods[0], player.TotalDiamonds));
        boosts.SetForbidden(0, true);
        Assert.Equal((0, 5), (boosts.BoostPaymentMethods[0], player.TotalDiamonds));
    }
}
