using Rokkaku.Game.Home;

namespace Rokkaku.Game.Decks;

/// <summary>What the pages of decks share: which card the decks are for, which deck is open, and where the player came from.</summary>
/// <param name="Origin">The page to go back to: never one of those for members, stickers or the catalogue, which belong to the same visit.</param>
/// <param name="Card">The tower or chain battle whose own decks are chosen; null for the usual ones.</param>
public sealed record DeckContext(PageId Origin = PageId.Mansion, StoryCardInfo? Card = null)
{
    /// <summary>The number of the open deck; 0 before one is opened.</summary>
    public int OpenDeckNumber { get; set; }

    public bool IsCardTurnedOver { get; set; }

    /// <summary>The page where a pair is chosen. Without the feature of decks there is only one pair.</summary>
    public static PageId PairChoicePage => Features.IsEnableDeck ? PageId.DeckSelect : PageId.CharacterSelect;

    public StoryCardInfo? TowerCard => Card is { IsTowerCard: true } ? Card : null;

    public StoryCardInfo? ChainCard => Card is { IsChainBattle: true } ? Card : null;

    /// <summary>Creates the context for a visit from another page. Before a battle of a tower or chain, that is about the decks for its card.</summary>
    public static DeckContext CreateForOriginPage(PageId origin)
    {
        var card = origin is PageId.BattlePrepare or PageId.StoryCard ? ResourceManager.StoryCardDatabase.GetCurrentCard() : null;
        return new(origin, card is { IsTowerCard: true } or { IsChainBattle: true } ? card : null);
    }
}
