/*
 * Serves two requests with one body type: Answer lists the challenges without looking at
 * tower_card_id, and AnswerTower narrows that answer down.
 */
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Challenge;

/// <summary>Lists the player's challenges.</summary>
public class ChallengeListRequest
{
    public int tower_card_id;

    internal static ChallengeListReply Answer(Call call, ChallengeListRequest body)
    {
        var challenges = new Challenges(call);
        return new ChallengeListReply { m_challenge = challenges.List(), m_challenge_event = challenges.ListEvents() };
    }

    /// <summary>Only those that are about a tower.</summary>
    internal static ChallengeListReply AnswerTower(Call call, ChallengeListRequest body)
    {
        var all = Answer(call, body);
        // For tower card 7 only rows whose param3 is 7 remain. Answer has set both arrays, so
        // neither is null here.
        all.m_challenge = Array.FindAll(all.m_challenge!, row => row.param3 == body.tower_card_id);
        all.m_challenge_event = Array.FindAll(all.m_challenge_event!, row => row.param3 == body.tower_card_id);
        return all;
    }
}
