using Rokkaku.Game.Home;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Points;

/// <summary>
/// Asks how often the player wants to accept an offer, shows how many points or skill tickets will be left, and makes the exchange. Its answer is 1
/// if that has worked.
/// </summary>
public sealed class PointConfirmWindow : ModalWindow
{
    /// <summary>The window shows one picture of the reward for each exchange, but no more than this number.</summary>
    private const int MaxRewardPictures = 5;

    private PointExchangeOffer offer = null!;

    private enum ButtonId { Trade }

    public int Count { get; private set; } = 1;

    internal void Show(PointExchangeOffer wanted)
    {
        offer = wanted;
        for (var i = 0; i < MaxRewardPictures; i++)
        {
            Node.SetRewardIcon($"Thing{i}", offer.Reward);
            Node.FindDeep($"Thing{i}")?.LocalScale = new(offer.PictureScale);
        }
        Node.SetText("Name", offer.Name);
        Node.SetText("Number", AppText.Common("PointItemNum", $"{offer.Reward.Num:N0}"));
        foreach (var part in new[] { "Now", "Then" }) Node.SetPicture(part + "/Icon", offer.CurrencyIconName);
        BindButtons<ButtonId>(Node, _ => StartBlockingRoutine(CoTrade()));
        BindCountButton("Less", -1);
        BindCountButton("More", 1);
        ShowCount();
    }

    /// <summary>Makes an arrow change the number of exchanges when it is pressed, and again and again while it is held.</summary>
    private void BindCountButton(string arrow, int step) => Node.FindDeep(arrow)?.Get<ButtonEx>()?.onLongPress = () =>
    {
        var wanted = Math.Clamp(Count + step, 1, Math.Max(offer.MaxAtOnce, 1));
        if (wanted == Count || !AcceptsButtons) return;
        Count = wanted;
        PlaySound(SoundId.SE_0010_OK);
        ShowCount();
    };

    private void ShowCount()
    {
        for (var i = 0; i < MaxRewardPictures; i++) Node.ShowPart($"Thing{i}", i < Count);
        Node.SetText("Amount", $"{Count}");
        Node.ShowPart("Less", Count > 1);
        Node.ShowPart("More", Count < offer.MaxAtOnce);
        Node.SetText("Now", AppText.Common("PointValue", offer.OwnedCurrency));
        Node.SetText("Then", AppText.Common("PointValue", offer.OwnedCurrency - (ulong)(Count * offer.Row.price1)));
    }

    private IEnumerator<Wait?> CoTrade()
    {
        var trade = WebApiManager.Post(new ApiEventShopPurchase
        {
            event_shop_id = offer.Shop.event_shop_id,
            event_shop_reward_id = offer.Row.event_shop_reward_id,
            event_point_id = offer.Shop.event_point_id1,
            purchase_num = Count,
        });
        yield return Wait.Until(() => trade.IsDone);
        if (trade.StatusCode == WebApiStatus.OK)
        {
            yield return StartRoutine(new FlyingIcon(this).CoFly(Node.FindDeep("Now/Icon"), Node.FindDeep("Behind/Face")));
            PlaySound(SoundId.SE_0150_Happy);
        }
        Close(trade.StatusCode == WebApiStatus.OK ? 1 : 0);
    }
}
