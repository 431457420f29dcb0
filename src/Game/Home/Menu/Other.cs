using Rokkaku.Game.Framework.Resources;

namespace Rokkaku.Game.Home.Menu;

/// <summary>The page for what players seldom need, such as terms and the transfer of the account, in labelled boxes.</summary>
public sealed class Other : PageBase
{
    private enum Box
    {
        PassingCode, TermsOfService, PrivacyPolicy, Copyright, FundSettlement, SpecificCommercialTransactions, CheckBalance, PurchaseLimit, ContactUs,
    }

    public static string PaymentServicesActURL => AssetBundleManager.AssetBundleURL + "html/PaymentServicesAct_aos.html";

    public static string SpecifiedCommercialTransactionsActURL =>
        AssetBundleManager.AssetBundleURL + "html/SpecifiedCommercialTransactionsAct_aos.html";

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
    }

    protected override void Created() => Bind<Box>(Node, OpenBox);

    /// <summary>Explains the transfer of the account, before the player can see the number that it needs.</summary>
    private static IEnumerator<Wait?> CoTransferAccount()
    {
        yield return Windows.ShowNotice(AppText.Common(
            WebApiManager.IsServerLocal ? "WindowTransitionNotesAtHome" : "WindowTransitionNotes", WebApiManager.DataFolderToShow));
        HomeScene.Open("TransferSelectWindow");
    }

    private void OpenBox(Box box)
    {
        switch (box)
        {
            case Box.PassingCode: StartWork(CoTransferAccount()); break;
            case Box.TermsOfService: WebViewWindow.Show("webview/terms.html", AppText.Common("OptionalMenuButtonTermsOfService")); break;
            case Box.PrivacyPolicy: WebViewWindow.Show("webview/privacy.html", AppText.Common("OptionalMenuButtonPrivacyPolicy")); break;
            case Box.FundSettlement: WebViewWindow.Show(PaymentServicesActURL, AppText.Common("OptionalMenuButtonSettlementLaw")); break;
            case Box.SpecificCommercialTransactions:
                WebViewWindow.Show(SpecifiedCommercialTransactionsActURL, AppText.Common("OptionalMenuButtonSCTLaw"));
                break;
            case Box.Copyright: HomeScene.Open("CopyrightWindow"); break;
            case Box.CheckBalance: HomeScene.Open("BalanceInqueryWindow"); break;
            case Box.PurchaseLimit: HomeScene.Open("PurchaseLimitWindow"); break;
            case Box.ContactUs: Windows.Ask<ContactUsWindow>(); break;
        }
    }
}
