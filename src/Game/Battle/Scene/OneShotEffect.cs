using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Plays an animation, a clip or particles once, with an optional sound. Before and after, its node is switched off.</summary>
public sealed class OneShotEffect : EngineBehaviour
{
    /// <summary>
    /// The particles and the animator of the effect. If neither is set and this node has no clip player, the first ones on this node or below it are
    /// used.
    /// </summary>
    public ParticleEmitter? Particle;

    public Animator? Anim;

    /// <summary>The clip player of this node, if it has one. The effect then ends with its clip.</summary>
    private ClipPlayer? clipPlayer;

    /// <summary>The animator's state to play. If empty, the default state.</summary>
    public string AnimName = "";

    /// <summary>The sound played at the start. 0 for none.</summary>
    public SoundId PlaySE;

    /// <summary>Whether the effect stays at <c>lockPos</c> in the world while its parent nodes move.</summary>
    public bool useLockPos;

    public Vector3 lockPos;

    private bool hasStarted;

    /// <summary>Whether the effect isn't playing.</summary>
    public bool IsComplete => !Node.IsActiveSelf;

    /// <summary>How far the animator has played its state: 0.5 is the middle, 1 the end. Always 0 without an animator.</summary>
    public float GetAnimRate => Anim?.GetNormalizedTime() ?? 0;

    public void PlayEffect(float speed = 1)
    {
        hasStarted = true;
        Node.SetActive(false);
        // Moves the effect before it starts, because its components may depend on its position from their first moment.
        if (useLockPos) Node.WorldPosition = lockPos;
        Node.SetActive(true);
        if (Anim is null) return;
        Anim.Speed = speed;
        if (AnimName != "") Anim.Play(AnimName, 0);
    }

    public void SetLockPos(bool set, Vector3 position = default) => (useLockPos, lockPos) = (set, position);

    protected override void OnCreated()
    {
        clipPlayer = Get<ClipPlayer>();
        if (Anim is null && Particle is null && clipPlayer is null)
            (Anim, Particle) = (GetInChildren<Animator>(true), GetInChildren<ParticleEmitter>(true));
        if (!hasStarted) Node.SetActive(false);
    }

    protected override void OnEnabled()
    {
        if (PlaySE != 0) PlaySound(PlaySE);
    }

    protected override void LateUpdate()
    {
        if (useLockPos) Node.WorldPosition = lockPos;
        if (Anim?.GetNormalizedTime() >= 1 || Particle is { IsAlive: false } || clipPlayer is { IsPlaying: false }) Node.SetActive(false);
    }
}
