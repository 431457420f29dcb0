/*
 * Checks how story, bingo, chain and tower cards are brought into one StoryCardDatabase with
 * missions, enemies, opening times and unit bonuses. The tests only read one static set of cards.
 */
namespace Rokkaku.Rules.Tests.MasterData;

public class StoryCardDatabaseTests
{
    /// <summary>
    /// Card 2 and tower 14 have no steps, so neither may show up in the list.
    /// </summary>
    private static readonly StoryCardDatabase Cards = Masters.Of(new MasterReply
    {
        m_mission = [new() { MissionId = 10, Param1 = 3 }],
        m_story_card =
        [
            new() { StoryCardId = 1, StartTime = 1000, EndTime = 2000, MissionIds = [Step(10), Step(11)] },
            new() { StoryCardId = 2 },
        ],
        m_bingcard = [new() { BingCardId = 5, RewardId12 = 9, BingIds = [new() { EnemyId = 8 }], BingMassIds = [new() { MissionId = 10 }] }],
        m_chain_card = [new() { ChainCardId = 12, StoryCardId = 3, EnemyId = 7, EnemyLevel = 4 }],
        m_tower_card = [new() { TowerCardId = 13, MissionIds = [Step(10)] }, new() { TowerCardId = 14 }],
        m_bonus_group = [new() { StoryCardId = 1, UnitId2 = 10010000, Param2 = 20 }],
    }).StoryCardDatabase;

    [Fact]
    public void AllKindsOfCardsStandInOneTableWithoutThoseThatHaveNoSteps() =>
        Assert.Equal([1, 5, 12, 13], Cards.GetCardAll().Select(card => card.Id));

    [Fact]
    public void ChainsAndTowersAreAboutTheirVillain() =>
        Assert.Equal([12, 13], Cards.GetCardAll().Where(card => card.IsAboutVillain).Select(card => card.Id));

    /// <summary>
    /// The chain row names no mission; its id is made from the card, 12 * 10 = 120, and one step
    /// carries the row's enemy and level.
    /// </summary>
    [Fact]
    public void AChainHasOneMissionOfTenTimesItsIdAndTheEnemyOfTheCard()
    {
        var step = Assert.Single(Cards.GetCardById(12)!.MissionIds!);
        Assert.Equal((120, 7UL, 4), (step.MissionId, step.EnemyId, step.EnemyLevel));
        Assert.Equal(120, Cards.GetMission(12, 0)!.MissionId);
    }

    [Fact]
    public void SquaresOfABingoCardShareItsEnemyAndMayShareMissionsWithOtherCards()
    {
        var card = Cards.GetCardById(5)!;
        // RewardId12 lands at index 11, as the numbered fields become an array.
        Assert.Equal((8UL, 12, 9), (card.MissionIds![0].EnemyId, card.RewardId.Length, card.RewardId[11]));
        Assert.Same(Cards.GetMission(10), card.BingoMissions[0]);
    }

    /// <summary>
    /// The stored times are shifted by 32400 seconds, nine hours. The card is closed one second
    /// before that, and the end second still counts as open.
    /// </summary>
    [Fact]
    public void StoryCardsOpenInJapaneseTime()
    {
        var card = Cards.GetCardById(1)!;
        Assert.False(card.IsActiveAt(1000 + 32399));
        Assert.True(card.IsActiveAt(1000 + 32400));
        Assert.True(card.IsActiveAt(2000 + 32400));
    }

    /// <summary>
    /// Being a boss depends on the position in the card, not on the mission row.
    /// </summary>
    [Fact]
    public void TheLastStepIsABoss()
    {
        var card = Cards.GetCardById(1)!;
        Assert.Equal([false, true], card.MissionIds!.Select(step => Cards.IsEnemyBoss(card, step)));
        Assert.Equal(11, Cards.GetLastMission(card)!.MissionId);
    }

    /// <summary>
    /// UnitId2 goes with Param2, hence 20; a unit that is not in the group gets 0.
    /// </summary>
    [Fact]
    public void ABonusStandsAtThePlaceOfItsUnit() =>
        Assert.Equal((20, 0), (Cards.GetBonusUnit(1)!.GetUnitBonus(10010000), Cards.GetBonusUnit(1)!.GetUnitBonus(5)));

    private static MissionIndex Step(int mission) => new() { MissionId = mission };
}
