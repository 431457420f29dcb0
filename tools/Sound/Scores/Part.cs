namespace Rokkaku.Sound.Scores;

/// <summary>One instrument's part in a piece of music.</summary>
/// <param name="Place">The position between the loudspeakers, from -1 (left) to 1 (right).</param>
/// <param name="Up">Half tones by which it sounds higher than it is written.</param>
/// <param name="Low">The lowest note that a pattern may use.</param>
/// <param name="Long">Beats for which a pattern holds the notes of a chord, unless the next chord comes earlier.</param>
/// <param name="Strum">Seconds between the notes of a chord, as when a hand strokes the strings.</param>
/// <param name="Text">The notes for sections that have none for this part.</param>
/// <param name="Fill">The pattern for the last bar of a section.</param>
/// <param name="Bass">Whether patterns start from the bass note of the chord.</param>
public sealed record Part(
    string Play, double Loud = 1, double Place = 0, double Room = 0.2, int Up = 0, string Low = "C4", double Long = 0.5,
    double Force = 0.7, double Strum = 0, string Text = "", string? Fill = null, bool Bass = false)
{
    /// <summary>Returns the notes of a section: a tune, another part's tune ("=tune", or "&lt;tune" to play below it), or patterns.</summary>
    internal IEnumerable<Note> Read(IReadOnlyDictionary<string, string> section, string name, Harmony harmony, int beats)
    {
        var text = section.GetValueOrDefault(name, Text);
        if (text == "") return [];
        if (text[0] == '=') return Tune.Parse(section[text[1..]], beats);
        if (text[0] == '<') return Tune.Parse(section[text[1..]], beats).Select(n => n with { Pitch = Below(n, harmony) });
        return text.AsSpan().IndexOfAnyInRange('A', 'G') >= 0 ? Tune.Parse(text, beats) : ReadPatterns(text, harmony, beats);
    }

    // Returns the highest note of the chord that is at least a third below a given note.
    private static int Below(Note note, Harmony harmony) =>
        harmony.ChordAt(note.At).Chord.NotesFrom(36).Last(n => n <= note.Pitch - 3);

    private IEnumerable<Note> ReadPatterns(string text, Harmony harmony, int beats)
    {
        var patterns = Tune.Bars(text);
        for (var bar = 0; bar < harmony.Bars; bar++)
        {
            var pattern = bar == harmony.Bars - 1 && Fill is not null ? Fill : patterns[bar % patterns.Length];
            for (var i = 0; i < pattern.Length; i++)
                foreach (var note in ReadMark(pattern[i], (bar + (double)i / pattern.Length) * beats, harmony)) yield return note;
        }
    }

    private IEnumerable<Note> ReadMark(char mark, double at, Harmony harmony) => mark switch
    {
        '.' => [],
        'x' => [new(at, Pitch.Number(Low), 0.5)],
        'X' => [new(at, Pitch.Number(Low), 0.5, 1.4)],
        'o' => [new(at, Pitch.Number(Low), 0.5, 0.5)],
        _ => ReadChord(mark, at, harmony),
    };

    private IEnumerable<Note> ReadChord(char mark, double at, Harmony harmony)
    {
        var (chord, stays) = harmony.ChordAt(at);
        var steps = chord.NotesFrom(Pitch.Number(Low), Bass);
        var length = Math.Min(Long, stays);
        return mark == '*'
            ? steps.Take(chord.Tones.Length).Select(n => new Note(at, n, length))
            : [new(at, steps[mark - '1'], length)];
    }
}
