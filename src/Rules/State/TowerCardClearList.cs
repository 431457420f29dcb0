/*
 * Holds one entry for each completed climb, keyed by tower and loop_count. TowerCardList.Setup
 * reads these entries to drop the floors of finished climbs, so they must be up to date before it
 * runs.
 */
namespace Rokkaku.Rules.State;

/// <summary>The climbs of towers that the player has completed.</summary>
public class TowerCardClearList : RowTable<U_TowerCardClear, TowerCardClearInfo, (int Card, int Loop)>
{
    public TowerCardClearInfo[]? TowerCardClear;

    protected override ref TowerCardClearInfo[]? Entries => ref TowerCardClear;

    protected override bool IsEmptiedWithoutRows => true;

    /// <summary>
    /// Gets the completed climbs of one tower; the overload with loop_count looks up a single one
    /// by its key.
    /// </summary>
    public TowerCardClearInfo[] Find(int tower_card_id) => FindAll(entry => entry.tower_card_id == tower_card_id);

    public TowerCardClearInfo? Find(int tower_card_id, int loop_count) => Find((tower_card_id, loop_count));

    public void Remove(int tower_card_id, int loop_count) =>
        RemoveWhere(entry => entry.tower_card_id == tower_card_id && entry.loop_count == loop_count);

    /// <summary>Returns the number of the climb after the last completed one, counted from 1.</summary>
    public int GetNextLoop(int tower_card_id) =>
        Find(tower_card_id).Select(entry => entry.loop_count).Append(0).Max() + 1;

    protected override (int Card, int Loop) KeyOf(TowerCardClearInfo entry) => (entry.tower_card_id, entry.loop_count);

    protected override TowerCardClearInfo MakeEntry(U_TowerCardClear row) => new(row);

    protected override void UpdateEntry(TowerCardClearInfo held, TowerCardClearInfo row) => held.Set(row);
}
