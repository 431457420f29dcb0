namespace Rokkaku.GameServer.Rankings;

/// <summary>One period of a score attack. The same score attack can come back, with a new ranking.</summary>
internal sealed record Contest(StoryCardInfo Card, long Start, long End)
{
    /// <summary>The seconds after the end until the places are final.</summary>
    private const long ResultDelaySeconds = 3600;

    /// <summary>The seconds after the end in which a player who comes back still gets their prize.</summary>
    private const long PrizeSeconds = 365 * 86400;

    /// <summary>Returns the contests that run or have ended within a year, the latest first.</summary>
    public static Contest[] FindCurrentAndPast(StoryCardDatabase cards, long now) =>
        [.. cards.GetCardAllByType(StoryCardType.ScoreAttack).SelectMany(card => FindContestsOfCard(card, now))
            .OrderByDescending(turn => turn.Start)];

    public RankingStatus StatusAt(long now) =>
        now <= End ? RankingStatus.Open : now <= End + ResultDelaySeconds ? RankingStatus.Closed : RankingStatus.Result;

    private static IEnumerable<Contest> FindContestsOfCard(StoryCardInfo card, long now)
    {
        var (start, end) = card.PeriodAt(now);
        for (var last = long.MaxValue; start < last && now < end + PrizeSeconds; (start, end) = card.PeriodAt(last - 1))
        {
            if (start <= now) yield return new Contest(card, start, end);
            last = start;
        }
    }
}
