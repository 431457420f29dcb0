namespace Rokkaku.Rules.State;

/// <summary>The player's victories in chains since each chain last began, with the pairs that won them. Event chains have no entries.</summary>
public class ChainCardClearList : RowTable<U_ChainCardClear, ChainCardClearInfo, (int Card, int Count)>
{
    public ChainCardClearInfo[]? ChainCardClear;

    protected override ref ChainCardClearInfo[]? Entries => ref ChainCardClear;

    protected override bool IsEmptiedWithoutRows => true;

    public new void Setup(U_ChainCardClear[]? rows, bool add)
    {
        base.Setup(rows, add);
        ChainCardClear = [.. GetAll().OrderBy(entry => entry.chain_count)];
    }

    /// <summary>Returns the battles won on a card, in their order.</summary>
    public ChainCardClearInfo[] Find(int chain_card_id) => FindAll(entry => entry.chain_card_id == chain_card_id);

    protected override (int Card, int Count) KeyOf(ChainCardClearInfo entry) => (entry.chain_card_id, entry.chain_count);

    protected override ChainCardClearInfo MakeEntry(U_ChainCardClear row) => new(row);

    protected override void UpdateEntry(ChainCardClearInfo held, ChainCardClearInfo row) => held.Set(row);
}
