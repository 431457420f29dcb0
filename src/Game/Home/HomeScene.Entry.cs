/*
 * Greets a player who enters the house: CoTellNews waits for the server data and the fade, then
 * shows login bonuses and, after the title or download scene, the news. Each step is yielded, so
 * the next begins only when it has finished.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Home;

/// <summary>What is told to somebody who comes home, one thing after the other.</summary>
public sealed partial class HomeScene
{
    /// <summary>The page with all news.</summary>
    public static Asked<WebViewWindow> OpenWebViewNewsTop() =>
        WebViewWindow.Show("webview/news/list.html", AppText.Common("MenuButtonAnnounce"), WebApiManager.Post(new WebViewNews(-1)));

    private IEnumerator<Wait?> CoTellNews()
    {
        while (AppClient.ReqWebApiDate != AppClient.ReqWebApiDateState.Done) yield return null;
        while (UIManager.FadeController is { CurrentState: not FadeController.EState.None }) yield return null;
        // Comes before the check of PrevSceneName, so bonuses also appear on a return from other
        // scenes.
        yield return StartRoutine(CoLoginBonus());
        if (PrevSceneName is not ("TitleScene" or "DownloadScene")) yield break;
        foreach (var news in WebApiManager.Session.ForceNewsIdTable ?? [])
            yield return WebViewWindow.Show($"webview/news/detail/{news.news_id}.html", AppText.Common("MenuButtonAnnounce"), WebApiManager.Post(new WebViewNews(news.news_id)));
        yield return OpenWebViewNewsTop();
    }

    /// <summary>Each gift is shown once, also when the game ended before.</summary>
    private static IEnumerator<Wait?> CoLoginBonus()
    {
        var bonuses = WebApiManager.Session.Bonuses;
        // ToArray fixes the selection before the first window opens, as the states could change
        // while the routine waits. A LoginBonusOverrideID other than 0 selects all states,
        // whatever their pop_up_flag.
        foreach (var state in bonuses.LoginBonusState.Where(state => state.pop_up_flag || AppClient.AppOptions.LoginBonusOverrideID != 0).ToArray())
        {
            // Removed even if no window follows, as for a bonus of type 6.
            AppClient.TempLoginBonus.Remove(state.login_bonus_id);
            if (bonuses.GetLoginBonusTable(state.login_bonus_id) is { login_bonus_type: >= 1 and <= 5 } bonus)
                yield return Windows.Ask<LoginBonusWindow>(window => window.Bonus = bonus);
        }
    }
}
