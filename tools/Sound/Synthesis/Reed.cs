namespace Rokkaku.Sound.Synthesis;

/// <summary>A wind instrument, such as a whistle or an accordion.</summary>
/// <param name="Colour">Returns the loudness of an overtone from its frequency and its number.</param>
/// <param name="Wobble">The strength of the vibrato, in half tones.</param>
/// <param name="Scoop">Half tones by which a note starts too low before it slides up.</param>
internal sealed record Reed(Func<double, int, double> Colour, double Attack, double Release, double Wobble, double Scoop)
{
    public double[] Play(double hertz, double seconds)
    {
        var table = new WaveTable((int)Math.Min(9000 / hertz, 40), k => Colour(hertz * k, k));
        var peak = table.Peak;
        double at = 0, step = 0;
        var sound = new double[Wave.SampleCount(seconds + Release)];
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0) step = WaveTable.Step(hertz) * Pitch.Shift(Turn((double)i / Wave.Rate));
            at = WaveTable.Next(at, step);
            sound[i] = table.Read(at) / peak;
        }
        return Wave.Fade(sound, Attack, Release);
    }

    private double Turn(double t) =>
        Wobble * Math.Min(t * 3, 1) * Math.Sin(Math.Tau * 5.3 * t) - Scoop * Math.Exp(-t * 30);
}
