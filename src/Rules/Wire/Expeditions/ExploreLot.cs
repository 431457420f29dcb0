/*
 * Pairs a reward group id with LotMaxIds; M_Explore.lot is an array of these.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class ExploreLot
{
    public int ExploreRewardGroupId;
    public int LotMaxIds;
}
