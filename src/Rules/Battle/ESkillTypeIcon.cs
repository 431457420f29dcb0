/*
 * Picks a skill's type icon, which SkillSet stores separately from its SkillType.
 */
namespace Rokkaku.Rules.Battle;

public enum ESkillTypeIcon
{
    None = 0,
    Erase = 1,
    Change = 2,
    Buff = 3,
    Other = 4,
}
