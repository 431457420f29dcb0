namespace Rokkaku.Sound.Synthesis;

/// <summary>The echo of the wooden box around the stage: four delay lines with feedback for each ear.</summary>
public static class Room
{
    private const double Dullness = 0.35;
    private static readonly int[][] Echoes = [[743, 907, 1103, 1301], [787, 953, 1061, 1373]];
    private static readonly int[] Blurs = [223, 347];

    /// <summary>Returns the echo of a sound for the left and the right ear. It fades within the given seconds.</summary>
    public static double[][] Reverb(double[] sound, double seconds) => [.. Echoes.Select(e => Ear(sound, e, seconds))];

    private static double[] Ear(double[] sound, int[] echoes, double seconds)
    {
        var heard = new double[sound.Length];
        foreach (var length in echoes) Echo(sound, heard, length, Math.Pow(0.001, (double)length / Wave.Rate / seconds));
        foreach (var length in Blurs) Blur(heard, length);
        return Wave.Scale(heard, 0.25);
    }

    private static void Echo(double[] sound, double[] heard, int length, double keep)
    {
        var line = new double[length];
        var soft = 0.0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var y = line[at];
            soft += (y - soft) * (1 - Dullness);
            line[at] = sound[i] + soft * keep;
            at = at + 1 < length ? at + 1 : 0;
            heard[i] += y;
        }
    }

    // Blurs the echoes with an all-pass filter, so that single ones can't be heard.
    private static void Blur(double[] sound, int length)
    {
        var line = new double[length];
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var y = line[at];
            var z = sound[i] + 0.6 * y;
            line[at] = z;
            at = at + 1 < length ? at + 1 : 0;
            sound[i] = y - 0.6 * z;
        }
    }
}
