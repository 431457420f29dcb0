using System.Numerics;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Framework;

/// <summary>The small burst under a finger. It switches itself off and waits to be used again.</summary>
public sealed class TapParticle : Component
{
    public ParticleEmitter? Particle { get; private set; }

    public void Play(Vector3 at)
    {
        Node.Position = at;
        Node.SetActive(false);
        Node.SetActive(true);
        StartRoutine(CoPlay());
    }

    protected override void Created() => Particle = GetInChildren<ParticleEmitter>(true);

    private IEnumerator<Wait?> CoPlay()
    {
        yield return Wait.While(() => Particle is { IsAlive: true });
        Node.SetActive(false);
    }
}
