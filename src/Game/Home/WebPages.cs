namespace Rokkaku.Game.Home;

/// <summary>Opens the server's pages with news and help.</summary>
public static class WebPages
{
    /// <summary>Opens the list of news.</summary>
    /// <param name="mustBeSeen">Whether the player has to wait for the page before closing the window. Set for news that open by themselves.</param>
    public static WindowWait<WebViewWindow> OpenWebViewNewsTop(bool mustBeSeen = false) => OpenNews("list", mustBeSeen);

    /// <param name="page">The number of a news page, or an "https://" address, which opens outside of the game.</param>
    /// <param name="mustBeSeen">Whether the player has to wait for the page before closing the window. Set for news that open by themselves.</param>
    public static WindowWait<WebViewWindow> OpenWebViewNews(string page, bool mustBeSeen = false)
    {
        if (!page.StartsWith("https://", StringComparison.Ordinal)) return OpenNews("detail/" + page, mustBeSeen);
        WebViewWindow.ShowInBrowser(page);
        return new(null);
    }

    /// <param name="page">The number of a help page; -1 for the list of help pages.</param>
    public static WindowWait<WebViewWindow> OpenWebViewHelp(int page = -1) =>
        HomeScene.FreezeHouseBehind(WebViewWindow.Show(
            $"webview/help/{(page < 0 ? "list" : $"detail/{page}")}.html",
            AppText.Common("MenuButtonHelp"), WebApiManager.Post(new WebViewHelp(page))));

    private static WindowWait<WebViewWindow> OpenNews(string page, bool mustBeSeen) =>
        HomeScene.FreezeHouseBehind(WebViewWindow.Show(
            $"webview/news/{page}.html",
            AppText.Common("MenuButtonAnnounce"), World.Current.GetOrCreateService(static _ => new NewsLoginRequest()).GetOrRenewCall(),
            mustBeSeen));

    /// <summary>
    /// Requests an empty news page before a news window loads its own page. If that succeeds, the window's requests get header fields that tell the
    /// server who the player is. News windows opened within a minute share one request.
    /// </summary>
    private sealed class NewsLoginRequest
    {
        private const double MaxAgeSeconds = 60;

        private ApiCall? call;
        private double requestTime;

        public ApiCall GetOrRenewCall()
        {
            if (call is null || World.Current.Time - requestTime > MaxAgeSeconds)
                (call, requestTime) = (WebApiManager.Post(new WebViewNews(WebViewWindow.EMPTY_WEBVIEW_NEWS_ID)), World.Current.Time);
            return call;
        }
    }
}
