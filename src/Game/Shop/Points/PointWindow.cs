using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop.Points;

/// <summary>A shop that takes points or skill tickets: a top hat, out of which come the things on offer.</summary>
public sealed class PointWindow : ModalWindow
{
    /// <summary>The number of icons that float above the hat. They show the kind of points or tickets that the shop takes.</summary>
    private const int FloatingIconCount = 6;

    /// <summary>The number of offers with wide cards. They follow the first offer, which has a large card.</summary>
    private const int WideCardCount = 2;

    private M_EventShop shop = new();
    private MasonryList<PointExchangeOffer>? offerCards;

    public void Show(M_EventShop shown)
    {
        shop = shown;
        offerCards = new MasonryList<PointExchangeOffer>(
            Node.FindDeep("List"),
            static (_, i) => i == 0 ? "GoodsCardLarge" : i <= WideCardCount ? "GoodsCardWide" : "GoodsCard", FillCard);
        Node.SetText("Time", PointListWindow.IsEventShop(shop) ? PointListWindow.Period(shop)
            : EmptyOffer.IsOrb ? AppText.Common("PointShopAnnounceType2") : "");
        for (var i = 0; i < FloatingIconCount; i++) Node.SetPicture($"Ticket{i}", EmptyOffer.CurrencyIconName);
        Node.SetPicture("Purse/Icon", EmptyOffer.CurrencyIconName);
        Node.SetText("Purse/Words", EmptyOffer.CurrencyName);
        Show();
    }

    private PointExchangeOffer EmptyOffer => new(shop, new(), new());

    private void ShowNote(string note)
    {
        Node.ShowPart("Empty", note != "");
        Node.SetText("Empty", note);
    }

    private void Show()
    {
        PointExchangeOffer[] goods = [.. PointExchangeOffer.GetOffers(shop).Where(static good => good.RemainingCount > 0)];
        offerCards!.Show(goods);
        ShowNote(goods.Length == 0 ? AppText.Common("PointShopAllBuy") : "");
        Node.SetText("Purse/Label", AppText.Common("PointValue", EmptyOffer.OwnedCurrency));
    }

    private void FillCard(Node card, PointExchangeOffer good)
    {
        card.SetReward("Picture", good.Reward);
        card.FindDeep("Picture")?.LocalScale = new(good.PictureScale);
        card.SetText("Name", good.Name);
        card.SetText("Note", good.Description);
        card.SetText("Number", AppText.Common("PointItemNum", $"{good.Reward.Num:N0}"));
        card.ShowPart("Left", !good.IsOrb);
        card.SetText("Left", good.IsLimited ? AppText.Common("PointShopRemainCount", good.RemainingCount) : AppText.Common("PointShopRemainUnlimit"));
        card.SetPicture("Left/Paper", good.RemainingCount == 1 ? "ui_chip_red" : "ui_chip_teal");
        card.SetPicture("Price/Icon", good.CurrencyIconName);
        card.SetText("Price", AppText.Common("PointValue", good.Row.price1));
        if (good.Reward.RewardType == RewardTypeId.Unit && card.FindDeep("Person") is { } stage) ShowOfferedUnit(card, stage, good.Reward.MiscId);
        BindButton(card, () => StartBlockingRoutine(CoExchange(good)));
    }

    /// <summary>Shows a character who can be had for points as a live figure in place of the picture.</summary>
    private static void ShowOfferedUnit(Node card, Node stage, ulong unit)
    {
        stage.SetActive(true);
        stage.Get<CharaController>()?.Show(unit);
        card.FindDeep("Picture")?.Get<Image>()?.IsOn = false;
        card.ShowPart("Sale");
        card.ShowPart("Number", false);
        card.ShowPart("Rank");
        card.SetPicture("Rank", $"ui_rank_{(int)(ResourceManager.CharacterDatabase.GetUnitData(unit)?.Rarity ?? 0)}");
    }

    private IEnumerator<Wait?> CoExchange(PointExchangeOffer good)
    {
        if (good.RefusalTextKey is { } refusal)
        {
            yield return Windows.ShowNotice(AppText.Common(refusal, good.CurrencyName));
            yield break;
        }
        var trade = Windows.Open<PointConfirmWindow>(window => window.Show(good), "PointCheckWindow");
        yield return trade;
        if (trade.Answer < 1) yield break;
        Show();
        yield return Windows.ShowNotice(AppText.Common(
            good.Reward.SendTo == RewardTo.PresentBox ? "PointShopTradeSuccess" : "PointShopTradeSuccess2",
            good.FullName, trade.Window!.Count));
    }
}
