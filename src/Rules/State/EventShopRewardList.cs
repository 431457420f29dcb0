/*
 * Keeps a purchase count for each event_shop_reward_id, using the rows themselves as entries.
 */
namespace Rokkaku.Rules.State;

public class EventShopRewardList : RowTable<U_EventShopReward, U_EventShopReward, int>
{
    public U_EventShopReward[]? EventShopReward;

    protected override ref U_EventShopReward[]? Entries => ref EventShopReward;

    protected override int KeyOf(U_EventShopReward entry) => entry.event_shop_reward_id;

    protected override U_EventShopReward MakeEntry(U_EventShopReward row) => row;

    /// <summary>
    /// The row's count replaces the held one, so it must be a total and not an increase.
    /// </summary>
    protected override void UpdateEntry(U_EventShopReward held, U_EventShopReward row) => held.purchase_num = row.purchase_num;
}
