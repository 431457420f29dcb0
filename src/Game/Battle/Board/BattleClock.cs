using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Battle time: when it runs, and what adds to it.</summary>
public sealed class BattleClock(PuzzleStage stage)
{
    private bool hasRunOut;

    public float MaxBattleTime { get; private set; }

    public float RemainingTime { get; private set; }

    /// <summary>Battle seconds that passed in this frame.</summary>
    public float GameTick { get; private set; }

    /// <summary>It has gone on in this frame.</summary>
    public bool HasMoved { get; private set; }

    /// <summary>A skill has stopped the clock.</summary>
    public bool PauseGameTime => stage.Loans.ClockStands.Value;

    /// <summary>Neither a skill nor a fever holds it.</summary>
    public bool CanRun => !PauseGameTime && !stage.Skills.IsAnySkillActive && (stage.Fever.FollowUpTimer <= 0 || stage.Rules.FollowUpTimePasses);

    /// <summary>A defeated enemy ends the battle as the end of time does.</summary>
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
        var limit = settings.BattleTimeOf(stage.StageInfo.EnemyData);
        MaxBattleTime = stage.StageInfo.Plan.Boosts[2] > 0 ? limit + settings.fBattleBoostTime : limit;
        SetBattleTime(MaxBattleTime);
    }

    public void SetBattleTime(float seconds)
    {
        hasRunOut |= seconds <= 0 && RemainingTime > 0;
        RemainingTime = Math.Clamp(seconds, 0, MaxBattleTime);
    }

    public void AddAttackTime(float seconds) => SetBattleTime(RemainingTime + seconds);

    /// <summary>The rush has a time of its own.</summary>
    public void StartRush(float seconds) => RemainingTime = seconds;

    public void StartFrame()
    {
        GameTick = 0;
        HasMoved = false;
    }

    /// <summary>Moves the clock on, once a frame at most. It can't run out during a fever.</summary>
    public void UpdateGameTime()
    {
        if (HasMoved || stage.Spawner.IsFirstSpawn) return;
        var seconds = Engine.GameDeltaTime;
        HasMoved = true;
        if (RemainingTime - seconds > 0 || !stage.Fever.IsFollowUpTime) PassTime(seconds);
        GameTick = seconds;
        if (!stage.Fever.IsFollowUpTime) stage.Fever.DrainFollowUpGauge(seconds);
    }

    /// <summary>Takes time at a pace of its own.</summary>
    public void Spend(float seconds)
    {
        PassTime(seconds);
        GameTick = seconds;
        HasMoved = true;
    }

    /// <summary>Who waits for battle time goes on, though the clock stands.</summary>
    public void TickWithoutTime() => GameTick = Engine.GameDeltaTime;

    /// <summary>True once after time has run out.</summary>
    public bool TakeTimeUp()
    {
        var result = hasRunOut;
        hasRunOut = false;
        return result;
    }

    /// <summary>Ends when so much battle time has passed; frames in which the clock stood count nothing.</summary>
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
