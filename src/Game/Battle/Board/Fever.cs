namespace Rokkaku.Game.Battle.Board;

/// <summary>The fever. Popped pieces fill its gauge, and when that is full, the fever can start.</summary>
public sealed class Fever(PuzzleStage stage)
{
    /// <summary>
    /// Seconds from the end of the fever's time until its groups would all pop by themselves. Usually <see cref="FeverEnd"/> takes over before that,
    /// and lets them pop one by one.
    /// </summary>
    public const float SecondsFromFeverEndToPop = 1;

    /// <summary>The seconds that <c>Hint.HintTimer</c> must have reached before a fever can end early.</summary>
    private const float EarlyEndIdleSeconds = 2.5f;

    private float folloUpRotTimer;

    /// <summary>How much the fever gauge still lacks. At 0 or below, it is full.</summary>
    public float FollowUpCounter { get; private set; }

    public bool IsFollowUpCharged => FollowUpCounter <= 0;

    public float FollowUpAddRate => stage.Modifiers.FollowUpAddRate.Value;

    public bool BlockFeverGauge => stage.Modifiers.FeverGaugeBlocked.Value;

    /// <summary>Seconds left of the fever.</summary>
    public float FollowUpTimer { get; private set; }

    /// <summary>The seconds that a fever starts with. Matches can't raise the time left above this.</summary>
    public float FollowUpActiveTime => stage.Modifiers.FeverLengthFactor.Value * stage.Rules.FollowUpActiveTime;

    /// <summary>The damage that the fever has collected for its last blow.</summary>
    public ulong CollectedDamage { get; private set; }

    public bool IsFollowUpTime => FollowUpTimer > 0 || stage.Combos.DoesFollowUpComboExist;

    /// <summary>Empties the gauge, and gives fevers their usual length again.</summary>
    public void Reset()
    {
        stage.Modifiers.FeverLengthFactor.BaseValue = 1;
        folloUpRotTimer = stage.Rules.FollowUpCounterRotRate;
        FollowUpCounter = stage.Rules.FollowUpActiveCount;
    }

    /// <summary>Makes sure that no fever is running when the rush begins.</summary>
    public void Cancel()
    {
        FollowUpTimer = 0;
        stage.FeverEnd.Cancel();
        stage.View.FeverVisualEffects.End();
    }

    /// <summary>Adds a number of pieces to the fever gauge, if it can fill now. Can also show a shot that flies to the leader's totem.</summary>
    public void CountFollowUpGauge(int count, PuzzleChara? chara, Vector3 position, float size, bool showAttack, bool playSound)
    {
        if (stage.Rush.IsRushTime) FollowUpCounter = stage.Rules.FollowUpActiveCount;
        else if (!IsFollowUpTime && FollowUpCounter > 0 && !BlockFeverGauge)
            FollowUpCounter -= FollowUpAddRate * count * (stage.Tutorial?.FollowUpMult ?? 1);
        if (chara is not null && showAttack) stage.View.PlayTotemAttackProjectile(chara, position, size, playSound);
    }

    /// <param name="isSpecial">Whether a character's fever skill starts the fever. Some attack conditions don't count such fevers.</param>
    public void TryStartFollowUp(bool isSpecial)
    {
        // Combos that pop while a fever is ending mustn't start the next one.
        if (stage.FeverEnd.IsWaitFollowUpEnd && !isSpecial) return;
        if (stage.Clock.PauseGameTime || !IsFollowUpCharged || stage.Rush.IsRushTime || stage.Clock.IsGameTimeOver) return;
        stage.Spawner.StartSpawnMode();
        CollectedDamage = 0;
        FollowUpTimer = FollowUpActiveTime;
        FollowUpCounter = stage.Rules.FollowUpActiveCount;
        stage.FeverEnd.ResetFollowUpState();
        stage.Clock.AddAttackTime(stage.Rules.FollowUpStartAddTime);
        stage.BattleResult.FeverCount++;
        stage.View.FeverVisualEffects.Start();
        stage.StartRoutine(CoNotifyConditions(isSpecial));
    }

    /// <summary>Sets the seconds left of the fever. Adapts the timers after which its combos pop, except those that a skill has fixed.</summary>
    public void SetFollowUpTime(float seconds)
    {
        FollowUpTimer = Math.Clamp(seconds, 0, FollowUpActiveTime);
        foreach (var combo in stage.Combos.ComboPool)
            if (combo is { IsDone: false, IsFollowUpCombo: true }) combo.Pop.SetPulseTimer(SecondsFromFeverEndToPop + FollowUpTimer);
    }

    public void CollectDamage(ulong damage) => CollectedDamage += damage;

    public void TickFeverTime()
    {
        if (stage.View.FeverVisualEffects.IsFeverStartShowing) SetFollowUpTime(FollowUpActiveTime);
        else
        {
            FollowUpTimer -= Engine.GameDeltaTime;
            stage.Clock.TickTimersOnly();
            if (stage.Rules.FollowUpTimePasses) stage.Clock.UpdateGameTime();
            if (CanEndEarly()) SetFollowUpTime(0);
        }
        if (FollowUpTimer > 0) return;
        // Lets go of any piece that the player still holds. The timer is above 0 for this moment, so that a drop still belongs to the fever.
        FollowUpTimer = 1;
        stage.BoardInput.EndDrag();
        FollowUpTimer = 0;
    }

    public void DecayFeverCharge(float seconds)
    {
        if (stage.Rules.FollowUpCounterRotRate <= 0) return;
        folloUpRotTimer -= seconds;
        var steps = 0;
        for (; folloUpRotTimer <= 0; steps++)
        {
            folloUpRotTimer += stage.Rules.FollowUpCounterRotRate;
            if (folloUpRotTimer > 0 && stage.Tutorial is { FollowUpMult: > 0 and var mult }) folloUpRotTimer *= mult;
        }
        if (stage.Tutorial is { AllowRot: false }) steps = 0;
        if (FollowUpCounter > 0) FollowUpCounter = Math.Min(FollowUpCounter + steps, stage.Rules.FollowUpActiveCount);
    }

    // Returns whether the fever can end early: it isn't part of a lesson, the player has been idle for a while, none of the player's skills is
    // running or ready, no villain's skill keeps the player from playing, and no useful move is left (see HasPossibleMove).
    private bool CanEndEarly() => stage.Hint.HintTimer >= EarlyEndIdleSeconds && stage.Tutorial is null
        && !stage.Skills.IsAnySkillRunning && !stage.Gauges.CanUseSkill(0) && !stage.Gauges.CanUseSkill(1) && !stage.FeverMatcher.HasPossibleMove();

    private IEnumerator<Wait?> CoNotifyConditions(bool isSpecial)
    {
        yield return null;
        yield return Wait.While(() => stage.View.FeverVisualEffects.IsFeverStartShowing);
        stage.Events.ConditionCheckEnterFever(isSpecial);
    }
}
