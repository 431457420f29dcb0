namespace Rokkaku.Rules.Battle;

/// <summary>How a skill can be used: as usual, growing during the battle (Boost), only once, or never together with the partner's (Fever).</summary>
public enum ESkillStyleType
{
    Normal = 0,
    Boost = 1,
    SingleUse = 2,
    Fever = 3,
}
