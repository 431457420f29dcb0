/*
 * Lists the products on sale as cards and leads a purchase from the tap on a card to the credited
 * diamonds. CoLoad fetches the list and ShowProducts fills the cards; Update fills them again when
 * the day changes. CoBuy makes the checks that must come before payment: running subscription,
 * birthday, store, monthly limit and parents' consent. CoPay then asks for confirmation, hands
 * over to the store and waits for its PendingPurchase. The store runs its routines on this window,
 * and purchases are blocking routines, so the cards aren't rebuilt by Update in the meantime.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Sells diamonds for play money, never for real money. All the same, young players are told to ask their parents first.</summary>
public sealed class PurchaseWindow : ModalWindow
{
    private const int GrownUpAge = 20, ShipLoadIconId = 5, LuckyBagIconId = 6;

    /// <summary>The id of the news page that explains daily deliveries.</summary>
    private const string DailyDeliveryNewsId = "751";

    private readonly IStore store;
    private MasonryList<M_Product>? cards;
    /// <summary>
    /// Stays at its default, with zero ticks, until ShowProducts has run. Update uses that to leave
    /// the list alone while it is still loading.
    /// </summary>
    private DateTime shownDay;

    public PurchaseWindow() => store = new PlayMoneyStore(this);

    private enum ButtonId { Law }

    private enum ProductCardButtonId { More }

    /// <summary>Whether the window closes after one purchase.</summary>
    public bool ClosesAfterPurchase { get; set; }

    protected override void OnOpening()
    {
        cards = new MasonryList<M_Product>(Node.FindDeep("List"), static (product, _) => GetCardTemplateName(product), FillCard);
        BindButtons<ButtonId>(Node, _ => WebViewWindow.Show("html/PaymentServicesAct_aos.html", AppText.Common("OptionalMenuButtonSettlementLaw")));
        ShowOwnedDiamonds();
        StartRoutine(CoLoad());
    }

    /// <summary>Shows the products again on a new day, because their cards tell how many days a subscription still lasts.</summary>
    protected override void Update()
    {
        base.Update();
        if (!HasBlockingRoutine && shownDay.Ticks > 0 && shownDay != WebApiManager.Session.LoadedDay) ShowProducts();
    }

    /// <summary>
    /// A limit below 1 means no limit. A product the player has no record of gives null, and
    /// comparing null yields false, so it stays on sale.
    /// </summary>
    private static bool IsSoldOut(M_Product product) =>
        product.purchase_limit_num >= 1 && AppClient.Player.Products.Find(product.product_id)?.purchase_num >= product.purchase_limit_num;

    private static bool IsDailyDelivery(M_Product product) => product.login_bonus_id >= 1;

    /// <summary>
    /// Daily deliveries are sorted out first, so their icon_id has no say in the card's shape.
    /// </summary>
    private static string GetCardTemplateName(M_Product product) =>
        IsDailyDelivery(product) ? "DeliveryCard" : product.icon_id == ShipLoadIconId ? "DiamondCardWide" : "DiamondCard";

    internal static string FormatPrice(M_Product product) =>
        AppText.Common("PurchaseBannerPrice", product.price.ToString("N0", CultureInfo.InvariantCulture));

    private void ShowOwnedDiamonds()
    {
        var player = ResourceManager.PlayerData;
        foreach (var (part, count) in new[] { ("All", player.TotalDiamonds), ("Bought", player.PaidDiamonds), ("Given", player.Diamonds) })
            Node.SetText(part, count.ToString("N0", CultureInfo.InvariantCulture));
    }

    private IEnumerator<Wait?> CoLoad()
    {
        var list = WebApiManager.Post(new ApiProductList());
        yield return Wait.Until(() => list.IsDone);
        // Without a product list there is nothing to sell, so the window closes.
        if (list.StatusCode == WebApiStatus.OK) ShowProducts();
        else Close();
    }

    private void ShowProducts()
    {
        // Remembered here, so that Update calls this once for a new day and not in each frame.
        shownDay = WebApiManager.Session.LoadedDay;
        M_Product[] products = [.. ResourceManager.ProductDatabase.GetActiveProductAll().Where(static product => !IsSoldOut(product))];
        cards!.Show(products);
        Node.ShowPart("Empty", products.Length == 0);
    }

    private void FillCard(Node card, M_Product product)
    {
        // Bought and free diamonds are added up for the card: 100 and 20 show as 120.
        var diamonds = product.num + product.free_num;
        card.SetText("Name", product.product_name);
        card.SetText("Price", FormatPrice(product));
        if (IsDailyDelivery(product)) card.SetText("Lines", string.Join('\n', LinesOf(product)));
        card.SetText("Many", diamonds.ToString("N0", CultureInfo.InvariantCulture) + AppText.Common("PurchaseUnit"));
        card.ShowPart("Many", diamonds > 0 && !IsDailyDelivery(product));
        card.SetPicture("Picture", GetPictureName(product, diamonds));
        card.ShowPart("Time", product.created_purchase_time > 0);
        card.SetText("Time", ItemListWindow.DescribeTimeLeft(product.EndTime - AppClient.CurrentDateTime));
        // The card goes along because the picture flies off from it after the payment.
        BindButton(card, () => StartBlockingRoutine(CoBuy(product, card)));
        BindButtons<ProductCardButtonId>(card, _ => WebPages.OpenWebViewNews(DailyDeliveryNewsId), isShared: true);
    }

    /// <summary>Returns the name of a product's picture, if any. Diamonds are shown in something that holds them, from a pillow to a ship.</summary>
    private static string? GetPictureName(M_Product product, int diamonds)
    {
        // Padded to four digits: id 7 gives ui_purchase_banner_0007.
        if (IsDailyDelivery(product)) return $"ui_purchase_banner_{product.banner_name_id:0000}";
        // Ids outside 1 to 6 take the nearest picture: 0 gives load_1 and 9 gives load_6.
        if (diamonds > 0) return $"load_{Math.Clamp(product.icon_id, 1, LuckyBagIconId)}";
        // A product without diamonds shows its first reward; if that isn't found, the card gets no
        // picture name.
        var reward = ResourceManager.RewardDatabase.GetManagementReward(product.reward_management_id1);
        return reward is null ? null : RewardIconFinder.GetIconName(reward);
    }

    private static IEnumerable<string> LinesOf(M_Product product)
    {
        yield return AppText.Common("PurchaseBannerSubscriptionAcceptInfo1");
        var received = GetReceivedDeliveryCount(product);
        yield return received == 0
            ? AppText.Common("PurchaseBannerSubscriptionLength", product.purchase_limit_day)
            : AppText.Common("PurchaseBannerSubscriptionAcceptInfo2", received, product.purchase_limit_day);
        // Without an earlier purchase the count starts from the default date and is far below
        // zero, so the line is left out. A longer wait is capped: 40 days with a
        // purchase_limit_day of 30 read as 30.
        if (GetDaysUntilNextPurchase(product) is > 0 and var days) yield return AppText.Common("PurchaseBannerSubscriptionDayInfo", days);
    }

    private static int GetReceivedDeliveryCount(M_Product product) =>
        WebApiManager.Session.Bonuses.GetPaidRewardCount(product.login_bonus_id);

    /// <summary>Returns how many days the player's subscription to a daily delivery still lasts; 0 or less if the player has none.</summary>
    private static int GetDaysUntilNextPurchase(M_Product product) =>
        Math.Min(
            ((AppClient.Player.Products.Find(product.product_id)?.PurchasePossibleDate ?? default) - AppClient.CurrentDateTime.Date).Days,
            product.purchase_limit_day);

    private IEnumerator<Wait?> CoBuy(M_Product product, Node card)
    {
        // Until a subscription ends or has brought all its rewards, the server would refuse to sell it again, but only after the player has paid.
        if (IsDailyDelivery(product) && GetDaysUntilNextPurchase(product) is > 0 and var days
            && GetReceivedDeliveryCount(product) < product.purchase_limit_day)
        {
            yield return Windows.ShowNotice(AppText.Common("PurchaseBannerSubscriptionDayInfo", days));
            yield break;
        }
        // The answer of this window isn't used. If it leaves no readable birthday behind, the
        // check below fails and the purchase ends without a message.
        if (ResourceManager.PlayerData.Birthday == "") yield return Windows.Open<BirthdayWindow>();
        if (Birthday.Read(ResourceManager.PlayerData.Birthday) is { } birthday)
        {
            if (!store.IsInitialized)
            {
                yield return Windows.ShowNotice(AppText.Common(store.HasFailedToInitialize ? "PurchaseInitializeFailed" : "PurchaseInitializeWait"));
                yield break;
            }
            // The age decides both the monthly limit and whether parents are asked.
            var age = Birthday.AgeAt(AppClient.CurrentDateTime, birthday);
            // The server checks this, too, but only after the player has paid.
            if (WebApiManager.Session.SpentThisMonth + product.price
                > M_ProductLimit.GetMonthlyLimit(WebApiManager.ServerInfo.MasterResponse?.m_product_limit ?? [], age))
            {
                // Reaching the limit exactly is allowed: with 4000 spent and a limit of 5000, a
                // price of 1000 passes and 1001 ends here.
                yield return Windows.ShowNotice(AppText.Common("PurchaseMonthlyLimit"));
                yield break;
            }
            // Null stands for a player of 20 or more, who isn't asked. The condition below
            // therefore takes null as consent, besides answer 1.
            var parents = age >= GrownUpAge ? null : AskParents();
            yield return parents;
            if (parents is null or { Answer: 1 }) yield return StartRoutine(CoPay(product, card));
        }
    }

    /// <summary>
    /// The confirming button has index 1, the answer that CoBuy expects.
    /// </summary>
    private static WindowWait<CommonDialog> AskParents()
    {
        var question = new DialogInfo(AppText.Common("WindowMessageAgePurchaseParent"));
        question.SetButtonText(0, AppText.Common("ButtonAgePurchaseParentCancel"));
        question.SetButtonText(1, AppText.Common("ButtonAgePurchaseParentConfirm"), true);
        return Windows.Ask(question);
    }

    private IEnumerator<Wait?> CoPay(M_Product product, Node card)
    {
        var sure = Windows.Ask(new DialogInfo(AppText.Common(
            "WindowMessageConfirmPurchase", product.product_name ?? "", product.product_description ?? "", FormatPrice(product))));
        yield return sure;
        if (sure.Answer != 1) yield break;
        // Made before the purchase begins and put into words only in the last notice, so it spans
        // the whole purchase.
        var note = new SentToPresentBoxNote();
        // Null means that the store doesn't know the product; nothing has been paid, and the
        // routine ends without a message.
        if (store.Buy(product.product_key ?? "") is not { } purchase) yield break;
        yield return Wait.Until(() => purchase.IsDone);
        if (purchase.Error is { } reason)
        {
            // The exact reason goes to the server, and nobody waits for the reply; the player
            // reads a general message.
            WebApiManager.Post(new ApiShopErrorlog { error_log = reason });
            yield return Windows.ShowNotice(AppText.Common("WindowMessagePurchaseFailed"));
            yield break;
        }
        Analytics.ReportPurchase(product.price);
        PlaySound(SoundId.SE_0170_VeryHappy);
        // The icon lands before the counters change, and it needs the card, which ShowProducts may
        // take away if the product is now sold out.
        yield return StartRoutine(new FlyingIcon(this).CoFly(card.FindDeep("Picture"), Node.FindDeep("All")));
        ShowOwnedDiamonds();
        ShowProducts();
        yield return Windows.ShowNotice((IsDailyDelivery(product)
            ? AppText.Common("WindowMessageSubscriptionSuccess")
            : AppText.Common("WindowMessagePurchaseSuccess", product.product_name ?? "")) + note);
        if (ClosesAfterPurchase) Close(1);
    }
}
