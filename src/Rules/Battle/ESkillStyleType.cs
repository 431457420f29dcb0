namespace Rokkaku.Rules.Battle;

/// <summary>The style of a skill. Boost skills grow during the battle; a Fever skill can't be used while the partner's Fever skill runs.</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
