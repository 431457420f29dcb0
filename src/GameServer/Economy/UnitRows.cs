using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Economy;

/// <summary>The characters that a player owns.</summary>
internal static class UnitRows
{
    /// <summary>Adds a character; one that is there already brings an orb instead.</summary>
    public static void Give(Call call, ulong unitId, int num)
    {
        var master = call.World.Master.Data.CharacterDatabase;
        if (num < 1 || master.GetUnitData(unitId) is null)
            return;
        if (call.Player.Units.Find(row => row.unit_id == unitId) is null)
        {
            call.Player.Units.Add(Create(master, unitId, call.Now));
            num--;
        }

        AddOrbs(call.Player, unitId, num);
    }

    public static U_Unit Create(CharacterDatabase master, ulong unitId, DateTime now) => new()
    {
        unit_id = unitId,
        unit_level = 1,
        skill_level = 1,
        max_release_level = master.GetCharacterNextMaxLevel(0),
        created_at = DateText.Write(now),
    };

    public static void AddOrbs(PlayerRows rows, ulong unitId, int num)
    {
        if (num < 1)
            return;
        var row = rows.Orbs.Edit(orb => orb.unit_id == unitId, () => new U_UnitOrb { unit_id = unitId });
        row.orb_count += num;
        row.total_orb_count += num;
    }

    /// <summary>Adds experience up to the beginning of the highest level that is open.</summary>
    public static void AddExp(CharacterDatabase master, U_Unit row, ulong exp)
    {
        var most = master.GetCharacterExpDataByLevel(row.max_release_level - 1)?.Next ?? 0;
        if (row.unit_exp >= most)
            return;
        row.unit_exp = Math.Min(row.unit_exp + exp, most);
        row.unit_level = master.GetCharacterLevelByExp(row.unit_exp);
    }
}
