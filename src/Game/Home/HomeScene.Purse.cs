using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Home;

/// <summary>The plus signs of the purses. What is short is offered.</summary>
public sealed partial class HomeScene
{
    /// <summary>The shop of diamonds.</summary>
    /// <param name="price">What the player wants to pay: says first how many diamonds are missing.</param>
    public static IEnumerator<Wait?> CoOpenPurchase(int price = 0)
    {
        if (price > 0)
        {
            var question = new DialogInfo(AppText.Common("WindowMessageLessDia", price - ResourceManager.PlayerData.TotalDiamonds));
            question.SetButtonText(1, AppText.Common("ButtonPurchaseDia"), true);
            var wanted = Windows.Ask(question);
            yield return wanted;
            if (wanted.Answer != 1) yield break;
        }
        if (WebApiManager.Session.IsShopOpen) yield return Open("DiaPurchaseWindow");
        else yield return Windows.Tell(AppText.Common("PurchaseFailureSystemMaintenance"));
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
        var sure = Windows.Ask(new DialogInfo(AppText.Common("WindowMessageRefillStaminaCheck", settings.StaminaRecoveryPrice, settings.StaminaRecoveryAmount)));
        yield return sure;
        if (sure.Answer != 1) yield break;
        var request = WebApiManager.Post(new ApiPlayerStamina());
        yield return Wait.Until(() => request.IsDone);
    }
}
