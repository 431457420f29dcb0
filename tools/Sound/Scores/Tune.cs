/*
 * Turns written tunes into timed notes: Parse splits the text with Bars, finds the notes of each
 * bar with NoteForm and gets their beats from Length. Part also uses Bars alone, for its patterns.
 */
using System.Text.RegularExpressions;

namespace Rokkaku.Sound.Scores;

/// <summary>Reads tunes like "G4/ A4/ E5 _-". A note lasts a beat: / halves it, . adds a half, each - adds a beat. _ is a rest.</summary>
internal static partial class Tune
{
    public static string[] Bars(string text) => text.Split('|', StringSplitOptions.TrimEntries);

    public static List<Note> Parse(string text, int beats)
    {
        var notes = new List<Note>();
        var (at, end) = (0.0, 0);
        foreach (var bar in Bars(text))
        {
            foreach (Match note in NoteForm().Matches(bar))
            {
                var length = Length(note.Groups[2].Value);
                if (note.Groups[1].Value != "_") notes.Add(new(at, Pitch.Number(note.Groups[1].Value), length));
                // A rest adds no note but still moves the time on.
                at += length;
            }
            // Both totals run on from bar to bar, so a bar that is too short or too long is
            // reported before it can shift the later ones.
            end += beats;
            if (Math.Abs(at - end) > 0.01)
                throw new FormatException($"bar {end / beats}, \"{bar}\", is {at - end + beats} beats long; expected {beats}");
        }
        return notes;
    }

    /// <summary>
    /// The order of the marks does not matter: "-." gives 2 * 1.5 = 3 beats, "/." gives 0.5 * 1.5 =
    /// 0.75.
    /// </summary>
    private static double Length(string marks) =>
        (1 + marks.Count(m => m == '-')) * Math.Pow(0.5, marks.Count(m => m == '/')) * Math.Pow(1.5, marks.Count(m => m == '.'));

    [GeneratedRegex(@"([A-G]#?\d|_)([-/.]*)")]
    private static partial Regex NoteForm();
}
