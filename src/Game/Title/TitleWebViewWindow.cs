/*
 * Shows a web page below a title line, and reports through Closing that somebody wants to leave,
 * without hiding itself. SetData opens an address at once, while SetTwitterTransfer and
 * SetServiceEnd first post a request and reach SetData through CoOpen.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Title;

/// <summary>A page at the title, with a line above it and a way back.</summary>
public sealed class TitleWebViewWindow : StandingWindow
{
    public Label? Title;
    public WebView? WebView;

    /// <summary>
    /// True while SetTwitterTransfer waits for CoOpen. Press ignores the back button during that
    /// time.
    /// </summary>
    private bool isWaiting;

    /// <summary>Somebody wants the page closed; the title scene does it.</summary>
    public Action? Closing { get; set; }

    public bool IsVisible => IsShowing;

    public override void HideWindow()
    {
        WebView?.Close();
        base.HideWindow();
    }

    public void SetData(string url, string title, Action closeAction)
    {
        Title?.Text = title;
        WebView?.Open(url, closeAction, "", 0, 0);
    }

    public IEnumerator<Wait?> SetTwitterTransfer(string url, string title)
    {
        isWaiting = true;
        yield return StartRoutine(CoOpen(WebApiManager.Post(new WebViewTwitter(TwitterLink.Transfer)), url, title));
        isWaiting = false;
    }

    public IEnumerator<Wait?> SetServiceEnd(string url, string title) => CoOpen(WebApiManager.Post(new WebViewServiceEnd()), url, title);

    protected override void Press(ButtonBase button)
    {
        if (isWaiting || button.ButtonID != EButtonID.Common_Back) return;
        PlaySound(SoundId.SE_0030_Cancel);
        Closing?.Invoke();
    }

    private IEnumerator<Wait?> CoOpen(ApiCall request, string url, string title)
    {
        Title?.Text = title;
        yield return Wait.Until(() => request.IsDone);
        if (request.StatusCode == WebApiStatus.OK) WebView?.SetHeaderFields(WebApiManager.GetHeaderFields());
        // A failed request still opens the page, only without setting the header fields. If the
        // web view is missing or inactive after the wait, nothing opens.
        if (WebView is { Node.IsActive: true }) SetData(url, title, () => StartRoutine(CoBackNextFrame()));
    }

    private IEnumerator<Wait?> CoBackNextFrame()
    {
        // Lets a frame pass, so the click on the back button doesn't run inside the web view's own
        // close callback.
        yield return null;
        if (BackButton is not null) ButtonClicked(BackButton);
    }
}
