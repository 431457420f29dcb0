using Rokkaku.Art;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Pack;

/// <summary>The code and the data that draw and play.</summary>
internal sealed class Kits(string content)
{
    // Made when it is first needed: most starts need it not.
    private readonly Lazy<CueSheetMaker> sounds = new(() => CueSheetMaker.Load(Path.Combine(content, "sound")));

    public string ArtKey { get; } = Key.Of(Key.OfCode(typeof(Catalogue).Assembly), Key.OfFolder(Path.Combine(content, "figures")));

    public string SoundKey { get; } = Key.Of(Key.OfCode(typeof(CueSheetMaker).Assembly), Key.OfFolder(Path.Combine(content, "sound")));

    /// <summary>A cue sheet, or null when none has that name.</summary>
    public byte[]? Play(string sheet) => sounds.Value.Names.Contains(sheet) ? sounds.Value.Make(sheet) : null;
}
