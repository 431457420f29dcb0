/*
 * Shows web pages in a window made from the template, with the one field webView holding the
 * current window. CoMake builds the window and CoClose hides and destroys it, both as routines of
 * the owner. Terms, privacy and tracking pages go through CoShow, which ends once the page is set.
 * The two service pages go through CoShowServerPage, which ends only when the window is gone.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Title;

/// <summary>The pages that the title shows, one at a time: TitleScene keeps one and passes its calls on.</summary>
public sealed class TitlePages(Component owner, Func<Template?> template)
{
    private TitleWebViewWindow? webView;

    public bool IsWebViewVisible => webView.OrNull()?.IsVisible ?? false;

    public IEnumerator<Wait?> ShowTerms() => CoShow("webview/terms.html", "利用規約");

    public IEnumerator<Wait?> ShowPrivacy() => CoShow("webview/privacy.html", "プライバシーポリシー");

    public IEnumerator<Wait?> ShowATTDetail() => CoShow("webview/tracking.html", "詳細");

    public IEnumerator<Wait?> ShowServiceEnd() =>
        CoShowServerPage(w => w.SetServiceEnd(WebApiManager.BaseURL + "webview/service/serviceend.html", AppText.BuiltIn("TItleWindowImportantNotices")));

    public IEnumerator<Wait?> ShowTwitterTransfer() =>
        CoShowServerPage(w => w.SetTwitterTransfer(WebApiManager.BaseURL + "webview/twitter/transfer.html", AppText.BuiltIn("TitleButtonTransitionLinkTwitter")));

    public void CloseWebView() => owner.StartRoutine(CoClose());

    private IEnumerator<Wait?> CoShow(string page, string title)
    {
        // A second request while a window exists is dropped; otherwise CoMake would overwrite
        // webView and nothing here could close the first window.
        if (webView.Exists()) yield break;
        yield return owner.StartRoutine(CoMake());
        webView?.SetData(WebApiManager.BaseURL + page, title, CloseWebView);
    }

    private IEnumerator<Wait?> CoShowServerPage(Func<TitleWebViewWindow, IEnumerator<Wait?>> fill)
    {
        // Unlike CoShow, this replaces an open page, so the old window must be gone before CoMake
        // overwrites webView.
        if (webView.Exists()) yield return owner.StartRoutine(CoClose());
        yield return owner.StartRoutine(CoMake());
        if (webView is null) yield break;
        yield return webView.StartRoutine(fill(webView));
        yield return Wait.ForPlayer(() => !webView.Exists());
    }

    private IEnumerator<Wait?> CoMake()
    {
        webView = EngineBehaviour.InstantiateUiTemplate(template(), true)?.Get<TitleWebViewWindow>();
        if (webView is null) yield break;
        webView.Closing = CloseWebView;
        webView.ShowWindow();
        yield return Wait.Seconds(0.1f);
    }

    private IEnumerator<Wait?> CoClose()
    {
        if (!webView.Exists()) yield break;
        webView!.HideWindow();
        // Destroying waits until the window is no longer visible. OrNull also ends the wait if the
        // window has been destroyed meanwhile.
        yield return Wait.ForPlayer(() => !(webView.OrNull()?.IsVisible ?? false));
        webView.OrNull()?.Node.Destroy();
        webView = null;
    }
}
