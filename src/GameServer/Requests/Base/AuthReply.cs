using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Base;

public class AuthReply : Envelope
{
    public long public_id;
}
