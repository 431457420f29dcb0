namespace Rokkaku.Sound.Cues;

/// <summary>The table of content/sound/cues.json, which says what the game's cues play.</summary>
/// <param name="Sheets">The shared cue sheets by name, each with its cues.</param>
/// <param name="Character">The cues in every character's own sheet; {who} and {totem} stand for the names of the character and its totem.</param>
public sealed record CueTable(Dictionary<string, Dictionary<string, string>> Sheets, Dictionary<string, string> Character)
{
    public static CueTable Load(string folder) => SoundKit.Read<CueTable>(Path.Combine(folder, "cues.json"));

    /// <summary>Returns the cues in the sheet of a character.</summary>
    public Dictionary<string, string> Of(string who, string totem) =>
        Character.ToDictionary(c => c.Key, c => c.Value.Replace("{who}", who).Replace("{totem}", totem));

    public string? Find(string cue) => Sheets.Values.Append(Character).Select(s => s.GetValueOrDefault(cue)).FirstOrDefault(t => t is not null);
}
