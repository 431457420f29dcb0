namespace Rokkaku.Sound.Scores;

/// <summary>A piece of music as it is written in music.json.</summary>
/// <param name="Beats">The number of beats in a bar.</param>
/// <param name="Up">Half tones by which the piece sounds higher than it is written.</param>
/// <param name="Form">The names of the sections in the order in which they are played.</param>
/// <param name="Lift">Decibels by which the piece is louder than usual; below 0 for quieter ones, such as the music at home.</param>
/// <param name="Swing">The part of a beat by which notes in the middle of a beat are delayed.</param>
public sealed record Piece(
    string Name, string When, double Tempo, int Beats, int Up, string Form,
    Dictionary<string, Part> Parts, Dictionary<string, Dictionary<string, string>> Sections, double Lift = 0, double Swing = 0, double Room = 0.6)
{
    private const string Like = "like";

    private IEnumerable<(IReadOnlyDictionary<string, string> Section, Harmony Harmony)> PlayedSections =>
        Form.Split(' ').Select(name => Section(name)).Select(s => (s, new Harmony(s["harmony"], Beats)));

    /// <summary>The length of the piece in beats.</summary>
    internal int Length => PlayedSections.Sum(s => s.Harmony.Bars * Beats);

    /// <summary>Returns all notes of a part, from the first section to the last.</summary>
    internal List<Note> Read(string part)
    {
        var notes = new List<Note>();
        var start = 0;
        foreach (var (section, harmony) in PlayedSections)
        {
            notes.AddRange(Parts[part].Read(section, part, harmony, Beats).Select(n => n with { At = start + n.At }));
            start += harmony.Bars * Beats;
        }
        return [.. notes.OrderBy(n => n.At).ThenBy(n => n.Pitch).ThenBy(n => n.Beats).ThenBy(n => n.Loud)];
    }

    private IReadOnlyDictionary<string, string> Section(string name)
    {
        var own = Sections[name];
        if (!own.TryGetValue(Like, out var other)) return own;
        var merged = new Dictionary<string, string>(Sections[other]);
        foreach (var (part, text) in own) merged[part] = text;
        return merged;
    }
}
