/*
 * Lists a player's challenges, in full or for one tower, and hands out the reward of a single one.
 * Each request works through its own Challenges object, made from the call. The two list requests
 * declare read access only, while taking a reward changes the player.
 */
namespace Rokkaku.GameServer.Requests;

internal static class ChallengeEndpoints
{
    [Answer(RequiredAccess.Read)]
    internal static ApiChallengeList.Response Answer(Call call, ApiChallengeList request)
    {
        var challenges = new Challenges(call);
        return new() { m_challenge = challenges.List(), m_challenge_event = challenges.ListEventChallenges() };
    }

    /// <summary>
    /// A challenge belongs to the tower whose card id is in its param3, so both lists are filtered
    /// by that field.
    /// </summary>
    [Answer(RequiredAccess.Read)]
    internal static ApiChallengeList.Response Answer(Call call, ApiChallengeTowerList request)
    {
        var challenges = new Challenges(call);
        return new()
        {
            m_challenge = Array.FindAll(challenges.List(), row => row.param3 == request.tower_card_id),
            m_challenge_event = Array.FindAll(challenges.ListEventChallenges(), row => row.param3 == request.tower_card_id),
        };
    }

    [Answer]
    internal static ApiChallengeGet.Response Answer(Call call, ApiChallengeGet request)
    {
        var (challenges, isEvent) = (new Challenges(call), request.Category == ChallengeCategory.Event);
        // Comes before the lists are made, so that they show the challenge as it is after the
        // reward. Only the list of the request's kind is filled.
        challenges.TakeReward(request.challenge_id, request.Category);
        return new()
        {
            m_challenge = isEvent ? [] : challenges.List(request.Category),
            m_challenge_event = isEvent ? challenges.ListEventChallenges() : [],
        };
    }
}
