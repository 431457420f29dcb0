/*
 * Leads from a page of buttons to legal texts, purchase information, support and the account
 * transfer. OnCreated binds the buttons to OpenMenuEntry, which opens a web view or a window for
 * the chosen entry. Only the transfer runs as a routine, because its window has to wait for a
 * notice.
 */
using Rokkaku.Game.Framework.Resources;

namespace Rokkaku.Game.Home.Menu;

/// <summary>The page for what players seldom need, such as terms and the transfer of the account. Its buttons look like labelled boxes.</summary>
public sealed class Other : PageBase
{
    private enum MenuEntry
    {
        PassingCode, TermsOfService, PrivacyPolicy, Copyright, FundSettlement, SpecificCommercialTransactions, CheckBalance, PurchaseLimit, ContactUs,
    }

    /// <summary>
    /// The file name is appended directly, so AssetBundleURL has to end with a slash.
    /// </summary>
    public static string PaymentServicesActURL => AssetBundleManager.AssetBundleURL + "html/PaymentServicesAct_aos.html";

    public static string SpecifiedCommercialTransactionsActURL =>
        AssetBundleManager.AssetBundleURL + "html/SpecifiedCommercialTransactionsAct_aos.html";

    /// <summary>
    /// Replaces the base behaviour, which goes to the Mansion page: back returns to the page the
    /// player came from.
    /// </summary>
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
    }

    protected override void OnCreated()
    {
        BindButtons<MenuEntry>(Node, OpenMenuEntry);
        // Set last, so that an exception while binding still counts as a failure to load, and the
        // player is led back to the house.
        IsReady = true;
    }

    /// <summary>Shows a notice about the transfer of the account, and then opens the window for the transfer.</summary>
    private static IEnumerator<Wait?> CoOpenTransferWindow()
    {
        // Waits until the notice is done; otherwise the transfer window would open at the same
        // time.
        yield return Windows.ShowNotice(AppText.Common(
            WebApiManager.IsServerLocal ? "WindowTransitionNotesAtHome" : "WindowTransitionNotes", WebApiManager.DataFolderToShow));
        HomeScene.OpenWindow("TransferSelectWindow");
    }

    private void OpenMenuEntry(MenuEntry menuEntry)
    {
        switch (menuEntry)
        {
            // The blocking routine keeps the page from accepting other buttons until the notice is
            // done and the transfer window has been requested.
            case MenuEntry.PassingCode: StartBlockingRoutine(CoOpenTransferWindow()); break;
            case MenuEntry.TermsOfService: WebViewWindow.Show("webview/terms.html", AppText.Common("OptionalMenuButtonTermsOfService")); break;
            case MenuEntry.PrivacyPolicy: WebViewWindow.Show("webview/privacy.html", AppText.Common("OptionalMenuButtonPrivacyPolicy")); break;
            case MenuEntry.FundSettlement: WebViewWindow.Show(PaymentServicesActURL, AppText.Common("OptionalMenuButtonSettlementLaw")); break;
            case MenuEntry.SpecificCommercialTransactions:
                WebViewWindow.Show(SpecifiedCommercialTransactionsActURL, AppText.Common("OptionalMenuButtonSCTLaw"));
                break;
            case MenuEntry.Copyright: HomeScene.OpenWindow("CopyrightWindow"); break;
            case MenuEntry.CheckBalance: HomeScene.OpenWindow("BalanceInqueryWindow"); break;
            case MenuEntry.PurchaseLimit: HomeScene.OpenWindow("PurchaseLimitWindow"); break;
            case MenuEntry.ContactUs: Windows.Open<ContactUsWindow>(); break;
        }
    }
}
