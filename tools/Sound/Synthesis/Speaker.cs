namespace Rokkaku.Sound.Synthesis;

/// <summary>The voice of a paper figure.</summary>
/// <param name="Hertz">The pitch of the voice.</param>
/// <param name="Size">How small the mouth is: 1 for a grown man, 1.35 for a small child.</param>
/// <param name="Pace">Seconds for which a vowel sounds, unless it is made longer.</param>
/// <param name="Wobble">Half tones by which the pitch trembles.</param>
public sealed record Speaker(double Hertz, double Size, double Pace, double Breath, double Wobble)
{
    private const double PauseAirHertz = 900;

    private sealed record Sound(double Seconds, Mouth Mouth, double Voice, double Air, double AirHertz, double Pitch);

    /// <summary>Says syllables like "do do' n,": ' raises the pitch, a comma lowers it, - makes a syllable longer, and _ is a pause.</summary>
    public double[] Say(string syllables)
    {
        var sounds = syllables.Split(' ').SelectMany(Spell).ToList();
        sounds.Add(sounds[^1] with { Seconds = 0.05, Voice = 0, Air = 0, AirHertz = PauseAirHertz });
        var throat = new Throat(this, sounds[0].AirHertz, sounds[0].Pitch);
        var speech = new List<double>();
        foreach (var sound in sounds) throat.Speak(speech, Wave.SampleCount(sound.Seconds), ShapeOf(sound));
        return Wave.Fade([.. speech], 0.002, 0.03);
    }

    private double[] ShapeOf(Sound s) =>
        [s.Mouth.First * Size, s.Mouth.Second * Size, s.Mouth.Third * Size, s.Voice, s.Air, s.AirHertz, s.Pitch];

    private IEnumerable<Sound> Spell(string word)
    {
        var letters = word.TrimEnd('\'', ',', '-');
        var pitch = Hertz * Math.Pow(2, (Count(word, '\'') - Count(word, ',')) / 4.0);
        if (letters == "_")
        {
            yield return new(Pace, Mouth.Of('u'), 0, 0, PauseAirHertz, pitch);
            yield break;
        }
        if (letters.Length > 1) yield return Start(letters[0], letters[^1], pitch);
        yield return new(Pace * (1 + Count(word, '-')), Mouth.Of(letters[^1]), 1, Breath, 1500, pitch);
    }

    private static Sound Start(char letter, char vowel, double pitch)
    {
        var c = Consonant.Of(letter);
        return new(c.Seconds, Consonant.Shape(letter, vowel), c.Voice, c.Air, c.AirHertz, pitch);
    }

    private static int Count(string word, char mark) => word.Count(c => c == mark);
}
