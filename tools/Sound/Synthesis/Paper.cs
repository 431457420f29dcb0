namespace Rokkaku.Sound.Synthesis;

/// <summary>The sound of paper, whose fibres snap.</summary>
/// <param name="Grains">The number of snaps per second.</param>
/// <param name="IsEven">Whether the snaps are regular, like a thumb running over cards, instead of random.</param>
/// <param name="Ring">Seconds until a snap has faded.</param>
/// <param name="Air">The loudness of the hiss that moving paper makes all the time.</param>
internal sealed record Paper(int Grains, bool IsEven, double Ring, double Air)
{
    public double[] Play(double hertz, double seconds)
    {
        var sound = Noise.Of(Wave.SampleCount(seconds), (int)hertz);
        if (Grains > 0) Snap(sound, seconds);
        else Wave.Scale(sound, Air);
        sound = Filter.LowPass(Filter.BandPass(sound, hertz, 0.9), hertz * 2.5);
        return Wave.Fade(sound, 0.002, Math.Min(0.03, seconds / 3));
    }

    private void Snap(double[] sand, double seconds)
    {
        var luck = Noise.Of(4 * (int)(Grains * seconds + 40), Grains);
        double keep = Wave.Decay(Ring), level = 0, due = 0;
        for (int i = 0, next = 0; i < sand.Length; i++)
        {
            if (i >= due)
            {
                level += IsEven ? 1 : Math.Pow(Math.Abs(luck[next++]), 3) * 1.6;
                due = i + (double)Wave.Rate / Grains * (IsEven ? 1 : 0.2 + 1.6 * Math.Abs(luck[next++]));
            }
            sand[i] *= level + Air;
            level *= keep;
        }
    }
}
