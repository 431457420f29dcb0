/*
 * Keeps the shop's products, found by product_id and held in the order of sort_no. The JSON and
 * reply overloads both pass their rows to the array overload, which parses the sale dates, sorts
 * and stores. The getters then serve the stored rows, so they return nothing useful until a setup
 * has run.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData.Items;

/// <summary>The diamonds and other things that players buy with play money, in the order in which the shop shows them.</summary>
public sealed class ProductDatabase
{
    private readonly MasterTable<int, M_Product> productTable = new(product => product.product_id);

    public void SetupProduct(string json) => SetupProduct(RecordSerializer.Read<M_Product[]>(json));

    public bool SetupProduct(MasterReply reply) => SetupProduct(reply.m_product);

    public bool SetupProduct(M_Product[]? m_product)
    {
        // Dates are parsed once here, so GetActiveProductAll can compare them without parsing text
        // on each call.
        foreach (var product in m_product ?? [])
        {
            product.StartTime = DateText.ParseOrDefault(product.op_date);
            product.EndTime = DateText.ParseOrDefault(product.ed_date);
        }

        // Null or empty input keeps the earlier rows and returns false. OrderBy is stable, so
        // products with equal sort_no stay in the order received.
        return productTable.SetRowsIfAny(m_product?.OrderBy(product => product.sort_no).ToArray());
    }

    public int GetProductCount() => productTable.Rows.Length;

    /// <summary>
    /// This is the table's own array; a caller that sorts or overwrites it changes the shop.
    /// </summary>
    public M_Product[] GetProductAll() => productTable.Rows;

    /// <summary>
    /// Both ends count: a product is still active at exactly its EndTime.
    /// </summary>
    public M_Product[] GetActiveProductAll(DateTime now) =>
        Array.FindAll(productTable.Rows, product => product.StartTime <= now && now <= product.EndTime);

    public M_Product? GetProduct(int product_id) => productTable.Find(product_id);
}
