namespace Rokkaku.GameServer.Economy;

/// <summary>
/// What treasure boxes and expeditions bring. Their replies have no place for characters and furniture:
/// those wait in the present box, as does what the player can't hold.
/// </summary>
internal static class FoundThings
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
