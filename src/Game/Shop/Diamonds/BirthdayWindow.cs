/*
 * Takes the birthday through an invisible field and draws its digits and candles on the cake.
 * LateUpdate compares the field with shownDigits and redraws on a change. CoSubmit turns away
 * digits that are no date and dates in the future, then asks the player to confirm before CoSend
 * posts the digits. The window closes once the server has answered.
 */
using System.Globalization;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Asks for the player's birthday and sends it to the server. Every digit lights a candle.</summary>
public sealed class BirthdayWindow : ModalWindow
{
    private const int AlreadyKnownError = 35;
    private const float ShakeTime = 0.3f;

    public InputField? Field;

    /// <summary>
    /// What was last drawn, so that LateUpdate redraws nothing while the text stays the same.
    /// </summary>
    private string shownDigits = "";

    private enum ButtonId { Confirm, Terms }

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, button =>
        {
            if (button == ButtonId.Terms) WebViewWindow.Show("webview/terms.html", AppText.Common("OptionalMenuButtonTermsOfService"));
            else StartBlockingRoutine(CoSubmit(Field?.Text ?? ""));
        });
        Field?.EditingEnded += isEntered =>
        {
            // Leaving the field in another way doesn't submit.
            if (isEntered) StartBlockingRoutine(CoSubmit(Field.Text));
        };
        (Field!.Limit, Field.Accepts) = (Birthday.DigitCount, InputField.IsDigit);
        ShowDigits("");
        Field.Focus();
    }

    /// <summary>Shows the digits on the cake, as the field is invisible. An input method may still be composing some of them.</summary>
    protected override void LateUpdate()
    {
        if (Field is { } field && field.TextWithComposition != shownDigits) ShowDigits(field.TextWithComposition);
    }

    private void ShowDigits(string digits)
    {
        // Deleting a digit makes no sound.
        if (digits.Length > shownDigits.Length) PlaySound(SoundId.SE_0080_Swap);
        shownDigits = digits;
        // With "199", flames 0 to 2 burn above 1, 9 and 9, and the remaining places show an
        // underscore.
        for (var i = 0; i < Birthday.DigitCount; i++)
        {
            Node.ShowPart($"Flame{i}", i < digits.Length);
            Node.SetText($"Digit{i}", i < digits.Length ? digits[i].ToString() : "_");
        }
    }

    private IEnumerator<Wait?> CoSubmit(string digits)
    {
        if (Birthday.Read(digits) is not { } day)
        {
            yield return StartRoutine(CoShakeCake());
            yield return Windows.ShowNotice(AppText.Common("WindowMessageAgePurchaseError"));
            // CoShakeCake has put out the flames without touching shownDigits, so LateUpdate sees
            // no change and wouldn't light them again.
            ShowDigits(digits);
            Field?.Focus();
            yield break;
        }
        var date = day.ToString(AppText.Common("WindowMessageAgePurchaseDate"), CultureInfo.InvariantCulture);
        if (day > AppClient.CurrentDateTime)
        {
            yield return Windows.ShowNotice(AppText.Common("WindowMessageAgeFailed", date));
            Field?.Focus();
            yield break;
        }
        var sure = Windows.Ask(new DialogInfo(AppText.Common("WindowMessageAgePurchaseCheck", date)));
        yield return sure;
        if (sure.Answer == 1) yield return StartRoutine(CoSend(digits));
        else Field?.Focus();
    }

    /// <summary>Puts out the candles and shakes the cake, because the digits are no date.</summary>
    private IEnumerator<Wait?> CoShakeCake()
    {
        for (var i = 0; i < Birthday.DigitCount; i++) Node.ShowPart($"Flame{i}", false);
        var (cake, place) = (Node.FindDeep("Cake")!, Node.FindDeep("Cake")!.LocalPosition);
        // The sine runs through three full swings of 4 units to either side: at 0.025 seconds the
        // angle is half of pi and the cake stands 4 to the right.
        for (float time = 0; time < ShakeTime; time += World.RawDeltaTime)
        {
            cake.LocalPosition = place + new System.Numerics.Vector3(4 * MathF.Sin(time / ShakeTime * MathF.PI * 6), 0, 0);
            yield return null;
        }
        // The last frame rarely falls on the end of a swing, so the cake is put back exactly.
        cake.LocalPosition = place;
    }

    /// <summary>Sends the birthday. If the server knows one already, that one stays, and the player's data is loaded again.</summary>
    private IEnumerator<Wait?> CoSend(string digits)
    {
        var tell = WebApiManager.Post(new ApiPlayerBirthday { birthday = digits });
        yield return Wait.Until(() => tell.IsDone);
        if (tell.StatusCode == WebApiStatus.OK) ResourceManager.PlayerData.Birthday = digits;
        else if (tell.Response?.error_code == AlreadyKnownError) yield return StartRoutine(ResourceManager.Instance.CoReloadPlayer());
        // Heard for a birthday just stored as well as for one that the reload brought.
        if (ResourceManager.PlayerData.Birthday != "") PlaySound(SoundId.SE_0150_Happy);
        // The result is 1 even after a failure, so an opener has to look at the player's Birthday,
        // as PurchaseWindow does.
        Close(1);
    }
}
