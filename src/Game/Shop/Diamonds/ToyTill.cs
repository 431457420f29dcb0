using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Play money goes in here, unless it falls down on the way.</summary>
public sealed class ToyTill : ModalWindow
{
    public const int Paid = 1, Lost = 2;

    private enum Button { Lose }

    public void Show(M_Product product)
    {
        Node.SetText("Name", product.product_name);
        Node.SetText("Price", PurchaseWindow.Price(product));
        Bind<Button>(Node, _ => Close(Lost));
    }
}
