/*
 * Keeps a unit's orbs as two separate numbers, orb_count and total_orb_count.
 */
namespace Rokkaku.Rules.Wire;

public class U_UnitOrb
{
    public ulong unit_id;
    public int orb_count;
    public int total_orb_count;

    public U_UnitOrb()
    {
    }

    /// <summary>
    /// Copies both counts as they stand, without deriving one from the other.
    /// </summary>
    public U_UnitOrb(U_UnitOrb other)
    {
        unit_id = other.unit_id;
        orb_count = other.orb_count;
        total_orb_count = other.total_orb_count;
    }
}
