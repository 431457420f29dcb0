/*
 * Keeps orb counts by unit_id. New entries are built from their row, and known ones take over just
 * the two counts.
 */
namespace Rokkaku.Rules.State;

public class UnitOrbList : RowTable<U_UnitOrb, U_UnitOrb, ulong>
{
    public U_UnitOrb[]? orbs;

    protected override ref U_UnitOrb[]? Entries => ref orbs;

    protected override ulong KeyOf(U_UnitOrb entry) => entry.unit_id;

    protected override U_UnitOrb MakeEntry(U_UnitOrb row) => new(row);

    protected override void UpdateEntry(U_UnitOrb held, U_UnitOrb row) =>
        (held.orb_count, held.total_orb_count) = (row.orb_count, row.total_orb_count);
}
