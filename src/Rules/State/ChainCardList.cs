namespace Rokkaku.Rules.State;

public class ChainCardList : RowTable<U_ChainCard, ChainCardInfo, int>
{
    public ChainCardInfo[]? ChainCard;

    protected override ref ChainCardInfo[]? Entries => ref ChainCard;

    protected override int KeyOf(ChainCardInfo entry) => entry.chain_card_id;

    protected override ChainCardInfo MakeEntry(U_ChainCard row) => new(row);

    protected override void UpdateEntry(ChainCardInfo held, ChainCardInfo row) => held.Set(row, false);

    /// <summary>Makes the entry for a row of an update. For a chain that is new in the table, the previous highest count of victories is 0.</summary>
    protected override ChainCardInfo MakeEntryFromUpdate(U_ChainCard row)
    {
        var entry = new ChainCardInfo();
        entry.Set(row, false);
        return entry;
    }
}
