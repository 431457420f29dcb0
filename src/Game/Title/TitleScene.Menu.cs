/*
 * Runs the side windows of the title's menu, one at a time. The methods for exit, cache, transfer
 * and contact pass a routine to Open, which sets ShowingSubMenu and starts CoOpen; that clears the
 * flag when the routine ends. While the flag is set, TickMain ignores the start button and the
 * back key. The web pages go straight to TitlePages and don't touch the flag.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Title;

/// <summary>What the menu offers beside the start button.</summary>
public sealed partial class TitleScene
{
    /// <summary>A window or question of the menu is open.</summary>
    public bool ShowingSubMenu { get; private set; }

    public bool IsWebViewVisible => pages.IsWebViewVisible;

    /// <summary>
    /// Without a state machine the comparison with null gives false, so Open refuses until there is
    /// one.
    /// </summary>
    private bool IsAtMenu => stateMachine?.CurrentStateId == (int)State.Main && !ShowingSubMenu;

    public IEnumerator<Wait?> ShowTerms() => pages.ShowTerms();

    public IEnumerator<Wait?> ShowPrivacy() => pages.ShowPrivacy();

    public IEnumerator<Wait?> ShowATTDetail() => pages.ShowATTDetail();

    public IEnumerator<Wait?> ShowServiceEnd() => pages.ShowServiceEnd();

    public void CloseWebView() => pages.CloseWebView();

    public void ShowExitApp() => Open(CoExitApp());

    public void ShowCacheWindow() => Open(CoClearCache());

    /// <summary>Moving an account to this machine isn't there yet; the button says so.</summary>
    public void ShowTakeOverWindow() => Open(CoTell("TitleWindowTransitionLater"));

    public void ShowContactWindow()
    {
        // The window is made once and kept for later presses. If it can't be made, nothing opens
        // and the next press tries again.
        contactWindow ??= Make<ContactUsWindow>();
        if (contactWindow is not null) Open(CoContact(contactWindow));
    }

    public void HideContactWindow()
    {
        if (contactWindow is not null) StartRoutine(contactWindow.CloseWindow(false));
    }

    private void TickMain(StateMachine machine)
    {
        // Stands before the check of ShowingSubMenu, so the button goes even while a window is
        // open.
        if (WebApiManager.Session.ServiceHideBtns) titleMenu?.ShowTakeOverButton(false);
        if (ShowingSubMenu) return;
        if (titleMenu is { StartPressed: true }) TickStart(machine);
        else if (IsBackButtonOn()) ShowExitApp();
    }

    private void Open(IEnumerator<Wait?> window)
    {
        // The routine passed in is an iterator that hasn't begun to run, so returning here drops
        // it without effect.
        if (!IsAtMenu) return;
        PlaySound(SoundId.SE_0010_OK);
        // Set before CoOpen starts, so that IsAtMenu refuses a further call at once.
        ShowingSubMenu = true;
        StartRoutine(CoOpen(window));
    }

    private IEnumerator<Wait?> CoOpen(IEnumerator<Wait?> window)
    {
        yield return StartRoutine(window);
        ShowingSubMenu = false;
    }

    private static IEnumerator<Wait?> CoContact(ContactUsWindow window)
    {
        window.ShowWindow();
        yield return Wait.ForPlayer(() => !window.IsShowing);
    }

    private IEnumerator<Wait?> CoExitApp()
    {
        yield return StartRoutine(AppClient.CoAsk(new DialogInfo(AppText.BuiltIn("Title_GameExit"))));
        if (AppClient.Instance.DialogResult == 1) World.RequestQuit();
    }

    private IEnumerator<Wait?> CoClearCache()
    {
        yield return StartRoutine(AppClient.CoAsk(new DialogInfo(AppText.BuiltIn("CacheclearAnnounce"))));
        if (AppClient.Instance.DialogResult != 1) yield break;
        // Stays false unless the callback reports success, so a missing report is told as a
        // failure.
        var isCleared = false;
        yield return StartRoutine(AssetBundleManager.CoClearCache(done => isCleared = done));
        yield return StartRoutine(CoTell(isCleared ? "CacheclearDone" : "CacheclearFailed"));
    }

    private static IEnumerator<Wait?> CoTell(string text) => AppClient.CoAsk(new DialogInfo(AppText.BuiltIn(text), 1));
}
