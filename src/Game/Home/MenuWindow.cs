/*
 * Sends each of six buttons to its destination through Press. Most open something on top of the
 * menu; Friends instead registers the next page with the home scene and closes the menu. Me starts
 * CoRename, which asks for a name, posts it and waits for the server's answer.
 */
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Home;

/// <summary>Six doors, each with somebody behind it, and how loud the game is.</summary>
public sealed class MenuWindow : ModalWindow
{
    private enum Button { News, Friends, Me, Settings, Help, Other }

    protected override void Enter() => Bind<Button>(Node, Press);

    private void Press(Button door)
    {
        switch (door)
        {
            case Button.News: HomeScene.OpenWebViewNewsTop(); break;
            case Button.Help: WebViewWindow.Show("webview/help/list.html", AppText.Common("MenuButtonHelp"), WebApiManager.Post(new WebViewHelp(-1))); break;
            case Button.Me: StartRoutine(CoRename()); break;
            case Button.Other: Windows.Ask<ContactUsWindow>(); break;
            case Button.Settings: HomeScene.Open("MenuSetting"); break;
            case Button.Friends:
                HomeScene.Instance?.RegisterNextPage(PageId.FriendList);
                Close();
                break;
        }
    }

    private static IEnumerator<Wait?> CoRename()
    {
        var asked = Windows.Ask<PlayerNameInputWindow>(window => (window.CanCancel, window.Name) = (true, ResourceManager.PlayerData.Name));
        yield return asked;
        // Window is read only after answer 1, because the first test ends the condition otherwise.
        // An unchanged name sends no request.
        if (asked.Answer != 1 || asked.Window!.Name == ResourceManager.PlayerData.Name) yield break;
        var request = WebApiManager.Post(new ApiPlayerName { player_name = asked.Window.Name });
        yield return Wait.Until(() => request.IsDone);
        // The local name follows only once the server has accepted the new one; after a refusal
        // the old name stays and the routine ends without asking again.
        if (request.StatusCode == WebApiStatus.OK) ResourceManager.PlayerData.Name = asked.Window.Name;
    }
}
