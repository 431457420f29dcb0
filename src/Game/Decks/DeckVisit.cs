using Rokkaku.Game.Home;

namespace Rokkaku.Game.Decks;

/// <summary>What the pages of decks tell each other: whose decks these are, which one is open, and where the player goes back to.</summary>
/// <param name="Origin">A look at the members, the stickers or the catalogue doesn't count.</param>
/// <param name="Card">The card whose own decks are chosen; none for the usual ones.</param>
public sealed record DeckVisit(PageId Origin = PageId.Mansion, StoryCardInfo? Card = null)
{
    /// <summary>The deck that lies open.</summary>
    public int Open { get; set; }

    public bool IsTurned { get; set; }

    /// <summary>Where a pair is chosen: without decks there is only the one.</summary>
    public static PageId Door => Features.IsEnableDeck ? PageId.DeckSelect : PageId.CharacterSelect;

    public StoryCardInfo? Tower => Card is { IsTowerCard: true } ? Card : null;

    public StoryCardInfo? Chain => Card is { IsChainBattle: true } ? Card : null;

    /// <summary>Somebody comes from elsewhere. Before a battle it is about the deck for its card.</summary>
    public static DeckVisit From(PageId origin)
    {
        var card = origin is PageId.BattlePrepare or PageId.StoryCard ? ResourceManager.StoryCardDatabase.GetCurrentCard() : null;
        return new(origin, card is { IsTowerCard: true } or { IsChainBattle: true } ? card : null);
    }
}
