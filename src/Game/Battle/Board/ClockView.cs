using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Shows the time gauge, an alert and a countdown in the last seconds, and a message when the time is up.</summary>
public sealed class ClockView : StageComponent
{
    private const float CountDownTime = 5;

    /// <summary>With this many seconds left, the alert appears and, except in the rush, the music for the last seconds begins.</summary>
    public float AlertThresh = 10;

    public Template? AlertTemplate, TimeUpTemplate;
    public Animator? CountDown;
    public CommonGauge? TimeGauge;

    private Animator? alert;
    private OneShotEffect? timeUp;
    private Node? timeUpScenery;

    public bool IsTimeUpShowing => timeUp is { IsComplete: false };

    public void MakeAlertAndTimeUp()
    {
        alert = InstantiateInactive<Animator>(AlertTemplate, stage.View.BottomAreaRoot);
        PreloadPictures(alert?.Node, true);
        var made = InstantiateTemplate(TimeUpTemplate, stage.View.BottomAreaRoot ?? Node);
        timeUp = made?.GetInChildren<OneShotEffect>(true);
        timeUpScenery = made?.GetInChildren<CanvasGroup>(true)?.Node;
        timeUp?.Node.SetActive(false);
        CountDown?.Speed = 0;
    }

    public void ShowTimeUp()
    {
        PlaySound(SoundId.SE_0560_Timeup);
        timeUpScenery?.SetActive(true);
        timeUp?.PlayEffect();
    }

    public void HideTimeUp() => timeUpScenery?.SetActive(false);

    public void Tick()
    {
        var isPlaying = stage.End.ClearState == EClearState.Playing;
        var (time, max) = (stage.Clock.RemainingTime, stage.Clock.MaxBattleTime);
        ShowAlert(isPlaying && time > 0 && time <= AlertThresh && !stage.Skills.IsAnySkillActive && !stage.IsSettingUpGame, time);
        // The countdown covers the board, so it only shows while the clock can run. In the rush, it would distract from the hits on the villain.
        ShowCountDown(isPlaying && stage.Clock is { CanRun: true, IsGameTimeOver: false } && !stage.Rush.IsRushTime && time <= CountDownTime, time);
        if (!isPlaying || max <= 0) return;
        TimeGauge?.SetGaugeRate(time / max);
        if (time <= AlertThresh && !stage.Rush.IsRushTime) PlayBgm(SoundId.BGM_06_BattleHurry);
    }

    private void ShowCountDown(bool counts, float time)
    {
        if (CountDown is not { } animator) return;
        animator.Node.SetActive(counts);
        if (!counts) return;
        // Advances the animation to the time of the clock, so that its sounds play. If the animation is ahead of the clock, or a second or more
        // behind it, it jumps there instead.
        var ahead = CountDownTime * (1 - animator.GetNormalizedTime()) - time;
        if (ahead is >= 0 and < 1) animator.Advance(ahead);
        else animator.Play("CountDown", -1, 1 - time / CountDownTime);
    }

    private void ShowAlert(bool set, float time)
    {
        alert?.Node.SetActive(set);
        if (set) alert?.Speed = (1 - time / AlertThresh) * 2 + 1;
    }
}
