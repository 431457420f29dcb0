namespace Rokkaku.Game.Title;

/// <summary>Tells what the game would like to know about its use. Nothing asks on a desktop, so nobody opens it.</summary>
public sealed class ATTWindow : ModalWindow
{
    private enum Button { Detail }

    protected override void Enter()
    {
        Node.SetText("Ribbon", AppText.BuiltIn("IosBeforeAttWindowTitle"));
        Node.SetText("Text", AppText.BuiltIn("IosBeforeAttWindowDesc"));
        Node.SetText("Detail", AppText.BuiltIn("IosBeforeAttWindowDetailButton"));
        Bind<Button>(Node, _ => WebViewWindow.Show("webview/tracking.html", "詳細"));
    }
}
