using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Chain;

public class ChainSetReply : Envelope
{
    public U_ChainUnitSet[]? u_chain_unit_set;
}
