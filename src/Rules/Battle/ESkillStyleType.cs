namespace Rokkaku.Rules.Battle;

/// <summary>How a skill may be used.</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
