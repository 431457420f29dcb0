using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Shop.Points;

/// <summary>Out of the top hat: what the points of one event can be exchanged for.</summary>
public sealed class PointWindow : ModalWindow
{
    private M_EventShop shop = new();
    private RowList<Exchange>? rows;

    private enum RowButton { Sign }

    public void Show(M_EventShop shown)
    {
        shop = shown;
        rows = new RowList<Exchange>(Node.FindDeep("List"), "GoodsCard", Fill);
        Node.SetText("Time", PointListWindow.Period(shop));
        Show();
    }

    private void Show()
    {
        Exchange[] goods = [.. Exchange.Of(shop).Where(static good => good.Left > 0)];
        rows!.Show(goods);
        Node.Show("Empty", goods.Length == 0);
        var any = new Exchange(shop, new(), new());
        Node.SetPicture("Purse/Icon", any.Icon);
        Node.SetText("Purse", AppText.Common("PointValue", any.Held));
    }

    private void Fill(Node card, Exchange good)
    {
        card.SetPicture("Picture", RewardIcons.Of(good.Reward));
        card.SetText("Name", good.Reward.Name);
        card.SetText("Number", AppText.Common("PointItemNum", good.Reward.Num));
        card.SetText("Left", good.IsLimited ? AppText.Common("PointShopRemainCount", good.Left) : AppText.Common("PointShopRemainUnlimit"));
        card.SetPicture("Left/Paper", good.Left == 1 ? "ui_chip_red" : "ui_chip_gold");
        card.SetPicture("Price/Icon", good.Icon);
        card.SetText("Price", $"{good.Row.price1:N0}");
        Bind<RowButton>(card, _ => StartRoutine(CoExchange(good)));
    }

    private IEnumerator<Wait?> CoExchange(Exchange good)
    {
        if (good.Refusal is { } refusal)
        {
            yield return Windows.Tell(AppText.Common(refusal));
            yield break;
        }
        var trade = Windows.Ask<PointConfirmWindow>(window => window.Show(good));
        yield return trade;
        if (trade.Answer < 1) yield break;
        Show();
        yield return Windows.Tell(AppText.Common(good.Reward.SendTo == RewardTo.PresentBox ? "PointShopTradeSuccess" : "PointShopTradeSuccess2", good.Reward.Name, trade.Window!.Count));
    }
}
