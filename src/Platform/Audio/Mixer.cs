namespace Rokkaku.Platform.Audio;

/// <summary>
/// Mixes all cues that are playing. An audio device calls <see cref="Mix"/> on its own thread. Without a device, the owner of the
/// game's clock calls <see cref="Advance"/>, and everything runs and ends in silence.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>The most effects and voices that play at once.</summary>
    public const int EffectLimit = 16;

    private const long MinFramesBetweenRepeats = Rate * 40 / 1000;
    private const float ReplacedCueFadeTime = 0.02f;

    // Space for all effects, for as many that fade out, and for music.
    private readonly Channel[] channels = new Channel[EffectLimit * 2 + 8];
    private readonly Lock channelLock = new();
    private long now;

    public Mixer()
    {
        for (var i = 0; i < channels.Length; i++) channels[i] = new Channel();
    }

    /// <summary>Whether an audio device fetches the sound, so that time passes by itself.</summary>
    public bool HasDevice { get; internal set; }

    /// <summary>If set, records the sound while time passes without a device. For developers.</summary>
    public AudioRecording? Recording { get; set; }

    /// <summary>Fills the output with the next part of the sound: two channels, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        Run(output, output.Length / 2);
        foreach (ref var sample in output) sample = SoftLimit(sample);
    }

    /// <summary>Lets all cues run on in silence, if there is no audio device.</summary>
    public void Advance(double seconds)
    {
        if (HasDevice) return;
        var frames = (int)Math.Round(seconds * Rate);
        if (Recording is null) Run([], frames);
        else
        {
            var sound = new float[frames * 2];
            Mix(sound);
            Recording.Samples.AddRange(sound);
        }
    }

    /// <summary>Returns a mixer that plays on as this one would if no cue were started or stopped any more.</summary>
    internal Mixer Copy()
    {
        var copy = new Mixer();
        lock (channelLock)
            for (var i = 0; i < channels.Length; i++) copy.channels[i] = channels[i].Copy();
        return copy;
    }

    internal void Start(AudioSource source)
    {
        lock (channelLock)
        {
            source.Channel?.Release(ReplacedCueFadeTime);
            source.Status = source.Cue is null ? AudioStatus.Error : AudioStatus.Preparing;
            if (source.Cue is null) return;
            if (HasDevice) source.Cue.Wave.StartUnpacking();
            else if (Recording is not null)
            {
                source.Cue.Wave.WaitUntilUnpacked();
                Recording.AddCue(source.Cue.Name);
            }
            var isRepeated = !source.Loop && IsRepeated(source);
            if (source.Cue.Category != CueCategory.Music) StopLeastImportantEffect();
            source.Channel = FindFree();
            source.Channel.Start(source, now, isRepeated);
        }
    }

    internal void Stop(AudioSource source, float fadeSeconds)
    {
        lock (channelLock)
        {
            source.Channel?.Release(fadeSeconds);
            source.Status = AudioStatus.Stop;
        }
    }

    // Compresses loud samples smoothly, so that none goes beyond 1.
    private static float SoftLimit(float sample)
    {
        const float Straight = 0.7f;
        var size = MathF.Abs(sample);
        return size <= Straight ? sample : MathF.CopySign(Straight + (1 - Straight) * MathF.Tanh((size - Straight) / (1 - Straight)), sample);
    }

    private void Run(Span<float> output, int frames)
    {
        lock (channelLock)
        {
            foreach (var channel in channels)
                if (channel.Cue is not null) channel.Run(output, frames);
            now += frames;
        }
    }

    // Whether the same cue has started a moment ago. A second one would only make it louder.
    private bool IsRepeated(AudioSource source)
    {
        foreach (var channel in channels)
            if (channel.Cue is not null && now - channel.StartedAt < MinFramesBetweenRepeats && channel.IsSameAs(source)) return true;
        return false;
    }

    private void StopLeastImportantEffect()
    {
        var count = 0;
        Channel? least = null;
        foreach (var channel in channels)
        {
            if (channel.Cue is null or { Category: CueCategory.Music } || channel.IsReleased) continue;
            count++;
            if (!channel.IsLooping && (least is null || StopsBefore(channel, least))) least = channel;
        }
        if (count >= EffectLimit && least is not null) End(least);
    }

    // Whether one cue is stopped before another: it has a lower priority, or else is quieter, or else older.
    // Looped cues are never stopped, as nothing would start them again.
    private static bool StopsBefore(Channel one, Channel other) =>
        (one.Priority, one.Loudness, one.StartedAt).CompareTo((other.Priority, other.Loudness, other.StartedAt)) < 0;

    private static void End(Channel channel)
    {
        channel.Source!.Status = AudioStatus.Ended;
        channel.Release(ReplacedCueFadeTime);
    }

    private Channel FindFree()
    {
        foreach (var channel in channels)
            if (channel.Cue is null) return channel;
        var fading = Array.Find(channels, static c => c.IsReleased) ?? channels[0];
        fading.Finish();
        return fading;
    }
}
