namespace Rokkaku.Sound.Synthesis;

/// <summary>Measures how loud people hear a sound, in LUFS (ITU-R BS.1770, for 44100 Hz).</summary>
public static class Loudness
{
    private const int Tenth = Wave.Rate / 10;

    /// <summary>Returns the average loudness of all blocks of 0.4 s. Quiet blocks are left out.</summary>
    public static double Of(double[][] ears)
    {
        var energy = new double[ears[0].Length / Tenth + 1];
        foreach (var ear in ears) AddEnergy(energy, ear);
        var blocks = new List<double>();
        for (var i = 0; i < Math.Max(energy.Length - 4, 1); i++) blocks.Add(energy.Skip(i).Take(4).Sum() / (4 * Tenth));
        blocks.RemoveAll(b => Lufs(b) <= -70);
        var gate = Lufs(Mean(blocks)) - 10;
        blocks.RemoveAll(b => Lufs(b) <= gate);
        return Lufs(Mean(blocks));
    }

    private static double Mean(List<double> blocks) => blocks.Count == 0 ? 0 : blocks.Average();

    private static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    // Adds the energy of a channel, weighted as people hear it: more for high tones, hardly any for very low ones.
    private static void AddEnergy(double[] energy, double[] ear)
    {
        var head = new Section(1.53084, -2.65098, 1.16908, -1.66366, 0.71260);
        var low = new Section(1, -2, 1, -1.98917, 0.98920);
        for (var i = 0; i < ear.Length; i++)
        {
            var heard = low.Step(head.Step(ear[i]));
            energy[i / Tenth] += heard * heard;
        }
    }

    private struct Section(double b0, double b1, double b2, double a1, double a2)
    {
        private double x1, x2, y1, y2;

        public double Step(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
