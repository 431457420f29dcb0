namespace Rokkaku.Rules.Battle;

/// <summary>How a skill may be used.</summary>
public enum ESkillStyleType
{
    Normal,
    Boost,
    SingleUse,
    Fever,
}
