namespace Rokkaku.Sound.Synthesis;

/// <summary>Basic operations on sounds, which are arrays of samples.</summary>
public static class Wave
{
    public const int Rate = 44100;

    /// <summary>Returns the number of samples in a given time.</summary>
    public static int SampleCount(double seconds) => (int)(seconds * Rate);

    /// <summary>Returns the factor by which each sample is quieter than the one before, if a sound falls by 60 dB in the given time.</summary>
    public static double Decay(double seconds) => Math.Pow(0.001, 1 / (seconds * Rate));

    /// <summary>Mixes a sound into another one, and returns the result. This is a new array if the other one was too short.</summary>
    public static double[] Add(double[] into, double[] sound, double loud = 1, int at = 0)
    {
        if (into.Length < at + sound.Length) Array.Resize(ref into, at + sound.Length);
        Mix(into, sound, loud, at);
        return into;
    }

    /// <summary>Mixes a sound into another one that keeps its length. What doesn't fit is dropped.</summary>
    public static void Mix(double[] into, double[] sound, double loud, int at = 0)
    {
        var count = Math.Min(sound.Length, into.Length - at);
        for (var i = 0; i < count; i++) into[at + i] += sound[i] * loud;
    }

    public static double[] Scale(double[] sound, double loud)
    {
        for (var i = 0; i < sound.Length; i++) sound[i] *= loud;
        return sound;
    }

    /// <summary>Fades a sound in and out, so that its ends don't click.</summary>
    public static double[] Fade(double[] sound, double attack, double release)
    {
        int a = SampleCount(attack), r = SampleCount(release), n = sound.Length;
        for (var i = 0; i < Math.Min(a, n); i++) sound[i] *= Corner(i, a);
        for (var i = 0; i < Math.Min(r, n); i++) sound[n - 1 - i] *= Corner(i, r);
        return sound;
    }

    public static double Peak(double[] sound)
    {
        var peak = 0.0;
        foreach (var x in sound) peak = Math.Max(peak, Math.Abs(x));
        return peak;
    }

    /// <summary>Saturates a sound gently: quiet parts stay as they are, loud ones become softer.</summary>
    public static double[] Saturate(double[] sound, double drive)
    {
        for (var i = 0; i < sound.Length; i++) sound[i] = Math.Tanh(sound[i] * drive) / drive;
        return sound;
    }

    /// <summary>Plays a sound faster and slower, so that its pitch glides through the given half tones.</summary>
    public static double[] Bend(double[] sound, double[] halfTones)
    {
        var bent = new List<double>(sound.Length);
        double at = 0, speed = 1;
        for (var end = sound.Length - 1; at < end; at += speed)
        {
            if (bent.Count % 32 == 0) speed = Pitch.Shift(Between(halfTones, at / end * (halfTones.Length - 1)));
            var i = (int)at;
            bent.Add(sound[i] + (sound[i + 1] - sound[i]) * (at - i));
        }
        return [.. bent];
    }

    private static double Between(double[] points, double at)
    {
        var i = Math.Min((int)at, points.Length - 2);
        return points[i] + (points[i + 1] - points[i]) * (at - i);
    }

    private static double Corner(int i, int length) => 0.5 - 0.5 * Math.Cos(Math.PI * i / length);
}
