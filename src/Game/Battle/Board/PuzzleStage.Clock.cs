/*
 * Keeps the battle time and shows it. UpdateGameTime takes a frame's time off, SetBattleTime jumps
 * to a value, and both raise showTimeUp when the time reaches 0. UpdateAttackTime passes the time
 * on to the gauge, the hand, the countdown and the alert. GameTick holds the time of the last
 * counted frame, which WaitForGameTime uses to measure its waits.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Battle time: when it runs, what adds to it and how it is shown.</summary>
public sealed partial class PuzzleStage
{
    private const float CountDownTime = 5;

    private float maxBattleTime, battleTimer;
    private float timerRate = 1;
    private bool gameTimeUpdated, showTimeUp;
    private Node? alertObj, timeUpBg;
    private Animator? alertAnim;
    private OneShotEffect? timeUpDisplay;

    public float MaxBattleTime => maxBattleTime;

    public float RemainingTime => battleTimer;

    /// <summary>Battle seconds that passed in this frame.</summary>
    public float GameTick { get; private set; }

    /// <summary>A skill has stopped the clock.</summary>
    public bool PauseGameTime => Loans.ClockStands.Value;

    /// <summary>A defeated enemy ends the battle as the end of time does.</summary>
    public bool IsGameTimeOver
    {
        get
        {
            // The battle doesn't end while a skill runs, even at 0 seconds. In a rush the enemy's
            // life is 0 already, so time alone decides.
            if (IsSettingUpGame || IsAnySkillRunning) return false;
            return battleTimer <= 0 || (BossPortrait.Life == 0 && !IsRushTime);
        }
    }

    private bool IsTimeUpShowing => timeUpDisplay is { IsComplete: false };

    public void SetBattleTime(float seconds)
    {
        // Compares with the old time, so it must precede the assignment; setting 0 a second time
        // raises nothing.
        showTimeUp |= seconds <= 0 && battleTimer > 0;
        battleTimer = Math.Clamp(seconds, 0, maxBattleTime);
        UpdateAttackTime();
    }

    public void AddAttackTime(float seconds) => SetBattleTime(battleTimer + seconds);

    public void UpdateAttackTime() => UpdateAttackGauge(battleTimer, maxBattleTime);

    /// <summary>Moves the clock on, once a frame at most. It can't run out during a fever.</summary>
    public void UpdateGameTime()
    {
        if (gameTimeUpdated || isFirstSpawn) return;
        var seconds = Engine.GameDeltaTime;
        gameTimeUpdated = true;
        // In a fever the step that would reach 0 is left out: with 0.01 s left and a frame of
        // 0.016 s, the clock stays at 0.01.
        if (battleTimer - seconds > 0 || !IsFollowUpTime) PassTime(seconds);
        // Set even when the clock was held by a fever, so waits on game time go on.
        GameTick = seconds;
        timerRate = 1;
        if (!IsFollowUpTime) DrainFollowUpGauge(seconds);
        UpdateFollowUpGauge();
    }

    /// <summary>Ends when so much battle time has passed; frames in which the clock stood count nothing.</summary>
    public IEnumerator<Wait?> WaitForGameTime(float seconds, PuzzleSkillBase? skill, bool cancelOnWin)
    {
        while (seconds > 0)
        {
            // Yields first, so the tick of the frame in which the wait begins isn't subtracted.
            yield return null;
            if (cancelOnWin && skill is not null && (BossPortrait.Life == 0 || battleTimer <= 0)) skill.CancelSkill();
            if (skill is { IsCancelSkill: true }) yield break;
            // Nothing passes in a halted world, and the old tick must not be subtracted again.
            if (World.TimeScale == 0) GameTick = 0;
            seconds -= GameTick;
        }
    }

    private void PassTime(float seconds)
    {
        showTimeUp |= battleTimer > 0 && battleTimer <= seconds;
        battleTimer = Math.Max(battleTimer - seconds, 0);
    }

    private void UpdateAttackGauge(float time, float max)
    {
        // Avoids a division by 0: a battle without a time limit shows a full gauge and a hand at
        // rest.
        if (max == 0)
        {
            TimeGauge?.SetGaugeRate(1);
            TimeHand?.LocalAngles = default;
            return;
        }
        time = Math.Max(time, 0);
        ShowCountDown(time);
        TimeGauge?.SetGaugeRate(time / max);
        // A full clock gives 360 degrees, half the time 180.
        TimeHand?.LocalAngles = new(0, 0, time / max * 360);
        if (time <= AlertThresh && !IsRushTime) PlayBgm(SoundId.BGM_06_BattleHurry);
        ShowAlert(time);
    }

    private void ShowCountDown(float time)
    {
        if (CountDown is not { } animator) return;
        // A number that stood there all through a fever would only hide the board.
        var counts = time <= CountDownTime && (FollowUpTimer <= 0 || FollowUpTimePasses);
        animator.Node.SetActive(counts);
        if (!counts) return;
        // The clock places the animation, so it stands when the clock does: 2 s left give 0.6. At
        // 0 s it is no longer replayed once it has reached its end.
        var share = 1 - time / CountDownTime;
        if (share < 1 || animator.NormalizedTime() < 1) animator.Play("CountDown", -1, share);
    }

    private void ShowAlert(float time)
    {
        if (alertObj is null) return;
        alertObj.SetActive(time > 0 && time <= AlertThresh && !IsAnySkillActive && !IsSettingUpGame);
        // The speed rises from 1 at the threshold towards 3 at the end; at half the threshold it
        // is 2.
        if (alertObj.IsActive) SetSpeed(alertAnim, (1 - time / AlertThresh) * 2 + 1);
    }

    private void MakeTimeDisplays()
    {
        alertObj = InstantiateTemplate(AlertTemplate, Node);
        alertObj?.SetActive(false);
        alertAnim = alertObj?.GetInChildren<Animator>(true);
        var timeUp = InstantiateTemplate(TimeUpTemplate, BottomAreaRoot ?? Node);
        timeUpDisplay = timeUp?.GetInChildren<OneShotEffect>(true);
        timeUpBg = timeUp?.GetInChildren<Platform.Ui.CanvasGroup>(true)?.Node;
        timeUpDisplay?.Node.SetActive(false);
    }
}
