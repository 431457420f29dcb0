namespace Rokkaku.Sound.Synthesis;

/// <summary>Converts the names of notes ("F#4") into numbers (middle C is 60), and numbers into frequencies.</summary>
public static class Pitch
{
    private const string Steps = "C D EF G A B";

    public static int Number(string note)
    {
        var step = Steps.IndexOf(note[0]) + note.Count(c => c == '#');
        return step + 12 * (note[^1] - '0' + 1);
    }

    public static double Hertz(int number) => 440 * Shift(number - 69);

    /// <summary>Returns the factor between the frequencies of two notes that are so many half tones apart.</summary>
    public static double Shift(double halfTones) => Math.Pow(2, halfTones / 12);
}
