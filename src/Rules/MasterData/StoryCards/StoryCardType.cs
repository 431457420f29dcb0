/*
 * Tells kinds of story cards apart by explicit numbers with gaps between them, so a number in a
 * gap has no name.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public enum StoryCardType
{
    Permanent = 0,
    FreeBattle = 50,
    Event = 100,
    EventEnemy = 200,
    ScoreAttack = 300,
    Campaign = 400,
    CampaignEnemy = 500,
    Bingo = 600,
    EventBingo = 700,
    ChainBattle1 = 801,
    ChainBattle2 = 802,
    EventChain = 901,
    TowerBattle1 = 921,
    TowerBattle2 = 922,
}
