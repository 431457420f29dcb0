namespace Rokkaku.Rules.Progress;

/// <summary>
/// Sorts the story cards of a group: first all cards that begin a story, then all that follow the first of them, then all that follow the second, and
/// so on.
/// </summary>
public static class StoryCardReadingOrder
{
    /// <summary>Returns the cards in reading order. Leaves out a card if one that comes before it in its story isn't given.</summary>
    public static StoryCardInfo[] SortCards(IReadOnlyList<StoryCardInfo> cards) => [.. ListCardsAfter(0, cards)];

    private static IEnumerable<StoryCardInfo> ListCardsAfter(int id, IReadOnlyList<StoryCardInfo> cards)
    {
        StoryCardInfo[] next = [.. cards.Where(card => card.PrevId == id)];
        return [.. next, .. next.SelectMany(card => ListCardsAfter(card.Id, cards))];
    }
}
