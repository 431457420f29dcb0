using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A page of the server in a window of its own. The way back leads through the pages that were read, then out.</summary>
public sealed class WebViewWindow : StandingWindow
{
    /// <summary>An empty page, asked for only to learn the header fields of the session.</summary>
    public const int EMPTY_WEBVIEW_NEWS_ID = 206;

    public Label? Title;
    public WebView? WebView;

    private Action? closing;

    /// <summary>The page was asked for; from then on the window may be closed.</summary>
    public bool IsReady { get; private set; }

    /// <param name="closeAction">What closing means for the opener; it runs Close.</param>
    public IEnumerator<Wait?> Open(string url, string titleText, Action? closeAction)
    {
        Title?.Text = titleText;
        closing = closeAction;
        ShowWindow();
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        WebView?.Open(url, closeAction, "", 0, 0);
        IsReady = true;
    }

    public IEnumerator<Wait?> Close()
    {
        WebView?.Close();
        yield return StartRoutine(CoHide(destroys: true));
    }

    protected override void Press(ButtonBase button)
    {
        if (!IsReady || button.ButtonID != EButtonID.Common_Back) return;
        PlaySound(SoundId.SE_0030_Cancel);
        if (WebView is { CanGoBack: true }) WebView.GoBack();
        else closing?.Invoke();
    }
}
