namespace Rokkaku.Sound.Synthesis;

/// <summary>One tone of a struck bar: its frequency as a multiple of the note's, its loudness, and the seconds until it has faded.</summary>
internal readonly record struct Overtone(double Times, double Loud, double Gone);

/// <summary>Makes the sounds of struck wood and metal.</summary>
internal static class StruckBar
{
    public static double[] Bar(double hertz, double seconds, params ReadOnlySpan<Overtone> overtones)
    {
        var sound = new double[Wave.SampleCount(seconds)];
        foreach (var tone in overtones)
        {
            var turn = Math.Tau * hertz * tone.Times / Wave.Rate;
            const double Hearable = 2.3;
            if (turn <= Hearable) Ring(sound, turn, tone);
        }
        return sound;
    }

    /// <summary>Returns the short, dry noise of a stick or finger that touches an instrument.</summary>
    public static double[] Knock(double hertz, double seconds, double loud)
    {
        var noise = Filter.BandPass(Noise.Of(Wave.SampleCount(seconds), 3), hertz, 0.8);
        for (var i = 0; i < noise.Length; i++) noise[i] *= loud * Math.Pow(1 - (double)i / noise.Length, 2);
        return noise;
    }

    // Adds a fading sine wave. Each sample is computed from the last two, without the sine function.
    private static void Ring(double[] sound, double turn, Overtone tone)
    {
        var r = Wave.Decay(tone.Gone);
        double a = 2 * r * Math.Cos(turn), b = -r * r, now = 0, before = -tone.Loud * Math.Sin(turn) / r;
        var count = Math.Min(sound.Length, Wave.SampleCount(tone.Gone * 1.2));
        for (var i = 0; i < count; i++)
        {
            sound[i] += now;
            (now, before) = (a * now + b * before, now);
        }
    }
}
