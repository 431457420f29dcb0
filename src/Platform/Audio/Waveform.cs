namespace Rokkaku.Platform.Audio;

/// <summary>
/// What a cue sounds like: 16-bit samples at the mixer's rate, left and right in turn when there are two channels. A packed one is
/// unpacked when it is first played, far faster than it is heard.
/// </summary>
public sealed class Waveform
{
    private readonly PackedWave? packed;
    private readonly Lock door = new();
    private short[]? samples;
    private volatile int ready;

    public Waveform(int channels, short[] samples)
    {
        (Channels, Frames, this.samples) = (channels, samples.Length / channels, samples);
        ready = Frames;
    }

    internal Waveform(PackedWave packed) => (this.packed, Channels, Frames) = (packed, packed.Channels, packed.Frames);

    public int Channels { get; }

    /// <summary>Its length in moments; each has a sample for every channel.</summary>
    public int Frames { get; }

    internal ReadOnlySpan<short> Samples => samples;

    /// <summary>Whether it can be heard up to there. The first one who asks starts the unpacking.</summary>
    internal bool IsReady(int frames)
    {
        if (samples is null) Prepare();
        return ready >= Math.Min(frames, Frames);
    }

    /// <summary>Until all of it can be heard.</summary>
    internal void Wait() => SpinWait.SpinUntil(() => IsReady(Frames));

    internal void Prepare()
    {
        lock (door)
        {
            if (samples is not null) return;
            samples = new short[Frames * Channels];
            Task.Run(Unpack);
        }
    }

    private void Unpack()
    {
        try
        {
            packed!.Unpack(samples, done => ready = done);
        }
        finally
        {
            // What can't be read stays silent instead of being waited for.
            ready = Frames;
        }
    }
}
