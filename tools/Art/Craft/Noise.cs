namespace Rokkaku.Art.Craft;

/// <summary>Smooth noise between -1 and 1 whose end meets its start. It varies a pencil line like the pressure of a hand.</summary>
internal sealed class Noise
{
    private readonly double[] values;

    public Noise(int seed, int count = 12)
    {
        var scatter = new SeededRandom(seed);
        values = new double[count];
        for (int i = 0; i < count; i++) values[i] = scatter.Between(-1, 1);
    }

    /// <summary>The noise at a place along the line, from 0 (its start) to 1 (its end).</summary>
    public double At(double part)
    {
        double t = part % 1 * values.Length;
        int i = (int)t;
        double f = t - i;
        f = f * f * (3 - 2 * f);
        return values[i % values.Length] * (1 - f) + values[(i + 1) % values.Length] * f;
    }
}
