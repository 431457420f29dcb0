using System.Globalization;
using System.Text.RegularExpressions;

namespace Rokkaku.Sound.Scores;

/// <summary>One instrument's part in an effect. "D5 A5@0.07:0.12" plays D5 at once and A5 after 0.07 s, held for 0.12 s.</summary>
/// <param name="Long">Seconds for which a note is held if it doesn't say so itself.</param>
/// <param name="Bend">Half tones through which the pitch of every note glides.</param>
/// <param name="Cut">Seconds after which every note is cut off.</param>
public sealed partial record Layer(
    string Play, string Notes, double Force = 0.8, double Loud = 1, double Long = 0.15,
    double[]? Bend = null, double? Cut = null, double In = 0, double Out = 0)
{
    public double[] AddTo(double[] sound, int up)
    {
        foreach (Match note in NoteForm().Matches(Notes))
        {
            var seconds = Number(note.Groups[3], Long);
            var one = Sound(Pitch.Number(note.Groups[1].Value) + up, seconds);
            sound = Wave.Add(sound, Wave.Fade(one, In, Out), Loud, Wave.SampleCount(Number(note.Groups[2], 0)));
        }
        return sound;
    }

    private double[] Sound(int note, double seconds)
    {
        // Bending the pitch upwards shortens a note, so it is made longer first.
        if (Bend is not null) seconds *= Bend.Length / Bend.Sum(h => Pitch.Shift(-h));
        var sound = Instruments.Play(Play, note, seconds, Force);
        if (Bend is not null) sound = Wave.Bend(sound, Bend);
        return Cut is { } cut ? Wave.Fade(sound[..Math.Min(Wave.SampleCount(cut), sound.Length)], 0, cut / 2) : sound;
    }

    private static double Number(Group text, double otherwise) =>
        text.Success ? double.Parse(text.Value, CultureInfo.InvariantCulture) : otherwise;

    [GeneratedRegex(@"([A-G]#?\d)(?:@([\d.]+))?(?::([\d.]+))?")]
    private static partial Regex NoteForm();
}
