using Rokkaku.Game.Shop.Diamonds;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>Offers diamonds and stamina, for example when the player lacks them or presses a plus button of the header.</summary>
public static class RefillDialogs
{
    /// <summary>Opens the shop that sells diamonds, or a notice if this shop is closed.</summary>
    /// <param name="price">A price in diamonds that the player can't pay, or 0. With a price, a window first asks whether to open the shop.</param>
    /// <param name="isOneTime">Whether the shop's window closes after the first purchase. With a price it always does.</param>
    public static IEnumerator<Wait?> CoOpenDiamondPurchase(int price = 0, bool isOneTime = false) =>
        price > 0 ? CoOfferDiamondShop(price - ResourceManager.PlayerData.TotalDiamonds) : CoOpenDiamondShop(isOneTime);

    /// <summary>Says how many diamonds are missing, and offers the shop that sells them.</summary>
    /// <param name="missing">The number of diamonds.</param>
    /// <param name="why">Returns a text to show above the offer. It is called in each frame, for texts that change, such as a waiting time.</param>
    public static IEnumerator<Wait?> CoOfferDiamondShop(int missing, Func<string>? why = null)
    {
        var offer = AppText.Common("WindowMessageLessDia", missing);
        var question = new DialogInfo(offer) { GetChangingText = why is null ? null : () => $"{why()}\n{offer}".Trim() };
        question.SetButtonText(1, AppText.Common("ButtonPurchaseDia"), true);
        var wanted = Windows.Ask(question);
        yield return wanted;
        if (wanted.Answer == 1) yield return HomeScene.Instance!.StartRoutine(CoOpenDiamondShop(true));
    }

    private static IEnumerator<Wait?> CoOpenDiamondShop(bool isOneTime)
    {
        if (!WebApiManager.ServerInfo.IsShopOpen)
        {
            yield return Windows.ShowNotice(AppText.Common("PurchaseFailureSystemMaintenance"));
            yield break;
        }
        var shop = HomeScene.OpenWindow("DiaPurchaseWindow");
        if (shop.Window is PurchaseWindow opened) opened.ClosesAfterPurchase = isOneTime;
        yield return shop;
    }

    /// <summary>Offers rice balls (stamina) for diamonds, unless the stamina is full.</summary>
    public static IEnumerator<Wait?> CoOfferStaminaUnlessFull()
    {
        if (ResourceManager.PlayerData.Stamina >= PlayerData.MaxHeart)
        {
            yield return Windows.ShowNotice(AppText.Common("StaminaFullWarning"));
            yield break;
        }
        yield return HomeScene.Instance!.StartRoutine(CoOfferStamina());
    }

    /// <summary>
    /// Offers to refill the stamina for diamonds. A player with too few diamonds can buy some, and is told when the next rice ball comes for free.
    /// </summary>
    /// <param name="onEaten">Called when the player has paid.</param>
    public static IEnumerator<Wait?> CoOfferStamina(Action? onEaten = null)
    {
        var missing = ResourceManager.GlobalDatabase.GetGlobalSettings().StaminaRecoveryPrice - ResourceManager.PlayerData.TotalDiamonds;
        if (missing > 0)
        {
            yield return HomeScene.Instance!.StartRoutine(CoOfferDiamondShop(missing, static () => NextStaminaWait.WaitingSentence));
            yield break;
        }
        var offer = HomeScene.OpenWindow("DiaConsumptionWindow");
        yield return offer;
        if (offer.Answer == 1) onEaten?.Invoke();
    }
}
