/*
 * Packs a looping sine wave, unpacks it through Waveform, and checks the packed size, the length
 * in frames, every sample, and the step from the end back to the start.
 */
using Rokkaku.Platform.Audio;

namespace Rokkaku.Platform.Tests.Audio;

public class PackedWaveTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void APackedLoopSoundsAsBeforeAndHasNoSeam(int channels)
    {
        // These are 100 whole waves, but not a whole number of packets.
        var loop = Enumerable.Range(0, 10900).Select(i => (short)(10000 * Math.Sin(Math.Tau * i / 109))).ToArray();
        // The margins hold the loop's own end and start: index -1 wraps round to sample 10899, and
        // index 10900 to sample 0. The single addition is enough only while the margin isn't
        // longer than the loop.
        var withMargins = Enumerable.Range(-PackedWave.PaddingFrames, loop.Length + 2 * PackedWave.PaddingFrames)
            .Select(i => loop[(i + loop.Length) % loop.Length]);
        var bytes = PackedWave.Pack([.. withMargins.SelectMany(sample => Enumerable.Repeat(sample, channels))], channels);
        Assert.InRange(bytes.Length, 1, loop.Length * channels * sizeof(short) / 4);

        var wave = new Waveform(new PackedWave(bytes));
        SpinWait.SpinUntil(() => wave.IsReady(wave.FrameCount));

        Assert.Equal(loop.Length, wave.FrameCount);
        var heard = wave.UnpackedSamples.ToArray().Where((_, i) => i % channels == channels - 1).ToArray();
        Assert.All(heard.Zip(loop), pair => Assert.InRange(pair.First, pair.Second - 300, pair.Second + 300));
        // The loop starts at 0 and ends at about -576, which is 10000 * sin(2π / 109) below.
        Assert.InRange(heard[0] - heard[^1], 400, 750); // the usual step between two samples of the wave
    }
}
