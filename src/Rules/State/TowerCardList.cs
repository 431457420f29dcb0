/*
 * Keeps the player's floors of towers, one entry for each tower and mission, and drops those that
 * belong to a climb already listed in TowerCardClearList.
 */
namespace Rokkaku.Rules.State;

public class TowerCardList : RowTable<U_TowerCard, TowerCardInfo, (int Card, int Mission)>
{
    public TowerCardInfo[]? TowerCard;

    protected override ref TowerCardInfo[]? Entries => ref TowerCard;

    /// <summary>Stores the rows of a reply. If a tower can be climbed more than once, removes the floors of completed climbs.</summary>
    public void Setup(U_TowerCard[]? rows, bool add, TowerCardClearList clears, StoryCardDatabase cards)
    {
        // Storing comes first, so that rows of completed climbs in this same reply are removed
        // too. If climb 2 of a tower is completed, its entries with loop_count 2 go and those with
        // 3 stay. Towers without a positive LoopLimit, or unknown to the database, keep their
        // floors.
        Setup(rows, add);
        foreach (var clear in clears.GetAll().Where(clear => cards.GetCardById(clear.tower_card_id) is { LoopLimit: > 0 }))
            RemoveWhere(entry => entry.tower_card_id == clear.tower_card_id && entry.loop_count == clear.loop_count);
    }

    public TowerCardInfo[] Find(int tower_card_id) => FindAll(entry => entry.tower_card_id == tower_card_id);

    public TowerCardInfo? Find(int tower_card_id, int tower_card_mission_id) => Find((tower_card_id, tower_card_mission_id));

    protected override (int Card, int Mission) KeyOf(TowerCardInfo entry) =>
        (entry.tower_card_id, entry.tower_card_mission_id);

    protected override TowerCardInfo MakeEntry(U_TowerCard row) => new(row);

    protected override void UpdateEntry(TowerCardInfo held, TowerCardInfo row) => held.Set(row);
}
