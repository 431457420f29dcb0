/*
 * Ties a number of wins to the id of its reward.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class ChainCardReward
{
    public int ChainRewaredId;
    public int WinCount;
    public int RewardId;
}
