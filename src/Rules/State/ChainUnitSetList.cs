/*
 * Keeps the chosen pair of units for each chain, keyed by chain_card_id, with entries that copy
 * their values from the rows.
 */
namespace Rokkaku.Rules.State;

public class ChainUnitSetList : RowTable<U_ChainUnitSet, ChainUnitSetInfo, int>
{
    public ChainUnitSetInfo[]? ChainUnitSet;

    protected override ref ChainUnitSetInfo[]? Entries => ref ChainUnitSet;

    /// <summary>
    /// Passes true for add, so callers of this overload can't ask for the other mode.
    /// </summary>
    public void Setup(U_ChainUnitSet[]? rows) => Setup(rows, true);

    protected override int KeyOf(ChainUnitSetInfo entry) => entry.chain_card_id;

    protected override ChainUnitSetInfo MakeEntry(U_ChainUnitSet row) => new(row);

    protected override void UpdateEntry(ChainUnitSetInfo held, ChainUnitSetInfo row) => held.Set(row);
}
