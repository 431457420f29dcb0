namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The levels and the ranks of units.</summary>
public sealed class UnitLevelDatabase(MasterDatabase master)
{
    private const int LastRaisableRank = 2, OrbsForARank = 5;

    private readonly MasterTable<int, CharacterExp> expTable = new(row => row.UnitLevel);
    private readonly MasterTable<ulong, M_SecondrankOpentable> rankopenTable = new(row => row.UnitId);
    private readonly MasterTable<(int Rarity, int Rank), M_SecondrankType> rankType =
        new(row => (row.Rarity, row.SecondRank));

    public void SetupExp(string json) => expTable.Read(json);

    public bool SetupExp(MasterReply reply) => expTable.SetRowsIfAny(reply.m_unit_level);

    public void SetupSecondrankOpentable(string json) => rankopenTable.Read(json);

    public bool SetupSecondrankOpentable(MasterReply reply) => rankopenTable.SetRowsIfAny(reply.m_secondrank_opentable);

    public void SetupSecondrankType(string json) => rankType.Read(json);

    public bool SetupSecondrankType(MasterReply reply) => rankType.SetRowsIfAny(reply.m_secondrank_type);

    public CharacterExp? GetCharacterExpDataByLevel(int level) => expTable.Find(level);

    /// <summary>Returns the level for a total of experience; the last one for totals beyond the table.</summary>
    public CharacterExp? GetCharacterExpDataByExp(ulong expval) =>
        Array.Find(expTable.Rows, row => expval < row.Next) ?? expTable.Last;

    public int GetCharacterLevelByExp(ulong expval) => GetCharacterExpDataByExp(expval)?.UnitLevel ?? 0;

    public int GetCharacterFinalMaxLevel() =>
        (int)Math.Min((uint)(expTable.Last?.UnitLevel ?? 0), master.GlobalSettings.UnitLvMax);

    /// <summary>Returns the next level cap, or the given one if it is the highest.</summary>
    public int GetCharacterNextMaxLevel(int currentMaxLevel)
    {
        for (var level = currentMaxLevel + 1; expTable.Find(level) is { } row; level++)
        {
            if (row.Coin != 0 || row.Next == 0) return level;
        }

        return currentMaxLevel;
    }

    /// <summary>Returns the progress of a total of experience towards the next level, from 0 to 1.</summary>
    public float GetCharacterExpRate(ulong expval)
    {
        if (GetCharacterExpDataByExp(expval) is not { } row) return 0;

        var start = StartOfLevel(row.UnitLevel);
        return (float)(expval - start) / (row.Next - start);
    }

    public ulong GetCharacterExpRange(int level) =>
        (expTable.Find(level)?.Next ?? 0) - StartOfLevel(level);

    public M_SecondrankOpentable? GetSecondrankOpenTable(ulong unit_id) => rankopenTable.Find(unit_id);

    /// <summary>Returns the highest rank that a unit can reach.</summary>
    public int GetSecondrankMaxParam(ulong unit_id) => GetSecondrankOpenTable(unit_id)?.SecondRankMaxParam ?? 0;

    public M_SecondrankType? GetSecondrankType(UnitRarityId rarity, int second_rank) =>
        rankType.Find(((int)rarity, second_rank));

    /// <summary>Returns how many orbs the rank after the given one costs; 0 if units of this rarity have no such rank.</summary>
    public int GetSecondrankTypeNextOrbCount(UnitInfo unitInfo, int second_rank) => second_rank > LastRaisableRank
        ? 0
        : GetSecondrankType(unitInfo.Rarity, second_rank + 1)?.UseOrb ?? 0;

    /// <summary>
    /// Whether the player can buy an orb of a unit. The player must have begun a set of <see cref="OrbsForARank"/>, but not completed it. Once the
    /// player has received enough orbs for all ranks of the unit, no more are sold.
    /// </summary>
    public bool CanBuyUnitOrb(U_UnitOrb orbs) =>
        orbs.orb_count % OrbsForARank != 0 && orbs.total_orb_count < OrbsForARank * GetSecondrankMaxParam(orbs.unit_id);

    private ulong StartOfLevel(int level) => level > 1 ? expTable.Find(level - 1)?.Next ?? 0 : 0;
}
