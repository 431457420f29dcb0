/*
 * Checks how BattleAward rounds bonus coins and how it works out a character's experience, with
 * all rates given in percent.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Xunit;

namespace Rokkaku.Rules.Tests.Battle;

public class BattleAwardTests
{
    [Theory]
    [InlineData(105, 10, 11)]
    [InlineData(105, 150, 158)]
    [InlineData(14, 150, 21)]
    [InlineData(0, 150, 0)]
    public void BonusCoinsAreRoundedUp(int coins, int rate, int expected) =>
        Assert.Equal(expected, BattleAward.BonusRoundCoinUp(coins, rate));

    /// <summary>
    /// Slot 0 gets 40 × 150% = 60. Slot 1 gets 40 × 120% = 48, doubled by the party to 96. Slot 5
    /// gets 40 × 100%, halved by LoseExpCoefficient and again by the lost share of 0.5, which
    /// leaves 10.
    /// </summary>
    [Theory]
    [InlineData(0, null, false, 60)]
    [InlineData(1, null, true, 96)]
    [InlineData(5, 0.5f, false, 10)]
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
        Assert.Equal((ulong)expected, BattleAward.ExpOf(settings, 40, slot, lostShare, wasParty));
    }
}
