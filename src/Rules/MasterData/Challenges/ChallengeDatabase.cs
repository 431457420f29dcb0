/*
 * Keeps all challenges in one table and filters it by category on request. The Setup methods fill
 * it from JSON or from rows, and both ways end in Append, which prepares the entries and gives
 * them their category. Changes put a new array in place of the table, so an array handed out
 * earlier keeps its entries, though the challenge objects are shared.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData.Challenges;

/// <summary>The challenges of a player, as the last replies reported them.</summary>
public sealed class ChallengeDatabase
{
    private ChallengeInfo[] challengeTable = [];

    public void SetupChallenge(string json)
    {
        // Emptied before reading, so the table stays empty if the text has a problem and Read
        // throws. Event challenges go, too.
        challengeTable = [];
        Append(RecordSerializer.Read<ChallengeInfo[]>(json) ?? [], CategoryOf);
    }

    /// <summary>
    /// Adds to the table without removing anything, so it belongs after SetupChallenge with JSON,
    /// which would clear the events again.
    /// </summary>
    public void SetupEvent(string json) =>
        Append(RecordSerializer.Read<ChallengeInfo[]>(json) ?? [], _ => ChallengeCategory.Event);

    /// <summary>Replaces all challenges. If there are no new ones, the old ones stay and the method returns false.</summary>
    public bool SetupChallenge(M_Challenge[]? m_challenge_list) => ReplaceWhere(m_challenge_list, _ => true);

    /// <summary>Replaces the challenges of one category. If there are no new ones, the old ones stay and the method returns false.</summary>
    public bool SetupChallenge(M_Challenge[]? m_challenge_list, ChallengeCategory category) =>
        ReplaceWhere(m_challenge_list, held => held.Category == category);

    public bool SetupEvent(M_ChallengeEvent[]? m_challenge_event_list)
    {
        if (m_challenge_event_list is not { Length: > 0 }) return false;

        RemoveWhere(held => held.Category == ChallengeCategory.Event);
        Append(m_challenge_event_list.Select(row => new ChallengeInfo(row)), _ => ChallengeCategory.Event);
        return true;
    }

    /// <summary>
    /// Hands out the table itself, so callers must not write to it. The methods for one category
    /// return new arrays.
    /// </summary>
    public ChallengeInfo[] GetAllChallenges() => challengeTable;

    public ChallengeInfo[] GetEventChallenges() => ChallengesOf(ChallengeCategory.Event);

    /// <summary>Returns the event challenges that are open at a given time.</summary>
    public ChallengeInfo[] GetEventChallenges(DateTime now) =>
        Array.FindAll(GetEventChallenges(), challenge => challenge.StartTime <= now && now <= challenge.EndTime);

    public ChallengeInfo[] GetDailyChallenges() => ChallengesOf(ChallengeCategory.Daily);

    public ChallengeInfo[] GetWeeklyChallenges() => ChallengesOf(ChallengeCategory.Weekly);

    public ChallengeInfo[] GetPermanentChallenges() => ChallengesOf(ChallengeCategory.Permanent);

    private ChallengeInfo[] ChallengesOf(ChallengeCategory category) =>
        Array.FindAll(challengeTable, challenge => challenge.Category == category);

    /// <summary>
    /// The predicate only decides what is removed. New rows get their category from their own
    /// period: a weekly row passed with Daily is added as Weekly, and the old weekly ones stay.
    /// </summary>
    private bool ReplaceWhere(M_Challenge[]? rows, Predicate<ChallengeInfo> old)
    {
        if (rows is not { Length: > 0 }) return false;

        RemoveWhere(old);
        Append(rows.Select(row => new ChallengeInfo(row)), CategoryOf);
        return true;
    }

    private void RemoveWhere(Predicate<ChallengeInfo> old) => challengeTable = Array.FindAll(challengeTable, held => !old(held));

    private void Append(IEnumerable<ChallengeInfo> rows, Func<ChallengeInfo, ChallengeCategory> categoryOf)
    {
        // Stored as an array first, because running through a Select again would create new
        // objects without the changes made below.
        var added = rows.ToArray();
        foreach (var challenge in added)
        {
            challenge.ConvertTime();
            challenge.Category = categoryOf(challenge);
        }

        challengeTable = [.. challengeTable, .. added];
    }

    private static ChallengeCategory CategoryOf(ChallengeInfo challenge) => challenge.challenge_period switch
    {
        ChallengePeriod.Permanent => ChallengeCategory.Permanent,
        ChallengePeriod.Weekly => ChallengeCategory.Weekly,
        ChallengePeriod.Daily => ChallengeCategory.Daily,
        _ => challenge.Category,
    };
}
