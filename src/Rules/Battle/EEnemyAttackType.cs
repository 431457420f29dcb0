/*
 * Identifies the action in an enemy's attack cycle, conditional attacks and initial attack.
 */
namespace Rokkaku.Rules.Battle;

public enum EEnemyAttackType
{
    None = 0,
    Standard = 1,
    Skill1 = 2,
    Skill2 = 3,
    Skill3 = 4,
    Guard = 5,
    Standard2 = 6,
    Skill4 = 7,
    Skill5 = 8,
    Skill6 = 9,
}
