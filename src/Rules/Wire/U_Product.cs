/*
 * Keeps a product's purchase count and its possible purchase date, as text and as DateTime.
 */
namespace Rokkaku.Rules.Wire;

public class U_Product
{
    public int product_id;
    public int purchase_num;
    public string? purchase_possible_date;

    /// <summary>
    /// Not derived from purchase_possible_date here: it stays at DateTime's default until a caller
    /// assigns it.
    /// </summary>
    public DateTime PurchasePossibleDate { get; set; }
}
