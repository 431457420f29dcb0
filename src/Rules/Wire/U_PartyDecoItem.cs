/*
 * Names a party decoration by its id, without a count or position.
 */
namespace Rokkaku.Rules.Wire;

public class U_PartyDecoItem
{
    public int party_deco_item_id;
}
