using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>A shop for furniture, arranged by series. The room above is a preview of the current page.</summary>
public abstract class FurnitureShopBase : PageBase
{
    public SwipePages? Pages;

    /// <summary>The templates of a page and of an item on it.</summary>
    public Template? PageTemplate, ItemTemplate;
    public Node? Tabs, SeriesSign, PurseRoot;

    private static readonly (string Part, Func<double> Owned)[] Currencies =
    [
        ("Points", static () => ResourceManager.PlayerData.ShoppingPoint),
        ("Silver", static () => ResourceManager.PlayerData.SilverTicket),
        ("Gold", static () => ResourceManager.PlayerData.GoldTicket),
    ];

    private bool isSilverTabOpen;
    private UIDigits[] currencyDigits = [];

    private enum CurrencyTab { Points, Silver }

    private enum ButtonId { Series }

    private enum HelpButtonId { Question }

    /// <summary>The help that belongs to the shop.</summary>
    protected abstract SpotTutorial.Id HelpTopic { get; }

    /// <summary>The items on the current page, with null for each free place. Empty if there is no page.</summary>
    protected ItemInfo?[] CurrentPageItems => ItemsByPage.ElementAtOrDefault(Pages!.PageIndex) ?? [];

    protected ItemInfo?[][] ItemsByPage { get; private set; } = [];

    /// <summary>The number of places on a page. Some may be free.</summary>
    protected abstract int ItemsPerPage { get; }

    protected abstract ItemInfo[] AllItems { get; }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(HelpTopic);

    protected override void OnCreated() => BindButtons<HelpButtonId>(Node, _ => AppClient.AppSettings.SpotTutorial.Open(HelpTopic));

    protected abstract bool IsOwned(ItemInfo item);

    protected abstract ApiCall<FurniturePurchaseResponse> SendPurchase(ItemInfo item);

    protected abstract void AddCell(Node page, int place, ItemInfo? item);

    /// <summary>Furnishes the room with the items of the current page.</summary>
    protected abstract void FurnishWithPageItems();

    protected override void OnEnabled()
    {
        DiscardCache = true;
        BindButtons<CurrencyTab>(Tabs, counter => OpenCurrencyTab(counter == CurrencyTab.Silver));
        // The tab for silver tickets is hidden if nothing is sold for them.
        Tabs?.ShowPart(nameof(CurrencyTab.Silver), Array.Exists(AllItems, static item => FurniturePages.IsOnShopTab(item, forSilver: true)));
        Tabs?.FindByPath(nameof(CurrencyTab.Points))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        BindButtons<ButtonId>(Node, _ =>
        {
            if (ItemsByPage.Length == 0) SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            else StartRoutine(Pages!.CoChooseSeries(ItemsByPage));
        });
        currencyDigits = Array.ConvertAll(Currencies,
            money => new UIDigits(PurseRoot?.FindDeep(money.Part)?.GetInChildren<Label>(includeInactive: true), money.Owned()));
        Pages!.Turned += ShowPagePreview;
        BuildPages();
        IsReady = true;
    }

    protected IEnumerator<Wait?> CoBuy(ItemInfo item)
    {
        if (NeedsHigherHouseLevel(item)) yield return Windows.ShowNotice(AppText.Common("PremiumShopLocked", item.Name, item.OpenLv));
        else if (PriceLabels.FindMissingCurrency(item) is { } missing) yield return Windows.ShowNotice(AppText.Common("DecoCantPay", missing));
        else
        {
            var confirm = Windows.Open<FurnitureShopDetail>(window => window.Item = item);
            yield return confirm;
            if (confirm.Answer == 1) yield return StartRoutine(CoPay(item));
        }
    }

    /// <summary>Whether the level of the house is still too low for an item.</summary>
    protected static bool NeedsHigherHouseLevel(ItemInfo item) => AppClient.AppSettings.mansionStatus.Level < item.OpenLv;

    private void OpenCurrencyTab(bool silver)
    {
        if (silver == isSilverTabOpen) return;
        isSilverTabOpen = silver;
        BuildPages();
    }

    private void BuildPages()
    {
        ItemsByPage = FurniturePages.ArrangeForShop(AllItems.Where(item => FurniturePages.IsOnShopTab(item, isSilverTabOpen)), ItemsPerPage, IsOwned);
        Pages!.SetPages(PageTemplate, ItemsByPage.Length, FillPage);
        ShowPagePreview();
    }

    private void ShowPagePreview()
    {
        SeriesSign?.SetText("Label", ItemsByPage.Length == 0 ? AppText.Common("DecoNoItem") : FurniturePageSeries.GetSeriesName(CurrentPageItems));
        FurnishWithPageItems();
    }

    /// <summary>Counts the shown points and tickets up or down to what the player has.</summary>
    protected override void Update()
    {
        for (var i = 0; i < currencyDigits.Length; i++) currencyDigits[i].Update(Currencies[i].Owned());
    }

    private void FillPage(Node page, int number)
    {
        if (page.Children.Count == 0)
            foreach (var (i, item) in ItemsByPage[number].Index()) AddCell(page, i, item);
        foreach (var (i, item) in ItemsByPage[number].Index())
        {
            var isOwned = item is not null && IsOwned(item);
            page.Children[i].ShowPart("Owned", isOwned);
            page.Children[i].ShowPart("Prices", item is not null && !isOwned);
            if (isOwned) page.Children[i].ShowPartIfPresent("Glow", false);
            page.Children[i].ShowPartIfPresent("Locked", item is not null && !isOwned && NeedsHigherHouseLevel(item));
            page.Children[i].SetTextIfPresent("Locked", AppText.Common("StoryCardLevel", item?.OpenLv ?? 0));
        }
    }

    private IEnumerator<Wait?> CoPay(ItemInfo item)
    {
        var coins = ResourceManager.PlayerData.Coins;
        var purchase = SendPurchase(item);
        yield return purchase.SendRoutine;
        if (purchase.StatusCode != WebApiStatus.OK) yield break;
        PlaySound(SoundId.SE_1260_Buy);
        Pages?.Refresh();
        // Furniture costs no coins, so any additional coins are the reward for a new level of the house.
        yield return StartRoutine(MansionGrowthView.CoShowExpAndCoins(purchase.Response.mansion_exp, ResourceManager.PlayerData.Coins - coins));
    }
}
