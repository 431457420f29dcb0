/*
 * Keeps ten unit ids in numbered fields, which unit_ids gathers into one array.
 */
namespace Rokkaku.Rules.Wire.Party;

public class U_PartyInviteUnit
{
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5, unit_id6, unit_id7, unit_id8, unit_id9, unit_id10;

    public U_PartyInviteUnit()
    {
    }

    /// <summary>
    /// Copies the ten numbers, so a later change to other doesn't reach this object. A null
    /// argument throws.
    /// </summary>
    public U_PartyInviteUnit(U_PartyInviteUnit other)
    {
        (unit_id1, unit_id2, unit_id3, unit_id4, unit_id5) =
            (other.unit_id1, other.unit_id2, other.unit_id3, other.unit_id4, other.unit_id5);
        (unit_id6, unit_id7, unit_id8, unit_id9, unit_id10) =
            (other.unit_id6, other.unit_id7, other.unit_id8, other.unit_id9, other.unit_id10);
    }

    /// <summary>
    /// Builds a new array on each read, in field order and ten long, with 0 for unset fields.
    /// Writing to the array doesn't change the fields.
    /// </summary>
    public ulong[] unit_ids =>
        [unit_id1, unit_id2, unit_id3, unit_id4, unit_id5, unit_id6, unit_id7, unit_id8, unit_id9, unit_id10];
}
