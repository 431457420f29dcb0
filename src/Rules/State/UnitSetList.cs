namespace Rokkaku.Rules.State;

/// <summary>The player's decks. Rows that lack the leader or the partner are ignored.</summary>
public class UnitSetList : RowTable<U_UnitSet, U_UnitSet, int>
{
    public U_UnitSet[]? UnitSet;

    protected override ref U_UnitSet[]? Entries => ref UnitSet;

    protected override int KeyOf(U_UnitSet entry) => entry.deck_id;

    protected override U_UnitSet MakeEntry(U_UnitSet row) => new(row);

    protected override void UpdateEntry(U_UnitSet held, U_UnitSet row) => held.Set(row);

    protected override bool Accepts(U_UnitSet row) =>
        row is { deck_id: > 0, leader_unit_id: not 0, sub_unit_id: not 0 };
}
