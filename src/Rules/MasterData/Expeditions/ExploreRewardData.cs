/*
 * Adds nothing to the inherited row; ExploreDatabase keys these by ExploreRewardId.
 */
namespace Rokkaku.Rules.MasterData.Expeditions;

public class ExploreRewardData : M_ExploreReward
{
}
