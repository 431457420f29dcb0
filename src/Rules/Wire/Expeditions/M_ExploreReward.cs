/*
 * Links a reward id to a reward group, the key that ExploreLot also carries.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class M_ExploreReward
{
    public int ExploreRewardId;
    public int ExploreRewardGroupId;
    public int BackgroundNameId;
    public int RewardId;
}
