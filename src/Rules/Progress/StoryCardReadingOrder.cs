namespace Rokkaku.Rules.Progress;

/// <summary>Sorts the story cards of a group like the pages of a book: first those that begin a story, then those that follow each of them.</summary>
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
