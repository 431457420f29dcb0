using Rokkaku.Game.Decks;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters;

/// <summary>
/// The pair that is being chosen, for a deck, for a tower's deck or for a chain battle.
/// Tells who can't join the pair, and sends the pair to the server.
/// </summary>
internal sealed class PairDraft
{
    private readonly DeckContext deckContext;
    private readonly Deck deck;

    public PairDraft(DeckContext visit)
    {
        this.deckContext = visit;
        deck = new Deck(visit.OpenDeckNumber > 0 ? visit.OpenDeckNumber : AppClient.Player.DeckID, visit.TowerCard);
        var (leader, sub) = visit.ChainCard is not { } chain ? (deck.Leader?.UnitId ?? 0, deck.Sub?.UnitId ?? 0)
            : AppClient.Player.ChainUnitSet.Find(chain.Id) is { } row ? (row.leader_unit_id, row.sub_unit_id) : (0, 0);
        Pair = new PairChoice(ResourceManager.UnitAndStoryProgress, HasWonInChain(leader) ? 0 : leader, HasWonInChain(sub) ? 0 : sub);
    }

    public PairChoice Pair { get; }

    public bool IsForChainCard => deckContext.ChainCard is not null;

    public int PlacedStickersCost => deck.Stickers.Cost;

    /// <summary>Whether the stickers of the deck cost more than this pair allows. Always false for a chain battle.</summary>
    public bool ExceedsMaxStickerCost => !IsForChainCard && PlacedStickersCost > Pair.MaxStickerCost;

    /// <summary>
    /// Whether a unit has won a battle of the chain as leader or partner. Such units can't be chosen again until the player resets the chain.
    /// </summary>
    public bool HasWonInChain(ulong unit) =>
        unit != 0 && deckContext.ChainCard is { } chain
        && AppClient.Player.ChainCardClear.Find(chain.Id).Any(row => row.leader_unit_id == unit || row.sub_unit_id == unit);

    /// <summary>Whether a unit can take the place that the player is filling.</summary>
    public bool CanJoin(UnitInfo unit) => CanTakePlace(Pair.PlaceToFill, unit);

    /// <summary>Whether a unit can be dragged to at least one place of the pair.</summary>
    public bool CanBeDragged(UnitInfo unit) => CanTakePlace(0, unit) || CanTakePlace(1, unit);

    /// <summary>
    /// Whether a unit can take a place: 0 is the leader's, 1 the partner's. It can't if the other place has the same person in other clothes, if
    /// another tower deck has the unit, or if the unit has won in the chain.
    /// </summary>
    public bool CanTakePlace(int place, UnitInfo unit) =>
        !Pair.IsBarredFromPlace(place, unit.UnitId) && !IsInOtherTowerDeck(unit) && !HasWonInChain(unit.UnitId);

    private bool IsInOtherTowerDeck(UnitInfo unit) => deckContext.TowerCard is not null && AppClient.Player.UnitSetTower.GetAll()
        .Any(row => row.deck_id != deck.Id && (row.leader_unit_id == unit.UnitId || row.sub_unit_id == unit.UnitId));

    public ApiCall Send() => deckContext switch
    {
        { ChainCard: { } chain } => WebApiManager.Post(
            new ApiChainSet { chain_card_id = chain.Id, leader_unit_id = Pair.Leader, sub_unit_id = Pair.Sub }),
        { TowerCard: { } tower } => WebApiManager.Post(new ApiUnitTowerSet
        {
            deck_id = deck.Id,
            tower_card_id = tower.Id,
            loop_count = deck.TowerRound,
            leader_unit_id = Pair.Leader,
            sub_unit_id = Pair.Sub,
        }),
        _ => WebApiManager.Post(new ApiUnitSet { deck_id = deck.Id, leader_unit_id = Pair.Leader, sub_unit_id = Pair.Sub }),
    };
}
