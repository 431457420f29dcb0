using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Text;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Links in the text lead to pages of the server, which open above it.</summary>
public sealed partial class TutorialPopup : IPointerClickHandler
{
    /// <summary>Carries a WebViewWindow.</summary>
    public Template? WebViewWindowTemplate;

    /// <summary>
    /// Set by CoOpenPage and not reset on closing, so the other members test it with Exists or
    /// OrNull.
    /// </summary>
    private WebViewWindow? webviewWindow;

    public bool IsOpenWebViewWindow => webviewWindow.Exists();

    public void CloseWebViewWindow()
    {
        // Until the window is ready, a call to close it has no effect.
        if (webviewWindow.OrNull() is { IsReady: true } window) window.StartRoutine(window.Close());
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsOpenWebViewWindow && Text?.FindLink(pointer.Position) is { } link) StartRoutine(CoOpenPage(link.Id, TitleOf(link)));
    }

    /// <summary>The words of the link, unless its address brings others: "help://7.html?t=…".</summary>
    internal static string TitleOf(TextLink link) =>
        link.Id.Split('?', '&').Skip(1).LastOrDefault(static part => part.StartsWith("t=", StringComparison.Ordinal))?[2..] ?? link.Text;

    private IEnumerator<Wait?> CoOpenPage(string url, string title)
    {
        webviewWindow = InstantiateTemplate(WebViewWindowTemplate, Node)?.Get<WebViewWindow>();
        if (webviewWindow is null) yield break;
        foreach (var animator in webviewWindow.Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IsUnscaled = true;
        // This must finish before Open, so that the header fields are set when the page is
        // requested.
        if (url.StartsWith("help://", StringComparison.Ordinal)) yield return StartRoutine(CoIntroduce(webviewWindow));
        yield return StartRoutine(webviewWindow.Open(url, title, CloseWebViewWindow));
    }

    /// <summary>Pages of the server want to know who reads them.</summary>
    private static IEnumerator<Wait?> CoIntroduce(WebViewWindow window)
    {
        var request = WebApiManager.Post(new WebViewNews(WebViewWindow.EMPTY_WEBVIEW_NEWS_ID));
        yield return Wait.Until(() => request.IsDone);
        // With another status, the page still opens, but without these header fields.
        if (request.StatusCode == WebApiStatus.OK) window.WebView?.SetHeaderFields(WebApiManager.GetHeaderFields());
    }
}
