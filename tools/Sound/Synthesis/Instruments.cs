/*
 * Turns an instrument's name, a note number, a length and a force into samples. Play looks the
 * name up in the table All, converts the number to hertz, calls the function stored there and
 * scales the result by the level beside it. Those functions build their sounds from struck bars,
 * drum skins, plucked strings, reeds or filtered noise. They may ignore the length or the force:
 * the drums, marimba, wood and shaker last for a time of their own, however long the note is.
 */
namespace Rokkaku.Sound.Synthesis;

/// <summary>Makes a sound from a frequency, its length in seconds and a force from 0 (soft) to 1 (bright).</summary>
public delegate double[] Instrument(double hertz, double seconds, double force);

/// <summary>The instruments of the toy orchestra, which play effects and music.</summary>
public static class Instruments
{
    /// <summary>
    /// The strings and reeds in these fields are shared by all notes, which works because their
    /// Play methods keep no state between calls.
    /// </summary>
    private static readonly PluckedString KotoString = new(3.0, 0.28, 0.13);
    private static readonly PluckedString ShamisenString = new(0.9, 0.12, 0.07);
    private static readonly PluckedString BassString = new(1.6, 0.45, 0.22);
    private static readonly double[] WhistleTones = [1, 0.16, 0.07, 0.02];
    /// <summary>
    /// Overtones count from 1, so k - 1 is the index, and k &lt; 5 keeps it inside the four tones.
    /// </summary>
    private static readonly Reed WhistlePipe = new((_, k) => k < 5 ? WhistleTones[k - 1] : 0, 0.025, 0.05, 0.25, 0.4);
    /// <summary>
    /// The colour falls with the frequency as well as the number: at 3200 Hz the divisor is 2.
    /// Without wobble and scoop the pitch stays steady.
    /// </summary>
    private static readonly Reed AccordionReed = new((f, k) => Math.Pow(k, -0.9) / (1 + Math.Pow(f / 3200, 2)), 0.035, 0.07, 0, 0);

    // The level makes all instruments seem equally loud.
    private static readonly Dictionary<string, (Instrument Play, double Level)> All = new()
    {
        ["marimba"] = (Marimba, 0.57),
        ["wood"] = (Wood, 1.2),
        ["toypiano"] = (ToyPiano, 0.47),
        ["musicbox"] = (MusicBox, 0.41),
        ["bell"] = (Bell, 0.39),
        ["koto"] = (Koto, 0.75),
        ["shamisen"] = (Shamisen, 1.5),
        ["bass"] = (Bass, 0.67),
        ["taiko"] = ((hertz, _, force) => DrumSkin.Beat(hertz, 0.75, 0.35 * force, 0.9 * force), 0.63),
        ["drum"] = ((hertz, _, force) => DrumSkin.Beat(hertz, 0.2, 0.15, 1.2 * force), 0.96),
        ["shaker"] = (Shaker, 2.8),
        ["crease"] = (Sheet(new Paper(260, false, 0.006, 0.02)), 3.2),
        ["tear"] = (Sheet(new Paper(900, false, 0.004, 0.08)), 2.2),
        ["flutter"] = (Sheet(new Paper(36, true, 0.022, 0.02)), 3.5),
        ["slide"] = (Sheet(new Paper(0, false, 0.01, 1)), 0.96),
        ["whistle"] = (Whistle, 0.37),
        ["kazoo"] = (Kazoo, 0.7),
        ["accordion"] = (Accordion, 0.26),
    };

    public static double[] Play(string name, int note, double seconds, double force)
    {
        if (!All.TryGetValue(name, out var instrument))
            throw new FormatException($"there is no instrument \"{name}\"; expected one of {string.Join(", ", All.Keys)}");
        // Scale changes the array it is given, so an instrument must return a new one each time,
        // not one that it keeps.
        return Wave.Scale(instrument.Play(Pitch.Hertz(note), seconds, force), instrument.Level);
    }

    private static double[] Marimba(double hertz, double seconds, double force)
    {
        // Higher notes fade sooner: s is 1 at 262 Hz and 0.5 at 1048 Hz. The force only raises the
        // overtones and the knock.
        var s = Math.Sqrt(262 / hertz);
        var bar = StruckBar.Bar(hertz, 1.1 * s, new(1, 1, s), new(3.93, 0.25 * force, 0.25 * s), new(9.2, 0.12 * force, 0.06));
        return Wave.Add(bar, StruckBar.Knock(900, 0.012, 0.5 * force));
    }

    private static double[] Wood(double hertz, double seconds, double force)
    {
        var bar = StruckBar.Bar(hertz, 0.16, new(1, 1, 0.11), new(1.51, 0.5, 0.07), new(2.63, 0.4 * force, 0.04));
        return Wave.Add(bar, StruckBar.Knock(hertz * 3, 0.006, 0.7 * force));
    }

    private static double[] ToyPiano(double hertz, double seconds, double force)
    {
        var s = Math.Pow(523 / hertz, 0.4);
        var rod = StruckBar.Bar(hertz, seconds + 0.3, new(1, 1, 1.3 * s), new(2.01, 0.22, 0.7 * s),
            new(4.05, 0.3 * force, 0.3 * s), new(6.6, 0.16 * force, 0.12), new(9.7, 0.1 * force, 0.06));
        // The rod rings 0.3 s longer than the note, so the fade of 0.25 s begins after the note's
        // end. The other instruments that add time to the note follow the same rule.
        return Wave.Fade(Wave.Add(rod, StruckBar.Knock(2400, 0.008, 0.5 * force)), 0, 0.25);
    }

    private static double[] MusicBox(double hertz, double seconds, double force)
    {
        var s = Math.Pow(1047 / hertz, 0.4);
        // The tones at 1 and 1.0016 drift in and out of step, about 1.7 times per second at 1047
        // Hz, which makes the note shimmer.
        var comb = StruckBar.Bar(hertz, seconds + 0.8, new(1, 0.7, 2.2 * s), new(1.0016, 0.3, 2.4 * s), new(2, 0.1, 0.9 * s),
            new(6.27, 0.22 * force, 0.14), new(11.3, 0.08 * force, 0.05));
        return Wave.Fade(Wave.Add(comb, StruckBar.Knock(5000, 0.003, 0.25 * force)), 0, 0.6);
    }

    private static double[] Bell(double hertz, double seconds, double force)
    {
        var cup = StruckBar.Bar(hertz, seconds + 0.9, new(1, 0.8, 2.6), new(1.002, 0.25, 2.8), new(2, 0.4, 1.5),
            new(3.01, 0.2 * force, 0.8), new(4.17, 0.14 * force, 0.5), new(5.43, 0.08 * force, 0.3));
        return Wave.Fade(cup, 0.003, 0.7);
    }

    private static double[] Koto(double hertz, double seconds, double force) =>
        Wave.Fade(KotoString.Play(hertz, seconds + 0.3, force), 0.0005, 0.25);

    private static double[] Shamisen(double hertz, double seconds, double force)
    {
        var cord = ShamisenString.Play(hertz, seconds + 0.12, force);
        // The skin keeps its 294 Hz whatever note the string plays.
        var skinUnderPlectrum = StruckBar.Bar(294, 0.1, new(1, 0.5 * force, 0.09), new(1.5, 0.3 * force, 0.05));
        cord = Wave.Add(Wave.Add(cord, skinUnderPlectrum), StruckBar.Knock(2800, 0.01, 0.7 * force));
        // Saturation comes after the mixing, so that string, skin and knock are distorted
        // together.
        return Wave.Fade(Wave.Saturate(cord, 1.6), 0.0005, 0.1);
    }

    /// <summary>
    /// Half the force makes a duller pluck: 0.7 becomes 0.35, for which PluckedString smooths its
    /// wave twice instead of once.
    /// </summary>
    private static double[] Bass(double hertz, double seconds, double force) =>
        Wave.Fade(Filter.LowPass(BassString.Play(hertz, seconds + 0.08, 0.5 * force), 1400), 0.001, 0.07);

    private static double[] Shaker(double hertz, double seconds, double force)
    {
        var beans = Filter.BandPass(Noise.Of(Wave.SampleCount(0.07), 5), hertz, 1.5);
        // The loudness rises from 0 over 500 samples, while the squared factor falls to 0.25 half
        // way through.
        for (var i = 0; i < beans.Length; i++) beans[i] *= Math.Min(i / 500.0, 1) * Math.Pow(1 - (double)i / beans.Length, 2);
        return Wave.Fade(beans, 0, 0.01);
    }

    private static double[] Whistle(double hertz, double seconds, double force)
    {
        var pipe = WhistlePipe.Play(hertz, seconds);
        // The noise takes its length from the pipe, so it also covers the release that the reed
        // adds.
        var breath = Filter.BandPass(Noise.Of(pipe.Length, 9), hertz * 1.5, 2);
        return Wave.Add(pipe, Wave.Fade(breath, 0.004, 0.05), 0.1);
    }

    private static double[] Kazoo(double hertz, double seconds, double force)
    {
        // The humps stay at 1000 and 2700 Hz for every note, as resonances do. At force 0 only the
        // lower one sounds.
        double Buzz(double f, int k) => Math.Pow(k, -0.5) *
            (0.3 * force + Hump(f, 1000, 500) + 0.75 * force * Hump(f, 2700, 700));
        // The colour depends on the force, so this reed is made anew for each note.
        return new Reed(Buzz, 0.012, 0.04, 0.3, 1.2).Play(hertz, seconds);
    }

    // Two reeds that are slightly out of tune with each other.
    private static double[] Accordion(double hertz, double seconds, double force) =>
        Wave.Add(AccordionReed.Play(hertz * 0.9985, seconds), AccordionReed.Play(hertz * 1.0022, seconds));

    /// <summary>
    /// Returns 1 at the middle and about 0.37 one width away from it.
    /// </summary>
    private static double Hump(double f, double middle, double width) => Math.Exp(-Math.Pow((f - middle) / width, 2));

    /// <summary>
    /// Binds one paper to the instrument's form; the force is dropped.
    /// </summary>
    private static Instrument Sheet(Paper paper) => (hertz, seconds, _) => paper.Play(hertz, seconds);
}
