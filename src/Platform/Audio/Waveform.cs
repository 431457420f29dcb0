namespace Rokkaku.Platform.Audio;

/// <summary>
/// The sound of a cue: 16-bit samples at the mixer's rate, left and right in turn if there are two channels. A packed sound is
/// unpacked in the background when it is first needed, much faster than it is heard.
/// </summary>
public sealed class Waveform
{
    private readonly PackedWave? packed;
    private readonly Lock unpackLock = new();
    private short[]? samples;
    private volatile int unpackedFrameCount;

    public Waveform(int channels, short[] samples)
    {
        (ChannelCount, FrameCount, this.samples) = (channels, samples.Length / channels, samples);
        unpackedFrameCount = FrameCount;
    }

    internal Waveform(PackedWave packed) => (this.packed, ChannelCount, FrameCount) = (packed, packed.ChannelCount, packed.FrameCount);

    public int ChannelCount { get; }

    /// <summary>The length in frames. Each frame has one sample for every channel.</summary>
    public int FrameCount { get; }

    internal ReadOnlySpan<short> UnpackedSamples => samples;

    /// <summary>Whether this many frames can be played already. Starts the unpacking if that hasn't begun.</summary>
    internal bool IsReady(int frames)
    {
        if (samples is null) StartUnpacking();
        return unpackedFrameCount >= Math.Min(frames, FrameCount);
    }

    /// <summary>Waits until the whole sound is unpacked.</summary>
    internal void WaitUntilUnpacked() => SpinWait.SpinUntil(() => IsReady(FrameCount));

    internal void StartUnpacking()
    {
        lock (unpackLock)
        {
            if (samples is not null) return;
            samples = new short[FrameCount * ChannelCount];
            Task.Run(Unpack);
        }
    }

    private void Unpack()
    {
        try
        {
            packed!.Unpack(samples, done => unpackedFrameCount = done);
        }
        finally
        {
            // Also marks a damaged sound as unpacked, or else the mixer would wait for it forever. The missing part stays silent.
            unpackedFrameCount = FrameCount;
        }
    }
}
