/*
 * Turns a row of either challenge table into one shape, so that callers need not know which table
 * it came from. Both public row constructors first run the private one, which copies the shared
 * columns, and then add their own ids. The dates arrive as text, and StartTime and EndTime keep
 * the default DateTime until ConvertTime runs. Category is also set later, from within the
 * assembly.
 */
namespace Rokkaku.Rules.MasterData.Challenges;

/// <summary>A challenge with its goal, its rewards and the progress that the server reports.</summary>
public class ChallengeInfo
{
    public int challenge_id;
    public int challenge_event_type_id;
    public int prev_challenge_id;
    public string description = "";
    public ChallengePeriod challenge_period;
    public ChallengeWeekId day_of_week;
    public ChallengeTypeId challenge_type;
    public ChallengeRangeId challenge_range;
    public string op_date = "";
    public string ed_date = "";
    public long param1;
    public long param2;
    public long param3;
    public long param4;
    public long param5;
    public int reward_management_id1;
    public int reward_management_id2;
    public int reward_management_id3;

    public ChallengeInfo()
    {
    }

    /// <summary>
    /// The cast to the base type selects the private constructor. challenge_event_type_id stays 0
    /// for these rows.
    /// </summary>
    public ChallengeInfo(M_Challenge row)
        : this((M_ChallengeBase)row)
    {
        challenge_id = row.challenge_id;
        prev_challenge_id = row.prev_challenge_id;
        challenge_period = (ChallengePeriod)row.challenge_period;
        day_of_week = (ChallengeWeekId)row.day_of_week;
    }

    /// <summary>
    /// Leaves challenge_period at None and day_of_week at All, as nothing is copied into them here.
    /// </summary>
    public ChallengeInfo(M_ChallengeEvent row)
        : this((M_ChallengeBase)row)
    {
        challenge_id = row.challenge_event_id;
        challenge_event_type_id = row.challenge_event_type_id;
        prev_challenge_id = row.prev_challenge_event_id;
    }

    private ChallengeInfo(M_ChallengeBase row)
    {
        description = row.description ?? "";
        challenge_type = (ChallengeTypeId)row.challenge_type;
        challenge_range = (ChallengeRangeId)row.challenge_range;
        op_date = row.op_date ?? "";
        ed_date = row.ed_date ?? "";
        (param1, param2, param3, param4, param5) = (row.param1, row.param2, row.param3, row.param4, row.param5);
        reward_management_id1 = row.reward_management_id1;
        reward_management_id2 = row.reward_management_id2;
        reward_management_id3 = row.reward_management_id3;
        // Keeps the length of five that Progress has by default; only index 0 comes from the row.
        progress = new Progress { clear = row.clear_flag, received = row.get_flag, param = [row.progress, 0, 0, 0, 0] };
    }

    public int Id => challenge_id;

    public string Desc => description;

    public ChallengeWeekId DayOfWeek => day_of_week;

    public ChallengeTypeId Type => challenge_type;

    public ChallengeRangeId Range => challenge_range;

    public DateTime StartTime { get; private set; }

    public DateTime EndTime { get; private set; }

    /// <summary>
    /// Builds a new array on each read, so writing to an element doesn't change the fields.
    /// </summary>
    public long[] Param => [param1, param2, param3, param4, param5];

    public int[] RewardId => [reward_management_id1, reward_management_id2, reward_management_id3];

    public ChallengeCategory Category { get; internal set; }

    public Progress progress { get; private set; } = new();

    /// <summary>
    /// Clears only the count; the clear and received flags keep their values.
    /// </summary>
    public void ResetProgress() => progress.param[0] = 0;

    /// <summary>
    /// Has to run again if op_date or ed_date changes, since the parsed times are stored.
    /// </summary>
    internal void ConvertTime()
    {
        StartTime = DateText.ParseOrDefault(op_date);
        EndTime = DateText.ParseOrDefault(ed_date);
    }

    public class Progress
    {
        /// <summary>The progress that the server has reported, at index 0; the other values are unused.</summary>
        public long[] param = new long[5];
        public bool clear;
        public bool received;
    }
}
