namespace Rokkaku.Sound.Synthesis;

/// <summary>A filter that lets frequencies through that are below, above or around a given one.</summary>
public struct Filter
{
    private double g, a, k, first, second;

    public Filter(double hertz, double q) => Tune(hertz, 1 / q);

    public double Low { get; private set; }

    public double Band { get; private set; }

    public static double[] LowPass(double[] sound, double hertz, double q = 0.7) =>
        Run(sound, hertz, q, static (x, in f) => f.Low);

    public static double[] HighPass(double[] sound, double hertz, double q = 0.7) =>
        Run(sound, hertz, q, static (x, in f) => x - f.k * f.Band - f.Low);

    public static double[] BandPass(double[] sound, double hertz, double q = 0.7) =>
        Run(sound, hertz, q, static (x, in f) => f.k * f.Band);

    /// <summary>Changes the frequency of a running filter. The width of its band is a share of that frequency.</summary>
    public void Tune(double hertz, double width)
    {
        g = Math.Tan(Math.PI * Math.Min(hertz, 0.45 * Wave.Rate) / Wave.Rate);
        k = width;
        a = 1 / (1 + g * (g + k));
    }

    public void Step(double x)
    {
        Band = a * (first + g * (x - second));
        Low = second + g * Band;
        first = 2 * Band - first;
        second = 2 * Low - second;
    }

    private delegate double Part(double x, in Filter filter);

    private static double[] Run(double[] sound, double hertz, double q, Part part)
    {
        var filter = new Filter(hertz, q);
        var result = new double[sound.Length];
        for (var i = 0; i < sound.Length; i++)
        {
            filter.Step(sound[i]);
            result[i] = part(sound[i], in filter);
        }
        return result;
    }
}
