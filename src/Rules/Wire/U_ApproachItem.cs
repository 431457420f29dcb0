/*
 * Holds how many of an approach item there are.
 */
namespace Rokkaku.Rules.Wire;

public class U_ApproachItem
{
    public int approach_item_id;
    public int approach_item_num;

    public U_ApproachItem()
    {
    }

    /// <summary>
    /// Gives an independent copy, since both fields are plain values.
    /// </summary>
    public U_ApproachItem(U_ApproachItem other)
    {
        approach_item_id = other.approach_item_id;
        approach_item_num = other.approach_item_num;
    }
}
