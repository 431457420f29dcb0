/*
 * Has the same two fields as Expeditions.ExploreLot, but no conversion leads from one to the
 * other.
 */
namespace Rokkaku.Rules.Wire;

public class ExploreLot
{
    public int ExploreRewardGroupId;
    public int LotMaxIds;
}
