/*
 * Keeps the names and attributes of characters, and works out which characters count as the same
 * person. Both SetupName overloads load the name table and then rebuild excludePairs from it, so
 * the pairs always follow the current rows. Lookups by id go through GetNameData, which also
 * accepts unit ids, and the text getters fall back to an empty string or null when no row is
 * found.
 */
namespace Rokkaku.Rules.MasterData;

public sealed partial class CharacterDatabase
{
    private readonly MasterTable<ulong, CharacterName> nameTable = new(name => name.CharaId);
    private readonly MasterTable<int, CharacterAttr> attrTable = new(attr => attr.AttrId);

    /// <summary>Characters that are the same person, in both directions.</summary>
    private readonly Dictionary<ulong, List<ulong>> excludePairs = [];

    public void SetupName(string json)
    {
        nameTable.Read(json);
        SetupSameCharas();
    }

    /// <summary>
    /// Rebuilds the pairs whether or not the reply brought names; the result tells only what Take
    /// returned.
    /// </summary>
    public bool SetupName(MasterReply reply)
    {
        var taken = nameTable.Take(reply.m_chara);
        SetupSameCharas();
        return taken;
    }

    public void SetupAttr(string json) => attrTable.Read(json);

    public bool SetupAttr(MasterReply reply) => attrTable.Take(reply.m_chara_attr);

    public CharacterName? GetNameData(ulong chara_id) => nameTable.Find(CharacterId.Of(chara_id));

    public string GetCharacterName(ulong chara_id) => GetNameData(chara_id)?.Name ?? "";

    public string GetCharacterRubyName(ulong chara_id) => GetNameData(chara_id)?.RubyName ?? "";

    public string GetCharacterFullName(ulong chara_id) => GetNameData(chara_id)?.FullName ?? "";

    public string? GetCharacterDesc(ulong chara_id) => GetNameData(chara_id)?.Description;

    /// <summary>What the names of the character's files start with.</summary>
    public string? GetUnitName(ulong unit_id) => GetNameData(unit_id)?.File;

    public bool HasCharacterIcon(ulong chara_id) => GetNameData(chara_id)?.HasIcon ?? false;

    /// <summary>The other characters that are the same person; asked by character id only.</summary>
    public List<ulong>? GetSameCharaList(ulong chara_id) => excludePairs.GetValueOrDefault(chara_id);

    /// <summary>
    /// The first id is always divided, so it must be a unit id: 30220001 gives 3022, but a bare
    /// 3022 would give 0. The parameter unit_id is not read. Only direct pairs count; links are not
    /// followed from one character to the next.
    /// </summary>
    public bool IsSameChara(ulong _unit_id, ulong chara_id, ulong unit_id = 0)
    {
        var own = _unit_id / CharacterId.CARRY;
        return own == chara_id || GetSameCharaList(own)?.Contains(chara_id) == true;
    }

    public CharacterAttr? GetAttrData(int attr_id) => attrTable.Find(attr_id);

    public string GetCharacterAttrText(int attr_id) => GetAttrData(attr_id)?.Text ?? "";

    private void SetupSameCharas()
    {
        // Without this, pairs from an earlier load would remain.
        excludePairs.Clear();
        foreach (var name in nameTable.info)
        {
            // Drops ids that have no row in the name table, such as the 0 of an unused slot.
            foreach (var same in Array.FindAll(name.SameCharaIds, id => nameTable.Find(id) is not null))
            {
                // Entered both ways, so one row naming the other is enough. If both rows name each
                // other, each list holds the id twice.
                Add(excludePairs, name.CharaId, same);
                Add(excludePairs, same, name.CharaId);
            }
        }
    }

    /// <summary>
    /// Creates the list for an id on first use. Also groups the units by character in Adopt.
    /// </summary>
    private static void Add<T>(Dictionary<ulong, List<T>> lists, ulong id, T item)
    {
        if (!lists.TryGetValue(id, out var list))
        {
            lists[id] = list = [];
        }

        list.Add(item);
    }
}
