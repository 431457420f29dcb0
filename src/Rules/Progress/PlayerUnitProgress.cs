using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.Progress;

/// <summary>How far a player has raised each unit, owned or not. The levels are calculated from totals of experience.</summary>
public sealed class PlayerUnitProgress
{
    private readonly CharacterDatabase characters;
    private readonly Dictionary<ulong, UnitInfo.Variant> progressByUnit = [];

    /// <param name="characters">The database of all units.</param>
    /// <param name="earlier">The progress so far, which may have been calculated with other master data.</param>
    public PlayerUnitProgress(CharacterDatabase characters, PlayerUnitProgress? earlier = null)
    {
        this.characters = characters;
        foreach (var (id, variant) in earlier?.progressByUnit ?? [])
        {
            progressByUnit[id] = variant;
            UpdateLevels(id, variant);
        }
    }

    public UnitInfo.Variant Of(UnitInfo unit) => Of(unit.UnitId);

    public void Reset() => progressByUnit.Clear();

    /// <summary>Stores the totals of experience that the server reports for a unit.</summary>
    public void Set(U_Unit row)
    {
        var variant = Of(row.unit_id);
        (variant.Exp, variant.MaxLevel, variant.SecondRank) = (row.unit_exp, row.max_release_level, row.second_rank);
        (variant.SkillExp, variant.ApproachExp) = (row.skill_exp, row.approach_exp);
        UpdateLevels(row.unit_id, variant);
    }

    public void SetUnitExp(ulong unit_id, ulong exp)
    {
        var variant = Of(unit_id);
        variant.Exp = exp;
        UpdateLevels(unit_id, variant);
    }

    public ulong GetAttackPower(UnitInfo unit) => unit.GetAttackPower(Of(unit).Level, Of(unit).SecondRank);

    /// <summary>Returns the numbers of a skill level; for levels below 1, those of the unit's present level.</summary>
    public SkillData GetSkillData(UnitInfo unit, int level = 0) =>
        unit.GetSkillLevelData(level < 1 ? Of(unit).SkillLevel : level);

    /// <summary>Returns the progress of a total of affection towards the next level, from 0 to 1. A negative total means that of the unit.</summary>
    public float GetApproachExpRate(UnitInfo unit, int exp)
    {
        var variant = Of(unit);
        return characters.Affection.GetApproachExpRate(
            unit.ApproachId, exp < 0 ? variant.ApproachExp : exp, out variant.TempApproachLevel);
    }

    private UnitInfo.Variant Of(ulong unit_id)
    {
        if (!progressByUnit.TryGetValue(unit_id, out var variant))
        {
            progressByUnit[unit_id] = variant = new UnitInfo.Variant();
            UpdateLevels(unit_id, variant);
        }

        return variant;
    }

    /// <summary>Calculates the levels of a unit. Units that the master data lacks keep only their totals.</summary>
    private void UpdateLevels(ulong unit_id, UnitInfo.Variant variant)
    {
        if (characters.GetUnitData(unit_id) is not { } unit) return;

        variant.Level = characters.Levels.GetCharacterLevelByExp(variant.Exp);
        variant.MaxLevel = variant.MaxLevel == 0 ? characters.Levels.GetCharacterNextMaxLevel(0) : variant.MaxLevel;
        variant.SkillLevel = characters.Skills.GetSkillLevel(unit.SkillLevelId, variant.SkillExp);
        variant.SkillMaxLevel = characters.Skills.GetSkillMaxLevel(unit.SkillLevelId);
        variant.ApproachLevel = characters.Affection.GetApproachLevel(unit.ApproachId, variant.ApproachExp);
        variant.ApproachMaxLevel = characters.Affection.GetApproachMaxLevel(unit.ApproachId);
    }
}
