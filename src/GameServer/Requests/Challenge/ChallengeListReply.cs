/*
 * Carries ordinary and event challenges in two separate lists.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Challenge;

public class ChallengeListReply : ApiResponse
{
    public M_Challenge[]? m_challenge;
    public M_ChallengeEvent[]? m_challenge_event;
}
