using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.Pack.Lists;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Pack;

/// <summary>The code and the data that draw and play.</summary>
internal sealed class Kits(string content)
{
    private const string UnitSheet = "Chara";

    // Made when it is first needed: most starts need it not.
    private readonly Lazy<CueSheetMaker> sounds = new(() => CueSheetMaker.Load(Path.Combine(content, "sound")));

    public string ArtKey { get; } = Key.Of(Key.OfCode(typeof(Catalogue).Assembly), Key.OfFolder(Path.Combine(content, "figures")));

    public string SoundKey { get; } = Key.Of(Key.OfCode(typeof(CueSheetMaker).Assembly), Key.OfFolder(Path.Combine(content, "sound")));

    public Marks Marks { get; } = new(content);

    /// <summary>A cue sheet by its name, "Chara30010001" for that of a unit; null when there is none.</summary>
    public byte[]? Play(string sheet)
    {
        if (sounds.Value.Names.Contains(sheet)) return sounds.Value.Make(sheet);
        if (!sheet.StartsWith(UnitSheet, StringComparison.Ordinal) || Marks.FindUnit(sheet[UnitSheet.Length..]) is not { Who: var who }) return null;
        return Troupe.Characters.TryGetValue(who, out var recipe) ? sounds.Value.MakeCharacter(who, recipe.Totem) : null;
    }
}
