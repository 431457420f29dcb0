namespace Rokkaku.Platform.Audio;

/// <summary>Plays one cue at a time. Changes of volume and pan count at once, all others from the next start.</summary>
public sealed class AudioSource(Mixer mixer)
{
    // Without a short fade, the sound could end with a click.
    private const float ShortFadeSeconds = 0.01f;

    public Cue? Cue { get; set; }

    public bool Loop { get; set; }

    /// <summary>The change of pitch in cents: 100 is a semitone up.</summary>
    public float PitchCents { get; set; }

    /// <summary>The position at which the cue starts, in milliseconds.</summary>
    public int StartMilliseconds { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>When too many effects and voices play at once, the one with the lowest priority is stopped first. Looped ones go on.</summary>
    public int Priority { get; set; }

    /// <summary>The position between the loudspeakers, from -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    public AudioStatus Status { get; internal set; }

    public bool IsPlaying => Status is AudioStatus.Playing or AudioStatus.Preparing;

    /// <summary>The current position in the cue, in milliseconds; 0 if none is playing.</summary>
    public int PositionMilliseconds => MixerSlot?.PositionMilliseconds ?? 0;

    internal MixerSlot? MixerSlot { get; set; }

    public void Play() => mixer.PlaySource(this);

    public void Stop(float fadeSeconds = ShortFadeSeconds) => mixer.StopSource(this, fadeSeconds);
}
