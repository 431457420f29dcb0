namespace Rokkaku.Sound.Synthesis;

/// <summary>Random numbers from -1 to 1, which sound like noise and are the same on every machine.</summary>
public static class Noise
{
    private const int Count = 1 << 17;
    private static readonly double[] Numbers = Make();

    public static double At(int i) => Numbers[i & (Count - 1)];

    /// <summary>Returns a stretch of noise, which the seed chooses.</summary>
    public static double[] Of(int length, int seed)
    {
        var start = (int)(seed * 7919L % 65536);
        var noise = new double[length];
        for (var i = 0; i < length; i++) noise[i] = At(start + i);
        return noise;
    }

    private static double[] Make()
    {
        var numbers = new double[Count];
        var seed = 1u;
        for (var i = 0; i < Count; i++)
        {
            seed = unchecked(seed * 1664525 + 1013904223);
            numbers[i] = seed / 2147483648.0 - 1;
        }
        return numbers;
    }
}
