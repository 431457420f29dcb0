namespace Rokkaku.GameServer.Rankings;

/// <summary>A contest whose prize has been paid to the player.</summary>
internal sealed class PaidOutContest
{
    public int story_card_id;
    public long start;

    /// <summary>Whether the prize was paid too early, because the clock was ahead. It is paid again once the places are really final.</summary>
    public bool was_early;

    public bool IsFor(Contest contest) => (story_card_id, start) == (contest.Card.Id, contest.Start);
}
