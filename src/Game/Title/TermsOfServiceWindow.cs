namespace Rokkaku.Game.Title;

/// <summary>Asks a new player to accept the terms of service. Two buttons open the terms and the privacy policy.</summary>
public sealed class TermsOfServiceWindow : ModalWindow
{
    private enum ButtonId { Terms, Privacy }

    protected override void OnOpening() => BindButtons<ButtonId>(Node, OpenDocument);

    private static void OpenDocument(ButtonId button)
    {
        if (button == ButtonId.Terms) WebViewWindow.Show("webview/terms.html", "利用規約");
        else WebViewWindow.Show("webview/privacy.html", "プライバシーポリシー");
    }
}
