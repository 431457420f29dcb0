namespace Rokkaku.Game.Shop.Points;

/// <summary>An offer of a shop that takes points or skill tickets, and how often the player can have it.</summary>
internal sealed record PointExchangeOffer(M_EventShop Shop, EventShopReward Row, RewardInfo Reward)
{
    private const int OrbShopCategoryId = 2, Unlimited = 9999;

    /// <summary>Whether the offer is an orb, which costs skill tickets. Orbs are exchanged one at a time.</summary>
    public bool IsOrb => Shop.event_shop_category_id == OrbShopCategoryId;

    public bool IsLimited => Row.max_purchase_num >= 1 || Reward.IsUnique;

    /// <summary>How often the player can still accept the offer. A unique thing can be had once, and only if the player doesn't own it yet.</summary>
    public int RemainingCount => Reward.IsUnique
        ? AppClient.Player.OwnsUniqueReward(Reward) || TakenCount > 0 ? 0 : 1
        : IsLimited ? Row.max_purchase_num - TakenCount : Unlimited;

    public ulong OwnedCurrency => IsOrb
        ? (ulong)ResourceManager.PlayerData.SkillTicket
        : AppClient.Player.EventPoint.Find(Shop.event_point_id1)?.current_event_point_num ?? 0;

    public string CurrencyIconName =>
        IsOrb ? "icon_ticket_skill" : ResourceManager.RewardDatabase.GetEventPoint(Shop.event_point_id1)?.IconName ?? "";

    /// <summary>The name of the points or tickets that the offer costs.</summary>
    public string CurrencyName => ResourceManager.RewardDatabase.GetRewardName(
        IsOrb ? RewardTypeId.SkillTicket : RewardTypeId.EventPoint, (ulong)Shop.event_point_id1);

    public string Name => Reward.RewardType == RewardTypeId.Unit && ResourceManager.CharacterDatabase.GetUnitData(Reward.MiscId) is { } unit
        ? AppText.Common("PointUnitFormat", unit.CharacterName, unit.Name) : Reward.Name;

    /// <summary>The name of what is offered. For most types of rewards, the amount follows.</summary>
    public string FullName =>
        Reward.RewardType is RewardTypeId.Unit or RewardTypeId.Item or RewardTypeId.PremiumItem
            or (>= RewardTypeId.Badge and <= RewardTypeId.InviteCard)
                ? Name
                : $"{Name} {AppText.Common("PointItemNum", Reward.Num)}";

    /// <summary>The scale of the offer's picture, which is larger for furniture.</summary>
    public float PictureScale => Reward.RewardType is RewardTypeId.Item or RewardTypeId.PremiumItem ? 1.7f : 1;

    /// <summary>The description of what is offered, and for a sticker also its effect.</summary>
    public string Description => string.Join('\n', new[]
    {
        Reward.Description,
        Reward.RewardType == RewardTypeId.Sticker ? ResourceManager.ItemDatabase.GetSticker((long)Reward.MiscId)?.Description : "",
    }.Where(static line => !string.IsNullOrEmpty(line)));

    /// <summary>How many times the player can accept the offer at once.</summary>
    public int MaxAtOnce => MaxPurchases(OwnedCurrency, Row.price1, IsOrb ? 1 : RemainingCount);

    /// <summary>
    /// The key of the text that says why the player can't accept the offer now, or null if there is no such reason. Whether the offer is sold out
    /// isn't checked here.
    /// </summary>
    public string? RefusalTextKey => IsOrb && !IsOfferedOrbUseful ? "PointShopDialogType2Error"
        : IsSkillComplete ? "SkillTicketAlreadyMax"
        : OwnedCurrency >= (ulong)Row.price1 ? null
        : IsOrb ? "LessSkillTicket" : "LessEventPoint";

    private int TakenCount => AppClient.Player.EventShopReward.Find(Row.event_shop_reward_id)?.purchase_num ?? 0;

    private bool IsOfferedOrbUseful =>
        AppClient.Player.UnitOrbs.Find(Reward.MiscId) is { } orbs && ResourceManager.CharacterDatabase.Levels.CanBuyUnitOrb(orbs);

    /// <summary>Whether the offer is a skill ticket for a single unit whose skill has the highest level already.</summary>
    private bool IsSkillComplete => Reward.RewardType == RewardTypeId.UnitSkillTicket
        && ResourceManager.CharacterDatabase.GetUnitData(Reward.MiscId)?.variant is { } friend && friend.SkillLevel >= friend.SkillMaxLevel;

    public static int MaxPurchases(ulong held, int price, int left) => (int)Math.Min(held / (ulong)Math.Max(price, 1), (ulong)Math.Max(left, 0));

    public static PointExchangeOffer[] GetOffers(M_EventShop shop) =>
    [
        .. from row in shop.reward ?? []
           let reward = ResourceManager.RewardDatabase.GetManagementReward(row.reward_management_id)
           where reward is not null
           orderby row.sort_no descending, row.event_shop_reward_id
           select new PointExchangeOffer(shop, row, reward),
    ];
}
