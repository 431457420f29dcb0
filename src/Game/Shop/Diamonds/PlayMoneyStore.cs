using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Takes play money in a window that lets the player decide how the payment ends. Then has the server credit what was paid for.</summary>
/// <param name="window">The shop's window. Each purchase is a routine of this window.</param>
internal sealed class PlayMoneyStore(EngineBehaviour window) : IStore
{
    public bool IsInitialized => true;

    public bool HasFailedToInitialize => false;

    public PendingPurchase? Buy(string productKey)
    {
        if (ResourceManager.ProductDatabase.GetActiveProductAll()
            .FirstOrDefault(product => product.product_key == productKey) is not { } product)
            return null;
        var purchase = new PendingPurchase();
        window.StartRoutine(CoBuy(product, purchase));
        return purchase;
    }

    private static IEnumerator<Wait?> CoBuy(M_Product product, PendingPurchase purchase)
    {
        var till = Windows.Open<PlayMoneyPaymentWindow>(window => window.ShowProduct(product));
        yield return till;
        if (till.Answer == PlayMoneyPaymentWindow.PaidResult)
        {
            // The receipt for play money is a random id, which the server accepts only once.
            var credit = WebApiManager.Post(new ApiProductPurchase { product_id = product.product_id, receipt = $"{Guid.NewGuid():N}" });
            yield return Wait.Until(() => credit.IsDone);
            purchase.Error = credit.StatusCode == WebApiStatus.OK ? null : $"{product.product_key}: refused with {credit.StatusCode}";
        }
        else
        {
            var reason = till.Answer == PlayMoneyPaymentWindow.LostResult ? "the money was lost on the way" : "cancelled";
            purchase.Error = $"{product.product_key}: {reason}";
        }
        purchase.IsDone = true;
    }
}
