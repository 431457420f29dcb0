using Rokkaku.Art;
using Rokkaku.Art.Craft;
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

    public string Content => content;

    /// <summary>The one that this machine has for words.</summary>
    public string Font { get; } = Fonts.OfWeight(Fonts.Black).FamilyName;

    public string ArtKey { get; } = Key.Of(Key.OfCode(typeof(Catalogue).Assembly), Key.OfFolder(Path.Combine(content, "figures")));

    public string SoundKey { get; } = Key.Of(Key.OfCode(typeof(CueSheetMaker).Assembly), Key.OfFolder(Path.Combine(content, "sound")));

    public Marks Marks { get; } = new(content);

    /// <summary>A cue sheet by its name, "Chara30010001" for that of a unit; null when there is none.</summary>
    public byte[]? Play(string sheet)
    {
        if (VoicesOf(sheet) is var (who, totem)) return sounds.Value.MakeCharacter(who, totem);
        return sounds.Value.Names.Contains(sheet) ? sounds.Value.Make(sheet) : null;
    }

    /// <summary>Who is heard on the sheet of a unit; all versions of a character sound alike.</summary>
    public (string Who, string Totem)? VoicesOf(string sheet) =>
        sheet.StartsWith(UnitSheet, StringComparison.Ordinal)
        && Marks.FindUnit(sheet[UnitSheet.Length..]) is { Who: var who }
        && Troupe.Characters.TryGetValue(who, out var recipe)
            ? (who, recipe.Totem)
            : null;
}
