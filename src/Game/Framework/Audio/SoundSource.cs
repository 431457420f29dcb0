using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

/// <summary>Lets a template provide an audio source, which plays one sound at a time.</summary>
public sealed class SoundSource : Component
{
    private AudioSource? audioSource;

    public AudioSource AudioSource => audioSource ??= new AudioSource(World.GetMixer());

    protected override void OnDestroyed() => audioSource?.Stop();
}
