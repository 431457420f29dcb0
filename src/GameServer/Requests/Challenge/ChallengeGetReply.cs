/*
 * Adds the challenge lists, read after the reward is taken, to a RewardReply.
 */
using Rokkaku.GameServer.Economy;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Challenge;

public class ChallengeGetReply : RewardReply
{
    public M_Challenge[]? m_challenge;
    public M_ChallengeEvent[]? m_challenge_event;
}
