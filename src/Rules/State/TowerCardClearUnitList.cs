/*
 * Records which units cleared each floor, keyed by tower and mission. The climb's loop_count is
 * data and not part of the key, so clearing a floor again in a later climb updates its entry
 * instead of adding one.
 */
namespace Rokkaku.Rules.State;

/// <summary>The pairs of units that have cleared floors of towers. Each floor has at most one pair, the latest.</summary>
public class TowerCardClearUnitList : RowTable<U_TowerCardClearUnit, TowerCardClearUnitInfo, (int Card, int Mission)>
{
    public TowerCardClearUnitInfo[]? TowerCardClearUnit;

    protected override ref TowerCardClearUnitInfo[]? Entries => ref TowerCardClearUnit;

    protected override bool IsEmptiedWithoutRows => true;

    public TowerCardClearUnitInfo[] Find(int tower_card_id) => FindAll(entry => entry.tower_card_id == tower_card_id);

    /// <summary>
    /// Finds only floors whose held entry has this loop_count. A floor last recorded in climb 2 no
    /// longer shows up for climb 1.
    /// </summary>
    public TowerCardClearUnitInfo[] Find(int tower_card_id, int loop_count) =>
        FindAll(entry => entry.tower_card_id == tower_card_id && entry.loop_count == loop_count);

    /// <summary>
    /// Counts floors over all climbs of the tower, since a floor has one entry however often it was
    /// cleared.
    /// </summary>
    public int GetCount(int tower_card_id) => Find(tower_card_id).Length;

    public void Remove(int tower_card_id, int loop_count) =>
        RemoveWhere(entry => entry.tower_card_id == tower_card_id && entry.loop_count == loop_count);

    protected override (int Card, int Mission) KeyOf(TowerCardClearUnitInfo entry) => (entry.tower_card_id, entry.tower_card_mission_id);

    protected override TowerCardClearUnitInfo MakeEntry(U_TowerCardClearUnit row) => new(row);

    protected override void UpdateEntry(TowerCardClearUnitInfo held, TowerCardClearUnitInfo row) => held.Set(row);
}
