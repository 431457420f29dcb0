namespace Rokkaku.Sound.Synthesis;

/// <summary>The three resonant frequencies of a mouth (its formants), which make a vowel.</summary>
internal readonly record struct Mouth(double First, double Second, double Third)
{
    public static Mouth Of(char vowel) => vowel switch
    {
        'a' => new(800, 1250, 2700),
        'i' => new(310, 2250, 3100),
        'u' => new(370, 1300, 2400),
        'e' => new(500, 1950, 2700),
        'o' => new(480, 850, 2500),
        'n' => new(260, 1100, 2300),
        _ => throw new FormatException($"no syllable ends in \"{vowel}\"; expected a, i, u, e, o or n"),
    };
}
