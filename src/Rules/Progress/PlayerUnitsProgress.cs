using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Progress;

/// <summary>How far a player has raised each unit, owned or not. The levels are calculated from totals of experience.</summary>
public sealed class PlayerUnitsProgress
{
    private readonly CharacterDatabase characterDatabase;
    private readonly Dictionary<ulong, UnitInfo.Variant> progressByUnit = [];

    /// <param name="characterDatabase">The database of all units.</param>
    /// <param name="progressToCopy">The progress so far, which may have been calculated with other master data.</param>
    public PlayerUnitsProgress(CharacterDatabase characterDatabase, PlayerUnitsProgress? progressToCopy = null)
    {
        this.characterDatabase = characterDatabase;
        foreach (var (id, variant) in progressToCopy?.progressByUnit ?? [])
        {
            progressByUnit[id] = variant;
            CalculateLevels(id, variant);
        }
    }

    public UnitInfo.Variant GetProgress(UnitInfo unit) => GetProgress(unit.UnitId);

    public void ResetAll() => progressByUnit.Clear();

    /// <summary>Copies the experience, the level cap and the rank of a unit from its row, and calculates its levels.</summary>
    public void SetUnitFromRow(U_Unit row)
    {
        var variant = GetProgress(row.unit_id);
        (variant.Exp, variant.MaxLevel, variant.SecondRank) = (row.unit_exp, row.max_release_level, row.second_rank);
        (variant.SkillExp, variant.ApproachExp) = (row.skill_exp, row.approach_exp);
        CalculateLevels(row.unit_id, variant);
    }

    public void SetUnitExp(ulong unit_id, ulong exp)
    {
        var variant = GetProgress(unit_id);
        variant.Exp = exp;
        CalculateLevels(unit_id, variant);
    }

    public ulong GetAttackPower(UnitInfo unit) => unit.GetAttackPower(GetProgress(unit).Level, GetProgress(unit).SecondRank);

    /// <summary>Returns the numbers of a skill level; for levels below 1, those of the skill's present level.</summary>
    public SkillData GetSkillData(UnitInfo unit, int level = 0) =>
        unit.GetSkillLevelData(level < 1 ? GetProgress(unit).SkillLevel : level);

    /// <summary>
    /// Returns how far a total of affection has come towards the next level, from 0 to 1. Stores the level that it has reached in
    /// <c>TempApproachLevel</c>. A negative total stands for the one that the unit has.
    /// </summary>
    public float GetApproachExpRate(UnitInfo unit, int exp)
    {
        var variant = GetProgress(unit);
        return characterDatabase.Affection.GetApproachExpRate(
            unit.ApproachId, exp < 0 ? variant.ApproachExp : exp, out variant.TempApproachLevel);
    }

    private UnitInfo.Variant GetProgress(ulong unit_id)
    {
        if (!progressByUnit.TryGetValue(unit_id, out var variant))
        {
            progressByUnit[unit_id] = variant = new UnitInfo.Variant();
            CalculateLevels(unit_id, variant);
        }

        return variant;
    }

    /// <summary>Calculates the levels of a unit, if the master data has it.</summary>
    private void CalculateLevels(ulong unit_id, UnitInfo.Variant variant)
    {
        if (characterDatabase.GetUnitData(unit_id) is not { } unit) return;

        variant.Level = characterDatabase.Levels.GetCharacterLevelByExp(variant.Exp);
        variant.MaxLevel = variant.MaxLevel == 0 ? characterDatabase.Levels.GetCharacterNextMaxLevel(0) : variant.MaxLevel;
        variant.SkillLevel = characterDatabase.Skills.GetSkillLevel(unit.SkillLevelId, variant.SkillExp);
        variant.SkillMaxLevel = characterDatabase.Skills.GetSkillMaxLevel(unit.SkillLevelId);
        variant.ApproachLevel = characterDatabase.Affection.GetApproachLevel(unit.ApproachId, variant.ApproachExp);
        variant.ApproachMaxLevel = characterDatabase.Affection.GetApproachMaxLevel(unit.ApproachId);
    }
}
