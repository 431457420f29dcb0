namespace Rokkaku.Game.Battle.Board;

/// <summary>Runs the end of a fever: finds the last matches, lets all combos pop in turn, then deals the collected damage in one blow.</summary>
public sealed class FeverEnd(PuzzleStage stage)
{
    private const float StepWait = 0.1f, BlowWait = 1, NoDamageWait = 0.2f;

    private float estimatedTime = 3, followUpDelayTime;
    private bool isBlowSent;

    /// <summary>How many fevers of this battle have run to their end.</summary>
    public int EndedFeverCount { get; private set; }

    public EFollowUpEnd CurrentStep { get; private set; }

    public float FollowUpEndTimer { get; private set; }

    public bool IsWaitFollowUpEnd => CurrentStep > EFollowUpEnd.None;

    public bool IsProcessingFollowUpEnd => IsWaitFollowUpEnd && stage.Fever.FollowUpTimer <= 0;

    public bool IsFollowUpChargeEnd => CurrentStep > EFollowUpEnd.WaitCharge;

    /// <summary>Whether the last blow of the fever is still to come.</summary>
    public bool IsBlowPending => CurrentStep is > EFollowUpEnd.None and < EFollowUpEnd.EndWait;

    public void SetFollowUpDelayTime(float seconds) => followUpDelayTime = seconds;

    /// <summary>Prepares the end of the fever, so that it will begin with its first step.</summary>
    public void ResetFollowUpState()
    {
        followUpDelayTime = stage.Rules.FollowUpDelayTime;
        CurrentStep = EFollowUpEnd.WaitLastProcess;
        FollowUpEndTimer = 0;
        estimatedTime = 3;
    }

    public void Cancel()
    {
        CurrentStep = EFollowUpEnd.None;
        stage.View.FeverVisualEffects.RestoreMusicVolume();
    }

    /// <summary>Delays the fever's end a little, so that pieces changed by a passive skill can still match. Too late once the groups pop.</summary>
    public void AddFollowUpEndPassive()
    {
        FollowUpEndTimer = 0.5f;
        if (CurrentStep == EFollowUpEnd.WaitFlip) CurrentStep = EFollowUpEnd.WaitLastProcess;
    }

    public void CheckFollowUpEnd()
    {
        if (followUpDelayTime > 0) SpendBattleTime();
        switch (CurrentStep)
        {
            case EFollowUpEnd.WaitLastProcess: TickWaitForPieceEffects(); break;
            case EFollowUpEnd.WaitFlip: TickWaitForFlips(); break;
            case EFollowUpEnd.WaitCharge: TickWaitForCombos(); break;
            case EFollowUpEnd.Attack: StartBlow(); break;
            case EFollowUpEnd.AttackEffect: DealBlow(); break;
            case EFollowUpEnd.EndWait: TickWaitAfterBlow(); break;
            case EFollowUpEnd.End: LeaveFever(); break;
        }
    }

    // Takes the battle time that the end of a fever costs, little by little.
    private void SpendBattleTime()
    {
        var frame = Engine.GameDeltaTime;
        var part = estimatedTime > 0 ? Math.Min(followUpDelayTime, frame * followUpDelayTime / estimatedTime) : followUpDelayTime;
        followUpDelayTime -= part;
        if (frame > 0) stage.Clock.SpendSeconds(part);
    }

    private bool TickStepTimer() => (FollowUpEndTimer -= Engine.GameDeltaTime) <= 0;

    private void TickWaitForPieceEffects()
    {
        estimatedTime = 0.2f * stage.Combos.ComboPool.Count(static c => !c.IsDone) + 3.1f;
        if (stage.Board.IsProcessingPieceEffects) FollowUpEndTimer = StepWait;
        else if (TickStepTimer())
        {
            stage.Matcher.RegisterCombos(false);
            // If these last matches have given the fever more time, it goes on. When that time is over, this step is repeated.
            if (stage.Fever.FollowUpTimer <= 0) CurrentStep = EFollowUpEnd.WaitFlip;
        }
    }

    private void TickWaitForFlips()
    {
        if (stage.Board.PieceList.Exists(static p => p.IsVisible && p.View.IsFlipping)) FollowUpEndTimer = StepWait;
        else if (TickStepTimer())
        {
            stage.Combos.AttackAllFollowUp();
            stage.Combos.FinishCurrentCombos();
            CurrentStep = EFollowUpEnd.WaitCharge;
        }
    }

    private void TickWaitForCombos()
    {
        if (stage.Combos.ComboPool.Exists(static c => !c.IsDone))
        {
            stage.Combos.CheckPulseStart();
            return;
        }
        foreach (var piece in stage.Board.PieceList) piece.PictureLayout.SetCanvasPriority(piece.BaseCanvasPriority);
        foreach (var space in stage.Board.HexList) space.SetPieceToFollowUpCombo(false);
        FollowUpEndTimer = stage.Fever.CollectedDamage != 0 ? BlowWait : NoDamageWait;
        estimatedTime = FollowUpEndTimer + 1;
        CurrentStep = EFollowUpEnd.Attack;
        isBlowSent = false;
    }

    private void StartBlow()
    {
        // The effect can't start earlier: until now, a skill could start the fever over, which delays the blow.
        if (!isBlowSent && stage.Fever.CollectedDamage != 0) stage.View.FeverVisualEffects.StartBlowEffect();
        isBlowSent = true;
        if (!TickStepTimer()) return;
        stage.View.FeverVisualEffects.StartBlowMotion();
        estimatedTime = 1.1f;
        CurrentStep = EFollowUpEnd.AttackEffect;
    }

    private void DealBlow()
    {
        if (!stage.View.FeverVisualEffects.HasBlowLanded) return;
        stage.View.FeverVisualEffects.RestoreMusicVolume();
        var dealt = stage.Damage.AddTotalDamage(stage.Fever.CollectedDamage, false, true, false);
        if (dealt != 0) stage.View.FeverVisualEffects.ShowBlowDamage(dealt);
        estimatedTime = FollowUpEndTimer = 1;
        CurrentStep = EFollowUpEnd.EndWait;
    }

    private void TickWaitAfterBlow()
    {
        var hasEnded = TickStepTimer();
        estimatedTime = Math.Max(FollowUpEndTimer, 0);
        if (!hasEnded) return;
        CurrentStep = EFollowUpEnd.End;
    }

    private void LeaveFever()
    {
        foreach (var piece in stage.Board.PieceList)
        {
            piece.PictureLayout.SetSize(1);
            piece.PictureLayout.SetCanvasPriority(piece.BaseCanvasPriority);
            piece.Pop.ShowPulse(false, 0, false, false);
            piece.ResetSkillCounted();
        }
        stage.View.FeverVisualEffects.End();
        stage.BossPortrait.Attacks.attackTimer -= 0.1f;
        stage.BossPortrait.Attacks.specialFrame += 2;
        CurrentStep = EFollowUpEnd.None;
        stage.Spawner.StartSpawnMode();
        EndedFeverCount++;
    }
}
