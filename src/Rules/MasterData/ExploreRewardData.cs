/*
 * Gives the inherited reward row a type in this namespace, without new members.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

public class ExploreRewardData : M_ExploreReward
{
}
