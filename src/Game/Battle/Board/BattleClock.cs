using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The clock of the battle: the time that is left, and when it runs.</summary>
public sealed class BattleClock(PuzzleStage stage)
{
    private bool hasRunOut;

    public float MaxBattleTime { get; private set; }

    public float RemainingTime { get; private set; }

    /// <summary>
    /// Seconds by which timers such as those of special pieces move on in this frame. In a fever, they can go on while the clock stands still.
    /// </summary>
    public float GameTick { get; private set; }

    /// <summary>Whether the clock was running in this frame. Also true while a fever keeps it from reaching 0.</summary>
    public bool HasAdvanced { get; private set; }

    /// <summary>Whether a skill has stopped the clock.</summary>
    public bool PauseGameTime => stage.Modifiers.ClockStopped.Value;

    /// <summary>
    /// False while a skill stops the clock or keeps the player from moving pieces. Also false while a fever has time left, unless the battle's
    /// rules let the clock run during a fever.
    /// </summary>
    public bool CanRun => !PauseGameTime && !stage.Skills.IsAnySkillActive && (stage.Fever.FollowUpTimer <= 0 || stage.Rules.FollowUpTimePasses);

    /// <summary>
    /// Whether the time is up, or the enemy beaten without a rush going on. False during the setup and while a skill is running, except for villains'
    /// skills that let the player keep playing.
    /// </summary>
    public bool IsGameTimeOver
    {
        get
        {
            if (stage.IsSettingUpGame || stage.Skills.IsAnySkillRunning) return false;
            return RemainingTime <= 0 || (stage.BossPortrait.Life == 0 && !stage.Rush.IsRushTime);
        }
    }

    public void Setup()
    {
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        var limit = settings.GetBattleSecondsAgainst(stage.StageInfo.EnemyData);
        MaxBattleTime = stage.StageInfo.BattlePlan.BoostPaymentMethods[2] > 0 ? limit + settings.fBattleBoostTime : limit;
        SetBattleTime(MaxBattleTime);
    }

    public void SetBattleTime(float seconds)
    {
        hasRunOut |= seconds <= 0 && RemainingTime > 0;
        RemainingTime = Math.Clamp(seconds, 0, MaxBattleTime);
    }

    public void AddAttackTime(float seconds) => SetBattleTime(RemainingTime + seconds);

    /// <summary>Sets the length of the rush, which isn't limited by the length of the battle.</summary>
    public void SetRushTime(float seconds) => RemainingTime = seconds;

    public void BeginFrame()
    {
        GameTick = 0;
        HasAdvanced = false;
    }

    /// <summary>Advances the clock, at most once a frame. In a fever, this never brings it to 0. Outside one, the fever gauge can drain.</summary>
    public void UpdateGameTime()
    {
        if (HasAdvanced || stage.Spawner.IsFirstSpawn) return;
        var seconds = Engine.GameDeltaTime;
        HasAdvanced = true;
        if (RemainingTime - seconds > 0 || !stage.Fever.IsFollowUpTime) PassTime(seconds);
        GameTick = seconds;
        if (!stage.Fever.IsFollowUpTime) stage.Fever.DecayFeverCharge(seconds);
    }

    /// <summary>Takes the given seconds off the battle time, whatever the length of the frame.</summary>
    public void SpendSeconds(float seconds)
    {
        PassTime(seconds);
        GameTick = seconds;
        HasAdvanced = true;
    }

    /// <summary>Lets timers such as those of special pieces go on without moving the clock.</summary>
    public void TickTimersOnly() => GameTick = Engine.GameDeltaTime;

    /// <summary>Returns true once after the time has run out.</summary>
    public bool ConsumeTimeUp()
    {
        var result = hasRunOut;
        hasRunOut = false;
        return result;
    }

    /// <summary>Waits for the given battle time, as <c>GameTick</c> counts it. Ends early if the skill is cancelled.</summary>
    /// <param name="cancelOnWin">If set, cancels the skill when the enemy is beaten or the time is up.</param>
    public IEnumerator<Wait?> WaitForGameTime(float seconds, PuzzleSkillBase? skill, bool cancelOnWin)
    {
        while (seconds > 0)
        {
            yield return null;
            if (cancelOnWin && skill is not null && (stage.BossPortrait.Life == 0 || RemainingTime <= 0)) skill.CancelSkill();
            if (skill is { IsCancelSkill: true }) yield break;
            if (stage.World.TimeScale != 0) seconds -= GameTick;
        }
    }

    private void PassTime(float seconds)
    {
        hasRunOut |= RemainingTime > 0 && RemainingTime <= seconds;
        RemainingTime = Math.Max(RemainingTime - seconds, 0);
    }
}
