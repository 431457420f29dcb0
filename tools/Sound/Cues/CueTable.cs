namespace Rokkaku.Sound.Cues;

/// <summary>What is heard for each of the game's cue names, as content/sound/cues.json has it.</summary>
/// <param name="Sheets">The shared cue sheets, each with its cues.</param>
/// <param name="Character">The cues that every character has in a sheet of its own; {who} and {totem} stand for their names.</param>
public sealed record CueTable(Dictionary<string, Dictionary<string, string>> Sheets, Dictionary<string, string> Character)
{
    public static CueTable Load(string folder) => SoundKit.Read<CueTable>(Path.Combine(folder, "cues.json"));

    /// <summary>The cues of one character's sheet.</summary>
    public Dictionary<string, string> Of(string who, string totem) =>
        Character.ToDictionary(c => c.Key, c => c.Value.Replace("{who}", who).Replace("{totem}", totem));

    public string? Find(string cue) => Sheets.Values.Append(Character).Select(s => s.GetValueOrDefault(cue)).FirstOrDefault(t => t is not null);
}
