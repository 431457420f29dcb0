namespace Rokkaku.Rules.State;

/// <summary>The furniture in a character's room.</summary>
public class CharacterItem
{
    public ulong Cid;
    public int[] Items = [];

    public CharacterItem()
    {
    }

    public CharacterItem(ulong id, IEnumerable<int> items) => Set(id, items);

    public CharacterItem(ulong unitId, U_CharaItem[] rows) => Set(unitId, rows);

    public void Set(ulong id, IEnumerable<int> items)
    {
        Cid = id;
        Items = [.. items];
    }

    /// <summary>Finds the furniture of a unit's character among the rows of all characters, and stores it.</summary>
    public void Set(ulong unitId, U_CharaItem[] rows)
    {
        var id = unitId / CharacterId.CARRY;
        Set(id, Array.ConvertAll(Array.FindAll(rows, row => (ulong)row.chara_id == id), row => row.item_id));
    }
}
