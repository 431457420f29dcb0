namespace Rokkaku.Sound.Synthesis;

/// <summary>How loud something seems, in LUFS (ITU-R BS.1770, for 44100 Hz).</summary>
public static class Loudness
{
    private const int Tenth = Wave.Rate / 10;

    /// <summary>Blocks of 0.4 s, quiet ones left out.</summary>
    public static double Of(double[][] ears)
    {
        var energy = new double[ears[0].Length / Tenth + 1];
        foreach (var ear in ears) AddEnergy(energy, Weigh(ear));
        var blocks = new List<double>();
        for (var i = 0; i < Math.Max(energy.Length - 4, 1); i++) blocks.Add(energy.Skip(i).Take(4).Sum() / (4 * Tenth));
        blocks.RemoveAll(b => Lufs(b) <= -70);
        var gate = Lufs(Mean(blocks)) - 10;
        blocks.RemoveAll(b => Lufs(b) <= gate);
        return Lufs(Mean(blocks));
    }

    private static double Mean(List<double> blocks) => blocks.Count == 0 ? 0 : blocks.Average();

    private static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private static void AddEnergy(double[] energy, double[] heard)
    {
        for (var i = 0; i < heard.Length; i++) energy[i / Tenth] += heard[i] * heard[i];
    }

    // As the ear weighs it: the head lifts what is high, and what is very low is hardly heard.
    private static double[] Weigh(double[] ear) =>
        Section(Section(ear, 1.53084, -2.65098, 1.16908, -1.66366, 0.71260), 1, -2, 1, -1.98917, 0.98920);

    private static double[] Section(double[] sound, double b0, double b1, double b2, double a1, double a2)
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        var result = new double[sound.Length];
        for (var i = 0; i < sound.Length; i++)
        {
            var x = sound[i];
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            result[i] = y;
        }
        return result;
    }
}
