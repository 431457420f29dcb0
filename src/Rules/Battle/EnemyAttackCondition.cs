namespace Rokkaku.Rules.Battle;

/// <summary>An attack that an enemy makes when its condition is met. Passive skills use this type, too, without action, delay or countdown.</summary>
public class EnemyAttackCondition
{
    public EConditionType ConditionType;
    public EEnemyAttackType ActionId;
    public int ConditionParamA;
    public int ConditionParamB;
    public int ActionLimit;
    public int ConditionDelay;
    public int ConditionCountDown;

    public float fConditionParamA => ConditionParamA / 100f;

    public float fConditionParamB => ConditionParamB / 100f;

    public float fConditionDelay => ConditionDelay / 100f;

    public float fConditionCountDown => ConditionCountDown / 100f;
}
