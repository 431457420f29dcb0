/*
 * Keeps max_chain_clear_count for a chain card, separate from the rows of U_ChainCardClear.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_ChainCard
{
    public int chain_card_id;
    public int max_chain_clear_count;
}
