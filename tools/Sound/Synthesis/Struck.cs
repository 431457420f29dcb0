namespace Rokkaku.Sound.Synthesis;

/// <summary>One tone of a struck thing: its frequency as a multiple of the note's, and the seconds until it is gone.</summary>
internal readonly record struct Overtone(double Times, double Loud, double Gone);

/// <summary>Wood and metal: sines that die away.</summary>
internal static class Struck
{
    public static double[] Bar(double hertz, double seconds, params ReadOnlySpan<Overtone> overtones)
    {
        var sound = new double[Wave.Length(seconds)];
        foreach (var tone in overtones)
        {
            var turn = Math.Tau * hertz * tone.Times / Wave.Rate;
            const double Hearable = 2.3;
            if (turn <= Hearable) Ring(sound, turn, tone);
        }
        return sound;
    }

    /// <summary>The short dry noise of whatever touches the instrument.</summary>
    public static double[] Knock(double hertz, double seconds, double loud)
    {
        var noise = Filter.BandPass(Noise.Of(Wave.Length(seconds), 3), hertz, 0.8);
        for (var i = 0; i < noise.Length; i++) noise[i] *= loud * Math.Pow(1 - (double)i / noise.Length, 2);
        return noise;
    }

    // A sine needs no more than its last two samples to go on.
    private static void Ring(double[] sound, double turn, Overtone tone)
    {
        var r = Wave.Decay(tone.Gone);
        double a = 2 * r * Math.Cos(turn), b = -r * r, now = 0, before = -tone.Loud * Math.Sin(turn) / r;
        var count = Math.Min(sound.Length, Wave.Length(tone.Gone * 1.2));
        for (var i = 0; i < count; i++)
        {
            sound[i] += now;
            (now, before) = (a * now + b * before, now);
        }
    }
}
