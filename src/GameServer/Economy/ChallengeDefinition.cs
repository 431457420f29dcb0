/*
 * Brings the rows of two master tables into one shape, so that Challenges can count, list and
 * reward both with the same code. The FromRow overloads fill Params in column order and the
 * properties read it by position, so these must change together. IsOpen then tests a definition
 * against a given time.
 */
namespace Rokkaku.GameServer.Economy;

/// <summary>The definition of a challenge: what ordinary challenges and those of events have in common.</summary>
public sealed record ChallengeDefinition(
    int Id, ChallengeCategory Category, int PrevId, ChallengeTypeId Type, ChallengeRangeId Range, int DayOfWeek, int[] Params, int[] Rewards,
    DateTime Start, DateTime End)
{
    public int Goal => Params[0];

    /// <summary>
    /// If true, AddProgress skips the challenge unless its isVictory argument is true.
    /// </summary>
    public bool NeedsVictory => Params[1] > 0;

    /// <summary>The id of the card, enemy, character or the like that counts for the challenge, depending on its type; 0 if all count.</summary>
    public int Subject => Params[2];

    public bool IsEvent => Category == ChallengeCategory.Event;

    /// <summary>
    /// Any period other than daily or weekly becomes Permanent, whose progress never restarts.
    /// </summary>
    public static ChallengeDefinition FromRow(M_Challenge row) => new(
        row.challenge_id,
        (ChallengePeriod)row.challenge_period switch
        {
            ChallengePeriod.Daily => ChallengeCategory.Daily,
            ChallengePeriod.Weekly => ChallengeCategory.Weekly,
            _ => ChallengeCategory.Permanent,
        },
        row.prev_challenge_id,
        (ChallengeTypeId)row.challenge_type,
        (ChallengeRangeId)row.challenge_range,
        row.day_of_week,
        [row.param1, row.param2, row.param3, row.param4, row.param5],
        [row.reward_management_id1, row.reward_management_id2, row.reward_management_id3],
        DateText.ParseOrDefault(row.op_date),
        DateText.ParseOrDefault(row.ed_date, DateTime.MaxValue));

    /// <summary>
    /// The fixed 0 is the weekday: it makes IsOpen depend on the dates alone.
    /// </summary>
    public static ChallengeDefinition FromRow(M_ChallengeEvent row) => new(
        row.challenge_event_id,
        ChallengeCategory.Event,
        row.prev_challenge_event_id,
        (ChallengeTypeId)row.challenge_type,
        (ChallengeRangeId)row.challenge_range,
        0,
        [row.param1, row.param2, row.param3, row.param4, row.param5],
        [row.reward_management_id1, row.reward_management_id2, row.reward_management_id3],
        DateText.ParseOrDefault(row.op_date),
        DateText.ParseOrDefault(row.ed_date, DateTime.MaxValue));

    /// <summary>
    /// Both end points count as open. DayOfWeek 0 allows every day; otherwise 1 is Monday, and 7 %
    /// 7 = 0 matches Sunday.
    /// </summary>
    public bool IsOpen(DateTime now) => Start <= now && now <= End && (DayOfWeek == 0 || DayOfWeek % 7 == (int)now.DayOfWeek);
}
