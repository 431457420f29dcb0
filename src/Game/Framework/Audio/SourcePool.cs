using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

/// <summary>A pool of audio sources that are used in turn. One that still plays is only used again if none is free.</summary>
internal sealed class SourcePool(IEnumerable<SoundSource> sources)
{
    private readonly AudioSource[] audioSources = [.. sources.Select(s => s.AudioSource)];
    private int next;

    /// <summary>Returns the source to use next, or null if the pool is empty.</summary>
    public AudioSource? TakeNext(out int index)
    {
        index = audioSources.Length == 0 ? -1 : next;
        if (index < 0) return null;
        for (var i = 0; i < audioSources.Length && audioSources[index].IsPlaying; i++) index = (index + 1) % audioSources.Length;
        next = (index + 1) % audioSources.Length;
        return audioSources[index];
    }

    public bool IsPlaying(SoundId sound) => Array.Exists(audioSources, p => IsPlayingSound(p, sound));

    public bool IsPlaying(int index, SoundId sound) => FindByIndex(index) is { } player && IsPlayingSound(player, sound);

    public void StopSource(int index) => FindByIndex(index)?.Stop();

    public void StopSource(int index, SoundId sound)
    {
        if (IsPlaying(index, sound)) StopSource(index);
    }

    public void StopAll()
    {
        foreach (var player in audioSources) player.Stop();
    }

    public void SetVolume(float volume)
    {
        foreach (var player in audioSources) player.Volume = volume;
    }

    private static bool IsPlayingSound(AudioSource player, SoundId sound) => player.IsPlaying && player.Cue?.Name == Enum.GetName(sound);

    private AudioSource? FindByIndex(int index) => index >= 0 && index < audioSources.Length ? audioSources[index] : null;
}
