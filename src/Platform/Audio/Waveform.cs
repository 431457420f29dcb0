namespace Rokkaku.Platform.Audio;

/// <summary>
/// The sound of a cue: 16-bit samples at the mixer's rate, left and right in turn if there are two channels. A packed sound is
/// unpacked in the background when it is first played, much faster than it is heard.
/// </summary>
public sealed class Waveform
{
    private readonly PackedWave? packed;
    private readonly Lock unpackLock = new();
    private short[]? samples;
    private volatile int ready;

    public Waveform(int channels, short[] samples)
    {
        (ChannelCount, Frames, this.samples) = (channels, samples.Length / channels, samples);
        ready = Frames;
    }

    internal Waveform(PackedWave packed) => (this.packed, ChannelCount, Frames) = (packed, packed.ChannelCount, packed.Frames);

    public int ChannelCount { get; }

    /// <summary>The length in frames. Each frame has one sample for every channel.</summary>
    public int Frames { get; }

    internal ReadOnlySpan<short> Samples => samples;

    /// <summary>Whether the sound can be played up to this frame. The first call starts the unpacking.</summary>
    internal bool IsReady(int frames)
    {
        if (samples is null) Prepare();
        return ready >= Math.Min(frames, Frames);
    }

    /// <summary>Waits until the whole sound is unpacked.</summary>
    internal void Wait() => SpinWait.SpinUntil(() => IsReady(Frames));

    internal void Prepare()
    {
        lock (unpackLock)
        {
            if (samples is not null) return;
            samples = new short[Frames * ChannelCount];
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
            // A sound that can't be read stays silent, instead of being waited for.
            ready = Frames;
        }
    }
}
