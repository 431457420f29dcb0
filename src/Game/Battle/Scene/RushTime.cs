using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>How the extra time after a win looks. What it does is the board's matter.</summary>
public sealed class RushTime : EngineBehaviour
{
    /// <summary>Shown while the rush runs; its gauge runs with it.</summary>
    public Node? Effects;
    public Animator? Gauge;
    public OneShotEffect? Intro, Hit;

    private ModelControl? leader, sub;
    private PuzzleBoss? boss;

    public PuzzleChara? MainChara { get; private set; }

    public bool IsIntroDone => Intro is null || Intro.IsComplete;

    public void SetMainChara(PuzzleChara chara) => MainChara = chara;

    public void StartRushTimeIntro(ModelControl? leader, ModelControl? sub, PuzzleBoss boss, float seconds)
    {
        (this.leader, this.sub, this.boss) = (leader, sub, boss);
        leader?.SetCurrentAction(ModelControl.EMotion.Rush, ModelControl.EMotion.None, true);
        sub?.SetCurrentAction(ModelControl.EMotion.Rush, ModelControl.EMotion.None, true);
        PlaySound(SoundId.SE_1030_RushTimeStart);
        Intro?.PlayEffect();
        if (Gauge is { } gauge) gauge.Speed = seconds > 0 ? 1 / seconds : 1;
    }

    public void StartRushTime() => Effects?.SetActive(true);

    public void EndRushEffects() => Effects?.SetActive(false);

    /// <summary>The villain falls. Returns how many seconds that takes.</summary>
    public float EndRushTime()
    {
        leader?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        sub?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        PlaySound(SoundId.SE_1060_RushTimeFinish);
        if (boss?.Animator is not { } animator || !animator.HasState("Die")) return 0;
        animator.Play("Die");
        return animator.StateLength();
    }

    public void PlayHitEffect()
    {
        Hit?.PlayEffect();
        PlaySound(SoundId.SE_1050_RushHit);
    }

    /// <summary>The player doesn't want to wait: the gauge runs out at once.</summary>
    public void CancelRushGauge()
    {
        if (Gauge is { } gauge) gauge.Speed *= 15;
    }
}
