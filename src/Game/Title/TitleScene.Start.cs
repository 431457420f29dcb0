/*
 * Takes the player from the pressed start button to State.End. TickMain calls TickStart, which
 * keeps a single CoStartGame running. With a loaded player that ends in CoLeave; without one it
 * goes through State.TermsOfService and State.NameInput, after which CoRegister returns to
 * State.Main. If registration worked, the button still counts as pressed there, so the next tick
 * starts CoStartGame again, and this time it finds the player. Refusals and failures call
 * ReturnToMenu instead, which resets the menu's status.
 */
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Title;

/// <summary>The way from the start button into the game. The button stays pressed until the player is back at the menu.</summary>
public sealed partial class TitleScene
{
    private const long Megabyte = 1 << 20;

    private Routine? start;

    private void TickStart(StateMachine machine)
    {
        // Checked on every tick while the button is pressed, so the end of the service also
        // interrupts a start that is under way.
        if (WebApiManager.Session.ServiceOver) TellServiceEnd();
        else if (start is null or { IsGone: true }) start = StartRoutine(CoStartGame(machine));
    }

    private void TellServiceEnd()
    {
        // Stopped first, so that it can't reserve a state behind the page. ReturnToMenu below then
        // removes the loading display that the stopped routine may have left on.
        start?.Stop();
        if (IsWebViewVisible) return;
        ReturnToMenu();
        StartRoutine(ShowServiceEnd());
    }

    private IEnumerator<Wait?> CoStartGame(StateMachine machine)
    {
        if (!AppClient.AppOptions.IsExist)
        {
            yield return StartRoutine(AppClient.CoAsk(new DialogInfo(AppText.BuiltIn("StorageWarning"), 1)));
            ReturnToMenu();
            yield break;
        }
        ShowLoading(true);
        ResourceManager.IsReadyToSetupMaster = true;
        yield return Wait.Until(() => ResourceManager.IsMasterDataReady);
        if (!HasPlayer) yield return StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
        yield return Wait.Until(() => AssetBundleManager.Initialized);
        ShowLoading(false);
        if (!HasPlayer) machine.ReserveState((int)State.TermsOfService);
        else yield return StartRoutine(CoLeave(machine));
    }

    private static bool HasPlayer => WebApiManager.Session.IsAuthorized && ResourceManager.IsPlayerDataReady;

    /// <summary>Goes on to the download, but asks before a large one.</summary>
    private IEnumerator<Wait?> CoLeave(StateMachine machine)
    {
        // Whole megabytes, rounded down: 1,048,575 bytes give 0 and no question, while 5,500,000
        // bytes give 5 and the text "5MB".
        var megabytes = AssetBundleManager.DownloadSize / Megabyte;
        if (megabytes > 0)
        {
            yield return StartRoutine(AppClient.CoAsk(new DialogInfo(AppText.Common("ConfirmDownload", megabytes.ToString(CultureInfo.InvariantCulture) + "MB"))));
            if (AppClient.Instance.DialogResult != 1)
            {
                ReturnToMenu();
                yield break;
            }
        }
        machine.ReserveState((int)State.End);
    }

    private void EnterTerms(StateMachine machine) => (termsOfSevice ??= Make<TermsOfServiceWindow>())?.ShowWindow();

    private void TickTerms(StateMachine machine)
    {
        // The next window comes while this one goes, or the light would flicker.
        if (termsOfSevice is { IsShowing: true, IsClosing: false }) return;
        // If the window couldn't be made, the field is null and matches neither pattern, so the
        // player returns to the menu as after a refusal.
        if (termsOfSevice is { Accepted: true }) machine.ReserveState((int)State.NameInput);
        else
        {
            ReturnToMenu();
            machine.ReserveState((int)State.Main);
        }
    }

    private void EnterName(StateMachine machine) => StartRoutine(CoRegister(machine));

    private IEnumerator<Wait?> CoRegister(StateMachine machine)
    {
        ApiCall regist;
        // Asks again only for a PlayerException with code 2. Any other failure leaves the loop,
        // and without a loaded player ends at the menu.
        do
        {
            yield return StartRoutine(CoAskName());
            regist = WebApiManager.Post(new ApiRegist { player_name = ResourceManager.PlayerData.Name ?? "" });
            yield return Wait.Until(() => regist.IsDone);
        }
        while (regist is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 2 });
        if (regist.StatusCode == WebApiStatus.OK)
        {
            AppClient.AppOptions.Reset(AppClient.AppOptions.Uuid, 0, null);
            yield return StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
        }
        if (!HasPlayer) ReturnToMenu();
        machine.ReserveState((int)State.Main);
    }

    /// <summary>Until the player is content with the name; what was typed stays.</summary>
    private IEnumerator<Wait?> CoAskName()
    {
        var window = playerNameInput ??= Make<PlayerNameInputWindow>();
        if (window is null) yield break;
        do
        {
            window.ShowWindow(0);
            // The wait ends as soon as the window begins to close, so the question needn't wait
            // until it has gone. Answer 1 is the button "はい"; any other answer opens the window
            // again.
            yield return Wait.ForPlayer(() => window is not { IsShowing: true, IsClosing: false });
            var question = new DialogInfo("名前確認", AppText.Common("PlayerNameConfirm", window.Name));
            question.SetButtonText(0, "いいえ");
            question.SetButtonText(1, "はい", true);
            yield return StartRoutine(AppClient.CoAsk(question));
        }
        while (AppClient.Instance.DialogResult != 1);
        // Written only after the player has confirmed; CoRegister reads the name from here for its
        // request.
        ResourceManager.PlayerData.Name = window.Name;
    }

    private void ReturnToMenu()
    {
        ShowLoading(false);
        titleMenu?.ResetStatus();
    }

    private void ShowLoading(bool shows)
    {
        titleMenu?.ShowLoading(shows);
        // The connecting icon is disabled just while the loading display is on, so a path that
        // turns the display on must also reach ShowLoading(false), or the icon stays disabled.
        WebApiManager.DisableConnectingIcon = shows;
    }
}
