namespace Rokkaku.Rules.Battle;

/// <summary>How a skill can be used: as usual, with effects that grow during the battle (Boost), only once, or not at the same time as the partner's (Fever).</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
