namespace Rokkaku.Rules.Battle;

/// <summary>One step of the cycle in which an enemy attacks.</summary>
public class EnemyAttackPattern
{
    public EEnemyAttackType EnemyAttackType;
    public int Delay;
    public int RepeatCount;
    public int CountDown;

    public float fDelay => Delay / 100f;

    public float fCountDown => CountDown / 100f;
}
