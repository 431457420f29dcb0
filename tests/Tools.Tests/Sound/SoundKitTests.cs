/*
 * Renders some sounds of the kit and compares length, loudness and two samples with recorded
 * values, so that a change in the synthesis is noticed.
 */
using Rokkaku.Sound;

namespace Rokkaku.Tools.Tests.Sound;

public class SoundKitTests
{
    private static readonly SoundKit Kit = SoundKit.Load(ContentFolder.PathOf("sound"));

    /// <summary>The length of some sounds in samples, their loudness (the root mean square) and two of their samples.</summary>
    [Theory]
    [InlineData("ok", 19883, 2784.1, 607, -1961)]
    [InlineData("buzzer", 14873, 3688.7, -112, -734)]
    [InlineData("bomb", 54122, 2979.5, -212, 5199)]
    [InlineData("fold_3", 26830, 2631.6, 1390, 662)]
    [InlineData("victory", 78777, 3176.2, 3113, -2288)]
    [InlineData("shuffle", 33482, 1780.5, -897, 2425)]
    [InlineData("talk_hinoko_start", 14751, 5067.9, 4605, -1333)]
    [InlineData("rush", 4032000, 2414.7, -873, -225)]
    public void SoundsKeepTheirWave(string name, int length, double power, int third, int half)
    {
        var samples = Kit.Render(name).ToSamples();
        Assert.Equal(length, samples.Length);
        // The samples are squared as double, so the sum can't overflow even for the 4032000
        // samples of "rush".
        Assert.Equal(power, Math.Sqrt(samples.Average(x => (double)x * x)), 0.1);
        // Single samples may differ by 2. For "ok", the first one is at 19883 / 3 = 6627.
        Assert.InRange(samples[length / 3], third - 2, third + 2);
        Assert.InRange(samples[length / 2], half - 2, half + 2);
    }
}
