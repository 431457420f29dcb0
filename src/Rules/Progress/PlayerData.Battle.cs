using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>The set-up of the next battle.</summary>
public sealed partial class PlayerData
{
    private readonly ulong[] useCharaIds = new ulong[ExtraCharacters.SlotCount];

    public int DeckID { get; set; }

    /// <summary>The leader, the other one of the pair, then the four that join them.</summary>
    public ulong[] UseCharaIDs => useCharaIds;

    public ulong LeaderCharaID => useCharaIds[0];

    public ulong SubCharaID => useCharaIds[1];

    public ulong EnemyID { get; set; }

    public int EnemyLevel { get; set; }

    public int EnemyDispLevel { get; set; }

    public int BoostStat1 { get; set; }

    public int BoostStat2 { get; set; }

    public int BoostStat3 { get; set; }

    public int BoostStat4 { get; set; }

    public bool BoostItem1 => BoostStat1 > 0;

    public bool BoostItem2 => BoostStat2 > 0;

    public bool BoostItem3 => BoostStat3 > 0;

    public bool BoostItem4 => BoostStat4 > 0;

    /// <summary>Which characters never join which leaders.</summary>
    public BanList[] BanSupportCharaList { get; set; } = [];

    /// <summary>Takes the selected deck; towers have one of their own.</summary>
    public void SetBattleData(bool isTowerBattle) => (DeckID, useCharaIds[0], useCharaIds[1]) = isTowerBattle
        ? (player.TowerDeckID, player.TowerLeaderCharaID, player.TowerSubCharaID)
        : (player.DeckID, player.LeaderCharaID, player.SubCharaID);

    public void SetDeckID(int id) => DeckID = id;

    public void SetLeaderCharaID(ulong id) => useCharaIds[0] = id;

    public void SetSubCharaID(ulong id) => useCharaIds[1] = id;

    public void SetEnemyID(ulong id) => EnemyID = id;

    public void SetEnemyLevel(int level) => EnemyLevel = level;

    public void SetEnemyDispLevel(int level) => EnemyDispLevel = level;

    public void SetBoost(int[] boost) =>
        (BoostStat1, BoostStat2, BoostStat3, BoostStat4) = (boost[0], boost[1], boost[2], boost[3]);

    public UnitInfo? GetMainCharaInfo() => GetUseChara(0);

    public UnitInfo? GetSubCharaInfo() => GetUseChara(1);

    /// <summary>Finds the four characters that join the pair.</summary>
    public void PopulateOtherCharas() => Extras().Populate(useCharaIds, EnemyID, progress.Records);

    /// <summary>Takes those out of a list that don't join a battle beside a unit.</summary>
    public void RemoveSpecialBan(ulong baseUnit, List<UnitInfo> list) => Extras().RemoveSpecialBan(baseUnit, list);

    private ExtraCharacters Extras() => new(Master.CharacterDatabase, BanSupportCharaList, random);

    private UnitInfo? GetUseChara(int slot) =>
        Master.IsReady ? Master.CharacterDatabase.GetUnitData(useCharaIds[slot]) : null;
}
