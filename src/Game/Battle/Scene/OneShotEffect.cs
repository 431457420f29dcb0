using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>An effect that plays once and then switches its object off.</summary>
public sealed class OneShotEffect : EngineBehaviour
{
    private Animator? animator;
    private ParticleEmitter? particles;
    private Vector3? lockPos;

    /// <summary>Also before it ever played.</summary>
    public bool IsComplete => !Node.IsActiveSelf;

    public void PlayEffect(float speed = 1)
    {
        Node.SetActive(false);
        Node.SetActive(true);
        animator ??= GetInChildren<Animator>(true);
        particles ??= GetInChildren<ParticleEmitter>(true);
        if (animator is not null) animator.Speed = speed;
    }

    /// <summary>Holds the effect at a place in the world, whatever its parents do.</summary>
    public void SetLockPos(bool set, Vector3 position = default) => lockPos = set ? position : null;

    protected override void LateUpdate()
    {
        if (lockPos is { } position) Node.Position = position;
        var isPlaying = animator is not null ? animator.NormalizedTime() < 1 : particles is { IsAlive: true };
        if (!isPlaying) Node.SetActive(false);
    }
}
