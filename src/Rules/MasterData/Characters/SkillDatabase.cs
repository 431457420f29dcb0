using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The skills, and the experience that their levels take.</summary>
public sealed class SkillDatabase
{
    private readonly MasterTable<int, SkillSet> skillTable = new(skill => skill.SkillSetId);
    private readonly MasterTable<int, SkillSet> passiveSkillTable = new(skill => skill.PassiveSkillSetId);
    private readonly MasterTable<int, LeaderSkillSet> leaderSkillTable = new(skill => skill.LeaderSkillSetId);
    private readonly MasterTable<int, SkillExpTable> skillExpTable = new(curve => curve.SkillLevelId);

    public void SetupSkills(string json) => skillTable.Read(json);

    public bool SetupSkills(MasterReply reply) => skillTable.SetRowsIfAny(reply.m_skill_set);

    public void SetupPassiveSkills(string json) => passiveSkillTable.Read(json);

    public bool SetupPassiveSkills(MasterReply reply) => passiveSkillTable.SetRowsIfAny(reply.m_passive_skill_set);

    public void SetupLeaderSkills(string json) => leaderSkillTable.Read(json);

    public bool SetupLeaderSkills(MasterReply reply) => leaderSkillTable.SetRowsIfAny(reply.m_leader_skill_set);

    public void SetupSkillExp(string json) => skillExpTable.Read(json);

    public bool SetupSkillExp(MasterReply reply) => skillExpTable.SetRowsIfAny(reply.m_skill_level);

    public SkillSet? GetSkill(int skillId) => skillTable.Find(skillId);

    public SkillSet? GetPassiveSkill(int skillId) => passiveSkillTable.Find(skillId);

    public LeaderSkillSet? GetLeaderSkill(int skillId) => leaderSkillTable.Find(skillId);

    public int GetSkillLevel(int tableId, int exp)
    {
        if (skillExpTable.Find(tableId) is not { } curve) return 1;

        var index = Array.FindIndex(curve.ExpForNextLevel, next => exp < next);
        return index < 0 ? curve.MaxLevel : index + 1;
    }

    /// <summary>Returns the skill experience that another copy of a unit is worth.</summary>
    public int GetSkillExpOfCopy(int tableId) => skillExpTable.Find(tableId)?.SkillExp ?? 0;

    public int GetSkillMaxLevel(int tableId) => skillExpTable.Find(tableId)?.MaxLevel ?? 1;

    /// <summary>Returns the total of experience at which a level ends; 0 for the last level.</summary>
    public int GetSkillExpForLevel(int tableId, int level) =>
        level > 0 && skillExpTable.Find(tableId) is { } curve && level < curve.MaxLevel
            ? curve.ExpForNextLevel.ElementAtOrDefault(level - 1)
            : 0;

    /// <summary>Returns the progress of a total of experience towards the next level, from 0 to 1; at the last level 0.</summary>
    public float GetCharacterSkillExpRate(int tableId, int expval)
    {
        var level = GetSkillLevel(tableId, expval);
        var start = GetSkillExpForLevel(tableId, level - 1);
        var range = GetSkillExpForLevel(tableId, level) - start;
        return range < 1 ? 0 : (float)(expval - start) / range;
    }

    /// <summary>Returns the filled share of a skill's experience bar, from 0 to 1; at the last level 1.</summary>
    public float GetSkillExpBarRate(int tableId, int exp) => GetSkillLevel(tableId, exp) >= GetSkillMaxLevel(tableId)
        ? 1
        : GetCharacterSkillExpRate(tableId, exp);

    public int GetSkillExpRange(int tableId, int level) => level > 1
        ? GetSkillExpForLevel(tableId, level) - GetSkillExpForLevel(tableId, level - 1)
        : GetSkillExpForLevel(tableId, level);
}
