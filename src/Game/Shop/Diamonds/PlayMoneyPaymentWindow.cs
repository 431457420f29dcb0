namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>The checkout for play money. The player can pay, cancel, or try out what happens if the money gets lost.</summary>
public sealed class PlayMoneyPaymentWindow : ModalWindow
{
    public const int PaidResult = 1, LostResult = 2;

    private enum ButtonId { Lose }

    public void ShowProduct(M_Product product)
    {
        Node.SetText("Name", product.product_name);
        Node.SetText("Price", PurchaseWindow.FormatPrice(product));
        BindButtons<ButtonId>(Node, _ => Close(LostResult));
    }
}
