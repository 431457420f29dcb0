/*
 * Sells furniture, event shop rewards and play money products, and keeps a short log of store
 * errors. Both furniture requests go through BuyFurniture, which differs for them only in the
 * status and the premium flag. An event shop purchase looks up its master rows first, then checks
 * limits and ownership, takes the price and at last gives the reward. PlayMoneyShop does the work
 * for play money. Checks run through a RequestCheck, whose calls chain and are made in the order
 * written.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about the furniture shop, the event shops and the shop that takes play money.</summary>
internal static class ShopEndpoints
{
    private const int LongestError = 200;
    private const int MaxKeptErrors = 20;
    private const int OrbShopCategoryId = 2;
    /// <summary>
    /// Bounds one event shop request, even for a line that has no purchase limit of its own.
    /// </summary>
    private const int MaxPurchasesAtOnce = 9999;

    [Answer]
    internal static FurniturePurchaseResponse Answer(Call call, ApiItemPurchase request) =>
        BuyFurniture(call, WebApiStatus.ItemException, request.item_id_list, isPremium: false);

    [Answer]
    internal static FurniturePurchaseResponse Answer(Call call, ApiPrmItemPurchase request) =>
        BuyFurniture(call, WebApiStatus.PrmItemException, request.prm_item_id_list, isPremium: true);

    [Answer(RequiredAccess.Read)]
    internal static ApiEventShopList.Response Answer(Call call, ApiEventShopList request) =>
        new() { m_event_shop = Array.FindAll(call.Server.Master.EventShops, shop => DateText.IsBetween(call.JapanNow, shop.op_date, shop.ed_date)) };

    [Answer]
    internal static ApiEventShopPurchase.Response Answer(Call call, ApiEventShopPurchase request)
    {
        // The list request shows only shops within their period, but a client may hold an old
        // list, so the period is checked again below.
        var deal = new RequestCheck(call, WebApiStatus.EventShopException);
        var shop = deal.RequireFound(Array.Find(call.Server.Master.EventShops, shop => shop.event_shop_id == request.event_shop_id));
        var line = deal.RequireFound(Array.Find(shop.reward ?? [], line => line.event_shop_reward_id == request.event_shop_reward_id));
        var reward = deal.RequireFound(call.Server.Master.Data.RewardDatabase.GetManagementReward(line.reward_management_id));
        // A result of 0 means that the shop doesn't take this kind of point, and the check for
        // price > 0 below refuses it. The orb shop ignores this value.
        var price = PriceIn(request.event_point_id, shop, line);
        // The second function supplies the row for a first purchase, so the count can be read and
        // raised below without a null check.
        var taken = call.Player.EventShopRewards.FindToChange(
            row => row.event_shop_reward_id == line.event_shop_reward_id, () => new() { event_shop_reward_id = line.event_shop_reward_id });
        // A max_purchase_num below 1 means no limit. With a limit of 5 and 3 already taken, 2 more
        // pass (3 + 2 <= 5) and 3 more are refused.
        deal.RequireWithinPeriod(shop.op_date, shop.ed_date)
            .Require(request.purchase_num is > 0 and <= MaxPurchasesAtOnce, "その かずは 引きかえられません。")
            .Require(line.max_purchase_num < 1 || taken.purchase_num + request.purchase_num <= line.max_purchase_num, "もう 引きかえられません。")
            .RequireCanHold(reward, request.purchase_num);
        // A unique reward can be held only once, so both a second copy and a purchase of several
        // at a time are refused.
        if (reward.IsUnique) deal.Require(request.purchase_num == 1 && !Rewards.HasUnique(call, reward.RewardType, reward.MiscId), "もう もっています。");
        if (reward.RewardType == RewardTypeId.UnitSkillTicket) deal.Require(!HasFullSkill(call, reward.MiscId), "スキルは もう さいこうです。");
        // The orb shop sells one orb at a time and takes price1 in skill tickets, whatever event
        // point the request names. Other shops take the price times the number, in the chosen
        // points.
        if (shop.event_shop_category_id == OrbShopCategoryId)
            deal.Require(request.purchase_num == 1 && CanBuyUnitOrb(call, reward.MiscId), "いまは 引きかえられません。")
                .TakePrice(RewardTypeId.SkillTicket, line.price1);
        else
            deal.Require(price > 0, "いまは 引きかえられません。").TakePrice(RewardTypeId.EventPoint, price * request.purchase_num, (ulong)request.event_point_id);
        taken.purchase_num += request.purchase_num;
        Rewards.Give(call, reward, request.purchase_num);
        return new();
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiProductList.Response Answer(Call call, ApiProductList request) =>
        new() { m_product = [.. PlayMoneyShop.FindOpenProducts(call)] };

    [Answer]
    internal static ApiProductPurchase.Response Answer(Call call, ApiProductPurchase request)
    {
        // The limits are read after the purchase, so that they can reflect what was just bought.
        new PlayMoneyShop(call).Buy(request.product_id, request.receipt);
        var (gifts, expeditions) = PlayMoneyShop.GetSubscriptionLimitIncreases(call);
        return new() { add_approach_count = gifts, add_explore_count_num = expeditions };
    }

    /// <summary>Stores the reason why a purchase with play money has failed.</summary>
    [Answer]
    internal static ApiResponse Answer(Call call, ApiShopErrorlog request)
    {
        var errors = call.Player.GetTable<ReportedStoreError>("store_error");
        // The cut is held to the length of the text, because a range past its end would throw: 250
        // characters become 200, and 50 stay 50.
        errors.Add(new() { date = DateText.FormatDate(call.JapanNow), text = request.error_log[..Math.Min(request.error_log.Length, LongestError)] });
        errors.KeepLast(MaxKeptErrors);
        return new();
    }

    /// <summary>Returns the price in one kind of event points, or 0 if the shop doesn't take it. A shop takes up to three kinds.</summary>
    private static int PriceIn(int point, M_EventShop shop, EventShopReward line) => point switch
    {
        < 1 => 0,
        _ when point == shop.event_point_id1 => line.price1,
        _ when point == shop.event_point_id2 => line.price2,
        _ when point == shop.event_point_id3 => line.price3,
        _ => 0,
    };

    /// <summary>
    /// A player without an orb row for the unit gets false, and so can't buy its orbs.
    /// </summary>
    private static bool CanBuyUnitOrb(Call call, ulong unit) =>
        call.Player.Orbs.Find(row => row.unit_id == unit) is { } orbs && call.Server.Master.Data.CharacterDatabase.Levels.CanBuyUnitOrb(orbs);

    /// <summary>
    /// Gives false if the player doesn't have the unit, so its skill tickets aren't refused for
    /// that reason. The "is var" pattern always matches and only names the database.
    /// </summary>
    private static bool HasFullSkill(Call call, ulong unit) =>
        call.Player.Units.Find(row => row.unit_id == unit) is { } row && call.Server.Master.Data.CharacterDatabase is var master
            && UnitRows.IsSkillFull(master, master.GetUnitData(unit)!, row);

    private static FurniturePurchaseResponse BuyFurniture(Call call, WebApiStatus status, int[] ids, bool isPremium)
    {
        // A client with old content may still offer furniture that is no longer sold.
        call.RefuseOldContent();
        // Needs at least one id and no repeats: [7, 7] has one distinct id out of two and is
        // refused.
        var deal = new RequestCheck(call, status).Require(ids.Length > 0 && ids.Distinct().Count() == ids.Length, "まだ なにも えらんでいません。");
        foreach (var id in ids)
        {
            var item = deal.RequireFound(call.Server.Master.Data.ItemDatabase.GetInfo(id));
            // The premium flag must match the request, so neither request sells the other's goods.
            // At least one price must be above 0: [100, 0, 0] can be sold, [0, 0, 0] can't. The
            // three entries are taken as points, silver tickets and gold tickets, in that order.
            deal.Require(
                item.IsPremium == isPremium && item.Price!.Any(price => price > 0)
                    && item.StartTime <= UnixTime.SecondsOf(call.JapanNow) - UnixTime.JapanOffset,
                "これは 売っていません。")
                .Require(!Rewards.HasUnique(call, isPremium ? RewardTypeId.PremiumItem : RewardTypeId.Item, (ulong)id), "もう もっています。")
                .Require(item.OpenLv <= call.Player.Player.mansion_level, "やしきの レベルが たりません。")
                .TakePrice(RewardTypeId.Point, item.Price![0])
                .TakePrice(RewardTypeId.SilverTicket, item.Price[1])
                .TakePrice(RewardTypeId.GoldTicket, item.Price[2]);
            Furniture.Give(call, id);
        }

        return new();
    }

    private sealed class ReportedStoreError
    {
        public string? date;
        public string? text;
    }
}
