namespace Rokkaku.Game.Home.Menu;

/// <summary>
/// A page with three buttons. Those for help and for changing the birthday open the same list of help texts, the third opens notices.
/// </summary>
public sealed class Help : PageBase
{
    private const string Address = "webview/help/list.html";

    private enum ButtonId { Help, ChangingBirthday, Notices }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
    }

    protected override void OnCreated()
    {
        BindButtons<ButtonId>(Node, static button =>
        {
            if (button == ButtonId.Notices) HomeScene.OpenWindow(nameof(InfoWindow));
            else WebViewWindow.Show(Address, AppText.Common(button == ButtonId.Help ? "OptionalMenuButtonHelp" : "OptionalMenuButtonEditBirthday"));
        });
        IsReady = true;
    }
}
