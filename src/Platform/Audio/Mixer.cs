namespace Rokkaku.Platform.Audio;

/// <summary>
/// Lays all that sounds over each other. A device calls <see cref="Mix"/> on its own thread; without one the owner of the game's
/// clock calls <see cref="Advance"/>, and everything runs and ends in silence.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>Effects and voices that sound at once.</summary>
    public const int EffectLimit = 16;

    private const long RepeatPause = Rate * 40 / 1000;
    private const float StolenFade = 0.02f;

    // Room for all effects, for as many that fade out, and for music.
    private readonly Channel[] channels = new Channel[EffectLimit * 2 + 8];
    private readonly Lock gate = new();
    private long now;

    public Mixer()
    {
        for (var i = 0; i < channels.Length; i++) channels[i] = new Channel();
    }

    /// <summary>Something asks for the sound, so time passes by itself.</summary>
    public bool HasDevice { get; internal set; }

    /// <summary>Developers let it run along while time passes without a device.</summary>
    public Tape? Tape { get; set; }

    /// <summary>Fills the output with two channels, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        Run(output, output.Length / 2);
        foreach (ref var sample in output) sample = Round(sample);
    }

    /// <summary>Lets time pass in silence.</summary>
    public void Advance(double seconds)
    {
        if (HasDevice) return;
        var frames = (int)Math.Round(seconds * Rate);
        if (Tape is null) Run([], frames);
        else
        {
            var sound = new float[frames * 2];
            Mix(sound);
            Tape.Samples.AddRange(sound);
        }
    }

    /// <summary>Another one that goes on as this would if nobody played or stopped anything.</summary>
    internal Mixer Copy()
    {
        var copy = new Mixer();
        lock (gate)
            for (var i = 0; i < channels.Length; i++) copy.channels[i] = channels[i].Copy();
        return copy;
    }

    internal void Start(AudioSource source)
    {
        lock (gate)
        {
            source.Channel?.Release(StolenFade);
            source.Status = source.Cue is null ? AudioStatus.Error : AudioStatus.Preparing;
            if (source.Cue is null) return;
            if (HasDevice) source.Cue.Wave.Prepare();
            else if (Tape is not null)
            {
                source.Cue.Wave.Wait();
                Tape.Note(source.Cue.Name);
            }
            var isRepeated = !source.Loop && IsRepeated(source);
            if (source.Cue.Category != CueCategory.Music) MakeRoom();
            source.Channel = FindFree();
            source.Channel.Start(source, now, isRepeated);
        }
    }

    internal void Stop(AudioSource source, float fadeSeconds)
    {
        lock (gate)
        {
            source.Channel?.Release(fadeSeconds);
            source.Status = AudioStatus.Stop;
        }
    }

    // Loud moments get rounder, nothing passes 1.
    private static float Round(float sample)
    {
        const float Straight = 0.7f;
        var size = MathF.Abs(sample);
        return size <= Straight ? sample : MathF.CopySign(Straight + (1 - Straight) * MathF.Tanh((size - Straight) / (1 - Straight)), sample);
    }

    private void Run(Span<float> output, int frames)
    {
        lock (gate)
        {
            foreach (var channel in channels)
                if (channel.Cue is not null) channel.Run(output, frames);
            now += frames;
        }
    }

    // The same sound twice at almost the same time is only louder.
    private bool IsRepeated(AudioSource source)
    {
        foreach (var channel in channels)
            if (channel.Cue is not null && now - channel.StartedAt < RepeatPause && channel.IsSameAs(source)) return true;
        return false;
    }

    private void MakeRoom()
    {
        var count = 0;
        Channel? least = null;
        foreach (var channel in channels)
        {
            if (channel.Cue is null or { Category: CueCategory.Music } || channel.IsReleased) continue;
            count++;
            if (!channel.IsLooping && (least is null || IsLess(channel, least))) least = channel;
        }
        if (count >= EffectLimit && least is not null) End(least);
    }

    // The oldest quiet one. What goes on until somebody stops it never comes back by itself, so it stays.
    private static bool IsLess(Channel one, Channel other) =>
        (one.Priority, one.Loudness, one.StartedAt).CompareTo((other.Priority, other.Loudness, other.StartedAt)) < 0;

    private static void End(Channel channel)
    {
        channel.Source!.Status = AudioStatus.Ended;
        channel.Release(StolenFade);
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
