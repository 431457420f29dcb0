namespace Rokkaku.GameServer.Rankings;

/// <summary>A contest whose prize has been paid to the player.</summary>
internal sealed class SettledContest
{
    public int story_card_id;
    public long start;

    /// <summary>Whether the contest was still running after it had paid, because the clock was ahead.</summary>
    public bool was_early;

    public bool IsFor(Contest contest) => (story_card_id, start) == (contest.Card.Id, contest.Start);
}
