namespace Rokkaku.Rules.Battle;

/// <summary>Which value of a skill level the game shows as a number.</summary>
public enum ESkillParamType
{
    None = 0,
    ParamA = 1,
    ParamB = 2,
    ParamC = 3,
    ShapeACount = 4,
    ShapeBCount = 5,
    ActivateCount = 6,
    ParamD = 7,
    ParamE = 8,
    ShapeCCount = 9,
    ShapeDCount = 10,
    ShapeECount = 11,
}
