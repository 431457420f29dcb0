/*
 * Keeps a unit's approach count and a list of approach item ids, and can be copied without sharing
 * that list.
 */
namespace Rokkaku.Rules.Wire;

public class U_ApproachCount
{
    public ulong unit_id;
    public int approach_count;
    public int[]? approach_item_id_list;

    public U_ApproachCount()
    {
    }

    public U_ApproachCount(U_ApproachCount other) => Set(other);

    public void Set(U_ApproachCount other)
    {
        unit_id = other.unit_id;
        approach_count = other.approach_count;
        // ToArray makes a new array, so a change to one list does not show in the other; null
        // stays null.
        approach_item_id_list = other.approach_item_id_list?.ToArray();
    }
}
