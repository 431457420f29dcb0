namespace Rokkaku.Sound.Synthesis;

/// <summary>One period of a tone with overtones. It is read again and again, faster for higher notes.</summary>
internal sealed class WaveTable
{
    private const int Size = 512;
    private readonly double[] wave = new double[Size + 1];

    /// <param name="overtones">The number of tones, including the lowest one.</param>
    /// <param name="loud">Returns the loudness of a tone by its number, from 1.</param>
    public WaveTable(int overtones, Func<int, double> loud)
    {
        for (var k = 1; k <= overtones; k++)
        {
            var much = loud(k);
            for (var i = 0; i <= Size; i++) wave[i] += much * Math.Sin(Math.Tau * k * i / Size);
        }
    }

    public double Peak => wave.Max();

    /// <summary>Returns how far to move in the table for each sample of a note.</summary>
    public static double Step(double hertz) => hertz * Size / Wave.Rate;

    public static double Next(double at, double step) => (at + step) % Size;

    public double Read(double at)
    {
        var i = (int)at;
        return wave[i] + (wave[i + 1] - wave[i]) * (at - i);
    }
}
