using System.Globalization;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Tells players their number and leads to the page where they can write to us.</summary>
public sealed class ContactUsWindow : ModalWindow
{
    public InputField? UserID;

    /// <summary>Where players write to us: a page of the game server, or a whole address.</summary>
    public string AndroidURL = "";

    private enum Button { Copy, Write }

    private static string PublicId => AppClient.AppOptions.PublicId.ToString("D12", CultureInfo.InvariantCulture);

    protected override void Enter()
    {
        UserID?.Text = PublicId;
        Bind<Button>(Node, Press);
        if (AppClient.AppOptions.PublicId != 0) return;
        Node.SetText("Words", AppText.BuiltIn("ContactBeforeAccount"));
        UserID?.Text = AppText.BuiltIn("ContactNoNumber");
        Node.Show(nameof(Button.Copy), false);
    }

    private void Press(Button button)
    {
        if (button == Button.Write)
        {
            var page = WebApiManager.IsWebAddress(AndroidURL) ? AndroidURL : WebApiManager.BaseURL + AndroidURL;
            // A computer without a browser still shows the game's own page.
            if (!Window.OpenAddress(page)) WebViewWindow.Show(page, AppText.BuiltIn("ContactPage"));
        }
        else
        {
            if (World.Input.Host is { } host) host.Clipboard = PublicId;
            Node.SetText("Balloon", AppText.BuiltIn("ContactCopied"));
        }
    }
}
