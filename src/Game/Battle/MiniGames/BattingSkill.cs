using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.MiniGames;

/// <summary>The display of the batting game: a tap at the right moment hits the ball. <see cref="MiniGameSkills"/> controls the game.</summary>
public sealed class BattingSkill : EngineBehaviour
{
    /// <summary>Has one state for each <see cref="ThrowType"/>. Its clips tell <see cref="Timing"/> when a tap would hit the ball.</summary>
    public Animator? ThrowAnim;

    /// <summary>The animations for a hit and for a miss. Their nodes are switched on to play them.</summary>
    public Animator? HomeRunRoot, StrikeRoot;
    public BattingTiming? Timing;
    public CharaController? Batter;

    /// <summary>The sign for the skill button of a character whose skill is this game.</summary>
    public Sprite? GaugeSprite;

    public enum ThrowType { Straight = 1, Shake = 2, Rotation = 3 }

    /// <summary>
    /// Whether the player taps now. Taps only count once the first ball could be hit: earlier ones may still be meant for pieces.
    /// </summary>
    public bool IsSwingPressed => InputManager.WasPressedThisFrame && Timing is { HasFirstBallArrived: true };

    public bool IsAnimDone => ThrowAnim is null || ThrowAnim.GetNormalizedTime() >= 1;

    public bool IsResultDone =>
        (GetAnimatorIfActive(HomeRunRoot) ?? GetAnimatorIfActive(StrikeRoot)) is not { } shown || shown.GetNormalizedTime() >= 1;

    public bool CheckBat() => Timing is { CanBat: true };

    /// <param name="duration">Seconds until the ball has flown past.</param>
    public void Throw(ThrowType type, float duration)
    {
        Node.SetActive(true);
        Timing?.FailBat();
        if (ThrowAnim is not { } animator) return;
        animator.Play(type.ToString(), -1, 0);
        animator.Speed = animator.GetCurrentStateLength() / Math.Max(duration, 0.01f);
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
        // Routines can't start on an object that is off.
        if (Node.IsActive) StartRoutine(CoLeave());
    }

    private IEnumerator<Wait?> CoLeave()
    {
        var clips = Get<ClipPlayer>();
        clips?.Play("BattingOut");
        yield return Wait.While(() => clips is { IsPlaying: true });
        Node.SetActive(false);
    }

    private static Animator? GetAnimatorIfActive(Animator? root) => root is { Node.IsActive: true } ? root : null;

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
