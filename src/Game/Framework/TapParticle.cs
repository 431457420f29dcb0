using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework;

/// <summary>The small burst under a finger. It switches itself off and waits to be used again.</summary>
public sealed class TapParticle : Component
{
    public ParticleEmitter? Particle { get; private set; }

    public void Play(Vector3 at)
    {
        // It is measured as the game is, which may lie on its side.
        Get<CanvasScaler>()?.Reference = ScreenManager.Instance.VirtualScreen;
        Node.Position = at;
        Node.SetActive(false);
        Node.SetActive(true);
    }

    protected override void Created() => Particle = GetInChildren<ParticleEmitter>(true);

    // A routine that hides its own object would stay halted for ever, one for each tap.
    protected override void LateUpdate()
    {
        if (Particle is not { IsAlive: true }) Node.SetActive(false);
    }
}
