namespace Rokkaku.Art.Craft;

/// <summary>
/// Random numbers that repeat exactly (a Mersenne Twister). They scatter things and make pencil lines wobble, so another generator or
/// another order of calls would change the pictures.
/// </summary>
public sealed class SeededRandom
{
    private const int Size = 624;
    private const int Middle = 397;

    private readonly uint[] state = new uint[Size];
    private int next = Size;

    public SeededRandom(int seed)
    {
        Fill(19650218);
        uint key = (uint)Math.Abs((long)seed);
        int i = 1;
        for (int n = 0; n < Size; n++) Stir(ref i, 1664525, key);
        for (int n = 1; n < Size; n++) Stir(ref i, 1566083941, (uint)-i);
        state[0] = 0x80000000;
    }

    /// <summary>A random number from 0 up to, but not including, 1.</summary>
    public double Next()
    {
        uint high = Draw() >> 5, low = Draw() >> 6;
        return (high * 67108864.0 + low) * (1.0 / 9007199254740992.0);
    }

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>A random whole number from 0 to below the limit.</summary>
    public int NextInt(int limit)
    {
        int bits = 32 - int.LeadingZeroCount(limit);
        uint drawn;
        do
            drawn = Draw() >> 32 - bits;
        while (drawn >= limit);
        return (int)drawn;
    }

    public T Pick<T>(IReadOnlyList<T> from) => from[NextInt(from.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int j = NextInt(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    private void Fill(uint seed)
    {
        state[0] = seed;
        for (int i = 1; i < Size; i++) state[i] = 1812433253 * (state[i - 1] ^ state[i - 1] >> 30) + (uint)i;
    }

    private void Stir(ref int i, uint factor, uint add)
    {
        state[i] = (state[i] ^ (state[i - 1] ^ state[i - 1] >> 30) * factor) + add;
        if (++i < Size) return;
        state[0] = state[Size - 1];
        i = 1;
    }

    private uint Draw()
    {
        if (next == Size) Turn();
        uint y = state[next++];
        y ^= y >> 11;
        y ^= y << 7 & 0x9D2C5680;
        y ^= y << 15 & 0xEFC60000;
        return y ^ y >> 18;
    }

    private void Turn()
    {
        for (int i = 0; i < Size; i++)
        {
            uint y = state[i] & 0x80000000 | state[(i + 1) % Size] & 0x7FFFFFFF;
            state[i] = state[(i + Middle) % Size] ^ y >> 1 ^ ((y & 1) == 0 ? 0 : 0x9908B0DF);
        }
        next = 0;
    }
}
