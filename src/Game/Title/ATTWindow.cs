namespace Rokkaku.Game.Title;

/// <summary>Explains what the game would like to know about its use. Nothing opens this window: a desktop needs no permission for that.</summary>
public sealed class ATTWindow : ModalWindow
{
    private enum ButtonId { Detail }

    protected override void OnOpening()
    {
        Node.SetText("Ribbon", AppText.BuiltIn("IosBeforeAttWindowTitle"));
        Node.SetText("Text", AppText.BuiltIn("IosBeforeAttWindowDesc"));
        Node.SetText("Detail", AppText.BuiltIn("IosBeforeAttWindowDetailButton"));
        BindButtons<ButtonId>(Node, _ => WebViewWindow.Show("webview/tracking.html", "詳細"));
    }
}
