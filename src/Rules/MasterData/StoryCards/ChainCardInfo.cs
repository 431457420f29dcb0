namespace Rokkaku.Rules.MasterData.StoryCards;

public class ChainCardInfo : U_ChainCard
{
    public int max_chain_clear_count_prev;

    public ChainCardInfo()
    {
    }

    public ChainCardInfo(U_ChainCard row) => Set(row, true);

    /// <summary>Copies the values of a row.</summary>
    /// <param name="reset">Whether <see cref="max_chain_clear_count_prev"/> also gets the row's highest count of victories. If not, it gets the
    /// highest count that this object had until now.</param>
    public void Set(U_ChainCard row, bool reset)
    {
        max_chain_clear_count_prev = reset ? row.max_chain_clear_count : max_chain_clear_count;
        chain_card_id = row.chain_card_id;
        max_chain_clear_count = row.max_chain_clear_count;
    }

    public void Reset() => max_chain_clear_count_prev = max_chain_clear_count;
}
