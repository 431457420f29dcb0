/*
 * Checks how a choice of boosts moves coins, diamonds and tickets. The constructor sets the
 * balances and prices for each test, and the tests then toggle, pay and lock boosts, reading the
 * balances after each step.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Progress;
using Xunit;

namespace Rokkaku.Game.Tests.Battle.Pages;

public class BoostChoiceTests
{
    private readonly PlayerData player;
    private readonly BoostChoice boosts;

    public BoostChoiceTests()
    {
        Screens.Open();
        player = ResourceManager.PlayerData;
        (player.Coins, player.Diamonds, player.BoostTicket2) = (300, 5, 3);
        // The first four numbers are prices in coins and the last four in diamonds, so boost 0
        // costs 200 coins or 2 diamonds.
        boosts = new BoostChoice(player, [200, 100, 150, 101, 2, 1, 2, 3]);
    }

    [Fact]
    public void TicketsAreTakenOnlyWhenTheBattleBegins()
    {
        Assert.Equal(3, boosts.NumberOf(1));
        Assert.True(boosts.Toggle(1));
        Assert.Equal((2, 3, 300), (boosts.NumberOf(1), player.BoostTicket2, player.Coins));
        boosts.UseTickets();
        Assert.Equal(2, player.BoostTicket2);
    }

    [Fact]
    public void WhatWasPaidComesBack()
    {
        Assert.True(boosts.Toggle(0));
        // Boost 0 has left 100 coins, one too few for the price of 101.
        Assert.False(boosts.Toggle(3));
        Assert.Equal([1, 0, 0, 0], boosts.Payments);
        boosts.PayIn(diamonds: true);
        Assert.Equal(300, player.Coins);
        Assert.True(boosts.Toggle(0));
        Assert.Equal((3, 3), (boosts.Payments[0], player.TotalDiamonds));
        boosts.Lock(0, true);
        Assert.Equal((0, 5), (boosts.Payments[0], player.TotalDiamonds));
    }
}
