/*
 * Holds a player's party points and invite cards, both 0 until they are set.
 */
namespace Rokkaku.Rules.Wire.Party;

public class U_PartyPoint
{
    public int party_point;
    public int invite_card;
}
