using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>A player's progress with each unit. Units without any stand at 0.</summary>
public sealed class PlayerUnits(CharacterDatabase characters)
{
    private readonly Dictionary<ulong, UnitInfo.Variant> variants = [];

    public UnitInfo.Variant Of(UnitInfo unit)
    {
        if (!variants.TryGetValue(unit.UnitId, out var variant))
        {
            variants[unit.UnitId] = variant = new UnitInfo.Variant();
        }

        return variant;
    }

    public void Reset() => variants.Clear();

    /// <summary>Takes over what the server knows of a unit; levels follow from the totals of experience.</summary>
    public void Set(ulong unit_id, int maxLevel, ulong exp, int skillExp, int approachExp, int secondRank)
    {
        if (characters.GetUnitData(unit_id) is not { } unit)
        {
            return;
        }

        var variant = Of(unit);
        variant.Exp = exp;
        variant.Level = characters.GetCharacterLevelByExp(exp);
        variant.MaxLevel = maxLevel == 0 ? characters.GetCharacterNextMaxLevel(0) : maxLevel;
        variant.SkillExp = skillExp;
        variant.SkillLevel = characters.GetSkillLevel(unit.SkillLevelId, skillExp);
        variant.SkillMaxLevel = characters.GetSkillMaxLevel(unit.SkillLevelId);
        variant.ApproachExp = approachExp;
        variant.ApproachLevel = characters.GetApproachLevel(unit.ApproachId, approachExp);
        variant.ApproachMaxLevel = characters.GetApproachMaxLevel(unit.ApproachId);
        variant.SecondRank = secondRank;
    }

    public void SetUnitExp(ulong unit_id, ulong exp)
    {
        if (characters.GetUnitData(unit_id) is { } unit)
        {
            Of(unit).Exp = exp;
            Of(unit).Level = characters.GetCharacterLevelByExp(exp);
        }
    }

    public ulong GetAttackPower(UnitInfo unit) => unit.GetAttackPower(Of(unit).Level, Of(unit).SecondRank);

    /// <summary>The row of a skill level; levels below 1 ask for the present one.</summary>
    public SkillData GetSkillData(UnitInfo unit, int level = 0) =>
        unit.GetSkillLevelData(level < 1 ? Of(unit).SkillLevel : level);

    /// <summary>How far a total of affection has come within its level; below 0 that of the unit.</summary>
    public float GetApproachExpRate(UnitInfo unit, int exp)
    {
        var variant = Of(unit);
        return characters.GetApproachExpRate(
            unit.ApproachId, exp < 0 ? variant.ApproachExp : exp, out variant.TempApproachLevel);
    }
}
