using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Home.Menu;

/// <summary>
/// Offers ways to transfer the account: with a password and, unless the game server is on this computer, with an account of another service.
/// </summary>
public sealed class TransferSelectWindow : ModalWindow
{
    /// <summary>The height of the part of the window that offers other services.</summary>
    private const float OtherServicesHeight = 120;

    private bool isTwitterLinked;

    private enum ButtonId { Password, ConfirmPassword, Twitter }

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, HandleButton);
        UpdateShowCodeButton();
        if (WebApiManager.IsServerLocal) HideOtherServices();
        else StartRoutine(CoCheckTwitterLink());
    }

    /// <summary>Hides the part for other services, which the server on this computer doesn't support.</summary>
    private void HideOtherServices()
    {
        Node.ShowPart("Elsewhere", false);
        Node.FindDeep("Window")?.GetOrAddRect().SizeDelta -= new Vector2(0, OtherServicesHeight);
    }

    private void UpdateShowCodeButton() =>
        Node.FindDeep(nameof(ButtonId.ConfirmPassword))?.Get<Selectable>()?.Interactable = WebApiManager.Session.TransferCode is { Length: > 0 };

    private void HandleButton(ButtonId button) =>
        StartBlockingRoutine(button == ButtonId.Twitter ? CoChangeTwitterLink() : CoShowCode(button == ButtonId.Password));

    private IEnumerator<Wait?> CoShowCode(bool publishes)
    {
        yield return Windows.Open<TransferCodeWindow>(window => window.OffersNewPassword = publishes);
        UpdateShowCodeButton();
    }

    private IEnumerator<Wait?> CoChangeTwitterLink()
    {
        var page = isTwitterLinked ? TwitterLink.Del : TwitterLink.Login;
        yield return WebViewWindow.Show(
            $"webview/twitter/{page.ToString().ToLowerInvariant()}.html",
            AppText.BuiltIn("TitleButtonTransitionLinkTwitter"), WebApiManager.Post(new WebViewTwitter(page)));
        yield return StartRoutine(CoCheckTwitterLink());
    }

    /// <summary>Asks the server whether the account is linked to the other service, and labels the button to match. A failure counts as no.</summary>
    private IEnumerator<Wait?> CoCheckTwitterLink()
    {
        var status = WebApiManager.Post(new ApiTwitterStatus());
        yield return Wait.Until(() => status.IsDone);
        isTwitterLinked = status is { StatusCode: WebApiStatus.OK, Response.is_login: true };
        Node.SetText(nameof(ButtonId.Twitter), AppText.Common(isTwitterLinked ? "ButtonTwitterUnlink" : "ButtonTwitterLink"));
    }
}
