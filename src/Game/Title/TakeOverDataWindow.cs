using System.Globalization;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Title;

/// <summary>Brings an account of another machine here. It answers 1 when a player with a session has come.</summary>
public sealed class TakeOverDataWindow : ModalWindow
{
    /// <summary>Of a number, and of a password.</summary>
    private const int Length = 12;

    public InputField? UserID, Password;

    /// <summary>The leaves: which way, the number with its password, and the end.</summary>
    public Node? Ways, Input, Success;

    private enum Button { WithPassword, WithTwitter, TakeOver, Start }

    /// <summary>On several leaves.</summary>
    private enum WayOut { No }

    /// <summary>The number that was typed, if it can be somebody's.</summary>
    internal static long? Read(string typed) =>
        long.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number > 0 ? number : null;

    protected override void Enter()
    {
        Bind<Button>(Node, Press);
        foreach (var leaf in (Node?[])[Ways, Input]) Bind<WayOut>(leaf, _ => Close());
        Node.Show(nameof(Button.WithTwitter), !WebApiManager.IsAtHome);
        // The only way stands in the middle of the sheet.
        if (WebApiManager.IsAtHome) Ways?.Find(nameof(Button.WithPassword))?.UseRect().AnchoredPosition -= new Vector2(0, 46);
        UserID?.Accepts = InputField.IsDigit;
        Password?.Accepts = static letter => letter.IsAscii;
        foreach (var field in (InputField?[])[UserID, Password])
        {
            field?.Pasted += Part;
            field?.Ended += isEntered =>
            {
                if (isEntered) GoOn();
            };
        }

        Turn(Ways);
    }

    /// <summary>Whoever has moved can only go on.</summary>
    protected override void Back()
    {
        if (Success is not { IsActiveSelf: true }) base.Back();
    }

    /// <summary>Both are copied at once, and may be pasted into either field.</summary>
    private void Part(string pasted)
    {
        var letters = string.Concat(pasted.Where(static letter => !char.IsWhiteSpace(letter)));
        if (letters.Length == 2 * Length && letters[..Length].All(char.IsAsciiDigit) && letters.All(char.IsAsciiLetterOrDigit))
            (UserID!.Text, Password!.Text) = (letters[..Length], letters[Length..]);
    }

    /// <summary>Enter leads to what is still missing, and then does what the button does.</summary>
    private void GoOn()
    {
        if (Password is { Text: "" } missing && UserID?.Text != "") missing.Focus();
        else Press(Button.TakeOver);
    }

    private void Press(Button button)
    {
        switch (button)
        {
            case Button.WithPassword: Turn(Input); break;
            case Button.WithTwitter: Work(CoWith(CoTwitter())); break;
            case Button.TakeOver: Work(CoWith(CoTakeOver())); break;
            case Button.Start: Close(1); break;
        }
    }

    private void Turn(Node? leaf)
    {
        foreach (var other in (Node?[])[Ways, Input, Success]) other?.SetActive(other == leaf);
        if (leaf == Input) UserID?.Focus();
    }

    private IEnumerator<Wait?> CoWith(IEnumerator<Wait?> way)
    {
        yield return StartRoutine(way);
        if (Input is { IsActiveSelf: true }) UserID?.Focus();
    }

    private IEnumerator<Wait?> CoTakeOver()
    {
        var (number, password) = (Read(UserID?.Text ?? ""), Password?.Text ?? "");
        if (number is not { } account || password == "")
        {
            yield return Windows.Tell(AppText.BuiltIn("TitleWindowTransitionError"));
            yield break;
        }
        var confirm = WebApiManager.Post(new ApiTransferConfirm { public_id = account, transfer_code = password });
        yield return Wait.Until(() => confirm.IsDone);
        if (confirm.StatusCode != WebApiStatus.OK) yield break;
        var execute = WebApiManager.Post(new ApiTransferExecute { public_id = account, transfer_code = password });
        yield return Wait.Until(() => execute.IsDone);
        if (execute.StatusCode != WebApiStatus.OK) yield break;
        AppClient.AppOptions.Reset(AppClient.AppOptions.Uuid, 0, null);
        yield return StartRoutine(CoLogin());
        if (WebApiManager.Session.IsAuthorized) Welcome();
        // After a fault the new title's start button leads to whoever has moved here.
        else if (!AppClient.IsRestart) yield return Windows.Tell(AppText.BuiltIn("TitleWindowTransitionError"));
    }

    /// <summary>The page says nothing of what happened on it; the next login shows whether this is somebody else now.</summary>
    private static IEnumerator<Wait?> CoTwitter()
    {
        yield return WebViewWindow.Show(
            "webview/twitter/transfer.html", AppText.BuiltIn("TitleButtonTransitionLinkTwitter"),
            WebApiManager.Post(new WebViewTwitter(TwitterLink.Transfer)));
    }

    private static IEnumerator<Wait?> CoLogin()
    {
        // Somebody may have been here before.
        WebApiManager.Logout();
        ResourceManager.IsReadyToSetupMaster = true;
        yield return Wait.Until(() => ResourceManager.IsMasterDataReady);
        yield return ResourceManager.Instance.StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
    }

    private void Welcome()
    {
        Success?.SetText("Name", ResourceManager.PlayerData.Name);
        Turn(Success);
        PlaySound(SoundId.SE_0160_ReceivePresent);
    }
}
