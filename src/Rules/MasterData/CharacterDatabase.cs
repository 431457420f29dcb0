namespace Rokkaku.Rules.MasterData;

/// <summary>
/// All about characters. Operations that take a character id also take the id of one of its units, unless they say else.
/// </summary>
public sealed partial class CharacterDatabase(MasterDatabase master)
{
    private readonly MasterTable<ulong, UnitInfo> unitTable = new(unit => unit.UnitId);
    private readonly Dictionary<ulong, List<UnitInfo>> unitsByCharacter = [];

    public void SetupUnit(string json)
    {
        unitTable.Read(json);
        Adopt();
    }

    public bool SetupUnit(MasterReply reply)
    {
        var taken = unitTable.Take(reply.m_unit);
        Adopt();
        return taken;
    }

    public UnitInfo[] GetUnitData() => unitTable.info;

    /// <summary>The unit of exactly this unit id.</summary>
    public UnitInfo? GetUnitData(ulong unit_id) => unitTable.Find(unit_id);

    public UnitInfo[] GetUnitDataByCharaId(ulong chara_id) =>
        [.. unitsByCharacter.GetValueOrDefault(CharacterId.Of(chara_id)) ?? []];

    /// <summary>The units that a player owns, in the player's order.</summary>
    public List<UnitInfo> GetBattleUnitList(IEnumerable<ulong> owned) => [.. owned.Select(GetUnitData).OfType<UnitInfo>()];

    /// <summary>The units that may join a battle without being owned.</summary>
    public List<UnitInfo> GetJoinableUnitList() => [.. unitTable.info.Where(unit => unit.CanJoinAsExtra)];

    public ulong GetNameId(ulong unit_id) => unit_id / CharacterId.CARRY;

    public ulong GetUnitSubID(ulong unit_id) => unit_id % CharacterId.CARRY;

    /// <summary>Links every unit to its skills.</summary>
    public void AssignSkills() => Array.ForEach(unitTable.info, unit => unit.LoadSkillSets());

    internal int GetStickerCost(UnitRarityId rarity) => master.GlobalSettings.GetStickerCost(rarity);

    internal int GetProcessCount(int shapeId) => master.ShapeDatabase.GetShape(shapeId)?.MaxProcessCount ?? 0;

    private void Adopt()
    {
        unitsByCharacter.Clear();
        foreach (var unit in unitTable.info)
        {
            unit.Database = this;
            Add(unitsByCharacter, unit.UnitId / CharacterId.CARRY, unit);
        }
    }
}
