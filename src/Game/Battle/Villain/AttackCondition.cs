using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>Tells when an attack of the enemy, or a passive skill, may start: once its condition is met and its countdown is over.</summary>
public sealed partial class AttackCondition
{
    public PuzzleStage? Stage { get; private set; }

    public EnemyAttackCondition? Condition { get; private set; }

    public float ParamCountA { get; private set; }

    public float ParamCountB { get; private set; }

    /// <summary>Battle seconds left until the countdown begins. They only pass once the condition is met.</summary>
    public float Delay { get; private set; }

    /// <summary>
    /// Battle seconds left of the countdown, which begins once <see cref="Delay"/> is over. At its end, the attack or skill can start.
    /// </summary>
    public float CountDown { get; private set; }

    /// <summary>
    /// The character whose skill this condition starts. Null for attacks of the enemy and most stickers. Some conditions are about this character's
    /// pieces or skill, others about those of the other character of the pair.
    /// </summary>
    public PuzzleChara? SelfChara { get; private set; }

    /// <summary>
    /// Only for <c>TotemSizeGreThaInstant</c>, which can be met once per fever. If it was met in the current fever, this is the fever's number.
    /// </summary>
    public int ConditionCounter { get; private set; }

    public bool IsConditionReady { get; private set; }

    /// <summary>How often the attack or skill has been used because of this condition.</summary>
    public int ActionCount { get; set; }

    public bool IsLimitReached => Condition is null || ActionCount >= Condition.ActionLimit;

    private EConditionType Type => Condition?.ConditionType ?? EConditionType.None;

    private float A => Condition?.fConditionParamA ?? 0;

    private float B => Condition?.fConditionParamB ?? 0;

    public void SetCondition(EnemyAttackCondition condition, PuzzleStage stage)
    {
        (Condition, Stage) = (condition, stage);
        Reset();
        ActionCount = 0;
    }

    public void SetChara(PuzzleChara? chara) => SelfChara = chara;

    public void Reset()
    {
        IsConditionReady = false;
        ParamCountA = ParamCountB = 0;
        Delay = Condition?.fConditionDelay ?? 0;
        CountDown = Condition?.fConditionCountDown ?? 0;
    }

    public void ResetFreeBattle() => ConditionCounter = ActionCount = 0;

    public bool CanProcessCondition() => Condition is not null && IsConditionReady && Delay <= 0 && CountDown <= 0;

    public void TickCondition()
    {
        if (Stage is null || !IsConditionReady) return;
        if (Delay > Stage.Clock.GameTick)
        {
            Delay -= Stage.Clock.GameTick;
            return;
        }
        Delay = 0;
        CountDown = Math.Max(0, CountDown - Stage.Clock.GameTick);
    }

    private bool HasEitherConditionType(EConditionType a, EConditionType b) => Type == a || Type == b;

    private bool IsSkillOwner(PuzzleChara? chara) => SelfChara is not null && SelfChara == chara;

    private bool IsSkillOwnersPartner(PuzzleChara? chara) =>
        SelfChara is not null && chara is not null && chara != SelfChara && Stage!.IsMainOrSubChara(SelfChara) && Stage.IsMainOrSubChara(chara);

    /// <summary>
    /// Adds to the count if the event is of the condition's kind and qualifies. The condition is met once the count reaches the parameter A.
    /// If A is 0, any event of this kind is enough.
    /// </summary>
    private void AddToCountA(bool isMine, bool counts = true, float amount = 1)
    {
        if (!isMine) return;
        if (counts) ParamCountA += amount;
        IsConditionReady |= ParamCountA >= A;
    }

    private void AddToCountB(bool isMine, bool counts)
    {
        if (!isMine) return;
        if (counts) ParamCountB++;
        IsConditionReady |= ParamCountB >= B;
    }
}
