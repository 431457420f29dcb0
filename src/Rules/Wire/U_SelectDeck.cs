/*
 * Holds the id of the selected deck, 0 until it is set.
 */
namespace Rokkaku.Rules.Wire;

public class U_SelectDeck
{
    public int deck_id;

    public U_SelectDeck()
    {
    }

    public U_SelectDeck(int deck_id)
    {
        this.deck_id = deck_id;
    }
}
