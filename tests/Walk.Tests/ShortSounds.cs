/*
 * Builds an asset source of cue sheets whose cue names are kept while each sound becomes "tick".
 * The Lazy makes it once, at the first use of Sheets, and later callers share that instance.
 */
using Rokkaku.Platform.Assets;
using Rokkaku.Sound;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Walk.Tests;

/// <summary>The game's cue sheets with all their cues, each of which is only a tick, because making the real sounds takes long.</summary>
internal static class ShortSounds
{
    private static readonly Lazy<AssetSource> Made = new(Make);

    public static AssetSource Sheets => Made.Value;

    private static AssetSource Make()
    {
        var folder = Path.Combine(GameFiles.Content, "sound");
        var table = CueTable.Load(folder);
        var maker = new CueSheetMaker(SoundKit.Load(folder), new CueTable(
            table.Sheets.ToDictionary(static sheet => sheet.Key, static sheet => Shorten(sheet.Value)), Shorten(table.Character)));
        // One voice sheet serves all speakers: the file of each unit with a voice returns this
        // same object.
        var voice = maker.MakeCharacter("", "");
        var speakers = GameFiles.ReadTables().Master.CharacterDatabase.GetUnitData().Where(static unit => unit.HasVoice);
        // The named sheets are made while this list is filled. The lambdas only hand out what is
        // ready.
        return new("sounds",
        [
            .. maker.Names.Select(name => (name, Sheet: maker.Make(name)))
                .Select(static made => new AssetFile($"{made.name}.cues", () => made.Sheet)),
            .. speakers.Select(unit => new AssetFile($"Chara{unit.UnitId}.cues", () => voice)),
        ]);
    }

    private static Dictionary<string, string> Shorten(Dictionary<string, string> cues) =>
        cues.ToDictionary(static cue => cue.Key, static _ => "tick");
}
