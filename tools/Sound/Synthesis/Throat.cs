namespace Rokkaku.Sound.Synthesis;

/// <summary>
/// Makes the sound of the voice and the breath, and filters it as a mouth does. The mouth glides slowly from one shape to the next.
/// A shape has seven numbers: the mouth's three formants, the loudness of voice and breath, the frequency of the breath, and the pitch.
/// </summary>
internal sealed class Throat
{
    private static readonly double[] Speeds = [0.05, 0.05, 0.05, 0.25, 0.25, 1, 0.04];
    private readonly Speaker speaker;
    private readonly WaveTable cords;
    private readonly double[] now;
    private Filter first, second, third, breath;
    private double at, step;
    private int t;

    public Throat(Speaker speaker, double airHertz, double pitch)
    {
        this.speaker = speaker;
        cords = new WaveTable((int)Math.Min(7000 / speaker.Hertz, 70) - 1, k => 1 / Math.Pow(k, 1.1));
        now = [250 * speaker.Size, 900 * speaker.Size, 2400 * speaker.Size, 0, 0, airHertz, pitch];
    }

    public void Speak(List<double> speech, int length, double[] shape)
    {
        for (var i = 0; i < length; i++, t++)
        {
            if (i % 32 == 0) Glide(shape);
            at = WaveTable.Next(at, step);
            speech.Add(Breathe(cords.Read(at) * now[3], Noise.At(t) * now[4]));
        }
    }

    private void Glide(double[] shape)
    {
        for (var i = 0; i < now.Length; i++) now[i] += (shape[i] - now[i]) * Speeds[i];
        step = WaveTable.Step(now[6]) * Pitch.Shift(speaker.Wobble * Math.Sin(Math.Tau * 5.5 * t / Wave.Rate));
        first.Tune(now[0], 0.16);
        second.Tune(now[1], 0.12);
        third.Tune(now[2], 0.12);
        breath.Tune(now[5], 0.6);
    }

    private double Breathe(double voice, double air)
    {
        first.Step(voice);
        second.Step(voice);
        third.Step(voice);
        breath.Step(air);
        return first.Band - 0.6 * second.Band + 0.3 * third.Band + breath.Band;
    }
}
