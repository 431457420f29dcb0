namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The reply to a purchase of furniture. The client ignores its <c>box_count</c>.</summary>
public class FurniturePurchaseResponse : ResponseWithMansionGrowth;

/// <summary>Buys furniture for the characters' own rooms.</summary>
[ApiPath("api/item/purchase.json")]
public sealed class ApiItemPurchase : ApiRequest<FurniturePurchaseResponse>
{
    public int[] item_id_list = [];
}

/// <summary>Buys furniture for halls and the common rooms of cottages.</summary>
[ApiPath("api/prmitem/purchase.json")]
public sealed class ApiPrmItemPurchase : ApiRequest<FurniturePurchaseResponse>
{
    public int[] prm_item_id_list = [];
}

/// <summary>Asks for the shops that take event points or skill tickets.</summary>
[ApiPath("api/eventshop/list.json")]
public sealed class ApiEventShopList : ApiRequest<ApiEventShopList.Response>
{
    public sealed class Response : ApiResponse
    {
        public M_EventShop[]? m_event_shop;
    }
}

/// <summary>Buys a reward with event points, or an orb with skill tickets.</summary>
[ApiPath("api/eventshop/purchase.json")]
public sealed class ApiEventShopPurchase : ApiRequest<ApiEventShopPurchase.Response>
{
    public int event_shop_id, event_shop_reward_id, event_point_id, purchase_num;

    public sealed class Response : ResponseWithRewards
    {
        public U_EventShopReward[]? u_event_shop_reward;
    }
}

/// <summary>Asks for the products that are sold for play money, such as diamonds and subscriptions.</summary>
[ApiPath("api/product/list.json", HidesErrors = true)]
public sealed class ApiProductList : ApiRequest<ApiProductList.Response>
{
    public sealed class Response : ApiResponse
    {
        public M_Product[]? m_product;
    }
}

/// <summary>Gives the player what was paid for at the store. Each receipt is accepted only once.</summary>
[ApiPath("api/product/purchase.json")]
public sealed class ApiProductPurchase : ApiRequest<ApiProductPurchase.Response>
{
    public int product_id;
    public string receipt = "";

    public sealed class Response : ResponseWithRewards
    {
        public U_Product[]? u_product;
        public int this_month_charge;

        /// <summary>By how much the player's subscriptions raise two limits: gifts to each unit in a day, and expeditions at a time.</summary>
        public int add_approach_count, add_explore_count_num;
    }
}

/// <summary>Reports why a purchase at the store has failed.</summary>
[ApiPath("api/shop/errorlog.json", HidesErrors = true)]
public sealed class ApiShopErrorlog : ApiRequest<ApiResponse>
{
    public string error_log = "";
}
