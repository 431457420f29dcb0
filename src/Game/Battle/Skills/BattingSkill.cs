using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A ball comes flying, and a tap hits it as long as it is in the ring. It plays what the skill tells it.</summary>
public sealed class BattingSkill : EngineBehaviour
{
    /// <summary>Has a state for each way to throw, named like it. Its clips open and close the moment for a hit.</summary>
    public Animator? ThrowAnim;

    /// <summary>Shown while they play.</summary>
    public Animator? HomeRunRoot, StrikeRoot;
    public BattingTiming? Timing;
    public CharaController? Batter;

    /// <summary>For the gauge of a skill that the game has replaced.</summary>
    public Sprite? GaugeSprite;

    /// <summary>The first ball can be hit after 0.78 s.</summary>
    private readonly FirstLook look = new(0.7);

    public enum ThrowType { Straight = 1, Shake = 2, Rotation = 3 }

    /// <summary>A hand that still moved pieces when the first ball came didn't mean it.</summary>
    public bool IsSwung => look.IsPressed;

    public bool IsAnimDone => ThrowAnim is null || ThrowAnim.NormalizedTime() >= 1;

    public bool IsResultDone => (Shown(HomeRunRoot) ?? Shown(StrikeRoot)) is not { } shown || shown.NormalizedTime() >= 1;

    public bool CheckBat() => Timing is { CanBat: true };

    /// <param name="duration">Seconds until the ball is past.</param>
    public void Throw(ThrowType type, float duration)
    {
        if (!Node.IsActiveSelf) look.Begin();
        Node.SetActive(true);
        Timing?.FailBat();
        if (ThrowAnim is not { } animator) return;
        animator.Play(type.ToString(), -1, 0);
        animator.Speed = animator.StateLength() / Math.Max(duration, 0.01f);
    }

    public void PlayHomeRun() => ShowResult(HomeRunRoot, ECharaMotion.Atk, SoundId.SE_1050_RushHit);

    public void PlayStrike() => ShowResult(StrikeRoot, ECharaMotion.Sad, SoundId.SE_0910_Jamming2);

    public void ResetBall()
    {
        HomeRunRoot?.Node.SetActive(false);
        StrikeRoot?.Node.SetActive(false);
    }

    public void Hide()
    {
        ResetBall();
        // The battle may have been given up behind it.
        if (Node.IsActive) StartRoutine(CoLeave());
    }

    private IEnumerator<Wait?> CoLeave()
    {
        var clips = Get<ClipPlayer>();
        clips?.Play("BattingOut");
        yield return Wait.While(() => clips is { IsPlaying: true });
        Node.SetActive(false);
    }

    private static Animator? Shown(Animator? root) => root is { Node.IsActive: true } ? root : null;

    private void ShowResult(Animator? root, ECharaMotion motion, SoundId sound)
    {
        PlaySound(sound);
        Batter?.PlayMotion(motion);
        root?.Node.SetActive(true);
        root?.Play("Shown", -1, 0);
        if (ThrowAnim is not { } animator) return;
        animator.Play(nameof(ThrowType.Straight), -1, 0);
        animator.Speed = 0;
    }
}
