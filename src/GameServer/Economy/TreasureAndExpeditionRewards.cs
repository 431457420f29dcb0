namespace Rokkaku.GameServer.Economy;

/// <summary>
/// Gives the rewards of treasure boxes and expeditions. The replies that bring them have no fields for characters and furniture, so those go to
/// the present box, as does what the player can't hold.
/// </summary>
internal static class TreasureAndExpeditionRewards
{
    public static TreasureBoxGetInfo? Give(Call call, RewardInfo? reward)
    {
        if (reward is null) return null;
        var isBox = reward.SendTo == RewardTo.PresentBox || reward.RewardType is RewardTypeId.Unit or RewardTypeId.Item or RewardTypeId.PremiumItem
            || reward.Num > Holdings.SpaceFor(call, reward.RewardType);
        if (isBox) Presents.Add(call, reward);
        else Rewards.Give(call, reward);
        return new() { reward_type = reward.RewardType, misc_id = reward.MiscId, num = reward.Num, is_box = isBox };
    }
}
