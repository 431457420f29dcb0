namespace Rokkaku.Game.Title;

/// <summary>Asks a new player to accept the terms of service. Two buttons open the terms and the privacy policy.</summary>
public sealed class TermsOfServiceWindow : ModalWindow
{
    private enum Button { Terms, Privacy }

    protected override void OnOpening() => BindButtons<Button>(Node, HandleButton);

    private static void HandleButton(Button button)
    {
        if (button == Button.Terms) WebViewWindow.Show("webview/terms.html", "利用規約");
        else WebViewWindow.Show("webview/privacy.html", "プライバシーポリシー");
    }
}
