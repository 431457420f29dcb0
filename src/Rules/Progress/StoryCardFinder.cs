namespace Rokkaku.Rules.Progress;

/// <summary>Finds the story cards that are on offer, and recommends some of them.</summary>
public sealed class StoryCardFinder(StoryCardDatabase database, PlayerStoryProgress player)
{
    private readonly List<StoryCardInfo> recommendedCards = [];

    /// <summary>Returns the cards that are on offer now, including those that are still locked. The recommended ones are the last.</summary>
    /// <param name="forGroupSelect">Whether to return only one card of each group, and to recommend some.</param>
    /// <param name="now">The present time, in seconds of Japanese time.</param>
    /// <param name="advisesExpHunting">Whether the recommended cards always include those for gaining experience, as after a lost battle.</param>
    public List<StoryCardInfo> GetOfferedCards(bool forGroupSelect, long now, bool advisesExpHunting)
    {
        var offered = database.GetCardAll().Where(card => card.IsOpenAt(now) && CanEverBeOffered(card));
        List<StoryCardInfo> chosen = forGroupSelect
            ? [.. OneOfEachGroup(offered).OrderBy(card => card.StartTime).ThenBy(card => card.GroupId)]
            : [.. offered];
        chosen.ForEach(card => player.GetProgress(card).IsRecommend = false);
        recommendedCards.Clear();
        if (forGroupSelect) ChooseRecommendedCards(chosen, advisesExpHunting);

        return [.. chosen.Except(recommendedCards).OrderBy(SortOrderOf), .. recommendedCards];
    }

    /// <summary>Whether the card can be offered at all: the card that it follows, if any, must be in the same group.</summary>
    private bool CanEverBeOffered(StoryCardInfo card) =>
        card.PrevId < 1 || database.GetCardById(card.PrevId)?.GroupId == card.GroupId;

    private List<StoryCardInfo> OneOfEachGroup(IEnumerable<StoryCardInfo> offered)
    {
        var chosen = new List<StoryCardInfo>();
        foreach (var card in offered)
        {
            var held = chosen.Find(other => other.GroupId == card.GroupId);
            if (held is null || ShouldReplaceOffer(held, card))
            {
                chosen.Remove(held!);
                chosen.Add(card);
            }
        }

        return chosen;
    }

    private bool ShouldReplaceOffer(StoryCardInfo held, StoryCardInfo card)
    {
        var progress = player.GetProgress(held);
        return progress.card_clear
            && (!player.GetProgress(card).card_clear
                || (!card.IsBingoCard && progress.mission_clear_count >= held.GetMissionCount()));
    }

    private void ChooseRecommendedCards(List<StoryCardInfo> chosen, bool advisesExpHunting)
    {
        var expHuntingCards = chosen.FindAll(IsExpHunting);
        var others = chosen.FindAll(card => !IsExpHunting(card));
        if (advisesExpHunting) MarkAsRecommended(expHuntingCards);

        if (!RecommendUnfinishedCards(others.FindAll(card => !IsOutsideEvents(card)))
            && !RecommendUnfinishedCards(others.FindAll(IsOutsideEvents))
            && recommendedCards.Count == 0)
            MarkAsRecommended(expHuntingCards);
    }

    /// <summary>
    /// Recommends those cards whose groups aren't completed. If some of these groups aren't even cleared, recommends only their cards. Returns false
    /// if it found none.
    /// </summary>
    private bool RecommendUnfinishedCards(List<StoryCardInfo> cards)
    {
        var unfinished = cards.FindAll(card => !player.IsCompleted(card));
        var uncleared = unfinished.FindAll(card => !player.IsClearedAll(card));
        return MarkAsRecommended(uncleared.Count > 0 ? uncleared : unfinished);
    }

    private bool MarkAsRecommended(List<StoryCardInfo> cards)
    {
        cards.ForEach(card => player.GetProgress(card).IsRecommend = true);
        recommendedCards.AddRange(cards);
        return cards.Count > 0;
    }

    private static bool IsExpHunting(StoryCardInfo card) => card.GroupId == (int)StoryCardGroupId.ExpHunting;

    private static bool IsOutsideEvents(StoryCardInfo card) => card.IsPermanent || card.IsFreeBattle || card.IsBingo;

    private static int SortOrderOf(StoryCardInfo card) => card.CardType switch
    {
        StoryCardType.Permanent => 0,
        StoryCardType.Bingo => 1,
        StoryCardType.FreeBattle => 2,
        _ => 3,
    };
}
