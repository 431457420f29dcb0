using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Decks;

/// <summary>One of the player's decks, as it is stored: a pair, and the stickers on its card.</summary>
/// <param name="Id">From 1.</param>
/// <param name="Tower">Towers have decks of their own; none for the usual ones.</param>
public sealed record Deck(int Id, StoryCardInfo? Tower = null)
{
    public const int Count = 5;

    public UnitInfo? Leader => UnitOf(Row?.leader_unit_id);

    public UnitInfo? Sub => UnitOf(Row?.sub_unit_id);

    public bool IsComplete => Leader is not null && Sub is not null;

    public StickerLayout Stickers { get; } = StickerLayout.OfCard(
        ResourceManager.ItemDatabase, ResourceManager.Master.GlobalSettings, AppClient.Player.StickerSets(Tower is not null).FindAll(Id));

    /// <summary>How much the two bring along for stickers.</summary>
    public int Glue => (Leader?.CurrentStickerCost ?? 0) + (Sub?.CurrentStickerCost ?? 0);

    /// <summary>It has beaten a floor in this round of its tower, and stays as it was until the next.</summary>
    public bool HasFought => Tower is { } tower && AppClient.Player.TowerCardClearUnit.Find(tower.Id, Loop).Any(row => row.deck_id == Id);

    /// <summary>The round of the tower.</summary>
    public int Loop => Tower is { } tower ? ResourceManager.Progress.Records.GetPlayerTowerCardLoopCount(tower.Id) : 0;

    private Rules.Wire.U_UnitSet? Row => AppClient.Player.UnitSets(Tower is not null).Find(Id);

    private static UnitInfo? UnitOf(ulong? id) => ResourceManager.CharacterDatabase.GetUnitData(id ?? 0);
}
