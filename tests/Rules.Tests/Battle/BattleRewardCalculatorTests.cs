/*
 * Checks the sums that BattleRewardCalculator pays after a battle: coins, shopping points, rush
 * coins and experience. Each test builds just the settings or tables its method reads, with rates
 * in percent. The rounding differs and is part of what is checked: bonus coins and experience go
 * up, shopping points go down.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Tests.Battle;

public class BattleRewardCalculatorTests
{
    /// <summary>
    /// A tenth of 105 is 10.5 and becomes 11, while 14 at 150 is exactly 21 and gains nothing.
    /// </summary>
    [Theory]
    [InlineData(105, 10, 11)]
    [InlineData(105, 150, 158)]
    [InlineData(14, 150, 21)]
    [InlineData(0, 150, 0)]
    public void BonusCoinsAreRoundedUp(int coins, int rate, int expected) =>
        Assert.Equal(expected, BattleRewardCalculator.BonusRoundCoinUp(coins, rate));

    /// <summary>The enemy's 100 coins, a tenth more for the house and 14 for the rush make 124.</summary>
    [Theory]
    [InlineData(false, false, 124)]
    [InlineData(true, false, 186)]
    [InlineData(false, true, 248)]
    [InlineData(true, true, 372)]
    public void TheHouseTheRushTheBoostAndAPartyAddCoins(bool isBoosted, bool wasParty, int expected)
    {
        // Two rows show that the level is looked up: level 2 adds 10 percent, where level 1 would
        // add 50. The boost turns 124 into 186, and the party doubles either sum, to 248 or 372.
        var master = MasterData.Masters.Of(new MasterReply
        {
            m_global_setting = new() { CoinBoost = 150, PartyAddCoin = 200 },
            m_mansion_level = [new() { MansionLevel = 1, Coin = 50 }, new() { MansionLevel = 2, Coin = 10 }],
        });
        Assert.Equal(expected, BattleRewardCalculator.CoinsOf(master, 100, 2, 14, isBoosted, wasParty));
    }

    [Fact]
    public void AVictoryIsWorthMorePoints()
    {
        var settings = new GlobalSettings { BasePoints = 5, PointBonus = 150 };
        // 5 × 150% is 7.5, and the half point is dropped.
        Assert.Equal((5, 7), (BattleRewardCalculator.ShoppingPointsOf(settings, false), BattleRewardCalculator.ShoppingPointsOf(settings, true)));
    }

    [Fact]
    public void ARushPaysForChainsAndShapes()
    {
        // ChainCoin is indexed by the length of the chain: 2 pays 3 and 3 pays 5. A chain of 9
        // lies beyond the table and adds nothing to the sum, and neither does shape 8, which was
        // not made.
        var config = new ScoreConfig { ChainCoin = [0, 0, 3, 5], ShapeCoinBonus = [new() { ShapeId = 7, Bonus = 20 }, new() { ShapeId = 8, Bonus = 1 }] };
        Assert.Equal(
            (2 * 3) + 5 + (3 * 20),
            BattleRewardCalculator.RushCoinsOf(config, [new() { num = 2, count = 2 }, new() { num = 3, count = 1 }, new() { num = 9, count = 1 }], [new() { shape_Id = 7, count = 3 }]));
    }

    /// <summary>
    /// The third case shows the rounding: 40 × 50% × 0.51 is 10.2 and becomes 11.
    /// </summary>
    [Theory]
    [InlineData(0, null, false, 60)]
    [InlineData(1, null, true, 96)]
    [InlineData(5, 0.51f, false, 11)]
    [InlineData(0, 0f, false, 0)]
    public void ExperienceFollowsSlotOutcomeAndParty(int slot, float? lostShare, bool wasParty, int expected)
    {
        var settings = new GlobalSettings
        {
            LeaderCharaExpMultiplier = 150,
            SubCharaExpMultiplier = 120,
            OtherCharaExpMultiplier = 100,
            LoseExpCoefficient = 50,
            PartyAddExp = 200,
        };
        Assert.Equal((ulong)expected, BattleRewardCalculator.ExpOfSlot(settings, 40, slot, lostShare, wasParty));
    }
}
