using Rokkaku.Game.Home;

namespace Rokkaku.Game.Decks;

/// <summary>What the pages of decks share: which story card the decks are for, which deck is open, and where the player came from.</summary>
/// <param name="Origin">The page from which the player came to the pages of decks. Never one of these pages, nor the character catalogue.</param>
/// <param name="Card">The tower for which a deck is chosen, or the chain for which a pair is chosen; null for the usual decks.</param>
public sealed record DeckContext(PageId Origin = PageId.Mansion, StoryCardInfo? Card = null)
{
    /// <summary>The number of the open deck; 0 before one is opened.</summary>
    public int OpenDeckNumber { get; set; }

    public bool IsCardTurnedOver { get; set; }

    /// <summary>
    /// The page where the player chooses a pair: usually the page of decks. Old content has no decks, so there the player chooses the two characters
    /// directly. Not used for chains that have a pair of their own.
    /// </summary>
    public static PageId PairChoicePage => Features.IsEnableDeck ? PageId.DeckSelect : PageId.CharacterSelect;

    public StoryCardInfo? TowerCard => Card is { IsTowerCard: true } ? Card : null;

    public StoryCardInfo? ChainCard => Card is { IsChainBattle: true } ? Card : null;

    /// <summary>
    /// Creates the context when the player comes from the given page to the pages of decks. If the story card on that page is a tower, or a chain
    /// with its own pair, the context is for this card.
    /// </summary>
    public static DeckContext CreateForOriginPage(PageId origin)
    {
        var card = origin is PageId.BattlePrepare or PageId.StoryCard ? ResourceManager.StoryCardDatabase.GetCurrentCard() : null;
        return new(origin, card is { IsTowerCard: true } or { IsChainBattle: true } ? card : null);
    }
}
