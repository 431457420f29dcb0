using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A page of the server in a window of its own. The way back leads through the pages that were read, then out.</summary>
public sealed class WebViewWindow : ModalWindow
{
    /// <summary>An empty page, asked for only to learn the header fields of the session.</summary>
    public const int EMPTY_WEBVIEW_NEWS_ID = 206;

    /// <summary>News want to be seen: seconds from the page to the moment when the window may be closed, and until that moment in any case.</summary>
    public float pageFinishedAfterSec = 0.5f, pageFinishedLimitSec = 10;

    public WebView? WebView;

    private string address = "";
    private ApiCall? session;

    private enum Button { Back }

    private bool IsNews => session is { Request: WebViewNews };

    /// <param name="page">Of the game server, or a whole address.</param>
    /// <param name="session">For pages that want to know who reads them: a request whose header fields they get.</param>
    public static Asked<WebViewWindow> Show(string page, string title, ApiCall? session = null) => Windows.Ask<WebViewWindow>(window =>
    {
        window.address = page.Contains("://", StringComparison.Ordinal) ? page : WebApiManager.BaseURL + page;
        window.session = session;
        window.Node.SetText("Ribbon", title);
    });

    protected override void Enter()
    {
        Bind<Button>(Node, _ => Back());
        Node.Show(nameof(Button.Back), !IsNews);
        StartRoutine(CoOpen());
    }

    protected override void Back()
    {
        // Whoever links an account there is asked once, and goes back to the game.
        if (WebView is { CanGoBack: true } && session is not { Request: WebViewTwitter })
        {
            PlaySound(SoundId.SE_0030_Cancel);
            WebView.GoBack();
        }
        else if (WebView is null or { IsPageFinished: true }) base.Back();
        else AnswerWith(SoundId.None);
    }

    private IEnumerator<Wait?> CoOpen()
    {
        while (session is { IsDone: false } || !IsReady) yield return null;
        if (session is { StatusCode: WebApiStatus.OK }) WebView?.SetHeaderFields(WebApiManager.GetHeaderFields());
        if (address != "") WebView?.Open(address, IsNews ? pageFinishedAfterSec : 0, IsNews ? pageFinishedLimitSec : 0);
        while (WebView is { IsPageFinished: false }) yield return null;
        Node.Show(nameof(Button.Back));
    }
}
