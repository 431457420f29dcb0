using System.Collections.Concurrent;
using Rokkaku.Platform;
using Rokkaku.Platform.Audio;

namespace Rokkaku.Sound.Cues;

/// <summary>Makes the cue sheets that the game loads.</summary>
public sealed class CueSheetMaker(SoundKit kit, CueTable table)
{
    private readonly ConcurrentDictionary<string, Lazy<Made>> made = [];

    // Lets only one piece of music be made at a time, because each takes much memory.
    private readonly Lock stage = new();

    private sealed record Made(byte[] Sound, float Volume)
    {
        public int Frames { get; } = new PackedWave(Sound).FrameCount;
    }

    /// <summary>The names of all sheets but those of the characters.</summary>
    public IEnumerable<string> Names => table.Sheets.Keys;

    public static CueSheetMaker Load(string folder) => new(SoundKit.Load(folder), CueTable.Load(folder));

    public byte[] Make(string sheet) => Write(table.Sheets[sheet]);

    /// <summary>Returns the sheet of a character and its totem, which are named as in content/figures/recipes.json.</summary>
    public byte[] MakeCharacter(string who, string totem) => Write(table.Of(who, totem));

    /// <summary>Returns a sound by its own name or by the name of a cue that plays it; null if there is none.</summary>
    /// <exception cref="FormatException">The cue plays a voice that is different for each character.</exception>
    public Recording? Render(string name) =>
        table.Find(name) is { } text ? CueScore.Parse(text).Render(kit).Sound : kit.Names.Contains(name) ? kit.Render(name) : null;

    // Writes a sheet in the format that CueSheet describes.
    private byte[] Write(Dictionary<string, string> cues)
    {
        var sounds = cues.Values.Distinct().ToDictionary(text => text, Find);
        using var sheet = new MemoryStream(sounds.Values.Sum(s => s.Sound.Length) + 100 * cues.Count);
        using var writer = new BinaryWriter(sheet);
        writer.Write(CueSheet.Signature);
        writer.Write(CueSheet.HeaderSize + sounds.Values.Sum(s => s.Sound.Length));
        var places = new Dictionary<string, int>();
        foreach (var (text, sound) in sounds)
        {
            places[text] = (int)sheet.Position;
            writer.Write(sound.Sound);
        }
        writer.Write(cues.Count);
        foreach (var (name, text) in cues) WriteCue(writer, name, CategoryOf(name, text), sounds[text], places[text]);
        return sheet.ToArray();
    }

    private static void WriteCue(BinaryWriter writer, string name, CueCategory category, Made sound, int place)
    {
        writer.Write(name);
        writer.Write((byte)category);
        writer.Write(sound.Volume);
        writer.Write(0);
        writer.Write(sound.Frames);
        writer.Write(place);
        writer.Write(sound.Sound.Length);
    }

    // Returns the sound for a cue's text. It is made only once, even if several sheets use it.
    private Made Find(string text) => made.GetOrAdd(text, t => new Lazy<Made>(() => MakeSound(t))).Value;

    private Made MakeSound(string text)
    {
        UnusedMemory.CollectIfGrown();
        if (!kit.IsMusic(text)) return Play(text);
        lock (stage) return Play(text);
    }

    private Made Play(string text)
    {
        var score = CueScore.Parse(text);
        var (sound, volume) = score.Render(kit);
        return new(WavePacker.Pack(sound, loops: score.Loop is not null || kit.IsMusic(text)), (float)volume);
    }

    private CueCategory CategoryOf(string name, string text) =>
        kit.IsMusic(text) ? CueCategory.Music : name.StartsWith("V_") ? CueCategory.Voice : CueCategory.Effect;
}
