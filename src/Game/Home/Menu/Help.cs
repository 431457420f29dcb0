namespace Rokkaku.Game.Home.Menu;

/// <summary>
/// A page with three buttons. Two open the same list of help texts, as one of them is about the player's birthday. The third opens notices.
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
