namespace Rokkaku.Rules.Battle;

/// <summary>The style of a skill. Boost skills get stronger during the battle; leader and partner can't use Fever skills at the same time.</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
