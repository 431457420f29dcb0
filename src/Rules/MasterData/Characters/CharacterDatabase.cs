namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>
/// All characters and their units. Methods that take a character id also accept the id of a unit, unless their comments say otherwise.
/// </summary>
public sealed class CharacterDatabase(MasterDatabase master)
{
    private const string ModelSuffix = "_root";
    private const string CharaIconSuffix = "_chara_icon";

    private readonly MasterTable<ulong, UnitInfo> unitTable = new(unit => unit.UnitId);
    private readonly MasterTable<ulong, AnimationData> characterAnimationTable = new(row => row.CharaID);
    private readonly Dictionary<ulong, List<UnitInfo>> unitsByCharacter = [];
    private readonly MasterTable<ulong, CharacterName> nameTable = new(name => name.CharaId);
    private readonly MasterTable<int, CharacterAttr> attrTable = new(attr => attr.AttrId);

    /// <summary>The ids of the other characters that are the same person, by character id.</summary>
    private readonly Dictionary<ulong, List<ulong>> excludePairs = [];

    public TalkDatabase Talks { get; } = new();

    public SkillDatabase Skills { get; } = new();

    public UnitLevelDatabase Levels { get; } = new(master);

    public EnemyDatabase Enemies { get; } = new(master);

    public AffectionLevelDatabase Affection { get; } = new();

    public void SetupUnit(string json)
    {
        unitTable.Read(json);
        GroupUnitsByCharacter();
    }

    public bool SetupUnit(MasterReply reply)
    {
        var taken = unitTable.SetRowsIfAny(reply.m_unit);
        GroupUnitsByCharacter();
        return taken;
    }

    public void SetupCharacterAnimationTable(string json) => characterAnimationTable.Read(json);

    public UnitInfo[] GetUnitData() => unitTable.Rows;

    /// <summary>Returns the unit with exactly this unit id.</summary>
    public UnitInfo? GetUnitData(ulong unit_id) => unitTable.Find(unit_id);

    public UnitInfo[] GetUnitDataByCharaId(ulong chara_id) =>
        [.. unitsByCharacter.GetValueOrDefault(CharacterId.Of(chara_id)) ?? []];

    /// <summary>Returns the units with these ids, in the same order. Unknown ids are left out.</summary>
    public List<UnitInfo> GetBattleUnitList(IEnumerable<ulong> owned) => [.. owned.Select(GetUnitData).OfType<UnitInfo>()];

    /// <summary>Returns the units that can join a battle even if the player doesn't own them.</summary>
    public List<UnitInfo> GetJoinableUnitList() => [.. unitTable.Rows.Where(unit => unit.CanJoinAsExtra)];

    public ulong GetNameId(ulong unit_id) => unit_id / CharacterId.CARRY;

    public ulong GetUnitSubID(ulong unit_id) => unit_id % CharacterId.CARRY;

    /// <summary>Returns the motions from which photos take the poses of a unit and its totem. Only unit ids are accepted.</summary>
    public AnimationData? GetCharaAnimationData(ulong charaId) => characterAnimationTable.Find(charaId);

    /// <summary>Links all units to their skills.</summary>
    public void AssignSkills() => Array.ForEach(unitTable.Rows, unit => unit.LoadSkillSets());

    public void SetupName(string json)
    {
        nameTable.Read(json);
        LinkSamePersonCharas();
    }

    public bool SetupName(MasterReply reply)
    {
        var taken = nameTable.SetRowsIfAny(reply.m_chara);
        LinkSamePersonCharas();
        return taken;
    }

    public void SetupAttr(string json) => attrTable.Read(json);

    public bool SetupAttr(MasterReply reply) => attrTable.SetRowsIfAny(reply.m_chara_attr);

    public CharacterName? GetNameData(ulong chara_id) => nameTable.Find(CharacterId.Of(chara_id));

    public string GetCharacterName(ulong chara_id) => GetNameData(chara_id)?.Name ?? "";

    public string GetCharacterRubyName(ulong chara_id) => GetNameData(chara_id)?.RubyName ?? "";

    public string GetCharacterFullName(ulong chara_id) => GetNameData(chara_id)?.FullName ?? "";

    public string? GetCharacterDesc(ulong chara_id) => GetNameData(chara_id)?.Description;

    /// <summary>Returns the character's name in the names of files, such as "hinoko" in "hinoko_medal".</summary>
    public string? GetUnitName(ulong unit_id) => GetNameData(unit_id)?.File;

    public bool HasCharacterIcon(ulong chara_id) => GetNameData(chara_id)?.HasIcon ?? false;

    /// <summary>Returns the ids of the other characters that are the same person; null if there are none. Only character ids are accepted.</summary>
    public List<ulong>? GetSameCharaList(ulong chara_id) => excludePairs.GetValueOrDefault(chara_id);

    /// <summary>Whether a unit is a version of a character, or of another one that is the same person.</summary>
    /// <param name="_unit_id">The id of the unit.</param>
    /// <param name="chara_id">The id of the character. Here a unit id isn't accepted.</param>
    /// <param name="unit_id">Unused.</param>
    public bool IsSameChara(ulong _unit_id, ulong chara_id, ulong unit_id = 0)
    {
        var own = _unit_id / CharacterId.CARRY;
        return own == chara_id || GetSameCharaList(own)?.Contains(chara_id) == true;
    }

    public CharacterAttr? GetAttrData(int attr_id) => attrTable.Find(attr_id);

    public string GetCharacterAttrText(int attr_id) => GetAttrData(attr_id)?.Text ?? "";

    public string GetFileNamePrefix(ulong unit_id) => $"{GetUnitName(unit_id)}_{GetUnitSubID(unit_id):0000}";

    public string GetCharaModelName(ulong unit_id) => GetCharaModelName(GetFileNamePrefix(unit_id));

    public string GetCharaModelName(string prefix) => prefix + ModelSuffix;

    public string GetTotemModelName(ulong unit_id) => GetCharaModelName(unit_id) + "_totem";

    /// <summary>Returns the name of the icon of a unit.</summary>
    /// <param name="useCharaIcon">Whether to prefer an icon that the character has for all its units.</param>
    public string GetCharaIconName(ulong unit_id, bool useCharaIcon) => useCharaIcon && HasCharacterIcon(unit_id)
        ? GetUnitName(unit_id) + CharaIconSuffix
        : GetCharaIconName(GetFileNamePrefix(unit_id));

    public string GetCharaIconName(string prefix) => prefix + CharaIconSuffix;

    public string GetCutInIconName(ulong unit_id) => GetCutInIconName(GetFileNamePrefix(unit_id));

    public string GetCutInIconName(string prefix) => prefix + "_cutin";

    public string GetTotemIconName(ulong unit_id) => GetTotemIconName(GetFileNamePrefix(unit_id));

    public string GetTotemIconName(string prefix) => prefix + "_totem_icon";

    internal int GetStickerCostAllowance(UnitRarityId rarity) => master.GlobalSettings.GetStickerCostAllowance(rarity);

    internal int GetShapeSpaceCount(int shapeId) => master.ShapeDatabase.GetShape(shapeId)?.MaxProcessCount ?? 0;

    private void GroupUnitsByCharacter()
    {
        unitsByCharacter.Clear();
        foreach (var unit in unitTable.Rows)
        {
            unit.Database = this;
            AddUnderId(unitsByCharacter, unit.UnitId / CharacterId.CARRY, unit);
        }
    }

    private void LinkSamePersonCharas()
    {
        excludePairs.Clear();
        foreach (var name in nameTable.Rows)
        {
            foreach (var same in Array.FindAll(name.SameCharaIds, id => nameTable.Find(id) is not null))
            {
                AddUnderId(excludePairs, name.CharaId, same);
                AddUnderId(excludePairs, same, name.CharaId);
            }
        }
    }

    private static void AddUnderId<T>(Dictionary<ulong, List<T>> lists, ulong id, T item)
    {
        if (!lists.TryGetValue(id, out var list)) lists[id] = list = [];

        list.Add(item);
    }
}
