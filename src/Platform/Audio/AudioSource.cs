namespace Rokkaku.Platform.Audio;

/// <summary>Plays one cue at a time. What is set here counts from the next start, volume and place at once.</summary>
public sealed class AudioSource(Mixer mixer)
{
    // Long enough not to click.
    private const float ShortFade = 0.01f;

    public Cue? Cue { get; set; }

    public bool Loop { get; set; }

    /// <summary>In cents: 100 is a half tone up.</summary>
    public float Pitch { get; set; }

    /// <summary>Where in the cue to start, in milliseconds.</summary>
    public int StartTime { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>When too much sounds at once, the lowest goes first.</summary>
    public int Priority { get; set; }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    public AudioStatus Status { get; internal set; }

    public bool IsPlaying => Status is AudioStatus.Playing or AudioStatus.Preparing;

    /// <summary>Where in the cue it is, in milliseconds.</summary>
    public int Time => Channel?.Time ?? 0;

    internal Channel? Channel { get; set; }

    public void Play() => mixer.Start(this);

    public void Stop(float fadeSeconds = ShortFade) => mixer.Stop(this, fadeSeconds);
}
