using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows players their public number, and leads to the page that says how to get help.</summary>
public sealed class ContactUsWindow : ModalWindow
{
    public InputField? UserID;

    /// <summary>The page about getting help: a path on the game server, or a whole address.</summary>
    public string AndroidURL = "";

    private enum ButtonId { Copy, Write }

    private static string PublicId => AppClient.AppOptions.PublicId.ToString("D12", CultureInfo.InvariantCulture);

    protected override void OnOpening()
    {
        UserID?.Text = PublicId;
        BindButtons<ButtonId>(Node, HandleButton);
        if (AppClient.AppOptions.PublicId != 0) return;
        Node.SetText("Words", AppText.BuiltIn("ContactBeforeAccount"));
        UserID?.Text = AppText.BuiltIn("ContactNoNumber");
        Node.ShowPart(nameof(ButtonId.Copy), false);
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Write)
        {
            var page = WebApiManager.IsWebAddress(AndroidURL) ? AndroidURL : WebApiManager.BaseURL + AndroidURL;
            WebViewWindow.ShowInBrowser(page, AppText.BuiltIn("ContactPage"));
        }
        else
        {
            if (World.Input.TextInputServices is { } host) host.Clipboard = PublicId;
            Node.SetText("Balloon", AppText.BuiltIn("ContactCopied"));
        }
    }
}
