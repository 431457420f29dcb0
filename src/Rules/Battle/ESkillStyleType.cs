namespace Rokkaku.Rules.Battle;

/// <summary>How a skill can be used: as usual, growing during the battle (Boost), only once, or not while the partner's Fever skill runs.</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
