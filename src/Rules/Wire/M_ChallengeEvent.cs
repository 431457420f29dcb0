/*
 * Adds an event's challenge ids to M_ChallengeBase, including the id of the previous challenge.
 */
namespace Rokkaku.Rules.Wire;

public class M_ChallengeEvent : M_ChallengeBase
{
    public int challenge_event_type_id;
    public int challenge_event_id;
    public int prev_challenge_event_id;
}
