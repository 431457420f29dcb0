namespace Rokkaku.Sound.Scores;

/// <summary>The chords of a section: "Dm7 G | C" is two chords in the first bar and one in the second.</summary>
internal sealed class Harmony(string text, int beats)
{
    private readonly Chord[][] bars =
        [.. Tune.Bars(text).Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Chord.Parse).ToArray())];

    public int Bars => bars.Length;

    /// <summary>Returns the chord at a beat, and for how many more beats it lasts.</summary>
    public (Chord Chord, double Stays) ChordAt(double beat)
    {
        var bar = bars[(int)(beat / beats)];
        var part = beat % beats / beats * bar.Length + 0.001;
        return (bar[(int)part], (1 - part % 1) * beats / bar.Length);
    }
}
