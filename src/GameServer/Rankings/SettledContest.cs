namespace Rokkaku.GameServer.Rankings;

/// <summary>A turn of a score attack whose prize the player has had.</summary>
internal sealed class SettledContest
{
    public int story_card_id;
    public long start;

    /// <summary>It was still running afterwards.</summary>
    public bool was_early;

    public bool IsAbout(Contest contest) => (story_card_id, start) == (contest.Card.Id, contest.Start);
}
