using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

public partial class UnitInfo
{
    /// <summary>The rank only counts from level 1 on.</summary>
    public ulong GetAttackPower(int level, int secondRank) => level < 1
        ? AtkMin
        : AtkMin + ((ulong)(level - 1) * AtkInc) + (ulong)(Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddAtk ?? 0);

    /// <summary>The highest level that a unit of this second rank can ever reach.</summary>
    public int GetFinalMaxLevel(int secondRank) =>
        Database.Levels.GetCharacterFinalMaxLevel() + (Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddRank ?? 0);

    /// <summary>How much the stickers of a unit of this second rank may cost together.</summary>
    public int GetStickerCost(int secondRank) =>
        Database.GetStickerCost(Rarity) + (Database.Levels.GetSecondrankType(Rarity, secondRank)?.AddStickerCost ?? 0);

    /// <summary>The row of a skill level. Levels below 1 read the first row, those beyond the table its last one.</summary>
    public SkillData GetSkillLevelData(int level) =>
        SkillLvData.Length == 0 ? new SkillData() : SkillLvData[Math.Clamp(level, 1, SkillLvData.Length) - 1];

    /// <summary>The first figure that character screens show for a skill level.</summary>
    public float GetSkillLevelParam1(int level) => GetSkillLevelParam(SkillParamType1, SkillParamMult1 / 100f, level);

    /// <inheritdoc cref="GetSkillLevelParam1"/>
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
            ESkillParamType.ShapeACount => Database.GetProcessCount(row.ShapeIdA),
            ESkillParamType.ShapeBCount => Database.GetProcessCount(row.ShapeIdB),
            ESkillParamType.ShapeCCount => Database.GetProcessCount(row.ShapeIdC),
            ESkillParamType.ShapeDCount => Database.GetProcessCount(row.ShapeIdD),
            ESkillParamType.ShapeECount => Database.GetProcessCount(row.ShapeIdE),
            _ => 0,
        };
    }
}
