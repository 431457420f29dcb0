using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Stops the battle's time while the player goes on, for the kinds that do something with what is matched meanwhile.</summary>
internal abstract class TimeStop(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float CutTime = 0.5f, ResumeTime = 0.5f, MatchTime = 0.2f;

    private IDisposable? matchingBlock;

    /// <summary>What shows on the pieces what a touch would do.</summary>
    protected IDisposable? Marks { get; set; }

    /// <summary>Seconds for which time still stands.</summary>
    protected float Left { get; set; }

    /// <param name="release">What happens while time still stands, when the skill has taken its leave.</param>
    /// <param name="tick">Every frame until the player is done.</param>
    /// <param name="finish">Happens then at once.</param>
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
        Borrow(Stage.Loans.SkillAddRate.Borrow(ofSkills));
        Borrow(Stage.Loans.FollowUpAddRate.Borrow(ofFever));
    }

    protected void BlockMatching()
    {
        LetMatch();
        matchingBlock = Borrow(Stage.Loans.MatchingBlocked.Borrow(true));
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

    // The board starts the pulse, but no combo's time runs while the clock stands.
    protected static IEnumerator<Wait?> ClearSoon(ComboData combo)
    {
        yield return Wait.Seconds(MatchTime);
        yield return Wait.Until(() => combo.IsDone || (combo.Pulse.IsPulsing && combo.Pulse.IsAllPulsingDone));
        if (!combo.IsDone) combo.ClearCombo();
    }
}
