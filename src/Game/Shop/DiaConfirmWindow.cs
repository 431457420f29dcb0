/*
 * Asks whether to refill stamina, showing the diamonds before and after, and posts the purchase as
 * a blocking routine. CoBuyStamina then lets the counter climb and closes with 1 if the server
 * agreed, otherwise with 0.
 */
using Rokkaku.Game.Home;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop;

/// <summary>Sells stamina for diamonds. After the purchase, the stamina counter rises one by one.</summary>
public sealed class DiaConfirmWindow : ModalWindow
{
    private const float StaminaCountStepSeconds = 0.1f;

    private enum ButtonId { Buy }

    private static PlayerData Player => ResourceManager.PlayerData;

    protected override void OnOpening()
    {
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        Node.SetText("Text", AppText.Common("WindowMessageRefillStaminaCheck", settings.StaminaRecoveryPrice, settings.StaminaRecoveryAmount));
        Node.SetText("Now/Count", $"{Player.TotalDiamonds:N0}");
        Node.SetText("Then/Count", $"{Player.TotalDiamonds - settings.StaminaRecoveryPrice:N0}");
        BindButtons<ButtonId>(Node, _ => StartBlockingRoutine(CoBuyStamina(settings.StaminaRecoveryAmount)));
    }

    protected override void Update()
    {
        base.Update();
        // The waiting time stands still during a purchase.
        if (!HasBlockingRoutine) Node.SetText("Wait", NextStaminaWait.WaitingSentence);
    }

    private IEnumerator<Wait?> CoBuyStamina(int amount)
    {
        var refill = WebApiManager.Post(new ApiPlayerStamina());
        yield return refill.SendRoutine;
        if (refill.StatusCode == WebApiStatus.OK)
        {
            // Holds the bought amount back from the shown stamina. Each step releases one, so 20
            // points take about 2 seconds; disposal ends the hold before the window closes.
            using var held = Player.SubtractFromShown(stamina: amount);
            while (held.Stamina > 0)
            {
                PlaySound(SoundId.SE_1280_GetHeart);
                held.Stamina--;
                yield return Wait.Seconds(StaminaCountStepSeconds);
            }
        }
        Close(refill.StatusCode == WebApiStatus.OK ? 1 : 0);
    }
}
