namespace Rokkaku.Rules.Battle;

public enum EEnemyAttackType
{
    None,
    Standard,
    Skill1,
    Skill2,
    Skill3,
    Guard,
    Standard2,
    Skill4,
    Skill5,
    Skill6,
}
