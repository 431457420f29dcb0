namespace Rokkaku.Rules.State;

/// <summary>The products that the player has bought, and when the subscriptions among them end.</summary>
public class ProductList : RowTable<U_Product, U_Product, int>
{
    public U_Product[]? product;

    protected override ref U_Product[]? Entries => ref product;

    public void Setup(U_Product[]? rows) => Setup(rows, true);

    protected override int KeyOf(U_Product entry) => entry.product_id;

    /// <summary>Parses the date on which a subscription ends, without the time of day, because the shop counts in whole days.</summary>
    protected override U_Product MakeEntry(U_Product row)
    {
        row.PurchasePossibleDate = DateText.ParseOrDefault(row.purchase_possible_date).Date;
        return row;
    }

    protected override void UpdateEntry(U_Product held, U_Product row)
    {
        held.purchase_num = row.purchase_num;
        held.purchase_possible_date = row.purchase_possible_date;
        held.PurchasePossibleDate = row.PurchasePossibleDate;
    }
}
