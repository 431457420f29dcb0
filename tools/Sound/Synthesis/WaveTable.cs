namespace Rokkaku.Sound.Synthesis;

/// <summary>One swing of a tone with overtones, to be read again and again at any speed.</summary>
internal sealed class WaveTable
{
    private const int Size = 512;
    private readonly double[] wave = new double[Size + 1];

    /// <param name="overtones">How many tones there are, the ground tone included.</param>
    /// <param name="loud">The loudness of the k-th one.</param>
    public WaveTable(int overtones, Func<int, double> loud)
    {
        for (var k = 1; k <= overtones; k++)
        {
            var much = loud(k);
            for (var i = 0; i <= Size; i++) wave[i] += much * Math.Sin(Math.Tau * k * i / Size);
        }
    }

    public double Peak => wave.Max();

    /// <summary>How far to read on for each sample of a tone.</summary>
    public static double Step(double hertz) => hertz * Size / Wave.Rate;

    public static double Next(double at, double step) => (at + step) % Size;

    public double Read(double at)
    {
        var i = (int)at;
        return wave[i] + (wave[i + 1] - wave[i]) * (at - i);
    }
}
