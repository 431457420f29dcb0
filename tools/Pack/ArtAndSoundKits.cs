using Rokkaku.Art;
using Rokkaku.Art.Craft;
using Rokkaku.Art.Puppets;
using Rokkaku.Pack.Lists;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Pack;

/// <summary>The art kit and the sound kit for one content folder, with the keys of their code and data.</summary>
internal sealed class ArtAndSoundKits(string content)
{
    private const string UnitSheet = "Chara";

    // Loaded at first use, as most starts don't need it.
    private readonly Lazy<CueSheetMaker> sounds = new(() => CueSheetMaker.Load(Path.Combine(content, "sound")));

    public string Content => content;

    /// <summary>The font that this machine has for text in pictures.</summary>
    public string Font { get; } = Fonts.OfWeight(Fonts.Black).FamilyName;

    public string ArtKey { get; } = Key.Of(Key.OfCode(typeof(Catalogue).Assembly), Key.OfFolder(Path.Combine(content, "figures")));

    public string SoundKey { get; } = Key.Of(Key.OfCode(typeof(CueSheetMaker).Assembly), Key.OfFolder(Path.Combine(content, "sound")));

    public Marks Marks { get; } = new(content);

    /// <summary>Returns a cue sheet by its name, like "Chara30010001" for the voices of a unit; null if there is none.</summary>
    public byte[]? MakeCueSheet(string sheet)
    {
        if (VoicesOf(sheet) is var (who, totem)) return sounds.Value.MakeCharacter(who, totem);
        return sounds.Value.Names.Contains(sheet) ? sounds.Value.Make(sheet) : null;
    }

    /// <summary>Returns the character whose voices are on a sheet, and its totem; null for other sheets. Clothes make no difference.</summary>
    public (string Who, string Totem)? VoicesOf(string sheet) =>
        sheet.StartsWith(UnitSheet, StringComparison.Ordinal)
        && Marks.FindUnit(sheet[UnitSheet.Length..]) is { Who: var who }
        && CharacterData.Characters.TryGetValue(who, out var recipe)
            ? (who, recipe.Totem)
            : null;
}
