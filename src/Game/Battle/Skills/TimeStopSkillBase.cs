using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Base of skills that stop battle time while the player keeps playing.</summary>
internal abstract class TimeStopSkillBase(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float SecondsAfterCancel = 0.5f, SecondsAfterResume = 0.5f, MinTimeBeforeFinish = 0.2f;

    private IDisposable? matchingBan;

    /// <summary>Disposing this removes the marks from the pieces that the player can tap.</summary>
    protected IDisposable? TappablePieceMarks { get; set; }

    /// <summary>Seconds left for the player to keep playing while battle time is stopped.</summary>
    protected float RemainingTime { get; set; }

    /// <param name="release">Creates a step that runs after the skill's ending was shown, while battle time is still stopped.</param>
    /// <param name="tick">Is called in every frame until <see cref="RemainingTime"/> has run out.</param>
    /// <param name="finish">Creates a step that runs as soon as <see cref="RemainingTime"/> has run out, before the skill's ending is shown.</param>
    protected IEnumerator<Wait?> RunTimeStop(
        Action begin, Func<IEnumerator<Wait?>>? release = null, Action? tick = null, Func<IEnumerator<Wait?>>? finish = null,
        params IEnumerator<Wait?>[] before)
    {
        foreach (var step in before) yield return StartStep(step);
        var still = StopBattleTime(blocksMatching: false);
        begin();
        yield return StartStep(RunTimer(ParamA, tick));
        Skill.ControlDisableState = false;
        TappablePieceMarks?.Dispose();
        if (finish is not null) yield return StartStep(finish());
        yield return StartStep(ShowEnding());
        Skill.BattleHooks.ClearExceptOnRush();
        BlockMatching();
        Picker.CollectSkillTargets();
        if (release is not null) yield return StartStep(release());
        yield return UntilBackgroundWorkEnds;
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetActiveSeconds(SecondsAfterResume);
        yield return Wait.Seconds(SecondsAfterResume);
    }

    protected IEnumerator<Wait?> RunTimer(float seconds, Action? tick = null)
    {
        RemainingTime = Skill.IsCancelSkill ? Math.Min(seconds, SecondsAfterCancel) : seconds;
        Skill.AllowMovesFor(RemainingTime + ShortEndDelay);
        for (; RemainingTime > 0; RemainingTime -= Engine.GameDeltaTime)
        {
            tick?.Invoke();
            if (Stage.BossPortrait.Life == 0 && !Skill.IsCancelSkill)
            {
                RemainingTime = Math.Min(RemainingTime, SecondsAfterCancel);
                Skill.CancelSkill();
            }
            Skill.SetTimeLeft(RemainingTime);
            yield return null;
        }
        Skill.AllowNormalInput = false;
        Skill.SetActiveSeconds(IndefiniteSeconds);
    }

    protected void SetGaugeChargeFactors(float ofSkills, float ofFever)
    {
        DisposeAtEnd(Stage.Modifiers.SkillAddRate.Modify(ofSkills));
        DisposeAtEnd(Stage.Modifiers.FollowUpAddRate.Modify(ofFever));
    }

    protected void BlockMatching()
    {
        AllowMatching();
        matchingBan = DisposeAtEnd(Stage.Modifiers.MatchingBlocked.Modify(true));
    }

    protected void AllowMatching() => matchingBan?.Dispose();

    protected void MarkAsSkillCombo(ComboData combo)
    {
        combo.SetSkillCombo(true);
        combo.SetSkillChara(OwnerChara);
        combo.SetEnemyCombo(!Skill.Info.IsPlayerSkill);
        combo.BombPlacement.DisableBomb();
        combo.DamageCalculator.SetSkillMultiplier(ParamB);
    }

    protected void FinishComboIfSpecial(ComboData combo, EMatchState state)
    {
        if (combo.IsSpecialUse) Skill.StartRoutine(FinishComboAfterPulse(combo));
    }

    // Finishes a group once its pieces have pulsed. No group ends by itself while battle time is stopped and the player keeps playing.
    protected static IEnumerator<Wait?> FinishComboAfterPulse(ComboData combo)
    {
        yield return Wait.Seconds(MinTimeBeforeFinish);
        yield return Wait.Until(() => combo.IsDone || (combo.Pop.IsPulsing && combo.Pop.IsAllPulsingDone));
        if (!combo.IsDone) combo.ClearCombo();
    }
}
