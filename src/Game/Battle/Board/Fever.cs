namespace Rokkaku.Game.Battle.Board;

/// <summary>Popped pieces fill a gauge; when it is full, the next damage starts the fever.</summary>
public sealed class Fever(PuzzleStage stage)
{
    /// <summary>Its groups outlive it by so many seconds, unless they are let go before.</summary>
    public const float PopBuffer = 1;

    /// <summary>So long rests a hand that has nothing left to do. Who goes on looking for new pieces keeps the time.</summary>
    private const float Resting = 2.5f;

    private float folloUpRotTimer;

    /// <summary>Charge that is still missing; drains back with time.</summary>
    public float FollowUpCounter { get; private set; }

    public bool IsFollowUpCharged => FollowUpCounter <= 0;

    public float FollowUpAddRate => stage.Loans.FollowUpAddRate.Value;

    public bool BlockFeverGauge => stage.Loans.FeverGaugeBlocked.Value;

    /// <summary>Seconds left of the fever.</summary>
    public float FollowUpTimer { get; private set; }

    /// <summary>How long one takes.</summary>
    public float FollowUpActiveTime => stage.Loans.FeverLength.Value * stage.Rules.FollowUpActiveTime;

    /// <summary>Collected for the last blow.</summary>
    public ulong FollowUpDamage { get; private set; }

    public bool IsFollowUpTime => FollowUpTimer > 0 || stage.Combos.DoesFollowUpComboExist;

    /// <summary>An empty gauge, and fevers as long as at the beginning.</summary>
    public void Reset()
    {
        stage.Loans.FeverLength.Own = 1;
        folloUpRotTimer = stage.Rules.FollowUpCounterRotRate;
        FollowUpCounter = stage.Rules.FollowUpActiveCount;
    }

    /// <summary>Something greater begins.</summary>
    public void Cancel()
    {
        FollowUpTimer = 0;
        stage.FeverEnd.Cancel();
        stage.View.Fever.End();
    }

    /// <summary>A piece has popped: it charges the gauge, and its character may send a totem's shot.</summary>
    public void CountFollowUpGauge(int count, PuzzleChara? chara, Vector3 position, float size, bool showAttack, bool playSound)
    {
        if (stage.Rush.IsRushTime) FollowUpCounter = stage.Rules.FollowUpActiveCount;
        else if (!IsFollowUpTime && FollowUpCounter > 0 && !BlockFeverGauge)
            FollowUpCounter -= FollowUpAddRate * count * (stage.Tutorial?.FollowUpMult ?? 1);
        if (chara is not null && showAttack) stage.View.PlayTotemAttackProjectile(chara, position, size, playSound);
    }

    /// <param name="isSpecial">A skill starts it.</param>
    public void TryStartFollowUp(bool isSpecial)
    {
        // The combos of an ending fever pay too, but don't start the next one.
        if (stage.FeverEnd.IsWaitFollowUpEnd && !isSpecial) return;
        if (stage.Clock.PauseGameTime || !IsFollowUpCharged || stage.Rush.IsRushTime || stage.Clock.IsGameTimeOver) return;
        stage.Spawner.StartSpawnMode();
        FollowUpDamage = 0;
        FollowUpTimer = FollowUpActiveTime;
        FollowUpCounter = stage.Rules.FollowUpActiveCount;
        stage.FeverEnd.ResetFollowUpState();
        stage.Clock.AddAttackTime(stage.Rules.FollowUpStartAddTime);
        stage.BattleResult.FeverCount++;
        stage.View.Fever.Start();
        stage.StartRoutine(CoNotifyFever(isSpecial));
    }

    /// <summary>Sets what is left of the fever, and keeps its combos standing as long.</summary>
    public void SetFollowUpTime(float seconds)
    {
        FollowUpTimer = Math.Clamp(seconds, 0, FollowUpActiveTime);
        foreach (var combo in stage.Combos.ComboList)
            if (combo is { IsDone: false, IsFollowUpCombo: true }) combo.Pulse.SetPulseTimer(PopBuffer + FollowUpTimer);
    }

    public void Collect(ulong damage) => FollowUpDamage += damage;

    public void TickFollowUpTime()
    {
        if (stage.View.Fever.IsFeverStartShowing) SetFollowUpTime(FollowUpActiveTime);
        else
        {
            FollowUpTimer -= Engine.GameDeltaTime;
            stage.Clock.TickWithoutTime();
            if (stage.Rules.FollowUpTimePasses) stage.Clock.UpdateGameTime();
            if (IsAllDone()) SetFollowUpTime(0);
        }
        if (FollowUpTimer > 0) return;
        // What the hand still holds is let go within the fever.
        FollowUpTimer = 1;
        stage.Hand.EndDrag();
        FollowUpTimer = 0;
    }

    public void DrainFollowUpGauge(float seconds)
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

    /// <summary>Everything that could has joined: nobody has to wait for the last blow.</summary>
    private bool IsAllDone() => stage.Hint.HintTimer >= Resting && stage.Tutorial is null
        && !stage.Skills.IsAnySkillRunning && !stage.Gauges.IsSkillLeft(0) && !stage.Gauges.IsSkillLeft(1) && !stage.FeverMatcher.CanAnythingJoin();

    private IEnumerator<Wait?> CoNotifyFever(bool isSpecial)
    {
        yield return null;
        yield return Wait.While(() => stage.View.Fever.IsFeverStartShowing);
        stage.News.ConditionCheckEnterFever(isSpecial);
    }
}
