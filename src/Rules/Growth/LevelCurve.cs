namespace Rokkaku.Rules.Growth;

/// <summary>How experience turns into levels: of a character, of a skill, or of affection.</summary>
/// <param name="LevelOf">Returns the level for a total of experience.</param>
/// <param name="StartOf">Returns the total at which a level begins.</param>
/// <param name="RangeOf">Returns the experience between the beginning of a level and that of the next one.</param>
/// <param name="RateOf">Returns the progress of a total towards the next level, from 0 to 1.</param>
public sealed record LevelCurve(
    Func<double, int> LevelOf, Func<int, double> StartOf, Func<int, double> RangeOf, Func<double, float> RateOf)
{
    public static LevelCurve OfCharacters(CharacterDatabase characters) => new(
        total => characters.Levels.GetCharacterLevelByExp((ulong)total),
        level => characters.Levels.GetCharacterExpDataByLevel(level - 1)?.Next ?? 0,
        level => characters.Levels.GetCharacterExpRange(level),
        total => characters.Levels.GetCharacterExpRate((ulong)total));

    public static LevelCurve OfSkill(CharacterDatabase characters, UnitInfo unit) => new(
        total => characters.Skills.GetSkillLevel(unit.SkillLevelId, (int)total),
        level => characters.Skills.GetSkillExpForLevel(unit.SkillLevelId, level - 1),
        level => characters.Skills.GetSkillExpRange(unit.SkillLevelId, level),
        total => characters.Skills.GetCharacterSkillExpRate(unit.SkillLevelId, (int)total));

    public static LevelCurve OfAffection(CharacterDatabase characters, UnitInfo unit) => new(
        total => characters.Affection.GetApproachLevel(unit.ApproachId, (int)total),
        level => level < 1 ? 0 : characters.Affection.GetApproachExpByLevel(unit.ApproachId, level - 1),
        level => characters.Affection.GetApproachExpRange(unit.ApproachId, level),
        total => characters.Affection.GetApproachExpRate(unit.ApproachId, (int)total, out _));
}
