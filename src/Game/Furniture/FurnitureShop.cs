using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>Furniture by series. What lies on the counter stands in the room above it, ready to be tried.</summary>
public sealed class FurnitureShop : PageBase
{
    private const int Places = 5;
    private const float Step = 122;

    public FurnishedRoom? Room;
    public ShelfPages? Pages;
    public Template? Page, Ware;
    public Node? Tabs, Series, Purse;

    private readonly RoomFurniture tried = new(ResourceManager.ItemDatabase);
    private ItemInfo?[][] pages = [];
    private bool isForSilver, isBuying;

    private enum Counter { Points, Silver }

    private enum Button { Series }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back && !isBuying) Selected = Previous;
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.Shop);

    protected override void Enabled()
    {
        DiscardCache = true;
        Bind<Counter>(Tabs, counter => Open(counter == Counter.Silver));
        Tabs?.Find(nameof(Counter.Points))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        Bind<Button>(Node, _ => StartRoutine(CoChooseSeries()));
        Pages!.Turned += ShowPage;
        tried.Restore([]);
        LayOut();
        IsReady = true;
    }

    private void Open(bool silver)
    {
        if (silver == isForSilver) return;
        isForSilver = silver;
        LayOut();
    }

    private void LayOut()
    {
        pages = FurniturePages.Shop(ResourceManager.ItemDatabase.GetItemAll().Where(item => FurniturePages.IsSold(item, isForSilver)), Places, static item => IsOwned(item));
        if (pages.Length == 0) tried.Restore([]);
        Pages!.Show(Page, pages.Length, Fill);
        ShowPage();
        ShowPurse();
    }

    private static bool IsOwned(ItemInfo item) => AppClient.Player.Items.GetAll().Contains(item.ItemId);

    /// <summary>The things of the page walk into the room; what is in their way leaves.</summary>
    private void ShowPage()
    {
        Series?.SetText("Label", pages.Length == 0 ? AppText.Common("DecoNoItem") : SeriesNames.Of(pages[Pages!.Page]));
        foreach (var item in pages.ElementAtOrDefault(Pages!.Page) ?? []) tried.Add(item?.ItemId ?? 0);
        Room?.Show(0, tried.Placed, lands: true);
    }

    private void ShowPurse()
    {
        var player = ResourceManager.PlayerData;
        Purse?.SetText("Points", $"{player.ShoppingPoint:N0}");
        Purse?.SetText("Silver", $"{player.SilverTicket:N0}");
        Purse?.SetText("Gold", $"{player.GoldTicket:N0}");
    }

    private void Fill(Node page, int number)
    {
        if (page.Children.Count == 0)
            foreach (var (i, item) in pages[number].Index()) Add(page, i, item);
        foreach (var (i, item) in pages[number].Index())
        {
            var isOwned = item is not null && IsOwned(item);
            page.Children[i].Show("Owned", isOwned);
            page.Children[i].Show("Prices", item is not null && !isOwned);
        }
    }

    private void Add(Node page, int place, ItemInfo? item)
    {
        var ware = InstantiateTemplate(Ware, page)!;
        ware.UseRect().AnchoredPosition = new((place - (Places - 1) / 2f) * Step, 0);
        ware.Show("Sign", item is not null);
        Pages!.Hold(ware);
        if (item is null) return;
        ware.SetPicture("Shelf", $"series_paper_{item.GroupId}");
        ware.SetPicture("Thing", item.IconName);
        ware.SetText("Kind", item.CategoryText);
        ware.SetText("Exp", $"+{item.MansionExp}");
        PriceLabels.Show(ware, item);
        Bind(ware, () => Choose(item));
    }

    private void Choose(ItemInfo item)
    {
        if (Pages!.IsMoved || isBuying || IsOwned(item)) AnswerWith(SoundId.None);
        else StartRoutine(CoBuy(item));
    }

    private IEnumerator<Wait?> CoBuy(ItemInfo item)
    {
        isBuying = true;
        if (PriceLabels.FindMissing(item) is { } missing) yield return Windows.Tell(AppText.Common("DecoCantPay", missing));
        else
        {
            var confirm = Windows.Ask<FurnitureShopDetail>(window => window.Item = item);
            yield return confirm;
            if (confirm.Answer == 1) yield return StartRoutine(CoPay(item));
        }
        isBuying = false;
    }

    private IEnumerator<Wait?> CoPay(ItemInfo item)
    {
        var purchase = WebApiManager.Post(new ApiItemPurchase { item_id_list = [item.ItemId] });
        yield return Wait.Until(() => purchase.IsDone);
        if (purchase.StatusCode != WebApiStatus.OK) yield break;
        PlaySound(SoundId.SE_1260_Buy);
        Pages?.Refresh();
        ShowPurse();
        yield return StartRoutine(MansionGain.CoShow((int)(purchase.Response?.mansion_exp ?? 0), 0));
    }

    private IEnumerator<Wait?> CoChooseSeries()
    {
        if (pages.Length == 0)
        {
            AnswerWith(SoundId.SE_0040_Buzzer);
            yield break;
        }
        var window = Windows.Ask<FurnitureSeriesWindow>(w => w.Show(pages, Pages!.Page));
        yield return window;
        if (window.Answer == 1) Pages!.Turn(window.Window!.Chosen);
    }
}
