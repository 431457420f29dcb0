namespace Rokkaku.Sound.Synthesis;

/// <summary>Notes by name ("F#4"), by number (middle C is 60) and as frequencies.</summary>
public static class Pitch
{
    private const string Steps = "C D EF G A B";

    public static int Number(string note)
    {
        var step = Steps.IndexOf(note[0]) + note.Count(c => c == '#');
        return step + 12 * (note[^1] - '0' + 1);
    }

    public static double Hertz(int number) => 440 * Shift(number - 69);

    /// <summary>How many times faster something swings that many half tones higher.</summary>
    public static double Shift(double halfTones) => Math.Pow(2, halfTones / 12);
}
