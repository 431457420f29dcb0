using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>The cards of a group as pages: first those that begin a story, then what follows each of them.</summary>
public static class ReadingOrder
{
    /// <summary>A card that follows one outside the group isn't told.</summary>
    public static StoryCardInfo[] Of(IReadOnlyList<StoryCardInfo> cards) => [.. After(0, cards)];

    private static IEnumerable<StoryCardInfo> After(int id, IReadOnlyList<StoryCardInfo> cards)
    {
        StoryCardInfo[] next = [.. cards.Where(card => card.PrevId == id)];
        return [.. next, .. next.SelectMany(card => After(card.Id, cards))];
    }
}
