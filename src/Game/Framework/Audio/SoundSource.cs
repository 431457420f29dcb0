using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

/// <summary>A place in a template from which one sound at a time is played.</summary>
public sealed class SoundSource : Component
{
    private AudioSource? player;

    public AudioSource Player => player ??= new AudioSource(World.GetMixer());

    protected override void Destroyed() => player?.Stop();
}
