/*
 * Carries the id of a party decoration, as replies to finished battles do.
 */
namespace Rokkaku.Rules.Wire.Party;

public class U_PartyDecoItem
{
    public int party_deco_item_id;
}
