using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Game.Shop.Diamonds;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>The plus signs of the purses. What is short is offered.</summary>
public sealed partial class HomeScene
{
    /// <summary>The shop of diamonds.</summary>
    /// <param name="price">What the player wants to pay: says first how many diamonds are missing.</param>
    /// <param name="isOneTime">It closes after the first purchase.</param>
    public static IEnumerator<Wait?> CoOpenPurchase(int price = 0, bool isOneTime = false) =>
        price > 0 ? CoOfferDiamonds(price - ResourceManager.PlayerData.TotalDiamonds) : CoShowPurchase(isOneTime);

    /// <summary>Says how many diamonds are missing, and leads to where they are sold.</summary>
    public static IEnumerator<Wait?> CoOfferDiamonds(int missing)
    {
        var question = new DialogInfo(AppText.Common("WindowMessageLessDia", missing));
        question.SetButtonText(1, AppText.Common("ButtonPurchaseDia"), true);
        var wanted = Windows.Ask(question);
        yield return wanted;
        if (wanted.Answer == 1) yield return Instance!.StartRoutine(CoShowPurchase(true));
    }

    private static IEnumerator<Wait?> CoShowPurchase(bool isOneTime)
    {
        if (!WebApiManager.Session.IsShopOpen)
        {
            yield return Windows.Tell(AppText.Common("PurchaseFailureSystemMaintenance"));
            yield break;
        }
        var shop = Open("DiaPurchaseWindow");
        if (shop.Window is PurchaseWindow opened) opened.IsOneTime = isOneTime;
        yield return shop;
    }

    /// <summary>Rice balls for diamonds, unless nobody is hungry.</summary>
    public static IEnumerator<Wait?> CoRecoverStamina()
    {
        var (player, settings) = (ResourceManager.PlayerData, ResourceManager.Master.GlobalSettings);
        if (player.Stamina >= PlayerData.MaxHeart)
        {
            yield return Windows.Tell(AppText.Common("StaminaFullWarning"));
            yield break;
        }
        if (player.TotalDiamonds < settings.StaminaRecoveryPrice)
        {
            yield return Instance!.StartRoutine(CoOpenPurchase(settings.StaminaRecoveryPrice));
            yield break;
        }
        yield return Open("DiaConsumptionWindow");
    }
}
