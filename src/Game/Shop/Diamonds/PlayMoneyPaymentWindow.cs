using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>The till for play money, where the player can pay, cancel, or lose the money on the way.</summary>
public sealed class PlayMoneyPaymentWindow : ModalWindow
{
    public const int PaidResult = 1, LostResult = 2;

    private enum Button { Lose }

    public void ShowProduct(M_Product product)
    {
        Node.SetText("Name", product.product_name);
        Node.SetText("Price", PurchaseWindow.FormatPrice(product));
        BindButtons<Button>(Node, _ => Close(LostResult));
    }
}
