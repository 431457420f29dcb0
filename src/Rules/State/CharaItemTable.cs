namespace Rokkaku.Rules.State;

/// <summary>The furniture in the rooms of the player's characters.</summary>
public class CharaItemTable : appSettingBase
{
    private const int LastObsoleteItemId = 99999;

    public CharacterItem[]? items;

    public override void Setup() => items = [];

    /// <summary>Removes furniture that only older releases had. If no furniture is left in any room, the table becomes empty.</summary>
    public override void Fixup()
    {
        foreach (var room in items ?? []) room.Items = Array.FindAll(room.Items ?? [], id => id > LastObsoleteItemId);

        items = items?.Any(room => room.Items!.Length > 0) == true ? items : [];
    }

    public void Load(U_CharaItem[]? rows, ulong[] units) =>
        items = Array.ConvertAll(units, unit_id => new CharacterItem(unit_id, rows ?? []));

    /// <summary>Returns the furniture of a character; the id can also be that of one of the character's units.</summary>
    public CharacterItem? FindData(ulong id)
    {
        var chara_id = id < CharacterId.CARRY ? id : id / CharacterId.CARRY;
        return Array.Find(items ?? [], room => room.Cid == chara_id);
    }

    public void SetData(ulong unit_id, IEnumerable<int> item_ids)
    {
        if (FindData(unit_id) is { } room) room.Items = [.. item_ids];
        else items = [.. items ?? [], new CharacterItem(unit_id / CharacterId.CARRY, [.. item_ids])];
    }

    public void Reset() => items = [];
}
