using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework;

/// <summary>A small burst of particles under the finger. It hides itself when it is over, and is used again later.</summary>
public sealed class TapParticle : Component
{
    public ParticleEmitter? Particle { get; private set; }

    public void Play(Vector3 at)
    {
        // The size of the virtual screen depends on the shape of the window, and on whether the game is in landscape.
        Get<CanvasScaler>()?.Reference = ScreenManager.Instance.VirtualScreenSize;
        Node.WorldPosition = at;
        Node.SetActive(false);
        Node.SetActive(true);
    }

    protected override void OnCreated() => Particle = GetInChildren<ParticleEmitter>(true);

    protected override void LateUpdate()
    {
        if (Particle is not { IsAlive: true }) Node.SetActive(false);
    }
}
