/*
 * Keeps how often an event shop's reward was purchased.
 */
namespace Rokkaku.Rules.Wire;

public class U_EventShopReward
{
    public int event_shop_reward_id;
    public int purchase_num;

    public U_EventShopReward()
    {
    }

    /// <summary>
    /// Copies plain values, so counting up in the copy leaves the source unchanged.
    /// </summary>
    public U_EventShopReward(U_EventShopReward other)
    {
        event_shop_reward_id = other.event_shop_reward_id;
        purchase_num = other.purchase_num;
    }
}
