using System.Text.RegularExpressions;

namespace Rokkaku.Sound.Scores;

/// <summary>A chord like "Am7/G": its tones, from 0 for C to 11 for B, and its bass.</summary>
internal sealed partial record Chord(int[] Tones, int Bass)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["5"] = [0, 7],
    };

    public static Chord Parse(string name)
    {
        var form = Form().Match(name);
        if (!form.Success || !Kinds.TryGetValue(form.Groups[2].Value, out var kind))
            throw new FormatException($"\"{name}\" is no chord; expected a root A to G, one of {string.Join(", ", Kinds.Keys.Skip(1))}, and /bass");
        var root = Tone(form.Groups[1].Value);
        var bass = form.Groups[3].Value;
        return new([.. kind.Select(t => (root + t) % 12)], bass == "" ? root : Tone(bass));
    }

    /// <summary>Returns the chord's notes from a given note upwards, or, with the bass among them, from the first bass note upwards.</summary>
    public List<int> NotesFrom(int low, bool fromBass = false)
    {
        var notes = Enumerable.Range(low, 48).Where(n => Tones.Contains(n % 12) || (fromBass && n % 12 == Bass)).ToList();
        if (fromBass) notes.RemoveRange(0, notes.FindIndex(n => n % 12 == Bass));
        return notes;
    }

    private static int Tone(string letter) => Pitch.Number(letter + "0") % 12;

    [GeneratedRegex("^([A-G])([^/]*)/?([A-G]?)$")]
    private static partial Regex Form();
}
