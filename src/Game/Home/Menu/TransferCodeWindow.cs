using System.Globalization;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Home.Menu;

/// <summary>Shows the number and the password for transferring the account. Can also request a new password.</summary>
public sealed class TransferCodeWindow : ModalWindow
{
    public bool OffersNewPassword { get; set; }

    private enum ButtonId { Publish, Copy }

    /// <summary>The player's public number, always with twelve digits.</summary>
    private static string PublicId => WebApiManager.Session.PublicId.ToString("D12", CultureInfo.InvariantCulture);

    private static string Code => WebApiManager.Session.TransferCode ?? "";

    protected override void OnOpening()
    {
        Node.SetText("Ribbon", AppText.Common(OffersNewPassword ? "PublishTransferCode" : "ConfirmTransferCode"));
        Node.SetText("Notes", AppText.Common(OffersNewPassword ? "WindowTransitionPasswordNotes" : "WindowTransitionPasswordAnnounce"));
        BindButtons<ButtonId>(Node, button =>
        {
            if (button == ButtonId.Publish) StartBlockingRoutine(CoRequestNewPassword());
            else Copy();
        });
        Show(OffersNewPassword ? "" : Code);
    }

    private void Show(string code)
    {
        Node.SetText("Number", PublicId);
        Node.SetText("Password", code);
        Node.ShowPart(nameof(ButtonId.Publish), OffersNewPassword);
        Node.ShowPart(nameof(ButtonId.Copy), !OffersNewPassword);
    }

    /// <summary>Asks the server for a new password, and shows it. If the request fails, shows the last known one, if any.</summary>
    private IEnumerator<Wait?> CoRequestNewPassword()
    {
        OffersNewPassword = false;
        var publish = WebApiManager.Post(new ApiTransferPublish());
        yield return Wait.Until(() => publish.IsDone);
        Show(Code);
        Node.SetText("Notes", AppText.Common("WindowTransitionPasswordAnnounce"));
    }

    private void Copy()
    {
        if (Code == "") return;
        if (World.Input.TextInputServices is { } host) host.Clipboard = $"{PublicId}\n{Code}";
        foreach (var line in (string[])["Number", "Password"]) Node.FindDeep(line)?.GetInChildren<ClipPlayer>()?.Play("NumberHops");
        Node.ShowPart("Copied", false);
        Node.ShowPart("Copied");
    }
}
