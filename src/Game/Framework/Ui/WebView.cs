using Rokkaku.Game.Framework.Pages;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows web pages in a window, and decides when the player may close that window.</summary>
public sealed class WebView : EngineBehaviour
{
    private const string ExternalScheme = "ext://", HelpScheme = "help://";

    public HtmlPageView? View;

    public bool IsPageFinished { get; private set; }

    public bool CanGoBack => View.OrNull()?.CanGoBack ?? false;

    /// <param name="url">The address of the page, or a "help://" link.</param>
    /// <param name="afterSec">Seconds until the window may be closed, from the moment the page is shown. At once if the page can't be loaded.</param>
    /// <param name="limitSec">Seconds until the window may be closed in any case. 0 means at once.</param>
    public void Open(string url, float afterSec, float limitSec)
    {
        StartRoutine(CoMarkPageFinishedAfter(limitSec));
        if (View is null) return;
        View.UnhandledLinkPressed += OpenLink;
        View.PageShown += isThere => StartRoutine(CoMarkPageFinishedAfter(isThere ? afterSec : 0));
        View.Node.SetActive(true);
        if (!url.StartsWith(HelpScheme, StringComparison.Ordinal)) View.Load(url);
        else OpenLink(url);
    }

    public void GoBack() => View?.GoBack();

    /// <summary>Sets header fields for the requests to the game server.</summary>
    /// <param name="fields">Names and values in turn.</param>
    public void SetHeaderFields(IEnumerable<string> fields)
    {
        foreach (var pair in fields.Chunk(2)) View?.SetHeaderField(pair[0], pair[1]);
    }

    /// <summary>
    /// Returns the address that an "ext://" link means, or null if it isn't a web address. After "ext://" stands a whole address, or one without its
    /// colon: "https//host".
    /// </summary>
    internal static string? ParseExternalLink(string link)
    {
        var target = link[ExternalScheme.Length..];
        var slashes = target.IndexOf("//", StringComparison.Ordinal);
        if (slashes > 0 && target[slashes - 1] != ':') target = target[..slashes] + ":" + target[slashes..];
        return WebApiManager.IsWebAddress(target) ? target : null;
    }

    /// <summary>
    /// Returns the path of the page that a "help://" link means, or null if the link isn't like "help://7.html". What follows "?" is ignored.
    /// </summary>
    internal static string? ParseHelpLink(string link)
    {
        var page = link[HelpScheme.Length..].Split('?')[0];
        return page.EndsWith(".html", StringComparison.Ordinal) && page.Length > 5 && page[..^5].All(char.IsAsciiDigit)
            ? "webview/help/detail/" + page
            : null;
    }

    private void OpenLink(string link)
    {
        if (link.StartsWith(ExternalScheme, StringComparison.Ordinal))
        {
            if (ParseExternalLink(link) is { } page) WebViewWindow.ShowInBrowser(page);
        }
        else if (link.StartsWith(HelpScheme, StringComparison.Ordinal))
        {
            if (ParseHelpLink(link) is { } page) View?.Load(WebApiManager.BaseURL + page);
        }
        else if (WebApiManager.IsWebAddress(link)) WebViewWindow.ShowInBrowser(link);
    }

    private IEnumerator<Wait?> CoMarkPageFinishedAfter(float seconds)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        IsPageFinished = true;
    }
}
