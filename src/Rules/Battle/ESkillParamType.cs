namespace Rokkaku.Rules.Battle;

/// <summary>Which value of a skill level the character screens show as a figure.</summary>
public enum ESkillParamType
{
    None,
    ParamA,
    ParamB,
    ParamC,
    ShapeACount,
    ShapeBCount,
    ActivateCount,
    ParamD,
    ParamE,
    ShapeCCount,
    ShapeDCount,
    ShapeECount,
}
