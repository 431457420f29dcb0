using System.Globalization;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Title;

/// <summary>Moves another account to this installation. The window's answer is 1 if it has also logged the player in.</summary>
public sealed class TakeOverDataWindow : ModalWindow
{
    /// <summary>The length of a player's number, as the game shows it, and of the password that goes with it.</summary>
    private const int InputLength = 12;

    public InputField? UserID, Password;

    /// <summary>The window's pages: the ways to transfer the account, the fields for number and password, and the message of success.</summary>
    public Node? ChoicePage, InputPage, SuccessPage;

    private enum ButtonId { WithPassword, WithTwitter, TakeOver, Start }

    /// <summary>The button that closes the window. The first two pages have one each.</summary>
    private enum CloseButtonId { No }

    /// <summary>Returns the typed text as a number, or null if it isn't a positive one.</summary>
    internal static long? ParseNumber(string typed) =>
        long.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number > 0 ? number : null;

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, HandleButton);
        foreach (var leaf in (Node?[])[ChoicePage, InputPage]) BindButtons<CloseButtonId>(leaf, _ => Close());
        Node.ShowPart(nameof(ButtonId.WithTwitter), !WebApiManager.IsServerLocal);
        // With a local server there is only one way to transfer the account, so its button moves to the middle between the usual two places.
        if (WebApiManager.IsServerLocal) ChoicePage?.FindByPath(nameof(ButtonId.WithPassword))?.GetOrAddRect().AnchoredPosition -= new Vector2(0, 46);
        UserID?.Accepts = InputField.IsDigit;
        Password?.Accepts = static letter => letter.IsAscii;
        foreach (var field in (InputField?[])[UserID, Password])
        {
            field?.Pasted += SplitPasted;
            field?.EditingEnded += isEntered =>
            {
                if (isEntered) HandleEnterKey();
            };
        }

        ShowPage(ChoicePage);
    }

    /// <summary>Closes the window by the back key, except on its last page: there the player can only continue.</summary>
    protected override void OnBackKey()
    {
        if (SuccessPage is not { IsActiveSelf: true }) base.OnBackKey();
    }

    /// <summary>Fills both fields if the player pastes number and password together, as the game's menu copies them.</summary>
    private void SplitPasted(string pasted)
    {
        var letters = string.Concat(pasted.Where(static letter => !char.IsWhiteSpace(letter)));
        if (letters.Length == 2 * InputLength && letters[..InputLength].All(char.IsAsciiDigit) && letters.All(char.IsAsciiLetterOrDigit))
            (UserID!.Text, Password!.Text) = (letters[..InputLength], letters[InputLength..]);
    }

    /// <summary>Handles the Enter key: moves on to the password if only that is missing, or else does what the button TakeOver does.</summary>
    private void HandleEnterKey()
    {
        if (Password is { Text: "" } missing && UserID?.Text != "") missing.Focus();
        else HandleButton(ButtonId.TakeOver);
    }

    private void HandleButton(ButtonId button)
    {
        switch (button)
        {
            case ButtonId.WithPassword: ShowPage(InputPage); break;
            case ButtonId.WithTwitter: StartBlockingRoutine(CoRunAndRefocus(CoTakeOverWithTwitter())); break;
            case ButtonId.TakeOver: StartBlockingRoutine(CoRunAndRefocus(CoTakeOver())); break;
            case ButtonId.Start: Close(1); break;
        }
    }

    private void ShowPage(Node? leaf)
    {
        foreach (var other in (Node?[])[ChoicePage, InputPage, SuccessPage]) other?.SetActive(other == leaf);
        if (leaf == InputPage) UserID?.Focus();
    }

    private IEnumerator<Wait?> CoRunAndRefocus(IEnumerator<Wait?> way)
    {
        yield return StartRoutine(way);
        if (InputPage is { IsActiveSelf: true }) UserID?.Focus();
    }

    private IEnumerator<Wait?> CoTakeOver()
    {
        var (number, password) = (ParseNumber(UserID?.Text ?? ""), Password?.Text ?? "");
        if (number is not { } account || password == "")
        {
            yield return Windows.ShowNotice(AppText.BuiltIn("TitleWindowTransitionError"));
            yield break;
        }
        var confirm = WebApiManager.Post(new ApiTransferConfirm { public_id = account, transfer_code = password });
        yield return Wait.Until(() => confirm.IsDone);
        if (confirm.StatusCode != WebApiStatus.OK) yield break;
        var execute = WebApiManager.Post(new ApiTransferExecute { public_id = account, transfer_code = password });
        yield return Wait.Until(() => execute.IsDone);
        if (execute.StatusCode != WebApiStatus.OK) yield break;
        AppClient.ResetOptions();
        yield return StartRoutine(CoLoginAfterTakeOver());
        if (WebApiManager.Session.IsAuthorized) ShowSuccess();
        // No message if the game is restarting: then the title's start button leads into the account that has moved here.
        else if (!AppClient.IsRestart) yield return Windows.ShowNotice(AppText.BuiltIn("TitleWindowTransitionError"));
    }

    /// <summary>
    /// Opens the page that moves an account linked to another service. The game only learns at the next login whether the account has moved.
    /// </summary>
    private static IEnumerator<Wait?> CoTakeOverWithTwitter()
    {
        yield return WebViewWindow.Show(
            "webview/twitter/transfer.html", AppText.BuiltIn("TitleButtonTransitionLinkTwitter"),
            WebApiManager.Post(new WebViewTwitter(TwitterLink.Transfer)));
    }

    private static IEnumerator<Wait?> CoLoginAfterTakeOver()
    {
        // Ends the session of the player who was logged in here before, if there was one.
        WebApiManager.Logout();
        AppClient.ServerPoller.ResetDateRequests();
        ResourceManager.IsReadyToSetupMaster = true;
        yield return Wait.Until(() => ResourceManager.IsMasterDataReady);
        yield return ResourceManager.Instance.StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
    }

    private void ShowSuccess()
    {
        SuccessPage?.SetText("Name", ResourceManager.PlayerData.Name);
        ShowPage(SuccessPage);
        PlaySound(SoundId.SE_0160_ReceivePresent);
    }
}
