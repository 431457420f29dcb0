using Rokkaku.Game.Shop.Diamonds;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>The plus signs of the purses. What is short is offered.</summary>
public static class Refill
{
    /// <summary>The shop of diamonds.</summary>
    /// <param name="price">What the player wants to pay: says first how many diamonds are missing.</param>
    /// <param name="isOneTime">It closes after the first purchase.</param>
    public static IEnumerator<Wait?> CoOpenPurchase(int price = 0, bool isOneTime = false) =>
        price > 0 ? CoOfferDiamonds(price - ResourceManager.PlayerData.TotalDiamonds) : CoShowPurchase(isOneTime);

    /// <summary>Says how many diamonds are missing, and leads to where they are sold.</summary>
    /// <param name="why">Stands above it, and may change.</param>
    public static IEnumerator<Wait?> CoOfferDiamonds(int missing, Func<string>? why = null)
    {
        var offer = AppText.Common("WindowMessageLessDia", missing);
        var question = new DialogInfo(offer) { Changing = why is null ? null : () => $"{why()}\n{offer}".Trim() };
        question.SetButtonText(1, AppText.Common("ButtonPurchaseDia"), true);
        var wanted = Windows.Ask(question);
        yield return wanted;
        if (wanted.Answer == 1) yield return HomeScene.Instance!.StartRoutine(CoShowPurchase(true));
    }

    private static IEnumerator<Wait?> CoShowPurchase(bool isOneTime)
    {
        if (!WebApiManager.Server.IsShopOpen)
        {
            yield return Windows.ShowNotice(AppText.Common("PurchaseFailureSystemMaintenance"));
            yield break;
        }
        var shop = HomeScene.Open("DiaPurchaseWindow");
        if (shop.Window is PurchaseWindow opened) opened.IsOneTime = isOneTime;
        yield return shop;
    }

    /// <summary>Rice balls for diamonds, unless nobody is hungry.</summary>
    public static IEnumerator<Wait?> CoRecoverStamina()
    {
        if (ResourceManager.PlayerData.Stamina >= PlayerData.MaxHeart)
        {
            yield return Windows.ShowNotice(AppText.Common("StaminaFullWarning"));
            yield break;
        }
        yield return HomeScene.Instance!.StartRoutine(CoRefillStamina());
    }

    /// <summary>Also says how long it takes to get the next one for nothing.</summary>
    /// <param name="onEaten">Hears that somebody has paid for them.</param>
    public static IEnumerator<Wait?> CoRefillStamina(Action? onEaten = null)
    {
        var missing = ResourceManager.GlobalDatabase.GetGlobalSettings().StaminaRecoveryPrice - ResourceManager.PlayerData.TotalDiamonds;
        if (missing > 0)
        {
            yield return HomeScene.Instance!.StartRoutine(CoOfferDiamonds(missing, static () => StaminaWait.Words));
            yield break;
        }
        var offer = HomeScene.Open("DiaConsumptionWindow");
        yield return offer;
        if (offer.Answer == 1) onEaten?.Invoke();
    }
}
