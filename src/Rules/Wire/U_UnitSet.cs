/*
 * Holds the leader and sub unit of a deck. The constructors that take units, and the copying Set,
 * all end in the Set with three values.
 */
namespace Rokkaku.Rules.Wire;

public class U_UnitSet
{
    public int deck_id;
    public ulong leader_unit_id;
    public ulong sub_unit_id;

    public U_UnitSet()
    {
    }

    /// <summary>
    /// Leaves both unit ids at 0, for a deck without units.
    /// </summary>
    public U_UnitSet(int deck_id) => this.deck_id = deck_id;

    public U_UnitSet(int deck_id, ulong leader_unit_id, ulong sub_unit_id) => Set(deck_id, leader_unit_id, sub_unit_id);

    public U_UnitSet(U_UnitSet other) => Set(other);

    /// <summary>
    /// Takes over the deck_id as well, so copying between decks also renumbers the target.
    /// </summary>
    public void Set(U_UnitSet other) => Set(other.deck_id, other.leader_unit_id, other.sub_unit_id);

    public void Set(int deck_id, ulong leader_unit_id, ulong sub_unit_id)
    {
        this.deck_id = deck_id;
        this.leader_unit_id = leader_unit_id;
        this.sub_unit_id = sub_unit_id;
    }
}
