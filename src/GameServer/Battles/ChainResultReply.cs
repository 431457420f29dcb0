/*
 * Battle reply extended with the player's chain records, clears and unit sets.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class ChainResultReply : ResultReply
{
    public U_ChainCard[]? u_chain_card;
    public U_ChainCardClear[]? u_chain_card_clear;
    public U_ChainUnitSet[]? u_chain_unit_set;
}
