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
            : CurrencyInfo.IsOrb ? AppText.Common("PointShopAnnounceType2") : "");
        for (var i = 0; i < FloatingIconCount; i++) Node.SetPicture($"Ticket{i}", CurrencyInfo.CurrencyIconName);
        Node.SetPicture("Purse/Icon", CurrencyInfo.CurrencyIconName);
        Node.SetText("Purse/Words", CurrencyInfo.CurrencyName);
        Show();
    }

    /// <summary>An offer without a reward. It only tells which points or tickets the shop takes, and how many the player has.</summary>
    private PointExchangeOffer CurrencyInfo => new(shop, new(), new());

    private void ShowNote(string note)
    {
        Node.ShowPart("Empty", note != "");
        Node.SetText("Empty", note);
    }

    private void Show()
    {
        PointExchangeOffer[] offers = [.. PointExchangeOffer.GetOffers(shop).Where(static offer => offer.RemainingCount > 0)];
        offerCards!.Show(offers);
        ShowNote(offers.Length == 0 ? AppText.Common("PointShopAllBuy") : "");
        Node.SetText("Purse/Label", AppText.Common("PointValue", CurrencyInfo.OwnedCurrency));
    }

    private void FillCard(Node card, PointExchangeOffer offer)
    {
        card.SetRewardIcon("Picture", offer.Reward);
        card.FindDeep("Picture")?.LocalScale = new(offer.PictureScale);
        card.SetText("Name", offer.Name);
        card.SetText("Note", offer.Description);
        card.SetText("Number", AppText.Common("PointItemNum", $"{offer.Reward.Num:N0}"));
        card.ShowPart("Left", !offer.IsOrb);
        card.SetText("Left", offer.IsLimited ? AppText.Common("PointShopRemainCount", offer.RemainingCount) : AppText.Common("PointShopRemainUnlimit"));
        card.SetPicture("Left/Paper", offer.RemainingCount == 1 ? "ui_chip_red" : "ui_chip_teal");
        card.SetPicture("Price/Icon", offer.CurrencyIconName);
        card.SetText("Price", AppText.Common("PointValue", offer.Row.price1));
        if (offer.Reward.RewardType == RewardTypeId.Unit && card.FindDeep("Person") is { } stage) ShowUnitOnCard(card, stage, offer.Reward.MiscId);
        BindButton(card, () => StartBlockingRoutine(CoExchange(offer)));
    }

    /// <summary>Shows the character on offer as a live figure, in place of the picture.</summary>
    private static void ShowUnitOnCard(Node card, Node stage, ulong unit)
    {
        stage.SetActive(true);
        stage.Get<CharaController>()?.Show(unit);
        card.FindDeep("Picture")?.Get<Image>()?.IsOn = false;
        card.ShowPart("Sale");
        card.ShowPart("Number", false);
        card.ShowPart("Rank");
        card.SetPicture("Rank", $"ui_rank_{(int)(ResourceManager.CharacterDatabase.GetUnitData(unit)?.Rarity ?? 0)}");
    }

    private IEnumerator<Wait?> CoExchange(PointExchangeOffer offer)
    {
        if (offer.RefusalTextKey is { } refusal)
        {
            yield return Windows.ShowNotice(AppText.Common(refusal, offer.CurrencyName));
            yield break;
        }
        var trade = Windows.Open<PointConfirmWindow>(window => window.Show(offer), "PointCheckWindow");
        yield return trade;
        if (trade.Answer < 1) yield break;
        Show();
        yield return Windows.ShowNotice(AppText.Common(
            offer.Reward.SendTo == RewardTo.PresentBox ? "PointShopTradeSuccess" : "PointShopTradeSuccess2",
            offer.FullName, trade.Window!.Count));
    }
}
