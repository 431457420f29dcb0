/*
 * Confirms a chosen pair; ChainSetRequest leaves the field null.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Chain;

public class ChainSetReply : ApiResponse
{
    public U_ChainUnitSet[]? u_chain_unit_set;
}
