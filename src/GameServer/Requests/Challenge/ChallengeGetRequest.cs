/*
 * Makes one handler for each category it is asked for: Of captures the category, and the function
 * it returns takes the reward first and lists afterwards, so the list reflects the taking. The
 * list of the other kind is an empty array, not null.
 */
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.GameServer.Requests.Challenge;

/// <summary>Takes the reward of a cleared challenge.</summary>
public class ChallengeGetRequest
{
    public int challenge_id;
    public int challenge_event_type_id;

    internal static Func<Call, ChallengeGetRequest, ChallengeGetReply> Of(ChallengeCategory category) => (call, body) =>
    {
        var challenges = new Challenges(call);
        challenges.Take(body.challenge_id, category);
        return new ChallengeGetReply
        {
            m_challenge = category == ChallengeCategory.Event ? [] : challenges.List(category),
            m_challenge_event = category == ChallengeCategory.Event ? challenges.ListEvents() : [],
        };
    };
}
