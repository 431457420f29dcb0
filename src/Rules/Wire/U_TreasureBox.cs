/*
 * Holds how many treasure boxes of one id there are.
 */
namespace Rokkaku.Rules.Wire;

public class U_TreasureBox
{
    public int treasure_box_id;
    public int treasure_box_num;

    public U_TreasureBox()
    {
    }

    /// <summary>
    /// Copies both values, so counting in the copy leaves the source unchanged.
    /// </summary>
    public U_TreasureBox(U_TreasureBox other)
    {
        treasure_box_id = other.treasure_box_id;
        treasure_box_num = other.treasure_box_num;
    }
}
