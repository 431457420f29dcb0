using static Rokkaku.Rules.MasterData.Rewards.RewardTypeId;

namespace Rokkaku.GameServer.Economy;

/// <summary>Gives rewards to the player of a request, directly or through the present box.</summary>
internal static class Rewards
{
    /// <summary>Gives a reward of the table <c>m_reward</c>. Does nothing if the table has no such id.</summary>
    public static void Give(Call call, int rewardId) => Give(call, call.Server.Master.Data.RewardDatabase.GetReward(rewardId));

    /// <summary>Gives a reward of the table <c>m_reward_management</c>.</summary>
    public static void GiveByManagementId(Call call, ulong managementId) =>
        Give(call, call.Server.Master.Data.RewardDatabase.GetManagementReward(managementId));

    /// <summary>Gives a reward. It goes to the present box if its SendTo field says so, or if the player can't hold all of it.</summary>
    public static void Give(Call call, RewardInfo? reward, int times = 1)
    {
        if (reward is null) return;
        if (reward.SendTo == RewardTo.PresentBox || reward.Num * times > Holdings.SpaceFor(call, reward.RewardType))
            Presents.Add(call, reward, times);
        else AddDirectly(call, reward.RewardType, reward.MiscId, reward.Num * times);
    }

    /// <summary>
    /// Adds something directly to what the player has. The amount above the player's limit is lost. Callers prevent that by checking the space first,
    /// except for the coins, points and drops of battles.
    /// </summary>
    public static void AddDirectly(Call call, RewardTypeId type, ulong id, int num)
    {
        var rows = call.Player;
        switch (type)
        {
            case RewardTypeId.Stamina: Players.Stamina.Add(call, num); break;
            case Unit: UnitRows.Give(call, id, num); break;
            case Orb: UnitRows.AddOrbs(rows, id, num); break;
            case EventPoint: EventPoints.GetOrAddRow(rows, (int)id).get_event_point_num += (ulong)num; break;
            case Item or PremiumItem: Furniture.Give(call, (int)id); break;
            case Badge: AddIfMissing(rows.Badges, row => row.badge_id == id, () => new() { badge_id = id }); break;
            case Sticker: AddIfMissing(rows.Stickers, row => row.sticker_id == (long)id, () => new() { sticker_id = (long)id }); break;
            case >= BoostTicket5 and <= BoostTicket8: break;
            default: Holdings.Add(rows, type, id, num); break;
        }
    }

    /// <summary>Whether the player has a thing that nobody can have twice. It also counts while it is in the present box.</summary>
    public static bool HasUnique(Call call, RewardTypeId type, ulong id) => type switch
    {
        Item or PremiumItem => Furniture.Owns(call.Player, (int)id),
        Badge => call.Player.Badges.Find(row => row.badge_id == id) is not null,
        Sticker => call.Player.Stickers.Find(row => row.sticker_id == (long)id) is not null,
        _ => false,
    } || Presents.GetAllWaiting(call).Any(present => present.reward_type == (int)type && present.misc_id == id);

    /// <summary>Adds the row of a thing that nobody can have twice, unless the player has it already.</summary>
    public static void AddIfMissing<TRow>(TrackedRows<TRow> rows, Predicate<TRow> which, Func<TRow> create)
        where TRow : class
    {
        if (rows.Find(which) is null) rows.Add(create());
    }
}
