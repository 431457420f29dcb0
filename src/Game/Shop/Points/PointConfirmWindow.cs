using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Points;

/// <summary>How many of it? Shows what will be left of the points.</summary>
public sealed class PointConfirmWindow : ModalWindow
{
    private Exchange good = null!;
    private bool isSent;

    private enum Button { Less, More, Trade }

    public int Count { get; private set; } = 1;

    internal void Show(Exchange wanted)
    {
        good = wanted;
        Node.SetPicture("Picture", RewardIcons.Of(good.Reward));
        Node.SetText("Name", good.Reward.Name);
        Node.SetText("Number", AppText.Common("PointItemNum", good.Reward.Num));
        foreach (var part in new[] { "Now", "Then" }) Node.SetPicture(part + "/Count/Icon", good.Icon);
        Bind<Button>(Node, Press);
        ShowCount();
    }

    private void Press(Button button)
    {
        if (button == Button.Trade) StartRoutine(CoTrade());
        else Count = Math.Clamp(Count + (button == Button.More ? 1 : -1), 1, Math.Max(good.Most, 1));
        ShowCount();
    }

    private void ShowCount()
    {
        Node.SetText("Amount", $"{Count}");
        Node.Show(nameof(Button.Less), Count > 1);
        Node.Show(nameof(Button.More), Count < good.Most);
        Node.SetText("Now/Count", AppText.Common("PointValue", good.Held));
        Node.SetText("Then/Count", AppText.Common("PointValue", good.Held - (ulong)(Count * good.Row.price1)));
    }

    private IEnumerator<Wait?> CoTrade()
    {
        if (isSent) yield break;
        isSent = true;
        var trade = WebApiManager.Post(new ApiEventShopPurchase
        {
            event_shop_id = good.Shop.event_shop_id,
            event_shop_reward_id = good.Row.event_shop_reward_id,
            event_point_id = good.Shop.event_point_id1,
            purchase_num = Count,
        });
        yield return Wait.Until(() => trade.IsDone);
        if (trade.StatusCode == WebApiStatus.OK) PlaySound(SoundId.SE_0150_Happy);
        Close(trade.StatusCode == WebApiStatus.OK ? 1 : 0);
    }
}
