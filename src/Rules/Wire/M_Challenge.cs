/*
 * Adds the challenge's own id, the previous one's and a weekday to M_ChallengeBase.
 */
namespace Rokkaku.Rules.Wire;

public class M_Challenge : M_ChallengeBase
{
    public int challenge_id;
    public int challenge_period;
    public int prev_challenge_id;
    public int day_of_week;
}
