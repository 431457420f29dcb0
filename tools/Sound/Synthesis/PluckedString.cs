namespace Rokkaku.Sound.Synthesis;

/// <summary>A plucked string: a short wave is repeated, and loses some of its high tones each time.</summary>
/// <param name="Gone">Seconds until the string is silent.</param>
/// <param name="Soft">How fast the high tones fade, from 0 to 0.5.</param>
/// <param name="Where">The point where the string is plucked, as a share of its length.</param>
internal sealed record PluckedString(double Gone, double Soft, double Where)
{
    public double[] Play(double hertz, double seconds, double force)
    {
        var delay = Wave.Rate / hertz - Soft;
        var length = (int)(delay - 0.4);
        var rest = delay - length;
        return Run(Pluck(length, force), hertz, (1 - rest) / (1 + rest), Wave.SampleCount(seconds));
    }

    private double[] Pluck(int length, double force)
    {
        var noise = Noise.Of(length, length);
        var line = new double[length];
        for (var i = 0; i < length; i++) line[i] = (i < Where * length ? 1 / Where : -1 / (1 - Where)) * Where + 0.25 * force * noise[i];
        for (var i = 0; i < 1 + (int)(3 * (1 - force)); i++) line = Smooth(line);
        var mean = line.Sum() / length;
        for (var i = 0; i < length; i++) line[i] -= mean;
        return line;
    }

    // Smooths the wave that the pluck leaves. A softer pluck does it more often.
    private static double[] Smooth(double[] line)
    {
        var n = line.Length;
        var soft = new double[n];
        for (var i = 0; i < n; i++) soft[i] = (line[(i + n - 2) % n] + 2 * line[(i + n - 1) % n] + line[i]) / 4;
        return soft;
    }

    // Repeats the wave. Its length in samples is a whole number, so an all-pass filter (with the factor "tuning") corrects the pitch.
    private double[] Run(double[] line, double hertz, double tuning, int count)
    {
        var keep = Math.Pow(0.001, 1 / (hertz * Gone));
        double last = 0, before = 0, after = 0;
        var sound = new double[count];
        for (int i = 0, at = 0; i < count; i++)
        {
            var x = line[at];
            var y = keep * ((1 - Soft) * x + Soft * last);
            last = x;
            after = tuning * (y - after) + before;
            before = y;
            line[at] = after;
            at = at + 1 < line.Length ? at + 1 : 0;
            sound[i] = x;
        }
        return sound;
    }
}
