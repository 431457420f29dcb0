using System.Globalization;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Diamonds for play money. Real money is never asked for, and whoever is young asks at home first all the same.</summary>
public sealed class PurchaseWindow : ModalWindow
{
    private const int GrownUp = 20;

    private RowList<M_Product>? rows;
    private bool isBusy;

    private enum Button { Law }

    private enum RowButton { Sign }

    protected override void Enter()
    {
        rows = new RowList<M_Product>(Node.FindDeep("List"), "DiamondCard", Fill);
        Bind<Button>(Node, _ => WebViewWindow.Show("html/PaymentServicesAct_aos.html", AppText.Common("OptionalMenuButtonSettlementLaw")));
        ShowPurse();
        StartRoutine(CoLoad());
    }

    protected override void Back()
    {
        if (!isBusy) base.Back();
    }

    private static bool IsSoldOut(M_Product product) =>
        product.purchase_limit_num >= 1 && AppClient.Player.Products.Find(product.product_id)?.purchase_num >= product.purchase_limit_num;

    private static string Price(M_Product product) => AppText.Common("PurchaseBannerPrice", product.price.ToString("N0", CultureInfo.InvariantCulture));

    private void ShowPurse()
    {
        var player = ResourceManager.PlayerData;
        foreach (var (part, count) in new[] { ("All", player.TotalDiamonds), ("Bought", player.PaidDiamonds), ("Given", player.Diamonds) })
            Node.SetText(part, count.ToString("N0", CultureInfo.InvariantCulture));
    }

    private IEnumerator<Wait?> CoLoad()
    {
        var list = WebApiManager.Post(new ApiProductList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode == WebApiStatus.OK) ShowProducts();
        else Close();
    }

    private void ShowProducts()
    {
        M_Product[] products = [.. ResourceManager.ProductDatabase.GetActiveProductAll().Where(static product => !IsSoldOut(product))];
        rows!.Show(products);
        Node.Show("Empty", products.Length == 0);
    }

    private void Fill(Node card, M_Product product)
    {
        var diamonds = product.num + product.free_num;
        card.SetText("Name", product.product_name);
        card.SetText("Price", Price(product));
        card.SetText("Note", product.login_bonus_id >= 1 ? NoteOfSubscription(product) : "");
        card.SetText("Many", diamonds.ToString("N0", CultureInfo.InvariantCulture) + AppText.Common("PurchaseUnit"));
        card.Show("Many", diamonds > 0);
        card.SetPicture("Picture", PictureOf(product, diamonds));
        card.Show("Time", product.created_purchase_time > 0);
        card.SetText("Time", ItemListWindow.Remaining(product.EndTime - AppClient.CurrentDateTime));
        Bind<RowButton>(card, _ => StartRoutine(CoBuy(product)));
    }

    /// <summary>The heaps grow with what one gets.</summary>
    private static string? PictureOf(M_Product product, int diamonds)
    {
        if (diamonds > 0) return $"diamonds_{Math.Clamp(product.icon_id, 1, 6)}_paid";
        return ResourceManager.RewardDatabase.GetManagementReward(product.reward_management_id1) is { } reward ? RewardIcons.Of(reward) : null;
    }

    private static string NoteOfSubscription(M_Product product)
    {
        var days = ((AppClient.Player.Products.Find(product.product_id)?.PurchasePossibleDate ?? default) - AppClient.CurrentDateTime.Date).Days;
        return days > 0 ? AppText.Common("PurchaseBannerSubscriptionDayInfo", days) : AppText.Common("PurchaseBannerSubscriptionAcceptInfo1");
    }

    private IEnumerator<Wait?> CoBuy(M_Product product)
    {
        if (isBusy) yield break;
        isBusy = true;
        if (ResourceManager.PlayerData.Birthday == "") yield return Windows.Ask<BirthdayWindow>();
        if (Birthday.Read(ResourceManager.PlayerData.Birthday) is { } birthday)
        {
            var parents = Birthday.AgeAt(AppClient.CurrentDateTime, birthday) >= GrownUp ? null : AskParents();
            yield return parents;
            if (parents is null or { Answer: 1 }) yield return StartRoutine(CoPay(product));
        }
        isBusy = false;
    }

    private static Asked<CommonDialog> AskParents()
    {
        var question = new DialogInfo(AppText.Common("WindowMessageAgePurchaseParent"));
        question.SetButtonText(0, AppText.Common("ButtonAgePurchaseParentCancel"));
        question.SetButtonText(1, AppText.Common("ButtonAgePurchaseParentConfirm"), true);
        return Windows.Ask(question);
    }

    private IEnumerator<Wait?> CoPay(M_Product product)
    {
        var sure = Windows.Ask(new DialogInfo(AppText.Common("WindowMessageConfirmPurchase", product.product_name ?? "", product.product_description ?? "", Price(product))));
        yield return sure;
        if (sure.Answer != 1) yield break;
        // The receipt of play money: a number that counts once.
        var purchase = WebApiManager.Post(new ApiProductPurchase { product_id = product.product_id, receipt = $"{Guid.NewGuid():N}" });
        yield return Wait.Until(() => purchase.IsDone);
        if (purchase.StatusCode != WebApiStatus.OK) yield break;
        PlaySound(SoundId.SE_0170_VeryHappy);
        ShowPurse();
        ShowProducts();
        yield return Windows.Tell(AppText.Common("WindowMessagePurchaseSuccess", product.product_name ?? ""));
    }
}
