/*
 * Carries the chain clears that remain; ChainResetRequest leaves the pairs null.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Chain;

public class ChainResetReply : ApiResponse
{
    public U_ChainCardClear[]? u_chain_card_clear;
    public U_ChainUnitSet[]? u_chain_unit_set;
}
