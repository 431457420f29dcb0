/*
 * Wraps a single reward_management_id; several rewards need several objects.
 */
namespace Rokkaku.Rules.Wire;

public class EveryRewardIds
{
    public int reward_management_id;
}
