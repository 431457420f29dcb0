using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Decks;

/// <summary>One of the player's decks: a leader and a partner, and the stickers on their card.</summary>
/// <param name="Id">The number of the deck, from 1.</param>
/// <param name="Tower">The tower in which the deck is to fight; null for a usual deck.</param>
public sealed record Deck(int Id, StoryCardInfo? Tower = null)
{
    public const int DecksPerPlayer = 5;

    public UnitInfo? Leader => GetUnitById(Row?.leader_unit_id);

    public UnitInfo? Sub => GetUnitById(Row?.sub_unit_id);

    public bool IsComplete => Leader is not null && Sub is not null;

    public StickerLayout Stickers { get; } = StickerLayout.OfCard(
        ResourceManager.ItemDatabase, ResourceManager.Master.GlobalSettings, AppClient.Player.StickerSets(Tower is not null).FindAll(Id));

    /// <summary>
    /// The limit for the total cost of the deck's stickers. If they cost more, the deck can't go into battle. The leader and the partner each add to
    /// this limit. The game shows it as the glue that the deck has for its stickers.
    /// </summary>
    public int MaxStickerCost => (Leader?.CurrentStickerCost ?? 0) + (Sub?.CurrentStickerCost ?? 0);

    /// <summary>
    /// Whether the deck has beaten a floor in the present climb of its tower. Then it can't fight there until the player restarts this climb or
    /// begins the next one.
    /// </summary>
    public bool HasWonInTower => Tower is { } tower && AppClient.Player.TowerCardClearUnit.Find(tower.Id, TowerRound).Any(row => row.deck_id == Id);

    /// <summary>Which climb of the tower the player is on, counted from 1; 0 for a usual deck.</summary>
    public int TowerRound => Tower is { } tower ? ResourceManager.UnitAndStoryProgress.StateAccess.GetPlayerTowerCardLoopCount(tower.Id) : 0;

    private Rules.Wire.U_UnitSet? Row => AppClient.Player.UnitSets(Tower is not null).Find(Id);

    private static UnitInfo? GetUnitById(ulong? id) => ResourceManager.CharacterDatabase.GetUnitData(id ?? 0);
}
