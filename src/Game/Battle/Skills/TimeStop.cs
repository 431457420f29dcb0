using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Base of skills that stop battle time, let the player keep playing, and do something with the groups that are matched.</summary>
internal abstract class TimeStop(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float CutTime = 0.5f, ResumeTime = 0.5f, MatchTime = 0.2f;

    private IDisposable? matchingBlock;

    /// <summary>The marks on pieces that show what a touch would do. Disposing this removes them.</summary>
    protected IDisposable? Marks { get; set; }

    /// <summary>Seconds until the stop of battle time ends.</summary>
    protected float Left { get; set; }

    /// <param name="release">Creates a step that runs after the skill's ending was shown, while battle time is still stopped.</param>
    /// <param name="tick">Is called in every frame until the player's time is up.</param>
    /// <param name="finish">Creates a step that runs as soon as the player's time is up, before the skill's ending is shown.</param>
    protected IEnumerator<Wait?> StopTime(
        Action begin, Func<IEnumerator<Wait?>>? release = null, Action? tick = null, Func<IEnumerator<Wait?>>? finish = null,
        params IEnumerator<Wait?>[] before)
    {
        foreach (var step in before) yield return Do(step);
        var still = StandStill(blocksMatching: false);
        begin();
        yield return Do(RunDown(ParamA, tick));
        Skill.ControlDisableState = false;
        Marks?.Dispose();
        if (finish is not null) yield return Do(finish());
        yield return Do(ShowEnding());
        Skill.Hooks.Clear();
        BlockMatching();
        Aim.Renew();
        if (release is not null) yield return Do(release());
        yield return Settled;
        still.Dispose();
        Stage.Fever.TryStartFollowUp(false);
        Skill.SetEffectTime(ResumeTime);
        yield return Wait.Seconds(ResumeTime);
    }

    protected IEnumerator<Wait?> RunDown(float seconds, Action? tick = null)
    {
        Left = Skill.IsCancelSkill ? Math.Min(seconds, CutTime) : seconds;
        Skill.LetPlay(Left + ShortEnd);
        for (; Left > 0; Left -= Engine.GameDeltaTime)
        {
            tick?.Invoke();
            if (Stage.BossPortrait.Life == 0 && !Skill.IsCancelSkill)
            {
                Left = Math.Min(Left, CutTime);
                Skill.CancelSkill();
            }
            Skill.ShowTimeLeft(Left);
            yield return null;
        }
        Skill.AllowNormalInput = false;
        Skill.SetEffectTime(HoldTime);
    }

    protected void SetRates(float ofSkills, float ofFever)
    {
        UntilEnd(Stage.Loans.SkillAddRate.Borrow(ofSkills));
        UntilEnd(Stage.Loans.FollowUpAddRate.Borrow(ofFever));
    }

    protected void BlockMatching()
    {
        LetMatch();
        matchingBlock = UntilEnd(Stage.Loans.MatchingBlocked.Borrow(true));
    }

    protected void LetMatch() => matchingBlock?.Dispose();

    protected void MakeOwn(ComboData combo)
    {
        combo.SetSkillCombo(true);
        combo.SetSkillChara(Me);
        combo.SetEnemyCombo(!Skill.Owner.IsPlayerSkill);
        combo.Bomb.DisableBomb();
        combo.Score.SetSkillMultiplier(ParamB);
    }

    protected void PaySpecial(ComboData combo, EMatchState state)
    {
        if (combo.IsSpecialUse) Skill.StartRoutine(ClearSoon(combo));
    }

    // Clears a group once its pieces have pulsed. This has to be done here, since no group ends by itself while battle time is stopped.
    protected static IEnumerator<Wait?> ClearSoon(ComboData combo)
    {
        yield return Wait.Seconds(MatchTime);
        yield return Wait.Until(() => combo.IsDone || (combo.Pulse.IsPulsing && combo.Pulse.IsAllPulsingDone));
        if (!combo.IsDone) combo.ClearCombo();
    }
}
