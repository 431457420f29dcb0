/*
 * Changes the player's unit and orb rows when units, orbs or experience come in. Give runs
 * GiveOneUnit once per copy: the first creates the row, later ones become skill experience or a
 * reward, and perhaps orbs. Levels are looked up from the total experience after each addition, so
 * both must be written together. Rewards calls in here, and a copy for a full skill calls back
 * into Rewards.
 */
namespace Rokkaku.GameServer.Economy;

/// <summary>The units that a player owns.</summary>
internal static class UnitRows
{
    private const long WronglyGivenStickerId = 1;

    public static void Give(Call call, ulong unitId, int num)
    {
        // Without this check, an unknown id would get a row, and the next copy would fail on its
        // missing master data.
        if (call.Server.Master.Data.CharacterDatabase.GetUnitData(unitId) is null) return;
        // With num 3 and a new unit, the first pass adds the row and the other two raise
        // overlap_num to 2.
        for (var copy = 0; copy < num; copy++) GiveOneUnit(call, unitId);
    }

    /// <summary>
    /// Gives the player a unit. Another copy of an owned unit adds skill experience, or pays a reward if the skill is at its highest level. If the
    /// unit has ranks, the copy also brings orbs.
    /// </summary>
    public static UnitGetInfo GiveOneUnit(Call call, ulong unitId, int orbs = 1)
    {
        var master = call.Server.Master.Data.CharacterDatabase;
        if (call.Player.Units.FindToChange(row => row.unit_id == unitId) is not { } row)
        {
            call.Player.Units.Add(Create(master, unitId, call.JapanNow));
            return new() { unit_id = unitId, before_skill_level = 1, after_skill_level = 1, is_first_time = true };
        }

        var (unit, info) = (
            master.GetUnitData(unitId)!,
            new UnitGetInfo { unit_id = unitId, before_skill_level = row.skill_level, before_skill_exp = row.skill_exp });
        row.overlap_num++;
        // Checked before experience is added, so the copy that fills the skill still counts as
        // experience, and only the next one pays the reward.
        info.is_level_max = IsSkillFull(master, unit, row);
        if (info.is_level_max)
            Rewards.Give(call, call.Server.Master.Data.GlobalSettings.GashaSkillMaxRewardIds?.ElementAtOrDefault((int)unit.Rarity) ?? 0);
        else AddSkillExp(master, row, master.Skills.GetSkillExpOfCopy(unit.SkillLevelId));
        (info.after_skill_level, info.after_skill_exp) = (row.skill_level, row.skill_exp);
        info.orb_count = master.Levels.GetSecondrankOpenTable(unitId) is null ? 0 : orbs;
        AddOrbs(call.Player, unitId, info.orb_count);
        return info;
    }

    /// <summary>Replaces a wrong sticker, which old versions gave for a unit's last rank, with the right ones.</summary>
    public static void ReplaceWrongRankSticker(Call call)
    {
        // The wrong sticker also marks that the exchange is still due; once it is removed, later
        // calls stop here.
        if (call.Player.Stickers.Find(row => row.sticker_id == WronglyGivenStickerId) is null) return;
        call.Player.Stickers.RemoveAll(row => row.sticker_id == WronglyGivenStickerId);
        var master = call.Server.Master.Data;
        foreach (var row in call.Player.Units.All)
        {
            if (master.CharacterDatabase.GetUnitData(row.unit_id) is { } unit)
                Rewards.Give(call, master.RewardDatabase.GetUnitRankReward(
                    row.unit_id, master.CharacterDatabase.Levels.GetSecondrankType(unit.Rarity, row.second_rank)));
        }
    }

    public static bool Owns(PlayerRows rows, ulong unitId) => rows.Units.Find(row => row.unit_id == unitId) is not null;

    public static bool IsSkillFull(CharacterDatabase master, UnitInfo unit, U_Unit row) => row.skill_exp >= FullSkillExp(master, unit);

    /// <summary>Adds skill experience, up to the beginning of the highest level.</summary>
    public static void AddSkillExp(CharacterDatabase master, U_Unit row, long exp)
    {
        var unit = master.GetUnitData(row.unit_id)!;
        // The inner maximum keeps experience that is already above the limit. With a limit of 100,
        // 90 + 30 becomes 100, but a stored 120 stays 120.
        row.skill_exp = (int)Math.Min(row.skill_exp + exp, Math.Max(row.skill_exp, FullSkillExp(master, unit)));
        row.skill_level = master.Skills.GetSkillLevel(unit.SkillLevelId, row.skill_exp);
    }

    /// <summary>
    /// Asks for the level below the highest, because completing that one reaches the highest: for
    /// 10 levels, it passes 9.
    /// </summary>
    private static int FullSkillExp(CharacterDatabase master, UnitInfo unit) =>
        master.Skills.GetSkillExpForLevel(unit.SkillLevelId, master.Skills.GetSkillMaxLevel(unit.SkillLevelId) - 1);

    public static U_Unit Create(CharacterDatabase master, ulong unitId, DateTime now) => new()
    {
        unit_id = unitId,
        unit_level = 1,
        skill_level = 1,
        max_release_level = master.Levels.GetCharacterNextMaxLevel(0),
        created_at = DateText.FormatDate(now),
    };

    public static void AddOrbs(PlayerRows rows, ulong unitId, int num)
    {
        // Returns before the search, which would otherwise create a row without orbs.
        if (num < 1) return;
        var row = rows.Orbs.FindToChange(orb => orb.unit_id == unitId, () => new U_UnitOrb { unit_id = unitId });
        row.orb_count += num;
        row.total_orb_count += num;
    }

    /// <summary>Adds experience up to the beginning of the highest level that is open.</summary>
    public static void AddExp(Call call, U_Unit row, ulong exp)
    {
        var (master, before) = (call.Server.Master.Data.CharacterDatabase, row.unit_level);
        // The limit is the Next value of the level below the highest open one. If that level has
        // no data, the limit is 0 and nothing is added.
        var most = master.Levels.GetCharacterExpDataByLevel(row.max_release_level - 1)?.Next ?? 0;
        if (row.unit_exp >= most) return;
        row.unit_exp = Math.Min(row.unit_exp + exp, most);
        row.unit_level = master.Levels.GetCharacterLevelByExp(row.unit_exp);
        // Counts levels gained, not calls: from level 3 to 5 adds 2.
        new Challenges(call).AddProgress(ChallengeTypeId.LevelupCount, row.unit_level - before);
    }
}
