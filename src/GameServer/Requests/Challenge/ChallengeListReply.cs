using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Challenge;

public class ChallengeListReply : Envelope
{
    public M_Challenge[]? m_challenge;
    public M_ChallengeEvent[]? m_challenge_event;
}
