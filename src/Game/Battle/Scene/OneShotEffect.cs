using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// An animation, a clip, particles, with an optional sound, that play once and then switch their object off. It rests off until
/// somebody plays it.
/// </summary>
public sealed class OneShotEffect : EngineBehaviour
{
    /// <summary>Those below its object, unless set.</summary>
    public ParticleEmitter? Particle;

    public Animator? Anim;

    /// <summary>That of its own object: the clip that tells how long it lasts.</summary>
    private ClipPlayer? clip;

    /// <summary>The state to play; empty takes the default one.</summary>
    public string AnimName = "";

    /// <summary>Heard at every start; 0 is none.</summary>
    public SoundId PlaySE;

    /// <summary>Holds the effect at lockPos in the world, whatever its parents do.</summary>
    public bool useLockPos;

    public Vector3 lockPos;

    private bool isWanted;

    /// <summary>Also before it ever played.</summary>
    public bool IsComplete => !Node.IsActiveSelf;

    /// <summary>Passes of the animation.</summary>
    public float GetAnimRate => Anim?.NormalizedTime() ?? 0;

    public void PlayEffect(float speed = 1)
    {
        isWanted = true;
        Node.SetActive(false);
        Node.SetActive(true);
        if (Anim is null) return;
        Anim.Speed = speed;
        if (AnimName != "") Anim.Play(AnimName, 0);
    }

    public void SetLockPos(bool set, Vector3 position = default) => (useLockPos, lockPos) = (set, position);

    protected override void Created()
    {
        clip = Get<ClipPlayer>();
        if (Anim is null && Particle is null && clip is null)
            (Anim, Particle) = (GetInChildren<Animator>(true), GetInChildren<ParticleEmitter>(true));
        if (!isWanted) Node.SetActive(false);
    }

    protected override void Enabled()
    {
        if (PlaySE != 0) PlaySound(PlaySE);
    }

    protected override void LateUpdate()
    {
        if (useLockPos) Node.Position = lockPos;
        if (Anim?.NormalizedTime() >= 1 || Particle is { IsAlive: false } || clip is { IsPlaying: false }) Node.SetActive(false);
    }
}
