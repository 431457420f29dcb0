/*
 * Describes an item of an event shop, with three prices, a purchase limit and its sort position.
 */
namespace Rokkaku.Rules.Wire;

public class EventShopReward
{
    public int event_shop_reward_id;
    public int reward_management_id;
    public int price1;
    public int price2;
    public int price3;
    public int max_purchase_num;
    public int sort_no;
}
