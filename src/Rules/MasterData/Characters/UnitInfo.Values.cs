using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData.Characters;

public partial class UnitInfo
{
    /// <summary>Returns the power of the unit at a level and a rank. Below level 1 the rank adds nothing.</summary>
    public ulong GetAttackPower(int level, int secondRank) => level < 1
        ? AtkMin
        : AtkMin + ((ulong)(level - 1) * AtkInc) + (ulong)(Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddAtk ?? 0);

    /// <summary>Returns the highest level that the unit can reach at a rank.</summary>
    public int GetHighestLevelAtRank(int secondRank) =>
        Database.Levels.GetCharacterFinalMaxLevel() + (Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddRank ?? 0);

    /// <summary>Returns by how much the unit, at a rank, raises the cost limit for its deck's stickers.</summary>
    public int GetStickerCostAllowance(int secondRank) =>
        Database.GetStickerCostAllowance(Rarity) + (Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddStickerCost ?? 0);

    /// <summary>Returns the numbers of a skill level. Levels outside the table get the nearest row.</summary>
    public SkillData GetSkillLevelData(int level) =>
        SkillLvData.Length == 0 ? new SkillData() : SkillLvData[Math.Clamp(level, 1, SkillLvData.Length) - 1];

    /// <summary>Returns the first number that the game shows about a skill level.</summary>
    public float GetSkillLevelParam1(int level) => GetSkillLevelParam(SkillParamType1, SkillParamMult1 / 100f, level);

    /// <summary>Returns the second number that the game can show about a skill level.</summary>
    public float GetSkillLevelParam2(int level) => GetSkillLevelParam(SkillParamType2, SkillParamMult2 / 100f, level);

    private float GetSkillLevelParam(ESkillParamType type, float mult, int level)
    {
        var row = GetSkillLevelData(level);
        return mult * type switch
        {
            ESkillParamType.ParamA => row.ParamA / 100f,
            ESkillParamType.ParamB => row.ParamB / 100f,
            ESkillParamType.ParamC => row.ParamC / 100f,
            ESkillParamType.ParamD => row.ParamD / 100f,
            ESkillParamType.ParamE => row.ParamE / 100f,
            ESkillParamType.ActivateCount => row.ActivateCount,
            ESkillParamType.ShapeACount => Database.GetShapeSpaceCount(row.ShapeIdA),
            ESkillParamType.ShapeBCount => Database.GetShapeSpaceCount(row.ShapeIdB),
            ESkillParamType.ShapeCCount => Database.GetShapeSpaceCount(row.ShapeIdC),
            ESkillParamType.ShapeDCount => Database.GetShapeSpaceCount(row.ShapeIdD),
            ESkillParamType.ShapeECount => Database.GetShapeSpaceCount(row.ShapeIdE),
            _ => 0,
        };
    }
}
