using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Home;

/// <summary>The pages of the server, in a window over the house.</summary>
public sealed partial class HomeScene
{
    private const double Minute = 60;

    private (ApiCall Call, double Since)? reader;

    /// <summary>The page with all news.</summary>
    public static Asked<WebViewWindow> OpenWebViewNewsTop() => OpenNews("list");

    /// <param name="page">Its number, or a whole address, which opens outside of the game.</param>
    public static Asked<WebViewWindow> OpenWebViewNews(string page)
    {
        if (!page.StartsWith("https://", StringComparison.Ordinal)) return OpenNews("detail/" + page);
        Window.OpenAddress(page);
        return new(null);
    }

    /// <param name="page">Its number; none for the page with all help.</param>
    public static Asked<WebViewWindow> OpenWebViewHelp(int page = -1) =>
        Hold(WebViewWindow.Show($"webview/help/{(page < 0 ? "list" : $"detail/{page}")}.html", AppText.Common("MenuButtonHelp"), WebApiManager.Post(new WebViewHelp(page))));

    private static Asked<WebViewWindow> OpenNews(string page) =>
        Hold(WebViewWindow.Show($"webview/news/{page}.html", AppText.Common("MenuButtonAnnounce"), Instance?.AskReader()));

    /// <summary>The news want to know who reads them. What was asked within the last minute will do.</summary>
    private ApiCall AskReader()
    {
        if (reader is not var (call, since) || World.Time - since > Minute)
            reader = (call, since) = (WebApiManager.Post(new WebViewNews(WebViewWindow.EMPTY_WEBVIEW_NEWS_ID)), World.Time);
        return call;
    }
}
