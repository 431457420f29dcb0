namespace Rokkaku.Sound.Synthesis;

/// <summary>The start of a syllable: how loud the voice and the noise are, the frequency of the noise, and how long it lasts.</summary>
internal readonly record struct Consonant(double Voice, double Air, double AirHertz, double Seconds)
{
    public static Consonant Of(char letter) => letter switch
    {
        'k' => new(0, 0.5, 1900, 0.03),
        't' => new(0, 0.5, 3800, 0.025),
        'p' => new(0, 0.4, 900, 0.03),
        's' => new(0, 0.35, 6000, 0.06),
        'h' => new(0.1, 0.3, 1500, 0.05),
        'b' => new(0.15, 0, 900, 0.03),
        'd' => new(0.15, 0.1, 3000, 0.025),
        'g' => new(0.15, 0.1, 1700, 0.03),
        'z' => new(0.2, 0.25, 5500, 0.05),
        'r' => new(0.3, 0, 900, 0.018),
        'm' => new(0.45, 0, 900, 0.05),
        'n' => new(0.45, 0, 900, 0.045),
        'w' => new(0.6, 0, 900, 0.03),
        'y' => new(0.6, 0, 900, 0.03),
        _ => throw new FormatException($"no syllable begins with \"{letter}\""),
    };

    /// <summary>Returns the shape of the mouth at the start of a syllable.</summary>
    public static Mouth Shape(char letter, char vowel) => Mouth.Of(letter switch
    {
        'y' => 'i',
        'w' => 'u',
        'm' or 'n' => 'n',
        _ => vowel,
    });
}
