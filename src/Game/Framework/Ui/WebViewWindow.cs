using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A window that shows web pages. Its back button usually leads to the page before, and from the first page out of the window.</summary>
public sealed class WebViewWindow : ModalWindow
{
    /// <summary>The id of an empty news page, which the game requests before it shows the news. Players never see this page.</summary>
    public const int EMPTY_WEBVIEW_NEWS_ID = 206;

    /// <summary>
    /// For pages that players are supposed to see: the window can be closed <c>pageFinishedAfterSec</c> seconds after the page has appeared, and
    /// at the latest <c>pageFinishedLimitSec</c> seconds after the page was requested.
    /// </summary>
    public float pageFinishedAfterSec = 0.5f, pageFinishedLimitSec = 10;

    public WebView? WebView;

    private string address = "";
    private ApiCall? sessionCall;
    private bool mustBeSeen;

    private enum ButtonId { Back }

    /// <param name="page">A path on the game server, a whole address, or a "help://" link.</param>
    /// <param name="session">
    /// A request to wait for first, or null. If it succeeds, the window's requests to the game server have the header fields that
    /// <see cref="WebApiManager.GetHeaderFields"/> returns.
    /// </param>
    /// <param name="mustBeSeen">Whether the player has to wait for the page before closing the window: see
    /// <see cref="pageFinishedAfterSec"/>.</param>
    public static WindowWait<WebViewWindow> Show(string page, string title, ApiCall? session = null, bool mustBeSeen = false) =>
        Windows.Open<WebViewWindow>(window =>
        {
            window.address = page.Contains("://", StringComparison.Ordinal) ? page : WebApiManager.BaseURL + page;
            (window.sessionCall, window.mustBeSeen) = (session, mustBeSeen);
            window.Node.SetText("Ribbon", title);
        });

    /// <summary>
    /// Opens a web page in the system's browser. If that fails, a window of this class shows the page, or a notice tells its address.
    /// </summary>
    /// <param name="address">The whole address.</param>
    /// <param name="title">The title of that window, or null if the page isn't made for it: then the notice appears instead.</param>
    public static void ShowInBrowser(string address, string? title = null) =>
        UIManager.Instance.StartRoutine(CoShowInBrowser(address, title));

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, _ => OnBackKey());
        Node.ShowPart(nameof(ButtonId.Back), !mustBeSeen);
        StartRoutine(CoOpenPage());
    }

    protected override void OnBackKey()
    {
        // On the pages about linked accounts, the back button doesn't lead to earlier pages, but out of the window.
        if (WebView is { CanGoBack: true } && sessionCall is not { Request: WebViewTwitter })
        {
            PlaySound(SoundId.SE_0030_Cancel);
            WebView.GoBack();
        }
        else if (!mustBeSeen || WebView is null or { IsPageFinished: true }) base.OnBackKey();
        else SetCurrentPressSound(SoundId.None);
    }

    private static IEnumerator<Wait?> CoShowInBrowser(string address, string? title)
    {
        var opening = Window.OpenUrl(address);
        yield return Wait.ForTask(opening);
        if (opening.Result) yield break;
        if (title is null) Windows.ShowNotice(AppText.BuiltIn("PageAddress", address));
        else Show(address, title);
    }

    private IEnumerator<Wait?> CoOpenPage()
    {
        while (sessionCall is { IsDone: false } || !IsReady) yield return null;
        if (sessionCall is { StatusCode: WebApiStatus.OK }) WebView?.SetHeaderFields(WebApiManager.GetHeaderFields());
        if (address != "") WebView?.Open(address, pageFinishedAfterSec, pageFinishedLimitSec);
        while (WebView is { IsPageFinished: false }) yield return null;
        Node.ShowPart(nameof(ButtonId.Back));
    }
}
