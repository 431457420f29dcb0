namespace Rokkaku.Sound.Synthesis;

/// <summary>The sound of a drum, whose pitch falls after each stroke.</summary>
internal static class DrumSkin
{
    private static readonly Overtone[] Overtones = [new(1, 1, 1), new(1.59, 0.45, 0.6), new(2.14, 0.25, 0.4), new(2.65, 0.15, 0.3)];

    /// <param name="gone">Seconds until the drum is silent.</param>
    /// <param name="tight">The share by which the pitch starts higher.</param>
    /// <param name="stick">The loudness of the stick's stroke.</param>
    public static double[] Beat(double hertz, double gone, double tight, double stick)
    {
        var sound = new double[Wave.SampleCount(gone * 1.1)];
        foreach (var tone in Overtones) Ring(sound, hertz, gone, tight, tone);
        return Wave.Add(sound, StruckBar.Knock(hertz * 9, 0.03, stick));
    }

    private static void Ring(double[] sound, double hertz, double gone, double tight, Overtone tone)
    {
        double turn = Math.Tau * hertz * tone.Times / Wave.Rate, keep = Wave.Decay(gone * tone.Gone);
        double loud = tone.Loud, angle = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            angle += turn * (1 + tight);
            loud *= keep;
            sound[i] += loud * Math.Sin(angle);
            tight *= 0.9993;
        }
    }
}
